/*
 * Shows the open alerts that useAlerts supplies, with one button that acknowledges them together
 * and one per row. Loaded calls the inner function with the list, and that same list goes to
 * ackAll.run, so the button covers the alerts on screen and not ones that arrive later. A row
 * sends just its id to ack.
 */
import AckIcon from "~icons/material-symbols/check-circle-outline-rounded";
import BellIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsButton, KsCard, KsIconButton, KsIconChip, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { CardHead } from "../CardHead";
import { Loaded } from "../page/Loaded";
import styles from "./AlertsCard.module.css";
import type { useAlerts } from "./useAlerts";

const { violet, success } = Ks.palette;

/**
 * For a type that `looks` doesn't have, such as the empty one that fetchAlerts gives an alert
 * without a type.
 */
const otherLook = { icon: BellIcon, color: violet };

/**
 * Extends the result of useAlerts, so whatever that hook returns has to be passed in here too.
 */
interface Props extends ReturnType<typeof useAlerts> {
  /** By the type of an alert. */
  looks: ReadonlyMap<string, { icon: Icon; color: string }>;
  failedTitle: string;
}

/** Takes no room while there are none. */
export const AlertsCard = ({ alerts, ack, ackAll, looks, failedTitle }: Props) => (
  <Loaded small load={alerts} failedTitle={failedTitle} skeleton={null} empty={null}>
    {(open) => (
      <KsCard className={styles.alerts}>
        <CardHead icon={WarningIcon} title={S.egAlerts(open.length)}>
          <KsButton look="text" busy={ackAll.isBusy()} onClick={() => void ackAll.run(open)}>
            {S.egAckAll}
          </KsButton>
        </CardHead>
        <ul>
          {open.map(({ id, type, message }) => (
            <li key={id}>
              <KsIconChip {...(looks.get(type) ?? otherLook)} size={32} />
              <p>
                <bdi>{message}</bdi>
              </p>
              <KsIconButton
                icon={AckIcon}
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
