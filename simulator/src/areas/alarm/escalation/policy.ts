/*
 * Defines what an escalation policy is, which alarms it takes and which edits are accepted.
 * `takes` and `isFor` together decide whether an alarm starts a run, and `changed` guards what a
 * request can store. The functions only read their arguments, and `changed` returns a new policy,
 * so the caller can still compare it with the old one.
 */
import { badRequest } from "../../../area";
import { isRecord, type JsonRecord, listOf } from "../../../json";
import type { Held, People } from "../../people/people";
import type { Alarm, Severity } from "../alarm";

/** The people whom a step notifies. Without it, everybody who can see the site. */
export interface Notify {
  readonly site?: boolean;
  readonly admins?: boolean;
  readonly people?: readonly string[];
  readonly onCall?: readonly string[];
}

export interface Tier {
  /**
   * Minutes since the alarm was created, not since the step before.
   */
  readonly afterMin: number;
  readonly title: string;
  /**
   * Without it, the text says that the alarm's type is not acknowledged.
   */
  readonly body?: string;
  readonly severity?: string;
  readonly notify?: Notify | null;
  readonly channels?: readonly string[] | null;
}

export interface Policy {
  readonly id: string;
  /** The customer whose alarms it covers. */
  readonly customerId: string;
  name: string;
  enabled: boolean;
  minSeverity: string;
  /**
   * Part of an alarm's type, in upper or lower case; null fits every type.
   */
  typeMatch: string | null;
  /**
   * Minutes between repeats of the last step; 0 means no repeats.
   */
  repeatMin: number;
  tiers: readonly Tier[];
  readonly siteIds: readonly string[];
  readonly areaIds: readonly string[];
  /** Part of the service: nobody can change it, and it doesn't count for the plan. */
  readonly isSystemTemplate: boolean;
}

/**
 * "critical" takes MAJOR alarms as well. "info" has no entry, so it lets through every severity,
 * even INDETERMINATE.
 */
const TAKEN: Record<string, readonly Severity[] | undefined> = {
  critical: ["CRITICAL", "MAJOR"],
  warning: ["CRITICAL", "MAJOR", "MINOR", "WARNING"],
};

/**
 * A MAJOR "Door ajar" passes "critical" and "door"; with a list of sites, its customer has to be
 * on it too.
 */
export const takes = ({ enabled, minSeverity, typeMatch, siteIds }: Policy, alarm: Alarm) =>
  enabled &&
  (TAKEN[minSeverity]?.includes(alarm.severity) ?? true) &&
  alarm.type.toLowerCase().includes(typeMatch?.toLowerCase() ?? "") &&
  (siteIds.length === 0 || siteIds.includes(alarm.customerId));

/** Those that come with the service are for everybody. */
export const isFor =
  ({ share }: Pick<People, "share">, whom: Held) =>
  (policy: Policy) =>
    policy.isSystemTemplate || share(whom, policy);

export const needsOnCall = ({ notify, channels }: Tier) =>
  listOf(notify?.onCall).length > 0 || listOf(channels).includes("sms");

/**
 * Whole minutes up to one day: -1, 1.5 and 1441 all fail.
 */
const isMinutes = (value: unknown): value is number =>
  typeof value === "number" && Number.isInteger(value) && value >= 0 && value <= 1440;

const isTier = (value: unknown): value is Tier =>
  isRecord(value) &&
  isMinutes(value.afterMin) &&
  typeof value.title === "string" &&
  value.title.trim() !== "";

/** The policy with what a request changes of it, or a 400 refusal. */
export function changed(policy: Policy, body: JsonRecord): Policy {
  // Fields that the request leaves out keep their old value. Only these six are taken from it, so
  // a body can't change the id, the customer or the template flag.
  const { name, enabled, minSeverity, typeMatch, repeatMin, tiers }: JsonRecord = { ...policy, ...body };
  if (typeof name !== "string" || !name.trim()) throw badRequest("The policy has no name");
  if (minSeverity !== "info" && minSeverity !== "warning" && minSeverity !== "critical")
    throw badRequest("Unknown severity");
  if (!isMinutes(repeatMin)) throw badRequest("It repeats after 1440 minutes at most");
  const steps = listOf(tiers);
  if (steps.length < 1 || steps.length > 8 || !steps.every(isTier))
    throw badRequest("One to eight steps are needed");
  // Times have to rise strictly: 0, 10, 10 is refused. The first step is compared with -1, which
  // allows it to start at 0.
  if (steps.some(({ afterMin }, place) => afterMin <= (steps[place - 1]?.afterMin ?? -1)))
    throw badRequest("The steps are out of order");
  // Empty text is stored as null, like no filter at all.
  const type = typeof typeMatch === "string" && typeMatch ? typeMatch : null;
  return {
    ...policy,
    name,
    enabled: enabled !== false,
    minSeverity,
    typeMatch: type,
    repeatMin,
    tiers: steps,
  };
}
