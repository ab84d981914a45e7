type Value = string | number;

/**
 * Fills the placeholders of a text: `{0}`, and `{0, plural, =0 {none} one {{0} site} other {{0} sites}}`, by the plural
 * rules of the language `tag`. The catalogs use no more of the ICU syntax. A full formatter would load the engine's
 * number formats before the first text, which takes a slow phone 100 ms.
 */
export const fillText = (
  text: string,
  tag: string,
  values: readonly Value[],
  written: (value: Value) => string = String,
): string => {
  const open = text.indexOf("{");
  if (open < 0) return text;
  const close = closing(text, open);
  const filled = fillPlace(text.slice(open + 1, close), tag, values, written);
  return text.slice(0, open) + filled + fillText(text.slice(close + 1), tag, values, written);
};

const fillPlace = (
  place: string,
  tag: string,
  values: readonly Value[],
  written: (value: Value) => string,
) => {
  const [number = "", , ...choices] = place.split(",");
  const value = values[Number(number)];
  if (value === undefined) throw new Error(`The value {${number}} of a text was not provided`);
  return choices.length > 0
    ? fillText(choose(choices.join(","), tag, Number(value)), tag, values, written)
    : written(value);
};

const choose = (choices: string, tag: string, count: number) => {
  const texts = new Map<string, string>();
  for (let from = 0, open; (open = choices.indexOf("{", from)) >= 0;) {
    const close = closing(choices, open);
    texts.set(choices.slice(from, open).trim(), choices.slice(open + 1, close));
    from = close + 1;
  }
  return texts.get(`=${count}`) ?? texts.get(formOf(count, tag)) ?? texts.get("other") ?? "";
};

const closing = (text: string, open: number) => {
  let depth = 0;
  for (let at = open; at < text.length; at++) {
    if (text[at] === "{") depth++;
    if (text[at] === "}" && --depth === 0) return at;
  }
  throw new Error(`A place of a text has no end: ${text}`);
};

/** The engine loads its plural rules for all languages at once. The first screen in English needs none. */
const formOf = (count: number, tag: string) => {
  if (tag !== "en" || !Number.isInteger(count)) return rules(tag).select(count);
  return Math.abs(count) === 1 ? "one" : "other";
};

const known = new Map<string, Intl.PluralRules>();
const rules = (tag: string) => {
  const found = known.get(tag) ?? new Intl.PluralRules(tag);
  known.set(tag, found);
  return found;
};
