import RingingIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import { KsButton, KsCard, KsIconChip, KsParts } from "@/config/themes";
import type { Action } from "@/core/data/useAction";
import { useCanFeature } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { useNow } from "@/utils/useNow";
import { alarmSteps } from "../alarmSteps";
import type { Escalation } from "./EscalationApi";
import styles from "./EscalationCard.module.css";
import { escalationLine, escColor } from "./escalationWording";

interface Props {
  escalation: Escalation;
  acknowledge: Action<string>;
}

export const EscalationCard = ({ escalation, acknowledge }: Props) => {
  const { alarmId, type = S.alOneTitle, severity } = escalation;
  const can = useCanFeature();
  const now = useNow();
  const open = () => navigateTo(pathTo("/alarms/alarmDetails/:id", { id: alarmId }));
  return (
    <article aria-label={type}>
      <KsCard padding={14} label={type} onTap={open} withControls>
        <div className={styles.row}>
          <KsIconChip icon={RingingIcon} color={escColor(severity)} />
          <div className={styles.what}>
            <p className={styles.type}>
              <bdi>{type}</bdi>
            </p>
            <p className={styles.line}>
              <bdi>
                <KsParts text={escalationLine(escalation, now)} />
              </bdi>
            </p>
          </div>
          {can("alarm.ack") && (
            <KsButton
              look="tinted"
              color={alarmSteps.ack.color}
              icon={alarmSteps.ack.icon}
              busy={acknowledge.isBusy(alarmId)}
              onClick={() => void acknowledge.run(alarmId)}
            >
              {S.escAck}
            </KsButton>
          )}
        </div>
      </KsCard>
    </article>
  );
};
