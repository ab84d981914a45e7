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

/** The panel whose hub is meant. Sheets stand outside the router, so they are handed it. */
export interface HubPanel {
  readonly id: string;
  readonly mayControl: boolean;
}

export const hubKeys = {
  all: (id: string) => panelKeys.of(id, "hub"),
  home: (id: string) => panelKeys.of(id, "hub", "home"),
  live: (id: string) => panelKeys.of(id, "hub", "live"),
};

/** Its name in the line of commands. The hub knows its devices by numbers of its own. */
export const hubThing = (panel: HubPanel, id: string, part?: string) =>
  thing(panel.id, "home", id, ...(part ? [part] : []));

export type Hub = ReturnType<typeof useHub>;

/** The live states of a hub's devices, and the ways to change them. The page keeps them fresh for its sheets. */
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

  /** What the last order didn't reach. */
  const missing = useRef("");
  /** While the others are sent again, somebody may switch these back. */
  const reached = useRef(new WeakSet<HubOrder>());
  const turn = useAction<readonly HubOrder[]>({
    ...panelToasts,
    command: (orders) => ({
      to: orders.map(thingOf),
      stops: orders.every(({ to }) => to === 0),
      each: orders.every(isRun),
      does: orders,
      get name() {
        return missing.current;
      },
    }),
    atOnce: (orders) => live.showAtOnce((states) => orders.reduce(withOrder, states)),
    // A light that fails keeps no other on.
    async run(orders) {
      const failures: { name: string; error: unknown }[] = [];
      const sendOne = (order: HubOrder) =>
        send(order).then(
          () => reached.current.add(order),
          (error: unknown) => failures.push({ name: order.device.name, error }),
        );
      await Promise.all(orders.filter((order) => !reached.current.has(order)).map(sendOne));
      missing.current = [...new Set(failures.map(({ name }) => name))].join(", ");
      const [first] = failures;
      if (first) throw (failures.find(({ error }) => mayBeDone(error)) ?? first).error;
      // What has overtaken an earlier order goes out to all once more.
      for (const order of orders) reached.current.delete(order);
    },
    failed: (error) => `${panelFailText(error)} (${missing.current})`,
    reloads: [key],
  });
  return { live, turn: turn.run, mayControl: panel.mayControl };
};
