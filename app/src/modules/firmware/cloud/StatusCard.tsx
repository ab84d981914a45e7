/*
 * Shows one OtaStatus as a tinted card. The tone picks the icon, the colour and the ARIA role, and
 * a watching text adds a progress bar with a button to stop.
 */
import SuccessIcon from "~icons/material-symbols/check-circle-outline-rounded";
import DangerIcon from "~icons/material-symbols/error-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsButton, KsCard, KsLinearProgress } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./OtaPage.module.css";
import type { OtaStatus } from "./otaWording";

/**
 * The same tone also reads Ks.palette, so a new tone needs an entry in both.
 */
const icons = { success: SuccessIcon, warning: WarningIcon, danger: DangerIcon };

export function StatusCard({ status, onStopWatching }: { status: OtaStatus; onStopWatching: () => void }) {
  const { tone, text, watching } = status;
  const [Icon, color] = [icons[tone], Ks.palette[tone]];
  // Screen readers interrupt for an alert, but announce a status when they are idle.
  return (
    <KsCard color={`color-mix(in srgb, ${color} 8%, var(--ks-card))`}>
      <p className={styles.status} role={tone === "danger" ? "alert" : "status"}>
        <Icon style={{ color: Ks.ink(color) }} />
        {text}
      </p>
      {watching && (
        <div className={styles.watching}>
          <KsLinearProgress label={S.otaTitle} />
          <span>{watching}</span>
          <KsButton look="text" onClick={onStopWatching}>
            {S.otaStopWatching}
          </KsButton>
        </div>
      )}
    </KsCard>
  );
}
