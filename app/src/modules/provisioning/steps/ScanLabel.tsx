/*
 * Scans a label, opens the claim sheet for it and reports a claim that succeeded.
 */
import { useState } from "react";
import ScanIcon from "~icons/material-symbols/qr-code-scanner-rounded";
import { KsButton, KsFormProblem } from "@/config/themes";
import { scanCode } from "@/core/scanner/scanCode";
import { S } from "@/generated/S";
import { showClaimLabelSheet } from "../claim/ClaimLabelSheet";
import { readLabel } from "../landing/readSetUpCode";

/** Adds the device that has just been set up by its label. */
export const ScanLabel = ({ onClaimed }: { onClaimed: () => void }) => {
  const [problem, setProblem] = useState<string>();
  const scan = async () => {
    const scanned = await scanCode();
    // Undefined both for a scan that gave nothing and for a code that isn't a label; the next line
    // tells them apart.
    const label = scanned && readLabel(scanned.text);
    // A cancelled scan is no problem, and it also clears the message of the scan before.
    setProblem(scanned && !label ? S.pvBadQr : undefined);
    if (label && (await showClaimLabelSheet(label))) onClaimed();
  };
  return (
    <>
      <KsFormProblem text={problem} />
      <KsButton look="outlined" icon={ScanIcon} onClick={scan}>
        {S.pvScanQr}
      </KsButton>
    </>
  );
};
