import { S } from "@/generated/S";
import * as read from "@/utils/read";

/** The reading that tripped a rule. */
export interface Reading {
  readonly key?: string | undefined;
  readonly value?: string | undefined;
  readonly limit?: string | undefined;
}

/** The keys that this system's rules and people write. In the details of other alarms they may mean anything. */
const ownKeys = new Set("source ruleId rule condition key value threshold raisedBy by byId note".split(" "));

/** Parses an alarm's free-form details as far as possible. */
export const alarmFacts = (details: unknown) => {
  const json = read.object(details);
  const text = (key: string) => read.spelled(json[key]) || undefined;
  const byRule = json["source"] === "kestrin-rule";
  const byHand = json["raisedBy"] === "hand";
  const reading = { key: text("key"), value: text("value"), limit: text("threshold") };
  const isTold = (key: string) => key === "instructions" || ((byRule || byHand) && ownKeys.has(key));
  return {
    instructions: text("instructions"),
    /** Empty for a rule without a name; undefined when no rule raised it. */
    rule: byRule ? (text("rule") ?? "") : undefined,
    reading: byRule && Object.values(reading).some(Boolean) ? reading : undefined,
    byHand,
    by: byHand ? text("by") : undefined,
    note: byHand ? text("note") : undefined,
    /** All other details, unchanged. */
    others: Object.keys(json).flatMap((key) => {
      const value = text(key);
      return value === undefined || isTold(key) ? [] : [[key, value] as const];
    }),
  };
};

/** tankLevel is Tank level. */
export const readingName = (key: string): string => {
  const words = key
    .replace(/([a-z])([A-Z])/g, "$1 $2")
    .replace(/[_.-]+/g, " ")
    .trim()
    .toLowerCase();
  return words ? words.charAt(0).toUpperCase() + words.slice(1) : key;
};

export const readingLine = ({ key, value, limit }: Reading): string | undefined => {
  const name = key === undefined ? S.alTheReading : readingName(key);
  if (value === undefined) return limit === undefined ? undefined : S.alReadingLimit(name, limit);
  return limit === undefined ? S.alReadingValue(name, value) : S.alReadingPast(name, value, limit);
};
