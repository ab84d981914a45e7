// A word that ends in "*" is a stem: it stands for every word that begins with it.
// English, Hindi, Tamil, Telugu, Kannada, Malayalam.

const list = (...languages: string[]) => languages.flatMap((words) => words.split(" "));

const offWords = list(
  "off close stop disable shut",
  "बंद ऑफ ऑफ़",
  "ஆஃப் அணை* நிறுத்து* மூடு*",
  "ఆఫ్ ఆపు* ఆపివేయి మూసివేయి",
  "ಆಫ್ ಆರಿಸು ಆರಿಸಿ ನಿಲ್ಲಿಸು ನಿಲ್ಲಿಸಿ ಮುಚ್ಚು ಮುಚ್ಚಿ",
  "ഓഫ് ഓഫാക്ക* അണയ്ക്ക* നിർത്ത* അടയ്ക്ക*",
);

const onWords = list(
  "on open start enable activate turn",
  "चालू ऑन जला* शुरू खोल*",
  "ஆன் இயக்கு* போடு* திற*",
  "ఆన్ వేయి ప్రారంభించు ప్రారంభించండి తెరువు తెరవండి",
  "ಆನ್ ಹಚ್ಚು ಹಚ್ಚಿ ಪ್ರಾರಂಭಿಸು ಪ್ರಾರಂಭಿಸಿ ತೆರೆ ತೆರೆಯಿರಿ",
  "ഓൺ ഓണാക്ക* തുടങ്ങ* ഇടുക തുറക്ക*",
);

const allWords = list("all everything", "सब सभी सारे", "எல்லா எல்லாம் அனைத்து*", "అన్ని అన్నీ", "ಎಲ್ಲಾ ಎಲ್ಲ", "എല്ലാ എല്ലാം");

const sceneWords = list("scene run activate", "सीन चलाओ", "காட்சி* சீன்", "సీన్ దృశ్యం", "ದೃಶ್ಯ* ಸೀನ್", "സീൻ രംഗം");

/** "Don't", as a word of its own or as the end of a verb. An apostrophe may be missing, or a gap. */
const forbidding = new RegExp(
  [
    " (not|never|cannot|(do|does|ca|wo|must|should)n[' ]?t) ",
    " (मत|न|नहीं) | ना कर",
    "(ாதே|ாதீர்கள்|ாதீங்க|வேண்டாம்|கூடாது) ",
    "(వద్దు|ొద్దు|చేయకు|వేయకు|ఆపకు|కండి) ",
    "(ಬೇಡ|ಬೇಡಿ|ಕೂಡದು|ಬಾರದು) ",
    "(രുത്|വേണ്ട|ചെയ്യണ്ട) ",
  ].join("|"),
);

const gap = /[\s,.!?;:"“”‘’()।]+/;

/** What a phrase asks for, told from its words alone. */
export interface VoiceIntent {
  readonly wantsOff: boolean;
  /** Never together with `wantsOff`: "turn off" has a word of each. */
  readonly wantsOn: boolean;
  readonly wantsAll: boolean;
  readonly wantsScene: boolean;
  /** It is about what not to do. */
  readonly forbids: boolean;
}

export const VoiceIntent = {
  of(phrase: string): VoiceIntent {
    const tokens = phrase.toLowerCase().split(gap);
    const has = (words: readonly string[]) =>
      words.some((word) =>
        word.endsWith("*")
          ? tokens.some((token) => token.startsWith(word.slice(0, -1)))
          : tokens.includes(word),
      );
    const wantsOff = has(offWords);
    return {
      wantsOff,
      wantsOn: !wantsOff && has(onWords),
      wantsAll: has(allWords),
      wantsScene: has(sceneWords),
      forbids: forbidding.test(` ${tokens.join(" ")} `),
    };
  },
};

const spokenLanguages = ["en", "hi", "ta", "te", "kn", "ml"];

/** The recogniser's own name for the app's language, where it offers that. */
export const voiceLocaleFor = (language: string, offered: readonly string[]): string | undefined =>
  spokenLanguages.includes(language)
    ? offered.find((locale) => locale.replaceAll("-", "_").toLowerCase() === `${language}_in`)
    : undefined;
