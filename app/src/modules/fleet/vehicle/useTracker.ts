import type { JsonObject } from "@kestrin/client";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";

export interface TrackerOrder {
  readonly id: string;
  /** The vehicle's. Empty until it is known. */
  readonly name: string;
  readonly method: string;
  readonly params?: JsonObject;
  readonly stops?: boolean;
  readonly done?: string;
  readonly failed: string;
}

export const useTracker = () => {
  const { client, live } = useServices();
  return useAction({
    command: ({ id, name, method, stops = false }: TrackerOrder) => ({
      to: `${id} ${method === "setSiren" ? "siren" : method}`,
      stops,
      each: !stops,
      does: { method },
      // A dispatcher may have freed the truck since: stopped once more, it would stand in traffic.
      once: method === "setCutoff",
      name: name || S.aeDevice,
    }),
    atOnce: ({ id, method, params }) =>
      method === "setSiren" ? live.wish(id, "siren", String(params?.["on"])) : undefined,
    run: ({ id, method, params }) => FleetRepository.runCommand(client, id, method, params),
    // What stops it goes on for a minute, and keeps nobody from starting it again.
    idOf: ({ method, stops }) => (stops ? "" : method),
    repeats: true,
    done: (_, { done }) => done,
    failed: (error, { name, failed }) => whyNotSwitched(error, name, failed),
    reloads: [fleetKeys.vehicles],
  });
};
