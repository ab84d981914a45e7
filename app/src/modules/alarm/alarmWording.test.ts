/*
 * Checks the words an alarm is shown in against one fixed noon, so that the results don't depend
 * on the day the tests run. Alarms go through `readAlarmRow` instead of being built by hand, which
 * tests its defaults and type checks together with the wording. The expected texts are the English
 * ones.
 */
import { expect, test } from "vitest";
import { alarmLine } from "./alarmLine";
import { readAlarmRow, shelved } from "./AlarmRow";
import { alarmWhen, lasted, severityLabel, stateLabel, untilLabel } from "./alarmWording";

const minute = 60_000;
const hour = 60 * minute;
/** A Wednesday noon. */
const now = new Date(2025, 2, 5, 12).getTime();

// The last two keys get the fallback: the lookup is case-sensitive, so "Acked" is not "acked", and
// it takes own properties only, so "constructor" doesn't reach `Object.prototype`. Counts are cut
// to whole numbers: 1.9 is 1 person.
test.each([
  ["raisedAs", { severity: "fatal" }, "Raised as Fatal"],
  [
    "raisedInWindow",
    { severity: "minor", window: "Cleaning" },
    "Raised as Minor during the maintenance window “Cleaning”, so nobody was told",
  ],
  ["severityFromTo", { to: "CRITICAL", from: "major" }, "Severity changed from Major to Critical"],
  ["severity", {}, ""],
  ["notifiedN", { n: "3" }, "Notified 3 people"],
  ["notifiedN", { n: 1.9 }, "Notified 1 person"],
  ["shelvedFor", { ms: hour, reason: "none" }, "Shelved for 1 h"],
  ["shelvedFor", { ms: 15 * minute, reason: "On it" }, "Shelved for 15 min: On it"],
  ["escalated", {}, "Escalated: nobody could be reached"],
  [
    "escalated",
    { step: 2, again: "yes", title: "Night shift", n: 3, people: "Ann, Bob", more: 2 },
    "Escalation step 2 again (Night shift): told 3 people - Ann, Bob and 2 more",
  ],
  ["Acked", {}, "its own text"],
  ["constructor", {}, "its own text"],
])("the phrase %s with %j reads: %s", (key, values, sentence) => {
  expect(alarmLine({ key, values }, "its own text")).toBe(sentence);
});

// Codes are stored in upper case, so "major" is unknown and comes back as it is.
test("a severity that we don't know still looks like a word", () => {
  expect(["MAJOR", "major", "X_RAY", ""].map(severityLabel)).toEqual(["Major", "major", "X_ray", ""]);
});

test("times are told as near as they are", () => {
  expect([hour, 19 * hour, 7 * 24 * hour].map((span) => untilLabel(now + span, now))).toEqual([
    "until 13:00",
    "until Thu 07:00",
    "until Wed, Mar 12 12:00",
  ]);
  // The calendar day decides, not the distance: 13 hours before noon is 23:00 yesterday, so it
  // gets a date.
  expect([4 * hour, 13 * hour].map((span) => alarmWhen(now - span, now))).toEqual([
    "today 08:00",
    "Mar 4, 2025 23:00",
  ]);
});

// `clearTs` counts only for a cleared alarm, hence 1 h and not 59 min in the first row. In the
// last, "1" is text and not a time, so the span runs to `now`.
test.each([
  [{ startTs: now - hour, clearTs: now - minute }, "Needs attention", "1 h"],
  [{ createdTime: now - hour, acknowledged: true }, "Acknowledged", "1 h"],
  [{ startTs: now - hour, cleared: true, clearTs: now - minute }, "Cleared, never acknowledged", "59 min"],
  [{ startTs: now - hour, cleared: true, acknowledged: true, clearTs: "1" }, "Cleared", "1 h"],
])("%j is %s, for %s", (json, state, span) => {
  const alarm = readAlarmRow(json);
  expect([stateLabel(alarm), lasted(alarm, now)]).toEqual([state, span]);
});

test("an alarm is on the shelf only until its time, whatever the backend still sends", () => {
  const isShelved = (until: unknown) => shelved(readAlarmRow({ shelved: { until } }), now) !== undefined;
  // The end itself is already off the shelf, and a time sent as text is not read at all.
  expect([now + 1, now, String(now + 1)].map(isShelved)).toEqual([true, false, false]);
});
