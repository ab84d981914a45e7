import { readFile } from "node:fs/promises";
import { IntlMessageFormat } from "intl-messageformat";
import { afterAll, expect, test } from "vitest";
import { S } from "@/generated/S";
import english from "@/generated/messages/en.json";
import { accessors } from "../../../build/messages";
import { loadLocale } from "./locale";
import { supportedLocales } from "./matchLocale";

const catalogs = import.meta.glob<Record<string, string>>("@/generated/messages/*.json", {
  eager: true,
  import: "default",
});
const englishTexts: Record<string, string> = english;

afterAll(() => loadLocale("en"));

test("the accessors are those of the catalogs", async () => {
  const made = await readFile(new URL("../../generated/S.ts", import.meta.url), "utf8");
  expect(made === accessors(), "run: npm run messages -w app").toBe(true);
});

test.each(supportedLocales)("every text of %s can be shown", async (locale) => {
  await loadLocale(locale);
  const catalog = catalogs[`/src/generated/messages/${locale}.json`] ?? {};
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
    // Plain texts skip the parser, so it must have nothing to say about them.
    if (typeof text === "string") return new IntlMessageFormat(text).format() === text ? [text] : [""];
    const places = [...source.matchAll(/\{(\d)[,}]/g)].map((place) => Number(place[1]));
    const format = text as (...values: unknown[]) => string | string[];
    if (!places.length) {
      const tags = [...source.matchAll(/<(\w+)>/g)].map((tag) => [tag[1], (words: string) => words]);
      return [format(Object.fromEntries(tags))].flat();
    }
    const others = Array.from({ length: Math.max(...places) }, (_, place) => `value ${place}`);
    return [0, 1, 2, 5, 11].map((count) => {
      const values = [count, ...others];
      const reference = new IntlMessageFormat(catalog[key] ?? "", locale.replace("_", "-"));
      const filled = String(format(...values)).replace(/^\u2066|\u2069$/g, "");
      return filled === reference.format(Object.fromEntries(values.entries())) ? filled : "";
    });
  }
});
