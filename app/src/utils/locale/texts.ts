import { fillText } from "./fillText";

export type Catalog = Readonly<Record<string, string>>;
type Tags = Record<string, (words: string) => unknown>;

/** The texts of the code that is loaded. They fill what the language in use lacks. */
const english: Record<string, string> = {};
let shown: { tag: string; catalog: Catalog } = { tag: "en", catalog: {} };
let made = new Map<string, unknown>();

/** Puts a catalog in use. */
export function showTexts(tag: string, catalog: Catalog): void {
  shown = { tag, catalog };
  made = new Map();
}

/** The text of a key, or a function where the text has places to fill. Made on first use, then kept. */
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

/** What the build gives a module for its `S`: all texts, with the English ones that the module says. */
export function withEnglish(own: Catalog): typeof texts {
  Object.assign(english, own);
  return texts;
}

function textOf(key: string): unknown {
  const own = shown.catalog[key];
  const text = own ?? english[key];
  if (!text) return text;
  // In a page that runs the other way, the number or full stop of an English text would move to the wrong end.
  const isLost = shown.tag === "ar" && !/\p{Script=Arabic}/u.test(text);
  const kept = (words: string) => (isLost ? `\u2066${words}\u2069` : words);
  // Most texts are plain and need no parser.
  if (!/[{<]/.test(text)) return kept(text);
  if (text.includes("</")) return (tags: Tags) => parts(kept(text), tags);
  // An English text chooses its plural as English does, also inside another language.
  const tag = own === undefined ? "en" : shown.tag;
  return (...values: (string | number)[]) => kept(fillText(text, tag, values));
}

/** Plain words and what the tags make of theirs, in turn. */
function parts(text: string, tags: Tags): unknown[] {
  const pieces = text.split(/<(\w+)>(.*?)<\/\1>/s);
  return pieces.flatMap((piece, place) => {
    if (place % 3 === 0) return piece || [];
    return place % 3 === 1 ? [tags[piece]?.(pieces[place + 1] ?? "")] : [];
  });
}
