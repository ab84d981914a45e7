import { pause } from "@kestrin/client";
import { useSyncExternalStore } from "react";
import { zoneMark } from "@/platform/timeZone";
import { onEvery } from "../useNow";
import { type Locale, matchLocale } from "./matchLocale";
import { type Catalog, showTexts } from "./texts";

// JSON text loads much faster than a module with thousands of exports. English is part of the code.
const files = import.meta.glob<string>(["@/generated/messages/*.json", "!**/en.json"], {
  query: "?raw",
  import: "default",
});
const loads = new Map<Locale, Promise<Catalog>>();
const listeners = new Set<() => void>();

let current: Locale = "en";
let requests = 0;

export const currentLocale = (): Locale => current;

/** The current locale as the engine's own formatters name it. */
export const localeTag = (): string => current.replace("_", "-");

/**
 * Shows the app in a language, or in English if we don't have that. If people choose again before the texts are loaded,
 * the last choice counts.
 */
export async function loadLocale(name: string): Promise<void> {
  const locale = matchLocale(name) ?? "en";
  const request = ++requests;
  const catalog = locale === "en" ? {} : await catalogOf(locale);
  if (request !== requests) return;
  current = locale;
  showTexts(localeTag(), catalog);
  if (typeof document !== "undefined") {
    document.documentElement.lang = localeTag();
    document.documentElement.dir = locale === "ar" ? "rtl" : "ltr";
  }
  for (const listener of listeners) listener();
}

const patience = 2_000;

/** For a start or a sign-in, which doesn't wait long for its texts: late ones are shown when they arrive. */
export const showLocale = (name: string): Promise<void> =>
  Promise.race([loadLocale(name).catch((error: unknown) => console.error("texts:", error)), pause(patience)]);

/**
 * The phone's own language, for people who haven't chosen one. A phone in French may have Hindi as its second language.
 */
export const phoneLocale = (): Locale => {
  for (const name of globalThis.navigator?.languages ?? []) {
    const locale = matchLocale(name);
    if (locale) return locale;
  }
  return "en";
};

export function onLocaleChange(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/**
 * The current locale, for the root: it renders the app again when the language changes, or the time zone after a
 * flight.
 */
export const useLocale = (): Locale => {
  useSyncExternalStore(onEvery.minute, zoneMark);
  return useSyncExternalStore(onLocaleChange, currentLocale);
};

function catalogOf(locale: Locale): Promise<Catalog> {
  const known = loads.get(locale);
  if (known) return known;
  const load = readCatalog(locale).catch((error: unknown) => {
    loads.delete(locale);
    throw error;
  });
  loads.set(locale, load);
  return load;
}

async function readCatalog(locale: Locale): Promise<Catalog> {
  const read = files[`/src/generated/messages/${locale}.json`];
  if (!read) throw new Error(`There is no catalog for ${locale}`);
  return JSON.parse(await read()) as Catalog;
}
