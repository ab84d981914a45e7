import { isObject, type JsonObject } from "@kestrin/client";
import { knownOf } from "@/utils/known";
import * as read from "@/utils/read";
import { serverNow } from "@/utils/serverTime";

export const modes = ["off", "home", "night", "away"] as const;
export type Mode = (typeof modes)[number];

export type SecSensor = Readonly<ReturnType<typeof readSensor>>;

export type SecPerson = Readonly<ReturnType<typeof readPerson>>;

export type SecEvent = Readonly<ReturnType<typeof readEvent>>;

/** A home with its security state. */
export interface SecPlace {
  readonly id: string;
  readonly name: string;
  /** "owner", "member" or "guest". */
  readonly role: string;
  readonly canArm: boolean;
  readonly canSetup: boolean;
  readonly mode: string;
  /** "disarmed", "arming", "armed", "entry" or "alarm". */
  readonly status: string;
  readonly armingUntil: number | undefined;
  readonly entryUntil: number | undefined;
  readonly sirenOff: boolean;
  /** The sensor that set the countdown or the alarm off. */
  readonly cause: string | undefined;
  /** The names of the sensors that are ignored until they close. */
  readonly bypass: readonly string[];
  readonly sensors: readonly SecSensor[];
  readonly sirens: readonly string[];
  readonly events: readonly SecEvent[];
  readonly people: readonly SecPerson[];
  readonly sharing: boolean;
  readonly hasLocation: boolean;
}

export const SecPlace = {
  busy: ({ status }: SecPlace) => status !== "disarmed",

  alarming: ({ status }: SecPlace) => status === "alarm" || status === "entry",

  /**
   * Whether another mode watches less than the present one. "Away" always does at first: during the exit delay no door
   * counts.
   */
  watchesLess: (place: SecPlace, next: unknown) =>
    SecPlace.busy(place) &&
    (next === "away" ||
      place.sensors.some(
        ({ unwatched }: { readonly unwatched: readonly unknown[] }) =>
          unwatched.includes(next) && !unwatched.includes(place.mode),
      )),

  secondsLeft: (until: number | undefined, now: number) =>
    until === undefined ? 0 : Math.max(0, Math.ceil((until - now) / 1000)),
};

const nameOf = ({ name }: JsonObject) => read.text(name) ?? "";

/** Every controller reports at least this often. */
const reportsWithin = 3_600_000;

const readSensor = (json: JsonObject) => {
  const { tripped, ts } = read.object(json["reading"]);
  const reported = isObject(json["reading"])
    ? { value: tripped === true, ts: read.time(ts) ?? serverNow() }
    : undefined;
  return {
    name: nameOf(json),
    kind: read.text(json["kind"]) ?? "other",
    tripped: knownOf(reported, { within: reportsWithin }),
    /** The modes in which this sensor isn't watched, so its silence doesn't matter. */
    unwatched: modes.filter((mode) => json["always"] !== true && read.object(json["modes"])[mode] === false),
  };
};

const readPerson = (json: JsonObject) => ({
  name: nameOf(json),
  /** Undefined until their phone has reported. */
  present: read.flag(json["present"]),
  since: read.time(json["since"]),
  me: json["me"] === true,
});

const readEvent = ({ at, kind, mode, detail, by }: JsonObject) => ({
  at: read.time(at) ?? serverNow(),
  kind: read.asText(kind) ?? "",
  mode: read.text(mode),
  detail: read.object(detail),
  by: read.text(by),
});

/** Undefined without `home` or `security`. Any other invalid value falls back to its default. */
export const readPlace = (json: JsonObject): SecPlace | undefined => {
  const { home, security } = json;
  if (!isObject(home) || !isObject(security)) return undefined;
  const { people, sharing } = read.object(json["presence"]);
  return {
    id: read.asText(home["id"]) ?? "",
    name: nameOf(home),
    role: read.text(json["role"]) ?? "member",
    canArm: json["canArm"] === true,
    canSetup: json["canSetup"] === true,
    mode: read.text(security["mode"]) ?? "off",
    status: read.text(security["status"]) ?? "disarmed",
    armingUntil: read.time(security["armingUntil"]),
    entryUntil: read.time(security["entryUntil"]),
    sirenOff: security["sirenOff"] === true,
    cause: isObject(security["cause"]) ? nameOf(security["cause"]) : undefined,
    bypass: read.asTexts(security["bypass"]) ?? [],
    sensors: read.records(json["sensors"], readSensor),
    sirens: read.records(json["sirens"], nameOf),
    events: read.records(json["events"], readEvent),
    people: read.records(people, readPerson),
    sharing: sharing === true,
    hasLocation: [home["lat"], home["lng"]].every((degrees) => degrees !== undefined && degrees !== null),
  };
};
