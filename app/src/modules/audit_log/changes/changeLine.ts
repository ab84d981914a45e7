/*
 * Translates the English summary that comes with a change. A summary is looked up as a whole
 * first, then matched against patterns for sentences with a variable part. What remains unknown is
 * shown as it is to users of English, and reduced to the action's name for others.
 */
import { S } from "@/generated/S";
import { currentLocale } from "@/utils/locale/locale";
import * as read from "@/utils/read";
import type { Change } from "./ChangeApi";
import { actionName, stampText } from "./changeWording";

/**
 * The keys must equal the backend's summaries to the letter, case included. The values are
 * functions so that the text is read on each call and follows a change of language.
 */
const sentences = new Map([
  ["Edited automation", () => S.chlAutoEdited],
  ["Ran now (manual)", () => S.chlRanNow],
  ["Run skipped", () => S.chlRunSkipped],
  ["Cancelled a waiting run", () => S.chlWaitCancelled],
  ["Swapped in a replacement device", () => S.chlDeviceSwapped],
  ["Created recipe", () => S.chlRecipeCreated],
  ["Edited recipe", () => S.chlRecipeEdited],
  ["Started batch run", () => S.chlBatchStarted],
  ["Created escalation policy", () => S.chlEscCreated],
  ["Edited escalation policy", () => S.chlEscEdited],
  ["Acknowledged alarm", () => S.chlAlarmAcked],
  ["Edited plan", () => S.chlPlanEdited],
  ["Marked serviced", () => S.chlServiced],
  ["Raised work order", () => S.chlWoRaised],
  ["Raised work order from an alarm", () => S.chlWoFromAlarm],
  ["Raised via Ops Assistant", () => S.chlRaisedAssistant],
  ["Started via Ops Assistant", () => S.chlStartedAssistant],
  ["Cancelled (no revert)", () => S.chlOverrideCancelled],
  ["Released manually", () => S.chlOverrideReleased],
  ["Auto-reverted on expiry", () => S.chlOverrideExpired],
]);

/**
 * A Map, so that a status such as "constructor" is simply not found and appears as it came; a
 * plain object would return an inherited member.
 */
const workOrderStatuses = new Map([
  ["open", () => S.alWoOpen],
  ["in_progress", () => S.alWoInProgress],
  ["done", () => S.alWoDone],
  ["cancelled", () => S.alWoCancelled],
]);

/**
 * Undefined when the text isn't a time, as in "version 7"; the summary then counts as unknown.
 */
const restored = (when: string) => {
  const time = read.time(when);
  return time === undefined ? undefined : S.chlReverted(stampText(time));
};

/**
 * Each pattern needs a capturing group, even where the sentence ignores it, because byPattern
 * reads group 1 to tell a match.
 */
const patterns: readonly (readonly [RegExp, (found: string) => string | undefined])[] = [
  [/^Created (\w+) automation$/, () => S.chlAutoCreated],
  [/^Created (\w+) plan$/, () => S.chlPlanCreated],
  [/^Status → (\w+)$/, (status) => S.chlWoStatus(workOrderStatuses.get(status)?.() ?? status)],
  [/^Manual override \(.*\) for (\d+) min$/, (minutes) => S.chlOverrideFor(Number(minutes))],
  [/^Reverted to version from (.+)$/, restored],
];

/**
 * The first match decides, even if its sentence turns out undefined; later patterns aren't tried.
 */
const byPattern = (summary: string) => {
  for (const [pattern, sentence] of patterns) {
    const found = pattern.exec(summary)?.[1];
    if (found !== undefined) return sentence(found);
  }
  return undefined;
};

/** The backend's English summary in the user's language. Without a translation, only users of English see it. */
export const changeLine = ({ summary = "", action }: Change): string => {
  // An empty summary fits nothing here and ends at the action's name: "update" gives "Changed" in
  // English, and an unlisted "archive" gives "Archive".
  const known = sentences.get(summary)?.() ?? byPattern(summary);
  if (known !== undefined) return known;
  if (summary && currentLocale().startsWith("en")) return summary;
  const word = actionName(action);
  return word.charAt(0).toUpperCase() + word.slice(1);
};
