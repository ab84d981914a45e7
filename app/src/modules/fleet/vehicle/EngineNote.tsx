import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import WaitingIcon from "~icons/material-symbols/hourglass-top-rounded";
import UnsureIcon from "~icons/material-symbols/question-mark-rounded";
import { Ks, KsNote } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { perStay, type OfStay } from "@/utils/services/account/perStay";
import { mayBeDone } from "@/utils/services/failure/failureOf";
import { serverNow } from "@/utils/serverTime";
import { useNow } from "@/utils/useNow";
import { lastSeenText } from "./vehicleWording";

/** To stop an engine or let it start: what a tracker has yet to answer, or never has. */
interface EngineOrder {
  readonly label: string;
  readonly at: number;
  readonly isLost?: boolean;
}

/** By the vehicle's id. No tracker reports whether its engine may start. */
const openOrders = perStay(() => createStore<Readonly<Record<string, EngineOrder | undefined>>>(() => ({})));

/** Until a tracker has answered, its vehicle says that nobody knows. */
export async function engineOrder<Reply>(
  services: OfStay,
  id: string,
  label: string,
  send: () => Promise<Reply>,
): Promise<Reply> {
  const { getState, setState } = openOrders(services);
  const before = getState()[id];
  const order = { label, at: serverNow() };
  setState({ [id]: order });
  try {
    const reply = await send();
    setState({ [id]: undefined });
    return reply;
  } catch (error) {
    setState({ [id]: mayBeDone(error) ? { ...order, isLost: true } : before?.isLost ? before : undefined });
    throw error;
  }
}

export const EngineNote = ({ id, name }: { id: string; name: string }) => {
  const order = useStore(openOrders(useServices()), (orders) => orders[id]);
  const now = useNow();
  if (!order) return null;
  return order.isLost ? (
    <KsNote
      boxed
      icon={UnsureIcon}
      color={Ks.palette.warning}
      text={`${order.label}, ${lastSeenText(order.at, now)}: ${S.cmNoAnswer(name)}`}
    />
  ) : (
    <KsNote boxed icon={WaitingIcon} color={Ks.palette.accent} text={`${order.label}…`} />
  );
};
