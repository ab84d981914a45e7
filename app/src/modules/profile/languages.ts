import type { User } from "@kestrin/client";
import { currentLocale } from "@/utils/locale/locale";
import { supportedLocales, type Locale } from "@/utils/locale/matchLocale";
import * as read from "@/utils/read";

const nativeNames: Readonly<Record<Locale, string>> = {
  en: "English",
  ar: "العربية",
  hi: "हिंदी",
  kn: "ಕನ್ನಡ",
  ml: "മലയാളം",
  ta: "தமிழ்",
  te: "తెలుగు",
  zh: "中文",
  zh_CN: "中文 (中国)",
  zh_TW: "中文 (台湾)",
};

/** In the language itself, so that people find theirs whatever the app speaks. */
export const getLocalizedLanguageName = (locale: Locale): string => nativeNames[locale];

/** Those on offer: Chinese only with its region. */
export const getAllLanguages = (): Locale[] => supportedLocales.filter((locale) => locale !== "zh");

/** The account's language, or the one on screen if the app doesn't have it. */
export const getCurrentLocale = ({ additionalInfo }: User, onScreen = currentLocale()): Locale =>
  read.oneOf(additionalInfo?.["lang"], supportedLocales) ?? onScreen;
