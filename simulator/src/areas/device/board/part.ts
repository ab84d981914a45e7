import type { Clock } from "../../../area";
import { isRecord, type JsonRecord, listOf, toText } from "../../../json";
import type { Signal } from "../signals";

export type Params = JsonRecord;

/** A table or a record of settings that the app reads with "getConfig" and writes with "setConfig". */
export interface Section {
  read(params: Params): Record<string, unknown>;
  write(data: unknown): void;
}

/** One ability of a board: what it reports, which commands it takes and which settings it keeps. */
export interface Part {
  /** What it adds to the device's `device_info`. */
  readonly info?: Record<string, unknown>;
  readonly signals?: Readonly<Record<string, Signal>>;
  readonly commands?: Readonly<Record<string, (params: Params) => unknown>>;
  readonly sections?: Readonly<Record<string, Section>>;
  /** For a part that depends on the others: it gets the board that it was added to. */
  readonly fitted?: (board: Neighbours) => void;
}

/** The other parts of a board, from the point of view of one of them. */
export interface Neighbours {
  readonly signals: ReadonlyMap<string, Signal>;
  readonly answer: (method: string, params: Params) => unknown;
}

/** What the parts of one board share. */
export interface Circuit {
  readonly clock: Clock;
  readonly seed: number;
  /** Since when this device can be switched; before that its past is generated. */
  readonly since: number;
  /** Reports what was changed now rather than with the next report. */
  readonly changed: () => void;
}

export const done = { status: "success" };
export const refused = (msg: string) => ({ status: "error", msg });

/** The reason in a board's reply if it refused; undefined otherwise. */
export const refusalIn = (reply: unknown) =>
  isRecord(reply) && ((reply.status ?? "success") !== "success" || reply.success === false)
    ? toText(reply.msg ?? "The device refused")
    : undefined;

export const whole = (value: unknown, otherwise = 0) => {
  const number = typeof value === "boolean" ? Number(value) : Number.parseInt(String(value), 10);
  return Number.isNaN(number) ? otherwise : number;
};

/** Rows that are sent under a name of their own; the app may also send them without it. */
export function table(name: string, rows: Record<string, unknown>[]): Section {
  let kept = rows;
  return {
    read: () => ({ [name]: kept }),
    write(data) {
      const sent = isRecord(data) ? data[name] : data;
      if (!Array.isArray(sent)) throw new Error(`No list of ${name}`);
      kept = sent.filter(isRecord);
    },
  };
}

/** A device has no more room for the name of an output or an input. */
const longestName = 10;

/** The outputs or inputs: `row` is the current one for a number, and `onWrite` is called for new rows. */
export function obeyed(name: string, rows: Record<string, unknown>[], onWrite: () => void) {
  const stored = table(name, rows);
  const kept = () => stored.read({})[name] as typeof rows;
  const section: Section = {
    read: (params) => stored.read(params),
    write(data) {
      stored.write(data);
      for (const row of kept()) row.name = toText(row.name).slice(0, longestName);
      onWrite();
    },
  };
  const row = (number: number) => kept().find(({ id }) => whole(id) === number) ?? {};
  return { section, row };
}

/** Settings that are sent as one object; a write keeps the fields that it doesn't contain. */
export function record(settings: Record<string, unknown>): Section {
  return {
    read: () => settings,
    write(data) {
      if (!isRecord(data)) throw new Error("No settings");
      Object.assign(settings, data);
    },
  };
}

/** The rows of another part's section; none if the board has no such part. */
export const rowsOf = ({ answer }: Neighbours, section: string, name: string) => {
  const reply = answer("getConfig", { section });
  return listOf(isRecord(reply) ? reply[name] : undefined).filter(isRecord);
};
