import type { JsonObject } from "@kestrin/client";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { datedNow } from "@/utils/serverTime";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import type { LiveValue, LiveValues } from "@/utils/services/live/LiveValues";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";

export interface TrackerOrder {
  readonly id: string;
  /** The vehicle's. Empty until it is known. */
  readonly name: string;
  readonly method: string;
  readonly params?: JsonObject;
  readonly stops?: boolean;
  /** What the tracker then tells of the engine or the siren, if it tells of it at all: 0 while that is off. */
  readonly report?: { readonly key: string; readonly runs: boolean };
  readonly done?: string;
  readonly failed: string;
}

/** A command goes out again for so long, while nobody answers. */
const goesOnFor = 60_000;

/** Hears whether it turns as wished. One that was so before, as that of a parked truck, says nothing of the command. */
const hearTurn = (live: LiveValues, deviceId: string, { key, runs }: NonNullable<TrackerOrder["report"]>) => {
  const of = { deviceId, type: "TIMESERIES", key } as const;
  const { ts: since } = datedNow();
  let was = live.reported(of);
  let isThere = false;
  const isAsWished = (heard: LiveValue | undefined) =>
    heard?.value !== undefined && Number(heard.value) > 0 === runs;
  const stop = live.listen(
    of,
    () => undefined,
    (heard) => {
      isThere ||= heard.ts > since && isAsWished(heard) && !isAsWished(was);
      was = heard;
    },
  );
  setTimeout(stop, goesOnFor);
  return { keep: stop, undo: () => undefined, isThere: () => isThere };
};

/** Commands to the trackers of vehicles. */
export const useTracker = () => {
  const { client, live } = useServices();
  return useAction({
    command: ({ id, name, method, stops = false, report }: TrackerOrder) => ({
      to: `${id} ${report?.key ?? method}`,
      stops,
      each: !stops,
      // Whoever passes a wall neither stops a truck on the road nor frees one for a thief.
      letsIn: method === "setCutoff",
      name: name || S.aeDevice,
    }),
    // Once it stands, somebody else may let it drive again: stopped once more, it would stand in traffic.
    atOnce: ({ id, stops, report }) => (stops && report ? hearTurn(live, id, report) : undefined),
    run: ({ id, method, params }) => FleetRepository.runCommand(client, id, method, params),
    // What stops it goes on for a minute, and keeps nobody from starting it again.
    idOf: ({ method, stops }) => (stops ? "" : method),
    repeats: true,
    done: (_, { done }) => done,
    failed: (error, { name, failed }) => whyNotSwitched(error, name, failed),
    reloads: [fleetKeys.vehicles],
  });
};
