/*
 * Turns escalation policies, their steps and running escalations into short display text and
 * colours. The functions are pure: each works on its arguments and the strings in `S`, and
 * `escalationLine` takes the current time as an argument. `policyLine` builds on
 * `escSeverityWords` and `escCoverage`, and the one-line summaries pass through `joined`, which
 * leaves out what doesn't apply. `escWhy` covers failed changes and falls back on the caller's own
 * sentence.
 */
import { isObject } from "@kestrin/client";
import { palette } from "@/config/themes/Ks";
import { S } from "@/generated/S";
import { spanText } from "@/utils/format";
import * as read from "@/utils/read";
import { planFull, whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { Escalation } from "./EscalationApi";
import type { Policy, Tier } from "./Policy";

export type SiteNames = ReadonlyMap<string, string>;

/**
 * Falsy parts vanish together with their separator, so callers can write `condition && text` in
 * place. An empty string is dropped too.
 */
const joined = (...parts: (string | false | undefined)[]) => parts.filter(Boolean).join(" · ");

/** For steps and escalations alike. */
export const escColor = (severity: unknown): string =>
  severity === "critical" ? palette.danger : severity === "warning" ? palette.warning : palette.accent;

/**
 * An unknown severity reads as warning, the same default that `draftOf` uses.
 */
export const escSeverityWords = (minSeverity: string): string =>
  minSeverity === "critical" ? S.escSevCritical : minSeverity === "info" ? S.escSevInfo : S.escSevWarning;

/** The sites by name where all names are known, else by number. */
export const escCoverage = (
  { siteIds = [], areaIds = [] }: Partial<Pick<Policy, "siteIds" | "areaIds">>,
  siteNames: SiteNames,
): string => {
  // One unknown id turns the whole list into a count: with names for a and b only, the ids a and c
  // give "2 sites". No ids at all give an empty text, which becomes "every site" below.
  const names = siteIds.map((id) => siteNames.get(id));
  const sites = names.includes(undefined) ? S.escSitesN(names.length) : names.join(", ");
  return joined(sites || S.escEverySite, areaIds.length > 0 && S.escAreasN(areaIds.length));
};

/** At once, +45 min, +1 h 30 min */
export const escAfterChip = (minutes: number): string => {
  // Zero would otherwise leave a bare "+", since both parts below are dropped at 0. 60 gives "+1
  // h" and 61 gives "+1 h 1 min".
  if (minutes < 1) return S.escAtOnce;
  const [hours, rest] = [Math.trunc(minutes / 60), minutes % 60];
  return `+${[hours > 0 && S.auDurH(hours), rest > 0 && S.auDurM(rest)].filter(Boolean).join(" ")}`;
};

export const whoText = ({ stored: { notify } }: Tier): string => {
  // A missing or malformed `notify` means everyone on the site, whereas an empty object means
  // nobody.
  if (!isObject(notify)) return S.escEveryoneSite;
  const people = read.list(notify["people"]).length;
  const told = [
    notify["site"] === true && S.escOnSite,
    notify["admins"] === true && S.escAdmins,
    people > 0 && S.csPeople(people),
    read.list(notify["onCall"]).length > 0 && S.escOnCall,
  ].filter((part) => part !== false);
  // `pop` also shortens `told`, so the next line joins only the parts before the last. One part
  // stands alone, without "and".
  const last = told.pop() ?? S.escNobody;
  return told.length > 0 ? S.escAnd(told.join(", "), last) : last;
};

export const policyLine = (policy: Policy, siteNames: SiteNames): string => {
  const { minSeverity, typeMatch, tiers, repeatMin } = policy;
  return joined(
    escSeverityWords(minSeverity),
    typeMatch && S.escTypeLike(typeMatch),
    escCoverage(policy, siteNames),
    tiers && S.escTiersN(tiers.length),
    repeatMin > 0 && S.escRepeat(repeatMin),
  );
};

export const escalationLine = (
  { device, policyName, paused, tier, firstSeenAt }: Escalation,
  now: number,
) => {
  // A pause wins over the step number, and a tier below 1 means that no step has gone out.
  const step = paused ? S.escWaitingQuiet : tier < 1 ? S.escNoStepYet : S.escStep(tier);
  const since = (start: number) => (now - start < 60_000 ? S.tmJustNow : spanText(now - start));
  return joined(device, policyName, step, firstSeenAt !== undefined && S.escFor(since(firstSeenAt)));
};

/** One sentence for a change of a policy that failed. */
export const escWhy = (error: unknown, fallback: string): string =>
  whyNotDone(error, fallback, {
    quota_exceeded: planFull(S.escPlanFull, fallback),
    feature_not_entitled: S.escNeedsOnCall,
    gone: S.escGone,
  });
