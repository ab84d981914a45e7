/** The languages of the app, in the order in which people choose among them. */
export const supportedLocales = ["en", "ar", "hi", "kn", "ml", "ta", "te", "zh", "zh_CN", "zh_TW"] as const;

export type Locale = (typeof supportedLocales)[number];

/**
 * The supported locale that serves a language best, if any: "zh-TW" and "zh_tw" find "zh_TW", "zh_HK" finds "zh".
 */
export function matchLocale(language: string, country = ""): Locale | undefined {
  const [first = "", ...rest] = `${language}_${country}`.split(/[-_]/).filter(Boolean);
  const name = [first.toLowerCase(), ...rest.map((part) => part.toUpperCase())];
  return [name.join("_"), name[0]].map((tried) => supportedLocales.find((locale) => locale === tried)).find(Boolean);
}
