import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { clamp } from "@/utils/round";
import type { Policy, PolicyDraft, Tier } from "./Policy";

const minutesOfDay = 1440;
export const mostTiers = 8;
export const minSeverities = ["info", "warning", "critical"] as const;

export const draftOf = (policy: Policy | undefined): PolicyDraft => ({
  name: policy?.name ?? "",
  minSeverity: read.oneOf(policy?.minSeverity, minSeverities) ?? "warning",
  typeMatch: policy?.typeMatch ?? "",
  repeatMin: policy?.repeatMin ?? 0,
  tiers: policy ? policy.tiers : [{ row: 0, afterMin: 0, title: S.escAlarmRaised, stored: {} }],
});

/** A quarter of an hour after the last. */
export const nextTier = (tiers: readonly Tier[]): Tier => ({
  row: (tiers.at(-1)?.row ?? 0) + 1,
  afterMin: clamp((tiers.at(-1)?.afterMin ?? 0) + 15, 0, minutesOfDay),
  title: "",
  stored: {},
});

/** The first thing that keeps a draft from being saved. */
export const escProblem = ({ name, tiers = [] }: PolicyDraft): string | undefined => {
  if (!name.trim()) return S.escNeedName;
  if (tiers.some(({ title }) => !title.trim())) return S.escNeedTitle;
  if (tiers.some(({ afterMin }) => afterMin < 0 || afterMin > minutesOfDay)) return S.escAfterRange;
  const isOutOfOrder = tiers.some(({ afterMin }, place) => afterMin <= (tiers[place - 1]?.afterMin ?? -1));
  return isOutOfOrder ? S.escOrder : undefined;
};

/** Sites, areas and the switch are left out, and so stay as they are. A step has no empty text or colour. */
export const policyBody = ({ name, minSeverity, repeatMin, tiers, typeMatch }: PolicyDraft) => ({
  name: name.trim(),
  minSeverity,
  repeatMin: clamp(repeatMin ?? 0, 0, minutesOfDay),
  tiers: tiers?.map(({ afterMin, title, stored }) => ({
    notify: null,
    channels: null,
    ...stored,
    afterMin,
    title,
    body: stored["body"] || undefined,
    severity: stored["severity"] ?? undefined,
  })),
  typeMatch: typeMatch.trim(),
});
