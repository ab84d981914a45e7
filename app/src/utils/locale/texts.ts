import { IntlMessageFormat } from "intl-messageformat";

export type Catalog = Readonly<Record<string, string>>;
type Tags = Record<string, (words: string) => unknown>;

let shown: { tag: string; catalog: Catalog; english: Catalog } | undefined;
let made = new Map<string, unknown>();

/** Puts a catalog in use. English fills the keys that it lacks. */
export function showTexts(tag: string, catalog: Catalog, english: Catalog): void {
  shown = { tag, catalog, english };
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

function textOf(key: string): unknown {
  if (!shown) throw new Error(`The text "${key}" was asked for before a catalog was loaded`);
  const own = shown.catalog[key];
  const text = own ?? shown.english[key];
  // Most texts are plain and need no parser.
  if (!text || !/[{<]/.test(text)) return text;
  // An English text chooses its plural as English does, also inside another language.
  const message = new IntlMessageFormat(text, own === undefined ? "en" : shown.tag);
  return text.includes("</")
    ? (tags: Tags) => parts(message, tags)
    : (...values: (string | number)[]) => message.format(Object.fromEntries(values.entries()));
}

/** The formatter joins neighbouring texts, so what a tag makes travels in a box of its own. */
class Made {
  readonly part: unknown;
  constructor(part: unknown) {
    this.part = part;
  }
}

function parts(message: IntlMessageFormat, tags: Tags): unknown[] {
  const boxes = Object.entries(tags).map(([tag, make]) => [
    tag,
    (words: unknown[]) => new Made(make(words.join(""))),
  ]);
  const whole = message.format<unknown>(Object.fromEntries(boxes));
  return [whole].flat().map((part) => (part instanceof Made ? part.part : part));
}
