// Writes src/generated/S.ts, the typed accessors of all texts, from the English catalog, and lists what is not yet
// translated. After a change in a catalog: npm run messages
import { readFileSync, writeFileSync } from "node:fs";
import { pathToFileURL } from "node:url";
import { languages } from "./translations/rules";

const generated = new URL("../src/generated/", import.meta.url);
/**
 * Resolves against src/generated, so "en.json" is src/generated/messages/en.json. A catalog that
 * is absent or isn't valid JSON throws and ends the run.
 */
const read = (file: string) =>
  JSON.parse(readFileSync(new URL(`messages/${file}`, generated), "utf8")) as Record<string, string>;

/**
 * Picks the accessor's type from the raw text. Tags win: a text with both a tag and a placeholder
 * is `Rich`. "{0} of {1}" gives Fill2, and "{0, plural, one {1 machine} other {{0} machines}}"
 * gives Count1.
 */
function typeOf(text: string): string {
  const tags = [...text.matchAll(/<(\w+)>/g)].map((tag) => JSON.stringify(tag[1]));
  if (tags.length) return `Rich<${tags.join(" | ")}>`;
  // The "{1" of `one {1 machine}` opens a plural form, not a placeholder.
  const places = [...text.matchAll(/\{(\d)[,}]/g)].map((place) => Number(place[1]));
  if (!places.length) return "string";
  // The highest place counts, not how many there are: "{0} {0}" is Fill1, and "{2}" alone is
  // Fill3. The template in `accessors` declares up to Fill5 and Count2, so a text with more
  // arguments needs a further type there.
  return `${text.includes("{0, plural") ? "Count" : "Fill"}${Math.max(...places) + 1}`;
}

export function accessors(): string {
  const english = read("en.json");
  const keys = Object.keys(english);
  const members = keys.map((key) => {
    const text = (english[key] ?? "").replaceAll("\n", " ").replaceAll("*/", "* /");
    return `  /** ${text} */\n  ${key}: ${typeOf(english[key] ?? "")};\n`;
  });
  return `// Made from the catalogs in messages/ by build/messages.ts: change those, then run it again.
import { texts } from "@/utils/locale/texts";

type Value = string | number;
type Fill1 = (a: Value) => string;
type Fill2 = (a: Value, b: Value) => string;
type Fill3 = (a: Value, b: Value, c: Value) => string;
type Fill4 = (a: Value, b: Value, c: Value, d: Value) => string;
type Fill5 = (a: Value, b: Value, c: Value, d: Value, e: Value) => string;
type Count1 = (count: number) => string;
type Count2 = (count: number, b: Value) => string;
/** The text in its parts, where each tag is what its function makes of the words inside. */
type Rich<Tag extends string> = <Part>(tags: Record<Tag, (words: string) => Part>) => (string | Part)[];

/** Every text that a person reads, in the current language: \`S.cancel\`, \`S.updateTo(version)\`. */
export const S = texts as unknown as Messages;

export interface Messages {
${members.join("")}}
`;
}

/** Texts for which English stands in, each with the languages that lack it. */
export function untranslated(): string[] {
  const catalogs = languages.map((language) => [language, read(`${language}.json`)] as const);
  return Object.entries(read("en.json")).flatMap(([key, text]) => {
    // An empty translation counts as missing, like an absent key. If Tamil and Telugu lack
    // `cancel`, its line begins "cancel (ta, te):".
    const missing = catalogs.flatMap(([language, catalog]) => (catalog[key] ? [] : [language]));
    return missing.length > 0 ? [`${key} (${missing.join(", ")}): ${text}`] : [];
  });
}

// Holds only when this module is the script being run. Importing `accessors` or `untranslated`
// therefore writes no file.
if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) {
  writeFileSync(new URL("S.ts", generated), accessors());
  const left = untranslated();
  if (left.length > 0) console.log(`Not translated yet:\n  ${left.join("\n  ")}`);
}
