/*
 * Offers to scan the code on a device, and shows the problem if the scan ends with one.
 * `scanSetUpCode` does the work, and gets `keepKeys` so that a label's keys can outlast this tab.
 */
import { useState } from "react";
import QrIcon from "~icons/material-symbols/qr-code-2-rounded";
import ScanIcon from "~icons/material-symbols/qr-code-scanner-rounded";
import { KsFormProblem, KsGradientButton } from "@/config/themes";
import { S } from "@/generated/S";
import { useLinkPanel } from "@/modules/panels/link/useLinkPanel";
import { Guide } from "../Guide";
import type { ClaimKeys } from "../SetUpRequest";
import { scanSetUpCode } from "./scanSetUpCode";

export const QrTab = ({ keepKeys }: { keepKeys: (keys: ClaimKeys) => void }) => {
  const [problem, setProblem] = useState<string>();
  const linkPanel = useLinkPanel();
  // The last problem is cleared first, so that it doesn't stay visible during a new scan.
  const scan = async () => {
    setProblem(undefined);
    setProblem(await scanSetUpCode(linkPanel, keepKeys));
  };
  return (
    <Guide icon={QrIcon} title={S.pleaseScanQrCodeOnYourDevice} text={S.pvQrHelp}>
      <KsFormProblem text={problem} />
      <KsGradientButton icon={ScanIcon} label={S.pvScanQr} onPressed={() => void scan()} />
    </Guide>
  );
};
