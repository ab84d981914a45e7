/** The languages of the app, in the order in which people choose among them. */
export const supportedLocales = ["en", "ar", "hi", "kn", "ml", "ta", "te", "zh", "zh_CN", "zh_TW"] as const;

export type Locale = (typeof supportedLocales)[number];

/** The locale that serves a language: its own region if we have it, else the language alone. */
export function matchLocale(language: string): Locale | undefined {
  const [first = "", ...rest] = language.split(/[-_]/);
  const name = first.toLowerCase();
  const regional = `${name}_${rest.at(-1)?.toUpperCase()}`;
  return (
    supportedLocales.find((locale) => locale === regional) ??
    supportedLocales.find((locale) => locale === name)
  );
}
