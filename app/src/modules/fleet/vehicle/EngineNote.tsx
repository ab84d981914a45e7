/*
 * Renders the engine command of one vehicle that still lacks an answer. While the command is under
 * way, the note has just its label; once the answer is lost, it adds the command's age and the
 * vehicle's name.
 */
import WaitingIcon from "~icons/material-symbols/hourglass-top-rounded";
import UnsureIcon from "~icons/material-symbols/question-mark-rounded";
import { Ks, KsNote } from "@/config/themes";
import { S } from "@/generated/S";
import { useNow } from "@/utils/useNow";
import { useEngineOrder } from "./engineOrders";
import { lastSeenText } from "./vehicleWording";

/** Shows while it is unknown whether the engine is immobilised. */
export const EngineNote = ({ id, name }: { id: string; name: string }) => {
  const order = useEngineOrder(id);
  const now = useNow();
  // useEngineOrders stores null when the tracker has answered, which makes the note vanish.
  if (!order) return null;
  const label = order.stops ? S.flImmobilise : S.flRelease;
  return order.isUnderWay ? (
    <KsNote boxed icon={WaitingIcon} color={Ks.palette.accent} text={`${label}…`} />
  ) : (
    <KsNote
      boxed
      icon={UnsureIcon}
      color={Ks.palette.warning}
      text={`${label}, ${lastSeenText(order.at, now)}: ${S.cmNoAnswer(name)}`}
    />
  );
};
