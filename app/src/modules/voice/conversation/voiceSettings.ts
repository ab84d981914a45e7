import type { OvStorage } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import type { PhoneKey } from "@/utils/services/account/storedKeys";

const ownNames = {
  en_IN: "English",
  ta_IN: "தமிழ் (Tamil)",
  hi_IN: "हिन्दी (Hindi)",
  te_IN: "తెలుగు (Telugu)",
  kn_IN: "ಕನ್ನಡ (Kannada)",
  ml_IN: "മലയാളം (Malayalam)",
};

export type VoiceLang = "auto" | keyof typeof ownNames;
/** "google" is the system's recogniser, "local" the offline one. */
export type VoiceEngine = "google" | "local";

export interface VoiceSettings {
  readonly lang: VoiceLang;
  readonly engine: VoiceEngine;
}

export const voiceLangs = ["auto", ...Object.keys(ownNames)] as readonly VoiceLang[];

export const langLabel = (lang: VoiceLang) => (lang === "auto" ? S.aivAuto : ownNames[lang]);

/** The language for the system's recogniser and voice. Undefined lets them choose. */
export const langTag = (lang: VoiceLang) => (lang === "auto" ? undefined : lang.replace("_", "-"));

export const voiceLangFor = (locale: string): VoiceLang =>
  read.oneOf(`${locale.split(/[_-]/)[0]?.toLowerCase()}_IN`, voiceLangs) ?? "en_IN";

const ofThisPhone = { lang: "ai_voice_lang", engine: "ai_voice_engine" } satisfies Record<string, PhoneKey>;
export const voiceKeys = { ...ofThisPhone, device: "ai_voice_device" };

/** Unreadable settings have their defaults: the app's language and the system's recogniser. */
export async function readVoiceSettings(storage: Pick<OvStorage, "getItem">, locale: string) {
  const [lang, engine, device] = await Promise.all(
    [voiceKeys.lang, voiceKeys.engine, voiceKeys.device].map((key) =>
      storage.getItem(key).catch(() => undefined),
    ),
  );
  const voice: VoiceSettings = {
    lang: read.oneOf(lang, voiceLangs) ?? voiceLangFor(locale),
    engine: engine === "local" ? "local" : "google",
  };
  // Only the id, because the name after the "|" may be out of date.
  return { voice, deviceId: /^([^|]*)\|/.exec(device ?? "")?.[1] };
}
