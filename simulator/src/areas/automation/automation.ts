import { type Account, BrandRefusal } from "../../area";
import type { Owned } from "../../entities";
import type { Ground } from "../../ground";
import { isRecord, type JsonRecord, listOf, toText } from "../../json";
import type { Scenes } from "../scenes";

export type World = Ground & { scenes: Scenes };

/** What is sent to create or replace an automation, and what a version keeps of it. */
export interface Definition {
  readonly name: string;
  readonly kind: string;
  readonly tz: string;
  readonly trigger: JsonRecord;
  readonly conditions: readonly JsonRecord[];
  readonly actions: readonly JsonRecord[];
  readonly cooldownSec: number;
  /** It switches itself off after its first run. */
  readonly oneShot: boolean;
  /**
   * `{mode, steps}`, run in place of the actions. "if" and "waitUntil" steps hold `conditions`; "waitUntil" carries
   * on after its time with `onTimeout: "continue"`. In the mode "restart" a new run ends the one before it.
   */
  readonly flow?: JsonRecord;
}

export interface Automation extends Owned {
  readonly id: string;
  /** Its author: it has this person's rights, and follows this person's phone. */
  readonly author: Account;
  definition: Definition;
  enabled: boolean;
  nextRunAt?: number;
  lastRunAt?: number;
}

export const recordsOf = (value: unknown) => listOf(value).filter(isRecord);
export const numberOf = (value: unknown, otherwise = 0) => (typeof value === "number" ? value : otherwise);
export const isoOf = (time: number | undefined) => (time === undefined ? null : new Date(time).toISOString());

export const automationJson = ({ id, definition, enabled, nextRunAt, lastRunAt }: Automation) => ({
  id,
  ...definition,
  enabled,
  nextRunAt: isoOf(nextRunAt),
  lastRunAt: isoOf(lastRunAt),
});

const hasPlace = ({ lat, lng }: JsonRecord) =>
  Math.abs(numberOf(lat, NaN)) <= 90 && Math.abs(numberOf(lng, NaN)) <= 180;

const TRIGGERS = new Map<string, (trigger: JsonRecord) => boolean>([
  ["schedule", ({ time }) => /^([01]\d|2[0-3]):[0-5]\d$/.test(toText(time))],
  ["timer", ({ fireAt }) => !Number.isNaN(Date.parse(toText(fireAt)))],
  ["device", ({ deviceId, key }) => Boolean(deviceId && key)],
  ["sun", hasPlace],
  ["weather", hasPlace],
  ["geofence", hasPlace],
  ["presence", () => true],
  ["security", () => true],
]);

const isZone = (timeZone: string) => {
  try {
    return Boolean(new Intl.DateTimeFormat("en", { timeZone }));
  } catch {
    return false;
  }
};

/** The definition in a request, or a 400 refusal with the reason. */
export function readDefinition(sent: JsonRecord): Definition {
  const definition = {
    name: toText(sent.name ?? "").trim(),
    kind: toText(sent.kind),
    tz: toText(sent.tz ?? "UTC"),
    trigger: isRecord(sent.trigger) ? sent.trigger : {},
    conditions: recordsOf(sent.conditions),
    actions: recordsOf(sent.actions),
    cooldownSec: numberOf(sent.cooldownSec),
    oneShot: sent.oneShot === true || sent.kind === "timer",
    ...(isRecord(sent.flow) && { flow: sent.flow }),
  };
  const { name, kind, tz, trigger, actions, flow } = definition;
  const problems = [
    !name && "It has no name",
    !TRIGGERS.get(kind)?.(trigger) && "Its trigger is incomplete",
    tz !== "UTC" && !isZone(tz) && "Its time zone is unknown",
    actions.length + recordsOf(flow?.steps).length === 0 && "It does nothing",
  ].filter(Boolean);
  if (problems.length > 0) throw new BrandRefusal(400, "invalid_automation", problems);
  return definition;
}
