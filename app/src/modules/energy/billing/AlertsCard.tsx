/*
 * Shows the open energy alerts in one card, with a button on each row to acknowledge that alert
 * and one in the head for them all. The list and both actions come in as the whole result of
 * useEnergyAlerts, and the card keeps no state. While loading, and with no alerts, it draws
 * nothing, because skeleton and empty are null.
 */
import ErrorIcon from "~icons/material-symbols/error-outline-rounded";
import CheckIcon from "~icons/material-symbols/check-rounded";
import BellIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import OfflineIcon from "~icons/material-symbols/wifi-off-rounded";
import { Ks, KsButton, KsCard, KsIconButton, KsIconChip } from "@/config/themes";
import { S } from "@/generated/S";
import { Loaded } from "@/widgets/page/Loaded";
import styles from "./billing.module.css";
import type { useEnergyAlerts } from "./useEnergyAlerts";

const { danger, warning, violet, success } = Ks.palette;

const looks = new Map([
  ["budget_over", { icon: ErrorIcon, color: danger }],
  ["budget_warn", { icon: WarningIcon, color: warning }],
  ["meter_offline", { icon: OfflineIcon, color: violet }],
]);
/**
 * For types that have no entry in looks, so that the chip still gets an icon and a colour.
 */
const otherLook = { icon: BellIcon, color: violet };

/**
 * Nothing here waits for the promises of ack and ackAll, hence void. The message may be in another
 * language than the page, so dir="auto" takes its direction from the text itself.
 */
export const AlertsCard = ({ alerts, ack, ackAll }: ReturnType<typeof useEnergyAlerts>) => (
  <Loaded small load={alerts} failedTitle={S.egAlertsFailed} skeleton={null} empty={null}>
    {(open) => (
      <KsCard className={styles.alerts}>
        <div className={styles.head}>
          <WarningIcon aria-hidden />
          <h2>{S.egAlerts(open.length)}</h2>
          <KsButton look="text" onClick={() => void ackAll()}>
            {S.egAckAll}
          </KsButton>
        </div>
        <ul>
          {open.map(({ id, type, message }) => (
            <li key={id}>
              <KsIconChip {...(looks.get(type) ?? otherLook)} size={32} />
              <p dir="auto">{message}</p>
              <KsIconButton
                icon={CheckIcon}
                label={S.acknowledge}
                style={{ color: Ks.ink(success) }}
                onClick={() => void ack(id)}
              />
            </li>
          ))}
        </ul>
      </KsCard>
    )}
  </Loaded>
);
