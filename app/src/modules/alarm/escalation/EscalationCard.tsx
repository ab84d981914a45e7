/*
 * Shows one escalation as a card that opens the alarm's details on a tap and can acknowledge the
 * alarm. The acknowledge action is handed in, and the card asks it by alarm id whether it is busy.
 */
import RingingIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import { KsButton } from "@/config/themes";
import type { Action } from "@/core/data/useAction";
import { useCanFeature } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { useTimeText } from "@/utils/useNow";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { alarmSteps } from "../alarmSteps";
import type { Escalation } from "./EscalationApi";
import { escalationLine, escColor } from "./escalationWording";

interface Props {
  escalation: Escalation;
  /**
   * Run with the alarm's id, not the escalation's. If two policies work on one alarm, both of its
   * cards show busy together.
   */
  acknowledge: Action<string>;
}

export const EscalationCard = ({ escalation, acknowledge }: Props) => {
  const { alarmId, type = S.alOneTitle, severity } = escalation;
  // Without the alarm.ack feature the button is left out, but the card still leads to the details.
  const can = useCanFeature();
  return (
    <ItemCard
      icon={RingingIcon}
      color={escColor(severity)}
      title={type}
      line={useTimeText((now) => escalationLine(escalation, now))}
      onTap={() => navigateTo(pathTo("/alarms/alarmDetails/:id", { id: alarmId }))}
      trailing={
        can("alarm.ack") && (
          <KsButton
            look="tinted"
            color={alarmSteps.ack.color}
            icon={alarmSteps.ack.icon}
            busy={acknowledge.isBusy(alarmId)}
            onClick={() => void acknowledge.run(alarmId)}
          >
            {S.escAck}
          </KsButton>
        )
      }
    />
  );
};
