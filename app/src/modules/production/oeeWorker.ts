import { toTimeseries } from "@kestrin/client";
import type { Machine } from "./Machine";
import { computeOee } from "./oee";

export interface Day {
  readonly machine: Machine;
  /** The platform's reply, not yet decoded. */
  readonly readings: string;
  readonly from: number;
  readonly to: number;
}

addEventListener("message", ({ data: { machine, readings, from, to } }: MessageEvent<Day>) =>
  postMessage(computeOee(machine, toTimeseries(JSON.parse(readings)), from, to), { transfer: [] }),
);
