import { IntlMessageFormat } from "intl-messageformat";

export type Catalog = Readonly<Record<string, string>>;

let current: { tag: string; catalog: Catalog; english: Catalog } | undefined;
let made = new Map<string, unknown>();

/** Puts a catalog in use. English fills the keys that it lacks. */
export function showTexts(tag: string, catalog: Catalog, english: Catalog): void {
  current = { tag, catalog, english };
  made = new Map();
}

/** The text of each key, or a function where it has places to fill. Made on first use and kept. */
export const texts = new Proxy<Record<string, unknown>>(
  {},
  {
    get(_, key) {
      if (typeof key === "symbol") return undefined;
      let text = made.get(key);
      if (text === undefined) made.set(key, (text = make(key)));
      return text;
    },
  },
);

function make(key: string): unknown {
  if (!current) throw new Error(`The text "${key}" was asked for before a catalog was loaded`);
  const own = current.catalog[key];
  const text = own ?? current.english[key];
  if (text === undefined || !/\{|<\//.test(text)) return text;
  const message = new IntlMessageFormat(text, own === undefined ? "en" : current.tag);
  return text.includes("</")
    ? (tags: Tags) => inParts(message, tags)
    : (...values: (string | number)[]) => message.format(Object.fromEntries(values.entries()));
}

type Tags = Record<string, (words: string) => unknown>;

function inParts(message: IntlMessageFormat, tags: Tags): unknown[] {
  const makers = Object.entries(tags).map(([tag, make]) => [
    tag,
    (words: unknown[]) => ({ made: make(words.join("")) }),
  ]);
  const whole: unknown = message.format(Object.fromEntries(makers) as Record<string, string>);
  return [whole].flat().map((part) => (typeof part === "object" && part && "made" in part ? part.made : part));
}
