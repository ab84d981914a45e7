/*
 * Holds the words for the change log: names of kinds and actions, ages, time stamps, snapshots and
 * the reasons for a failed revert. Codes from the backend are looked up in maps whose values are
 * functions, so the text is read when it is needed. A code without an entry is shown as it is.
 */
import { S } from "@/generated/S";
import { dateText, spanText } from "@/utils/format";
import { readJson } from "@/utils/readJson";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";

/** The kinds of thing in the order of their chips: what one is called, and what all of them are. */
export const entities = new Map([
  ["automation", { one: () => S.chlEntAutomation, all: () => S.chfAutomations }],
  ["recipe", { one: () => S.chlEntRecipe, all: () => S.rcpTitle }],
  ["escalationPolicy", { one: () => S.chlEntEscalation, all: () => S.escTitle }],
  ["maintenancePlan", { one: () => S.chlEntMaintenance, all: () => S.dhbMaintenance }],
  ["workOrder", { one: () => S.chlEntWorkOrder, all: () => S.chfWorkOrders }],
  ["override", { one: () => S.chlEntOverride, all: () => S.chfOverrides }],
  ["alarm", { one: () => S.chlEntAlarm, all: () => S.whAlarms }],
]);

/**
 * An unlisted kind has a label, its own code, but no chip in the feed.
 */
export const entityLabel = (entity: string): string => entities.get(entity)?.one() ?? entity;

const actions = new Map([
  ["create", () => S.chfCreate],
  ["update", () => S.chfUpdate],
  ["delete", () => S.chfDelete],
  ["enable", () => S.chfEnable],
  ["disable", () => S.chfDisable],
  ["run", () => S.chfRun],
  ["revert", () => S.chfRevertAct],
  ["complete", () => S.chfComplete],
  ["ack", () => S.chfAck],
  ["override", () => S.chfOverride],
  ["release", () => S.chfRelease],
]);

export const actionName = (action: string): string => actions.get(action)?.() ?? action;

/** 12 s, 5 min, 3 h, 2 d. */
export const ageText = (time: number | undefined, now: number): string => {
  if (time === undefined) return "";
  // A time slightly ahead of this device's clock would give a negative age, so it becomes 0 s.
  const seconds = Math.max(0, Math.trunc((now - time) / 1000));
  // At 59 s the seconds are shown; from 60 on spanText takes over, and 90 minutes read as "1 h".
  return seconds < 60 ? S.auDurS(seconds) : spanText(now - time);
};

/** Mar 5, 2025, 2:30 PM */
export const stampText = (time: number | undefined): string =>
  time === undefined ? S.chfUnknownTime : `${dateText(time, "date")}, ${dateText(time, "time")}`;

/**
 * Text that isn't JSON comes back unchanged, so a damaged snapshot can still be read.
 */
export const prettySnapshot = (snapshot: string | undefined): string => {
  if (snapshot === undefined) return S.chfNoSnapshot;
  const json = readJson(snapshot);
  return json === undefined ? snapshot : JSON.stringify(json, null, 2);
};

/**
 * A version the server refuses to restore and one that no longer exists get their own sentences;
 * chfRevertFailed is the general one.
 */
export const whyNotReverted = (error: unknown): string =>
  whyNotDone(error, S.chfRevertFailed, { 400: S.chfCannot, gone: S.chfGone });
