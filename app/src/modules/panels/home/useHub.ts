import { useRef } from "react";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { mayBeDone } from "@/utils/services/failure/failureOf";
import { thing } from "@/utils/services/device/thing";
import { panelFailText, panelToasts } from "../rpc/panelFailure";
import { panelKeys } from "../rpc/panelKeys";
import { usePanelCall } from "../rpc/usePanelCall";
import { channelKey, controlOf, isRun, withOrder, type HubOrder } from "./channels";
import { hubLiveFrom } from "./HubHome";

/** The panel with the hub. Passed to sheets, because they are outside the router. */
export interface HubPanel {
  readonly id: string;
  readonly mayControl: boolean;
}

export const hubKeys = {
  all: (id: string) => panelKeys.of(id, "hub"),
  home: (id: string) => panelKeys.of(id, "hub", "home"),
  live: (id: string) => panelKeys.of(id, "hub", "live"),
};

/** Identifies a device in the queue of commands. The hub has ids of its own for its devices. */
export const hubThing = (panel: HubPanel, id: string, part?: string) =>
  thing(panel.id, "home", id, ...(part ? [part] : []));

const idOf = (orders: readonly HubOrder[]) =>
  orders.map(({ device, channel }) => `${device.id} ${channel && channelKey(channel)}`).join();

export type Hub = ReturnType<typeof useHub>;

/** The live states of a hub's devices, and how to change them. The page polls, and its sheets share the data. */
export const useHub = (panel: HubPanel, timing: { enabled?: boolean; every?: number; freshFor?: number }) => {
  const call = usePanelCall(panel.id);
  const key = hubKeys.live(panel.id);
  const live = useLoad({ ...timing, key, load: async () => hubLiveFrom(await call("devices.live")) });

  // A scene may change anything of its device.
  const thingOf = (order: HubOrder) =>
    hubThing(
      panel,
      order.device.id,
      isRun(order) ? undefined : order.channel ? channelKey(order.channel) : "on",
    );
  const send = ({ device: { id }, channel, to }: HubOrder) =>
    channel
      ? call("devices.control", { id, ...controlOf(channel, to) })
      : call("wled.set", { id, state: { on: to > 0 } });

  /** The names of the devices that a command didn't reach. */
  const missing = useRef(new WeakMap<readonly HubOrder[], string>());
  const missedBy = (orders: readonly HubOrder[]) => missing.current.get(orders) ?? "";
  /** Left out of a retry, because somebody may have switched them back meanwhile. */
  const reached = useRef(new WeakSet<HubOrder>());
  const turn = useAction<readonly HubOrder[]>({
    ...panelToasts,
    idOf,
    command: (orders) => ({
      to: orders.map(thingOf),
      stops: orders.every(({ to }) => to === 0),
      each: orders.every(isRun),
      does: orders,
      get name() {
        return missedBy(orders);
      },
    }),
    atOnce: (orders) => live.showAtOnce((states) => orders.reduce(withOrder, states)),
    // One light that fails must not keep the others on.
    async run(orders) {
      const failures: { name: string; error: unknown }[] = [];
      const sendOne = (order: HubOrder) =>
        send(order).then(
          () => reached.current.add(order),
          (error: unknown) => failures.push({ name: order.device.name, error }),
        );
      await Promise.all(orders.filter((order) => !reached.current.has(order)).map(sendOne));
      missing.current.set(orders, [...new Set(failures.map(({ name }) => name))].join(", "));
      const [first] = failures;
      if (first) throw (failures.find(({ error }) => mayBeDone(error)) ?? first).error;
      // A stop that has overtaken an earlier command is sent once more, and must then reach all devices again.
      for (const order of orders) reached.current.delete(order);
    },
    failed: (error, orders) => `${panelFailText(error)} (${missedBy(orders)})`,
    reloads: [key],
  });
  return {
    live,
    turn: turn.run,
    isTurning: (order: HubOrder) => turn.isBusy(idOf([order])),
    mayControl: panel.mayControl,
  };
};
