/*
 * Decides whether an automation's conditions hold. `check` judges time windows and device readings
 * itself and passes every other type to the extensions map. It returns what it saw or why there
 * was no value, so a failed check can be explained. Devices are reached through `deviceOf`, which
 * treats one the author can't see like one that doesn't exist.
 */
import { sees } from "../../entities";
import { type JsonRecord, toText } from "../../json";
import type { Automation, World } from "./automation";
import { timeOfDay } from "./localTime";

export interface Check {
  readonly type: string;
  readonly ok: boolean;
  readonly saw?: unknown;
  /** Why there was no value. */
  readonly missing?: string;
}

/** Extensions by the feature for homes: conditions and actions by their type. */
export interface Extensions {
  readonly conditions: Map<string, (condition: JsonRecord, automation: Automation) => Omit<Check, "type">>;
  /** Each returns why it failed, or undefined. */
  readonly actions: Map<string, (action: JsonRecord, automation: Automation) => string | undefined>;
}

/**
 * `Number` turns both "" and null into 0, so an absent value would pass as a real zero. NaN makes
 * every ordering comparison false instead.
 */
const asNumber = (value: unknown) => (value === "" || value === null ? NaN : Number(value));

export function compare(seen: unknown, op: unknown, wanted: unknown) {
  const [a, b] = [asNumber(seen), asNumber(wanted)];
  const isSame = a === b || toText(seen) === toText(wanted);
  const outcomes: JsonRecord = {
    ">": a > b,
    ">=": a >= b,
    "<": a < b,
    "<=": a <= b,
    "==": isSame,
    "!=": !isSame,
  };
  return outcomes[toText(op)] === true;
}

/** An automation can only use devices to which its author has access. */
export function deviceOf({ devices }: World, { author }: Automation, id: unknown) {
  const device = devices.all.get(toText(id));
  return device && sees(author, device.record) ? device : undefined;
}

export function check(world: World, added: Extensions, automation: Automation, condition: JsonRecord): Check {
  const type = toText(condition.type);
  if (type === "timeWindow") {
    const saw = timeOfDay(world.clock.now(), automation.definition.tz);
    const [from, to] = [toText(condition.from), toText(condition.to)];
    // A window whose start is later than its end runs past midnight: "22:00" to "06:00" accepts
    // "23:30" and "05:00". Both ends are included.
    return { type, saw, ok: from <= to ? saw >= from && saw <= to : saw >= from || saw <= to };
  }
  if (type === "deviceState") {
    const device = deviceOf(world, automation, condition.deviceId);
    const signal = device?.signals.get(toText(condition.key));
    if (!device || !signal) return { type, ok: false, missing: "no reading" };
    // An inactive device is read at the moment it was last heard, so its value stands still.
    const saw = signal.at(device.active ? world.clock.now() : device.lastHeard());
    return { type, saw, ok: compare(saw, condition.op, condition.value) };
  }
  const seen = added.conditions.get(type)?.(condition, automation);
  return { type, ...(seen ?? { ok: false, missing: "no such home" }) };
}
