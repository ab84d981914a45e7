/*
 * Checks that stored settings are read back and that values which aren't offered give way to
 * defaults: the app's language if there is a voice language for it, otherwise en_IN. A device
 * without a "|" is ignored.
 */
import { expect, it } from "vitest";
import { readVoiceSettings } from "./voiceSettings";

it.each([
  [{}, "ta", "ta_IN", "google", undefined],
  [
    { ai_voice_lang: "fr_FR", ai_voice_engine: "other", ai_voice_device: "d1" },
    "zh_CN",
    "en_IN",
    "google",
    undefined,
  ],
  [
    { ai_voice_lang: "auto", ai_voice_engine: "local", ai_voice_device: "d1|A|B" },
    "hi",
    "auto",
    "local",
    "d1",
  ],
])("%j in an app in %s", async (stored: Record<string, string>, locale, lang, engine, deviceId) =>
  expect(await readVoiceSettings({ getItem: async (key) => stored[key] }, locale)).toEqual({
    voice: { lang, engine },
    deviceId,
  }),
);
