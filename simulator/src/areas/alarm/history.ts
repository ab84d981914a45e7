/*
 * Builds the entries of an alarm's history. Each has a kind, a plain text and, apart from the
 * oldest sort, a `say` part that pairs a key with the values for it. Entries that depend on the
 * occasion come from functions, while those that never vary are single objects shared by all their
 * users, so changing one in place would change it for everyone.
 */
import type { Event, Severity } from "./alarm";

const event = (kind: string, text: string, key: string, values?: object): Event => ({
  kind,
  text,
  say: { key, values },
});

/** At most so many notified people are named. */
const NAMED = 2;

export const happened = {
  raised: (severity: Severity, window?: string) =>
    event("raised", `Raised as ${severity}`, window ? "raisedInWindow" : "raisedAs", { severity, window }),
  severityChanged: (from: Severity, to: Severity) =>
    event("severity", `Severity changed to ${to}`, "severityFromTo", { from, to }),
  notified: (n: number) => event("notified", `Notified ${n}`, "notifiedN", { n }),
  acknowledged: event("acked", "Acknowledged", "acked"),
  cleared: event("cleared", "Cleared", "cleared"),
  assigned: event("assigned", "Assignee changed", "assigneeChanged"),
  // `ms` is a duration, not a moment. A null reason becomes "none", but an empty one stays empty.
  shelved: (ms: number, reason: string | null) =>
    event("shelved", "Shelved", "shelvedFor", { ms, reason: reason ?? "none" }),
  backFromShelf: event("unshelved", "Back from the shelf", "backFromShelf"),
  offShelf: event("unshelved", "Taken off the shelf", "offShelf"),
  orderRaised: (title: string) => event("work_order", `Work order raised: ${title}`, "woRaised", { title }),
  // For the names A, B and C, `n` is 3, `people` is "A, B" and `more` is 1.
  escalated: (step: number, again: boolean, title: string, names: readonly string[]) =>
    event("escalated", `Escalation step ${step}`, "escalated", {
      step,
      again: again ? "yes" : "no",
      title,
      n: names.length,
      people: names.slice(0, NAMED).join(", "),
      more: Math.max(0, names.length - NAMED),
    }),
};

/** Events from before the backend stored their values. Old alarms still have these. */
export const olderPhrases = [
  event("notified", "Notified", "notified"),
  event("severity", "Severity changed to MAJOR", "severityTo", { to: "MAJOR" }),
  event("shelved", "Shelved", "shelved"),
  event("severity", "MINOR", "severity", { severity: "MINOR" }),
  { kind: "system", text: "Taken over from the previous alarm system" },
] satisfies Event[];
