/*
 * Checks the generated accessors and the message catalogs against each other: the accessors are
 * current, translations keep to the rules, and each text can be shown with sample arguments. The
 * rules are also tried on faulty translations, so that one that stops finding its fault is
 * noticed. Tests switch the shared language as they go, and English is loaded again at the end.
 */
import { readFile } from "node:fs/promises";
import { IntlMessageFormat } from "intl-messageformat";
import { afterAll, expect, test } from "vitest";
import { S } from "@/generated/S";
import english from "@/generated/messages/en.json";
import { accessors } from "../../../build/messages";
import { brokenRules, languages } from "../../../build/translations/rules";
import { loadLocale } from "./locale";
import { supportedLocales } from "./matchLocale";

/**
 * Loaded eagerly, so that the catalogs are there at once. The keys are paths from the project's
 * root, such as /src/generated/messages/hi.json.
 */
const catalogs = import.meta.glob<Record<string, string>>("@/generated/messages/*.json", {
  eager: true,
  import: "default",
});
const englishTexts: Record<string, string> = english;

afterAll(() => loadLocale("en"));

test("the accessors are those of the catalogs", async () => {
  const made = await readFile(new URL("../../generated/S.ts", import.meta.url), "utf8");
  // Compared to a boolean, so that a failure shows the command to run and not two whole files.
  expect(made === accessors(), "run: npm run messages").toBe(true);
});

// The plural category "one" includes 0 in Hindi, but here 0 must read like 2.
test.each([
  ["hi", ["0 मशीनें", "1 मशीन", "2 मशीनें"]],
  ["ta", ["0 இயந்திரங்கள்", "1 இயந்திரம்", "2 இயந்திரங்கள்"]],
])("none, one and two read right in %s", async (language, counts) => {
  await loadLocale(language);
  expect([0, 1, 2].map((count) => S.avMachines(count))).toEqual(counts);
});

test.each(languages)("every text of %s keeps to the rules", (language) => {
  // Collects the faults of all texts first, so that one run names each of them with its key.
  const faults = Object.entries(catalogs[`/src/generated/messages/${language}.json`] ?? {}).flatMap(
    ([key, text]) =>
      brokenRules(language, key, text, englishTexts[key] ?? "").map((rule) => `${key}: ${rule}`),
  );
  expect(faults).toEqual([]);
});

// Each pair must break exactly the one rule named: a second fault in a row would fail the test,
// too.
test.each([
  ["hi", "{0} of {1}", "{0} में से", "the same arguments and tags"],
  ["ta", "Wait.\nPlease", "காத்திருக்கவும்", "the same line breaks"],
  ["te", "{0, plural, one {A day} other {{0} days}}", "{0} రోజులు", "a plural where English has one"],
  ["te", "{0, plural, other {{0} days}}", "{0, plural, one {# రోజు} other {# రోజులు}}", "no # in a plural"],
  ["hi", "Open the valve", "valve खोलें", "Latin words only from the kept terms"],
  ["kn", "Day", "ದಿನ दिन", "no other Indian script"],
  ["hi", "Last 30 days", "पिछले 3 दिन", "the numbers of the English text"],
  ["hi", "Tank", "टं\u200Cकी", "a non-joiner only where it keeps letters apart"],
  ["ml", "Wi-Fi", "Wi-Fi", "in the language's own script"],
] as const)("in %s, %j as %j is found out", (language, source, text, rule) =>
  expect(brokenRules(language, "any", text, source)).toEqual([rule]),
);

test.each(supportedLocales)("every text of %s can be shown", async (locale) => {
  await loadLocale(locale);
  const catalog = catalogs[`/src/generated/messages/${locale}.json`] ?? {};
  // Without this, an empty or missing catalog would pass, having no texts with faults.
  expect(Object.keys(catalog).length).toBeGreaterThan(200);
  const faults = Object.keys(catalog).flatMap((key) => {
    if (!(key in englishTexts)) return [`${key}: unknown`];
    try {
      return shown(key).every((text) => text && !/[{}]|<\/|undefined/.test(text)) ? [] : [key];
    } catch (error) {
      return [`${key}: ${String(error)}`];
    }
  });
  expect(faults).toEqual([]);

  /** The text for some counts, with exactly the arguments that callers of the English text give. */
  function shown(key: string): string[] {
    const source = englishTexts[key] ?? "";
    const text: unknown = S[key as keyof typeof S];
    // Plain texts skip the parser, so it must leave them unchanged.
    if (typeof text === "string") return new IntlMessageFormat(text).format() === text ? [text] : [""];
    // The places come from the English text, since callers pass its arguments whatever the
    // translation uses.
    const places = [...source.matchAll(/\{(\d)[,}]/g)].map((place) => Number(place[1]));
    const format = text as (...values: unknown[]) => string | string[];
    if (!places.length) {
      // Each tag gets a function that returns its words unchanged.
      const tags = [...source.matchAll(/<(\w+)>/g)].map((tag) => [tag[1], (words: string) => words]);
      return [format(Object.fromEntries(tags))].flat();
    }
    // Place 0 is the count. If the highest place is 1, one more value is needed: "value 0", for
    // {1}.
    const others = Array.from({ length: Math.max(...places) }, (_, place) => `value ${place}`);
    return [0, 1, 2, 5, 11].map((count) => {
      const values = [count, ...others];
      // Intl takes zh-TW but throws on zh_TW.
      const reference = new IntlMessageFormat(catalog[key] ?? "", locale.replace("_", "-"));
      // Invisible marks that isolate the direction of a text would make it differ from the
      // reference.
      const filled = String(format(...values)).replaceAll(/[\u2066-\u2069]/g, "");
      return filled === reference.format(Object.fromEntries(values.entries())) ? filled : "";
    });
  }
});
