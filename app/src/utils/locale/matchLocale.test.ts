import { expect, test } from "vitest";
import { matchLocale } from "./matchLocale";

test.each([
  ["en_US", undefined, "en"],
  ["hi", "", "hi"],
  ["zh-TW", undefined, "zh_TW"],
  ["zh_tw", undefined, "zh_TW"],
  ["zh", "CN", "zh_CN"],
  ["zh", "HK", "zh"],
  ["zh-Hant-TW", undefined, "zh_TW"],
  ["fr", "FR", undefined],
  ["", undefined, undefined],
])("%s %s is served by %s", (language, country, locale) => {
  expect(matchLocale(language, country)).toBe(locale);
});
