import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

const stopStates = ["fault", "idle", "setup"] as const;
export type StopState = (typeof stopStates)[number];

export interface StopReason {
  readonly id: string;
  /** In the company's words. */
  readonly label: string;
  /** The app has words of its own for the standard keys. */
  readonly key: string | undefined;
  readonly planned: boolean;
}

export type StopRow = Readonly<ReturnType<typeof readStop>>;

export type ParetoBar = Readonly<ReturnType<typeof readBar>>;

export type ShiftFigures = Readonly<ReturnType<typeof readShift>>;

/** The stops of a site in a window of days. All lists keep the server's order. */
export type Downtime = Readonly<ReturnType<typeof readDowntime>>;

const whole = (value: unknown) => read.whole(value) ?? 0;
const words = (value: unknown) => read.asText(value) ?? "";

const readReason = ({ id, label, key, planned }: JsonObject): StopReason | undefined =>
  typeof id === "string"
    ? { id, label: words(label), key: read.text(key), planned: planned === true }
    : undefined;

const readStop = (json: JsonObject, reasonKeys: ReadonlyMap<unknown, string | undefined>) => ({
  id: words(json["id"]),
  asset: words(json["asset"]),
  code: read.text(json["code"]),
  path: read.list(json["path"]).map(words),
  state: read.oneOf(json["state"], stopStates) ?? "idle",
  start: whole(json["start"]),
  /** Undefined while the asset is still stopped. */
  end: read.whole(json["end"]),
  ms: whole(json["ms"]),
  reasonId: read.text(json["reasonId"]),
  reason: read.text(json["reason"]),
  reasonKey: reasonKeys.get(json["reasonId"]),
  note: read.text(json["note"]),
  by: read.text(json["by"]),
});

const readBar = (json: JsonObject) => ({
  ms: whole(json["ms"]),
  count: whole(json["count"]),
  reasonKey: read.text(json["reasonKey"]),
  label: read.text(json["label"]),
  /** Only for stops without a reason. */
  state: read.oneOf(json["state"], stopStates),
  isFault: json["state"] === "fault" || json["group"] === "breakdown",
});

const readShift = (json: JsonObject) => ({
  /** Empty for a whole day that counts as one shift. */
  name: words(json["name"]),
  day: words(json["day"]),
  start: whole(json["start"]),
  end: whole(json["end"]),
  /** The share of running time, from 0 to 1. */
  running: read.decimal(json["running"]),
  downMs: whole(json["downMs"]),
  stops: whole(json["stops"]),
  faults: whole(json["faults"]),
});

const readDowntime = (json: JsonObject) => {
  const [shifts, totals] = [read.object(json["shifts"]), read.object(json["totals"])];
  const reasons = read.records(json["reasons"], readReason);
  const reasonKeys = new Map(reasons.map(({ id, key }) => [id, key]));
  return {
    /** The end of the window. */
    to: whole(json["to"]),
    hasShifts: read.list(shifts["list"]).length > 0,
    perShift: read.records(shifts["perShift"], readShift),
    pareto: read.records(json["pareto"], readBar),
    stops: read.records(read.listIn(json, "stops"), (stop) => readStop(stop, reasonKeys)),
    downMs: whole(totals["downMs"]),
    /** The part of `downMs` that has a reason. */
    saidMs: whole(totals["saidMs"]),
    reasons,
  };
};

export const Downtime = {
  fromJson: readDowntime,

  /** The next load updates totals and bars. */
  withStop: (downtime: Downtime, stop: StopRow): Downtime => ({
    ...downtime,
    stops: downtime.stops.map((other) => (other.id === stop.id ? stop : other)),
  }),
};

type Said = Pick<StopRow, "by" | "note"> & { reason: StopReason | undefined };

export const StopRow = {
  said: (stop: StopRow, { by, note, reason }: Said): StopRow => ({
    ...stop,
    reasonId: reason?.id,
    reason: reason?.label,
    reasonKey: reason?.key,
    note,
    by,
  }),

  idIfDifferent: ({ code, asset }: StopRow) => (code === asset ? undefined : code),

  /** The reasons to choose from, including the stop's own if the company has removed it since. */
  choices: ({ reasonId: id, reason = "", reasonKey: key }: StopRow, reasons: readonly StopReason[]) =>
    id === undefined || reasons.some((known) => known.id === id)
      ? reasons
      : [...reasons, { id, label: reason, key, planned: false }],
};
