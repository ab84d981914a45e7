import { useSyncExternalStore } from "react";
import { localesWithGaps } from "@/generated/S";
import { type Locale, matchLocale } from "./matchLocale";
import { type Catalog, showTexts } from "./texts";

const files = import.meta.glob<string>("@/generated/messages/*.json", { query: "?raw", import: "default" });
const loads = new Map<string, Promise<Catalog>>();
const listeners = new Set<() => void>();

let current: Locale = "en";
let wanted = 0;

export const currentLocale = (): Locale => current;

/** Loads the texts of a locale and shows the app in it; English stands in for a language that we don't have. */
export async function loadLocale(name: string): Promise<void> {
  const locale = matchLocale(name) ?? "en";
  const turn = ++wanted;
  const [catalog, english] = await Promise.all([
    readCatalog(locale),
    localesWithGaps.includes(locale) ? readCatalog("en") : {},
  ]);
  if (turn !== wanted) return;
  current = locale;
  showTexts(locale.replace("_", "-"), catalog, english);
  if (typeof document !== "undefined") {
    document.documentElement.lang = locale.replace("_", "-");
    document.documentElement.dir = locale === "ar" ? "rtl" : "ltr";
  }
  for (const listener of listeners) listener();
}

export function onLocaleChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** The current locale; the view draws again when it changes. */
export const useLocale = (): Locale => useSyncExternalStore(onLocaleChange, currentLocale);

function readCatalog(locale: Locale): Promise<Catalog> {
  const load = loads.get(locale) ?? parse(locale);
  loads.set(locale, load);
  // A catalog that failed to load is asked for again next time.
  load.catch(() => loads.delete(locale));
  return load;
}

async function parse(locale: Locale): Promise<Catalog> {
  const read = files[`/src/generated/messages/${locale}.json`];
  if (!read) throw new Error(`There is no catalog for ${locale}`);
  return JSON.parse(await read()) as Catalog;
}
