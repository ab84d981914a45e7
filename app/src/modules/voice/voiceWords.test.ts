/*
 * Runs whole phrases in six languages through `VoiceIntent.of`, and language codes through
 * `voiceLocaleFor`. The phrases cover whole words against stems, punctuation, and forbidding
 * forms, which keep their on or off flag and add `isNoCommand`.
 */
import { expect, it } from "vitest";
import { VoiceIntent, voiceLocaleFor } from "./voiceWords";

it.each([
  [" ,. ", []],
  ["turn off the light", ["wantsOff"]],
  ["Lights, ON!", ["wantsOn"]],
  ["everything on", ["wantsOn", "wantsAll"]],
  ["activate movie", ["wantsOn", "wantsScene"]],
  ["offline online on/off", []],
  ["सब बंद।", ["wantsOff", "wantsAll"]],
  ["बत्ती जलाओ", ["wantsOn"]],
  ["விளக்கை அணைக்கவும்", ["wantsOff"]],
  ["అన్నీ ఆన్", ["wantsOn", "wantsAll"]],
  ["ದೃಶ್ಯವನ್ನು", ["wantsScene"]],
  ["എല്ലാം നിർത്തുക", ["wantsOff", "wantsAll"]],
  ["Don't turn on the plant pump", ["wantsOn", "isNoCommand"]],
  ["please don’t stop", ["wantsOff", "isNoCommand"]],
  ["do not open the front gate", ["wantsOn", "isNoCommand"]],
  ["पंप चालू मत करो", ["wantsOn", "isNoCommand"]],
  ["पंप चालू करो ना", ["wantsOn"]],
  ["பம்ப் ஆன் செய்யாதே", ["wantsOn", "isNoCommand"]],
  ["పంప్ ఆన్ చేయవద్దు", ["wantsOn", "isNoCommand"]],
  ["పంప్ ప్రారంభించండి", ["wantsOn"]],
  ["ಪಂಪ್ ಆನ್ ಮಾಡಬೇಡಿ", ["wantsOn", "isNoCommand"]],
  ["പമ്പ് ഓൺ ചെയ്യരുത്", ["wantsOn", "isNoCommand"]],
])("%s", (phrase, wanted) => {
  // The names come out in the order in which `of` builds its object, so the expected lists must
  // follow it: `wantsOn` before `wantsAll`, and `isNoCommand` last.
  const flags = Object.entries(VoiceIntent.of(phrase)).filter(([, isSet]) => isSet);
  expect(flags.map(([name]) => name)).toEqual(wanted);
});

// A match ignores case and takes "-" for "_", yet returns the offered spelling, hence "TA_in".
it.each([
  ["hi", ["en-US", "hi-IN"], "hi-IN"],
  ["ta", ["TA_in"], "TA_in"],
  ["en", ["en-US"], undefined],
  ["fr", ["fr-IN"], undefined],
])("the recogniser's locale for %s among %j", (language, offered, locale) =>
  expect(voiceLocaleFor(language, offered)).toBe(locale),
);
