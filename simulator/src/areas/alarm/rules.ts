import type { Ground } from "../../ground";
import { MINUTE } from "../device/signals";
import type { Alarm, Severity } from "./alarm";
import type { Alarms } from "./alarms";

export interface Rule {
  readonly name: string;
  readonly device: string;
  readonly key: string;
  readonly condition: "above" | "below";
  /** The nearest first. */
  readonly limits: readonly (readonly [threshold: number, severity: Severity])[];
  /** The type of the alarm that it raises. */
  readonly type: string;
  readonly instructions?: string;
}

/** Their limits are outside the normal range of the readings: a test exceeds them with `device.measure`. */
export const RULES = {
  chill: {
    name: "Cold chain",
    device: "KT1-4001",
    key: "temperature",
    condition: "above",
    limits: [
      [8, "MAJOR"],
      [12, "CRITICAL"],
    ],
    type: "High temperature",
    instructions:
      "Check that the chill room door is shut and the compressor runs.\nAbove 12 °C for half an hour, move the goods to the freezer room.",
  },
  office: {
    name: "Office comfort",
    device: "KT1-4002",
    key: "temperature",
    condition: "above",
    limits: [[28, "MINOR"]],
    type: "Office too warm",
  },
  rack: {
    name: "Dry goods",
    device: "KT1-4003",
    key: "humidity",
    condition: "below",
    limits: [[30, "WARNING"]],
    type: "Low humidity",
    instructions: "Fill the humidifier's tank in aisle 4.",
  },
} as const satisfies Record<string, Rule>;

/** How long a reading must be within its limit before the alarm is cleared. */
const CALM = 5 * MINUTE;

export const ruleDetails = (
  { name, key, condition, instructions }: Rule,
  value: number,
  threshold: number,
) => ({
  source: "kestrin-rule",
  ruleId: name.toLowerCase().replaceAll(" ", "-"),
  rule: name,
  condition,
  key,
  value,
  threshold,
  instructions,
});

/**
 * Rules watch the readings. Each time that a reading crosses the limit is one occurrence, however long it stays there.
 */
export function watchRules({ devices }: Ground, alarms: Alarms) {
  const watch = (rule: Rule) => {
    const { record } = devices.named(rule.device)!;
    let alarm: Alarm | undefined;
    let isAcross = false;
    let lastAcross = 0;

    return devices.onReading({ deviceId: record.id, keys: [rule.key] }, (reading) => {
      const value = Number(reading.value);
      const passed = rule.limits.findLast(([limit]) =>
        rule.condition === "above" ? value > limit : value < limit,
      );
      const wasAcross = isAcross;
      isAcross = passed !== undefined;
      if (!passed) {
        if (alarm && reading.at - lastAcross >= CALM) alarms.subside(alarm);
        return;
      }
      lastAcross = reading.at;
      const [threshold, severity] = passed;
      const details = ruleDetails(rule, value, threshold);
      if (!wasAcross) alarm = alarms.raise("DEVICE", record, { type: rule.type, severity, details });
      else if (alarm?.clearTs === null && alarm.severity !== severity)
        alarms.regrade(alarm, { severity, details });
    });
  };

  for (const rule of Object.values(RULES)) watch(rule);
  return { watch };
}
