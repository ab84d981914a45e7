/*
 * Checks the path of a policy from raw JSON to the screen and back: `readPolicy` parses it,
 * `draftOf` makes it editable, `escProblem` judges it and `policyBody` builds what is sent. The
 * two helpers run that path, so a case states only the fields it cares about. The remaining tests
 * compare the wording functions with exact English sentences, so a changed text in `S` can fail
 * them.
 */
import type { JsonObject } from "@kestrin/client";
import { expect, test } from "vitest";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { escAfterChip, escCoverage, escWhy, whoText } from "./escalationWording";
import { readPolicy } from "./Policy";
import { draftOf, escProblem, policyBody } from "./policyDraft";

const draft = (json: JsonObject) => draftOf(readPolicy({ name: "Nights", ...json }));
/**
 * The trip through JSON drops keys whose value is undefined, as sending would. Without it, `body:
 * undefined` would still count as a key for `toHaveProperty`.
 */
const saved = (json: JsonObject): unknown => JSON.parse(JSON.stringify(policyBody(draft(json))));

test("what the phone doesn't edit in a step goes back as it came, even where it is mistyped", () => {
  // The numeric `body` and the people given as objects are not what the app would write, yet must
  // survive unchanged through `stored`.
  const first = {
    afterMin: 0,
    title: "A",
    body: 7,
    notify: { people: [{ id: 1 }] },
    channels: ["sms"],
    tone: "x",
  };
  // Here "15" is read as the number 15, the empty `body` and null `severity` disappear, and the
  // missing `notify` and `channels` are sent as null.
  const second = { afterMin: "15", title: "B", body: "", severity: null };
  expect(saved({ tiers: JSON.stringify([first, second]) })).toHaveProperty("tiers", [
    first,
    { afterMin: 15, title: "B", notify: null, channels: null },
  ]);
});

test("no step is dropped unseen", () => {
  // The entry that is no object still becomes a step, one without a title, so saving is blocked
  // instead of losing it.
  expect(escProblem(draft({ tiers: [{ afterMin: 0, title: "A" }, "nonsense"] }))).toBe(
    "Every step needs a title",
  );
  // Tiers that can't be parsed leave no `tiers` key in the body, rather than an empty list. The
  // repeat of 2000 is clamped to 1440.
  expect(saved({ tiers: "[{cut off", repeatMin: 2000 })).toEqual({
    name: "Nights",
    minSeverity: "warning",
    repeatMin: 1440,
    typeMatch: "",
  });
});

// The first row breaks two rules, a blank name and falling times, and shows that the name is
// reported first. Equal times count as out of order, and 1440 itself is still allowed.
test.each([
  [" ", [5, 0], "Give the policy a name"],
  ["A", [-1], "A step goes out at most 1440 minutes (24 hours) after the alarm."],
  ["A", [0, 15, 15], "Steps must go up in time order"],
  ["A", [0, 1440], undefined],
])("%j with steps at %j: %s", (name, times, problem) => {
  expect(escProblem(draft({ name, tiers: times.map((afterMin) => ({ afterMin, title: "T" })) }))).toBe(
    problem,
  );
});

test.each([
  [null, "everyone who can see the site"],
  [{}, "nobody"],
  [{ people: [1], onCall: [] }, "1 person"],
  [
    { site: true, admins: true, people: [1, 2], onCall: [1] },
    "everyone on the site, the administrators, 2 people and whoever is on call",
  ],
])("a step with %j tells %s", (notify, who) => {
  expect(readPolicy({ tiers: [{ notify }] }).tiers?.map(whoText)).toEqual([who]);
});

test("delays and places in words", () => {
  expect([0, 45, 60, 61].map(escAfterChip)).toEqual(["At once", "+45 min", "+1 h", "+1 h 1 min"]);
  const names = new Map(Object.entries({ a: "North", b: "South" }));
  // No name is known for c, so the last place is counted instead of named.
  const places = [{}, { siteIds: ["b", "a"] }, { siteIds: ["a", "c"], areaIds: ["x"] }];
  expect(places.map((place) => escCoverage(place, names))).toEqual([
    "every site",
    "South, North",
    "2 sites · only 1 area",
  ]);
});

test.each([
  [402, { error: "quota_exceeded", details: { limit: 1 } }, "Your plan allows 1 escalation policy"],
  [403, { error: "feature_not_entitled" }, "A step tells whoever is on call"],
  [404, {}, "This policy is no longer there"],
  [400, {}, "Not saved"],
])("the refusal %i %j has its sentence", (status, reply, sentence) => {
  // `toContain` leaves room for further text around the expected part.
  expect(escWhy(new KestrinBackendException(status, JSON.stringify(reply)), "Not saved")).toContain(sentence);
});
