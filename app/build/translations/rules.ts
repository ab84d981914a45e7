// What a text of the five Indian languages has to keep to. The words that each uses are in docs/glossary.
import { IntlMessageFormat } from "intl-messageformat";
import {
  brandWords,
  keptTerms,
  quotingTexts,
  sameEverywhere,
  withOtherNumbers,
  withoutPlural,
} from "./keptTerms";

/**
 * The values are Unicode script names, because `letterOf` puts them into `\p{Script=…}`. The keys
 * make up `languages`, so a new one also needs a catalog of that name and an entry in
 * `beforeNonJoiner`.
 */
const scripts = { hi: "Devanagari", kn: "Kannada", ml: "Malayalam", ta: "Tamil", te: "Telugu" } as const;
type Language = keyof typeof scripts;
export const languages = Object.keys(scripts) as Language[];

type Elements = ReturnType<IntlMessageFormat["getAst"]>;

const isWords = ({ type }: Elements[number]) => (type as number) === 0;

/** A parsed text: its words, its placeholders and its plural forms. */
const readText = (source: string) => {
  // `walk` fills this in as it goes down the parsed message. `words` gathers the text of all
  // plural forms together, so a rule about words covers every form at once.
  const text = {
    source,
    words: "",
    places: new Set<string>(),
    forms: new Map<string, Elements>(),
    hasPound: false,
  };
  const walk = (elements: Elements) => {
    for (const element of elements)
      if (!("value" in element)) text.hasPound = true;
      else if (isWords(element)) text.words += element.value;
      else {
        // Tags come here too, under their names. As a set, it holds a placeholder once even if
        // several plural forms repeat it, so languages may differ in their number of forms.
        text.places.add(element.value);
        // The space keeps the words on both sides apart: "Hue{0}Home" is read as "Hue" and "Home",
        // not as one unknown word. It is also what the Telugu pattern in `beforeNonJoiner` meets
        // when a non-joiner follows a placeholder.
        text.words += " ";
        if ("children" in element) walk(element.children);
        if ("options" in element)
          for (const [name, { value }] of Object.entries(element.options)) {
            // Forms are kept by name alone, so with two plurals in one text the later "other"
            // replaces the earlier.
            text.forms.set(name, value);
            walk(value);
            text.words += " ";
          }
      }
  };
  // A message with a syntax error throws here, so `brokenRules` fails on it instead of returning a
  // rule's name.
  walk(new IntlMessageFormat(source, "en").getAst());
  return text;
};

type Text = ReturnType<typeof readText>;

/**
 * What each rule is given: `own` is the translation, `english` the text it is held against, and
 * `key` finds the exceptions in keptTerms.
 */
interface Pair {
  readonly language: Language;
  readonly key: string;
  readonly own: Text;
  readonly english: Text;
}

/**
 * The pattern needs its `g` flag; without it, `match` would return the first match and its groups.
 */
const all = ({ words }: Text, pattern: RegExp): string[] => words.match(pattern) ?? [];
/**
 * A word starts with a letter and may go on with digits: "PM2" is one word, while "Wi-Fi" is two,
 * which is why the kept terms list "Wi" and "Fi" apart.
 */
const latinWords = (text: Text) => all(text, /[A-Za-z][A-Za-z\d]*/g);
const lines = ({ source }: Text) => source.split("\n").length;
const letterOf = (language: Language) => new RegExp(`\\p{Script=${scripts[language]}}`, "u");

/**
 * A placeholder or a tag in the form counts as saying the number, but a `#` doesn't, as it has no
 * `value`. A form that is absent says nothing.
 */
const saysCount = (form: Elements = []) => form.some((element) => "value" in element && !isWords(element));
/**
 * True for "one {a machine} other {{0} machines}". Written with "=1" in place of "one" it is
 * false, which is how a translation satisfies the rule on =1.
 */
const countsOnlyOthers = ({ forms }: Text) =>
  forms.has("one") && !saysCount(forms.get("one")) && saysCount(forms.get("other"));

/** Where the non-joiner may stand. Hindi and Tamil join no consonants that it would have to keep apart. */
const beforeNonJoiner = { hi: /$^/, kn: /\u0CCD/, ml: /\u0D4D/, ta: /$^/, te: /[\u0C4D\dA-Za-z} ]/ };

/** Each returns whether a translation complies. */
const rules: Record<string, (pair: Pair) => boolean> = {
  "not empty": ({ own }) => own.source.trim() !== "",
  "the same arguments and tags": ({ own, english }) =>
    String([...own.places].toSorted()) === String([...english.places].toSorted()),
  "the same line breaks": ({ own, english }) => lines(own) === lines(english),
  "a plural where English has one": ({ key, own, english }) =>
    english.forms.size === 0 || withoutPlural.has(key) || own.forms.size > 1,
  "no # in a plural": ({ own }) => !own.hasPound,
  // In these two languages the form "one" is also used for 0.
  "=1 for a form that says one without the count": ({ language, own }) =>
    !["hi", "kn"].includes(language) || !countsOnlyOthers(own),
  "no other Indian script": ({ language, own }) =>
    languages.every((other) => other === language || !letterOf(other).test(own.words)),
  "digits 0 to 9": ({ own }) => !/(?![0-9])\p{Nd}/u.test(own.words),
  "no joiner": ({ own }) => !own.words.includes("\u200D"),
  "a non-joiner only where it keeps letters apart": ({ language, own }) =>
    all(own, /.?\u200C/gs).every((pair) => beforeNonJoiner[language].test(pair)),
  "Malayalam writes au with its length mark": ({ own }) => !own.words.includes("\u0D4C"),
  "in the language's own script": ({ language, key, own }) =>
    sameEverywhere.has(key) || letterOf(language).test(own.words),
  "Latin words only from the kept terms": ({ key, own, english }) =>
    latinWords(own).every(
      (word) =>
        word.length === 1 ||
        keptTerms.has(word) ||
        (quotingTexts.has(key) && latinWords(english).includes(word)),
    ),
  // A 1 is often written as a word.
  "the numbers of the English text": ({ key, own, english }) =>
    withOtherNumbers.has(key) ||
    all(english, /\d+/g).every((number) => number === "1" || all(own, /\d+/g).includes(number)),
  "the brand words of the English text": ({ own, english }) =>
    latinWords(english).every(
      (word) => !brandWords.has(word) || own.words.toLowerCase().includes(word.toLowerCase()),
    ),
};

/** The rules that a translation breaks. */
export const brokenRules = (language: Language, key: string, text: string, englishText: string): string[] => {
  // Both texts are parsed once and shared by all rules. A Hindi text that leaves out the 30 of
  // "Wait 30 s" yields "the numbers of the English text"; an empty list means that it complies.
  const pair = { language, key, own: readText(text), english: readText(englishText) };
  return Object.keys(rules).filter((rule) => !rules[rule]!(pair));
};
