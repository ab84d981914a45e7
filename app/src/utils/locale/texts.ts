import { fillText } from "./fillText";

export type Catalog = Readonly<Record<string, string>>;
type Tags = Record<string, (words: string) => unknown>;

/** The English texts of the code that is loaded. They fill in for missing translations. */
const english: Record<string, string> = {};
let shown: { tag: string; catalog: Catalog } = { tag: "en", catalog: {} };
let made = new Map<string, unknown>();

/** Activates a catalog. */
export function showTexts(tag: string, catalog: Catalog): void {
  shown = { tag, catalog };
  made = new Map();
}

/** The text of a key, or a function if the text has placeholders. Created on first use, then cached. */
export const texts = new Proxy<Record<string, unknown>>(
  {},
  {
    get(_, key) {
      if (typeof key === "symbol") return undefined;
      if (!made.has(key)) made.set(key, textOf(key));
      return made.get(key);
    },
  },
);

/** What the build gives a module as its `S`: all texts, including the English ones that this module uses. */
export function withEnglish(own: Catalog): typeof texts {
  Object.assign(english, own);
  return texts;
}

/** Keeps the order of left-to-right words in a right-to-left page. */
const leftToRight = (text: string): string => (shown.tag === "ar" ? `\u2066${text}\u2069` : text);

/** Isolates a name or a date inside a text, because two directions would mix up each other's words. */
const apart = (value: string | number) =>
  shown.tag === "ar" && typeof value === "string" ? `\u2068${value}\u2069` : String(value);

/** 05:16 → 06:08, in this order in every language. */
export const fromTo = (from: string, to: string): string => leftToRight(`${apart(from)} → ${apart(to)}`);

function textOf(key: string): unknown {
  const own = shown.catalog[key];
  const text = own ?? english[key];
  if (!text) return text;
  // In a right-to-left page, the number or full stop of an English text would move to the wrong end.
  const kept = /\p{Script=Arabic}/u.test(text) ? String : leftToRight;
  // Most texts are plain and need no parser.
  if (!/[{<]/.test(text)) return kept(text);
  if (text.includes("</")) return (tags: Tags) => parts(kept(text), tags);
  // An English text follows the English plural rules, even among texts of another language.
  const tag = own === undefined ? "en" : shown.tag;
  return (...values: (string | number)[]) => kept(fillText(text, tag, values, apart));
}

/** Plain parts of the text and the results of its tags, in order. */
function parts(text: string, tags: Tags): unknown[] {
  const pieces = text.split(/<(\w+)>(.*?)<\/\1>/s);
  return pieces.flatMap((piece, place) => {
    if (place % 3 === 0) return piece || [];
    return place % 3 === 1 ? [tags[piece]?.(pieces[place + 1] ?? "")] : [];
  });
}
