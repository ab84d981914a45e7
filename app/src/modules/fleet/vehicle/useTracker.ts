import type { JsonObject } from "@kestrin/client";
import { showSnack } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { thing } from "@/utils/services/device/thing";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";
import { useEngineOrders } from "./engineOrders";

export interface TrackerOrder {
  readonly id: string;
  /** The vehicle's name. Empty until it is known. */
  readonly name: string;
  /** The command's name, as on its button. */
  readonly label: string;
  readonly method: string;
  readonly params?: JsonObject;
  readonly stops?: boolean;
  readonly done?: string;
  readonly failed: string;
}

export const useTracker = () => {
  const { client, live } = useServices();
  const order = useEngineOrders();
  const action = useAction({
    command: ({ id, name, method, stops = false }: TrackerOrder) => ({
      to: thing(id, method === "setSiren" ? "siren" : method),
      stops,
      each: !stops,
      does: { method },
      // Never retried: a dispatcher may have released the truck since, and a second stop would strand it in traffic.
      once: method === "setCutoff",
      name: name || S.aeDevice,
    }),
    atOnce: ({ id, method, params }) =>
      method === "setSiren" ? live.wish(id, "siren", String(params?.["on"])) : undefined,
    run({ id, method, params }) {
      const send = () => FleetRepository.runCommand(client, id, method, params);
      return method === "setCutoff" ? order(id, params?.["on"] === 1, send) : send();
    },
    // A stop is retried for a minute, and must not block the opposite command meanwhile.
    idOf: ({ method, stops }) => (stops ? "" : method),
    repeats: true,
    done: (_, { done }) => done,
    failed: (error, { name, failed }) => whyNotSwitched(error, name, failed),
    reloads: [fleetKeys.vehicles],
  });
  return {
    ...action,
    /** Shows a message meanwhile, because a tracker may take 12 seconds to answer. */
    async run(order: TrackerOrder) {
      const close = showSnack(`${[order.name, order.label].filter(Boolean).join(": ")}…`, { lasting: true });
      const isDone = await action.run(order);
      close();
      return isDone;
    },
  };
};
