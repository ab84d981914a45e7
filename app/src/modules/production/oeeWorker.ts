import { toTimeseries } from "@kestrin/client";
import type { Machine } from "./Machine";
import { computeOee } from "./oee";

export interface Day {
  readonly machine: Machine;
  /** The platform's reply, not yet decoded. */
  readonly readings: Blob;
  readonly from: number;
  readonly to: number;
}

const workOut = async ({ machine, readings, from, to }: Day) =>
  computeOee(machine, toTimeseries(JSON.parse((await readings.text()) || "{}")), from, to);

addEventListener("message", ({ data }: MessageEvent<Day>) => {
  // The page hears of a reported error, but not of a rejected promise.
  workOut(data).then((oee) => postMessage(oee, { transfer: [] }), reportError);
});
