/*
 * Checks the wording of the change log and the reasons given for a refused revert. The wording
 * tests call the helpers directly, while the last one signs in to a test app and sends real calls
 * through its backend. The expected texts are English, so the tests rely on that locale being
 * active.
 */
import { expect, onTestFinished, test } from "vitest";
import { loadLocale } from "@/utils/locale/locale";
import { brandForTests } from "@/utils/services/brand/testing";
import { S } from "@/generated/S";
import { fetchChanges, readChange, revertTo } from "./ChangeApi";
import { changeLine } from "./changeLine";
import { ageText, prettySnapshot, whyNotReverted } from "./changeWording";

/**
 * Goes through readChange, so the summary is trimmed just as one from the backend is.
 */
const line = (summary: string, action = "update") => changeLine(readChange({ summary, action }));

// "version 7" isn't a time, so that summary stays in English. The hour may be 2 or 14, whichever
// clock the format uses.
test.each([
  ["  Edited recipe ", "Recipe changed"],
  ["Status → in_progress", "Status: In progress"],
  ["Status → constructor", "Status: constructor"],
  ["Manual override (Pump 2) for 15 min", "Manual control for 15 min"],
  ["Created daily automation", "Automation created"],
  ["Created weekly plan", "Maintenance plan created"],
  ["Reverted to version from 2025-03-05T14:30:00", /^Restored the version from Mar 5, 2025, (2|14):30/],
  ["Reverted to version from version 7", "Reverted to version from version 7"],
  ["", "Changed"],
])("the summary %j reads as %s", (summary, sentence) => {
  // A string must match the whole line. It becomes a pattern, so special characters in a new case
  // would need escaping.
  expect(line(summary)).toMatch(typeof sentence === "string" ? new RegExp(`^${sentence}$`) : sentence);
});

test("who doesn't read English gets the action in place of an unknown summary", async () => {
  await loadLocale("ta");
  // The locale is shared by the tests here, so it is reset even if an expectation fails.
  onTestFinished(() => loadLocale("en"));
  // changeLine capitalises the word, hence the comparison in lower case.
  expect(line("Moved to another folder").toLowerCase()).toBe(S.chfUpdate);
  expect(line("", "archive")).toBe("Archive");
});

test("ages count in their largest unit, and never below zero", () => {
  // The change is at time 0 and now moves; -30 puts the change in the future.
  const ages = [-30, 59, 90 * 60, 3 * 86_400].map((seconds) => ageText(0, seconds * 1000));
  expect(ages).toEqual(["0 s", "59 s", "1 h", "3 d"]);
});

test("a snapshot is laid out, or shown as stored when it is no JSON", () => {
  expect(['{"on":true}', "{on", undefined].map(prettySnapshot)).toEqual([
    '{\n  "on": true\n}',
    "{on",
    "No snapshot stored for this entry.",
  ]);
});

const brand = brandForTests();

test("a refused revert says why", async () => {
  const { backend, signIn } = brand.startApp();
  await signIn();
  // Work orders aren't among the kinds that canRevert allows. The test needs the backend to list
  // at least one.
  const [order] = await fetchChanges(backend, "workOrder");
  const refusal = (id: string) => revertTo(backend, readChange({ id })).catch(whyNotReverted);
  expect(await refusal(order!.id)).toBe("This cannot be reverted");
  expect(await refusal("gone")).toBe("That version no longer exists");
});
