/*
 * Checks the texts behind `S` while the active language changes: plurals, placeholders, links, the
 * fallback to English and the direction marks in Arabic. The language is module state that the
 * tests share, so each of them has to begin in English.
 */
import { afterEach, expect, test, vi } from "vitest";
import { S } from "@/generated/S";
import { fromTo } from "./texts";
import { currentLocale, loadLocale, onLocaleChange } from "./locale";

// Returning the promise makes the runner wait until English is back.
afterEach(() => loadLocale("en"));

test("English chooses between one and many", () => {
  expect([0, 1, 2].map((count) => S.csCount(count))).toEqual(["0 sites", "1 site", "2 sites"]);
  expect([S.alarms(0), S.alarms(1)]).toEqual(["Alarms", "Alarm"]);
  expect([S.digitsCode(1), S.digitsCode(6)]).toEqual(["1-digit code", "6-digits code"]);
});

test("arguments are put in as they are", () => {
  // `fillText` goes on behind the placeholder it has filled, so a `{0}` inside a value isn't
  // filled again.
  expect(S.updateTo("<b>{0}</b>")).toBe("Update to <b>{0}</b>");
  expect(S.alRaisedTimes(150_000)).toBe("Raised 150000 times");
});

test("a text with links comes in parts", () => {
  const link = (words: string) => ({ link: words });
  expect(S.suTerms({ terms: link, privacy: link })).toEqual([
    "I agree to the ",
    { link: "terms of use" },
    " and the ",
    { link: "privacy notice" },
    ".",
  ]);
});

test("English fills what a language lacks, with English plurals", async () => {
  await loadLocale("zh_TW");
  expect([S.cancel, S.alarms(1)]).toEqual(["取消", "警報"]);
  // Chinese rules would put 1 under "other". The fallback text is filled with the tag "en"
  // instead.
  expect([S.csCount(1), S.csCount(2)]).toEqual(["1 site", "2 sites"]);
  await loadLocale("ar");
  expect([S.csCount(2), S.close, S.cancel]).toEqual(["\u20662 sites\u2069", "\u2066Close\u2069", "إلغاء"]);
  await loadLocale("fr");
  expect([currentLocale(), S.cancel]).toEqual(["en", "Cancel"]);
});

test("in Arabic a date and a name keep their own order inside a text, and an arrow its direction", async () => {
  expect([S.alUntilDay("Mon", "05:16"), fromTo("05:16", "06:08")]).toEqual([
    "until Mon 05:16",
    "05:16 → 06:08",
  ]);
  await loadLocale("ar");
  expect(S.updateTo("v 1.2")).toBe("تحديث إلى \u2068v 1.2\u2069");
  // The script is tested before the values go in. This text has no Arabic letter of its own, so it
  // gets the outer left-to-right marks.
  expect(S.alUntilDay("الاثنين", "05:16")).toBe("\u2066until \u2068الاثنين\u2069 \u206805:16\u2069\u2069");
  expect(fromTo("05:16", "06:08")).toBe("\u2066\u206805:16\u2069 → \u206806:08\u2069\u2069");
});

test("the last language asked for holds, however long the first one takes", async () => {
  const changed = vi.fn<() => void>();
  const stop = onLocaleChange(changed);
  // English needs no file and finishes at once. Tamil then finds a newer request and returns
  // before it calls the listeners, hence the single call.
  await Promise.all([loadLocale("ta"), loadLocale("en")]);
  stop();
  expect([currentLocale(), S.cancel, changed.mock.calls.length]).toEqual(["en", "Cancel", 1]);
});

test("a misspelt key and a missing or wrong argument are type errors", () => {
  // @ts-expect-error There is no such text.
  expect(S.cancle).toBeUndefined();
  // @ts-expect-error The version is missing.
  expect(() => S.updateTo()).toThrow(/not provided/);
  // @ts-expect-error A count is a number.
  expect(S.csCount("1")).toBeTypeOf("string");
});
