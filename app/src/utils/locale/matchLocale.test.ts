/*
 * Checks that a language name finds its region first, then the bare language, with either
 * separator.
 */
import { expect, test } from "vitest";
import { matchLocale } from "./matchLocale";

test.each([
  ["en_US", "en"],
  ["hi", "hi"],
  ["zh-TW", "zh_TW"],
  ["zh_tw", "zh_TW"],
  ["zh_CN", "zh_CN"],
  ["zh-HK", "zh"],
  ["zh-Hant-TW", "zh_TW"],
  ["fr_FR", undefined],
  ["", undefined],
])("%s is served by %s", (language, locale) => {
  expect(matchLocale(language)).toBe(locale);
});
