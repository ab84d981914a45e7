import { useState } from "react";
import DoneIcon from "~icons/material-symbols/check-rounded";
import ScanIcon from "~icons/material-symbols/qr-code-scanner-rounded";
import { KsButton, KsFormProblem, KsGradientButton, KsNote } from "@/config/themes";
import { scanCode } from "@/core/scanner/scanCode";
import { S } from "@/generated/S";
import { showClaimLabelSheet } from "../claim/ClaimLabelSheet";
import { Guide } from "../Guide";
import { readLabel } from "../landing/readSetUpCode";
import type { WifiNetwork } from "../protocol/wifiScan";
import type { SetUpRequest } from "../SetUpRequest";

interface Props {
  request: SetUpRequest;
  network: WifiNetwork;
  isClaimed: boolean;
  onLeave: () => void;
}

export const DoneStep = ({ request, network, isClaimed: wasClaimed, onLeave }: Props) => {
  const [isClaimed, setClaimed] = useState(wasClaimed);
  const [problem, setProblem] = useState<string>();

  // A device that was picked from a list has told nothing of its claim code.
  const claimByLabel = async () => {
    const scanned = await scanCode();
    const label = scanned && readLabel(scanned.text);
    setProblem(scanned && !label ? S.pvBadQr : undefined);
    if (label) setClaimed(await showClaimLabelSheet(label));
  };

  const onWifi = S.pvOnWifi(request.name, network.name);
  return (
    <Guide
      icon={DoneIcon}
      mood="good"
      title={isClaimed ? S.claimingMessageSuccess : S.provisionedSuccessfully}
      text={isClaimed && request.deviceName ? `${onWifi} ${S.claimLabelAdded(request.deviceName)}` : onWifi}
    >
      {!isClaimed && (
        <>
          <KsNote text={S.pvClaimNext} boxed />
          <KsFormProblem text={problem} />
          <KsButton look="outlined" icon={ScanIcon} onClick={claimByLabel}>
            {S.pvScanQr}
          </KsButton>
        </>
      )}
      <KsGradientButton label={S.returnToDashboard} onPressed={onLeave} />
    </Guide>
  );
};
