import { searchable } from "@/utils/searchable";

// A word that ends in "*" is a stem: it stands for every word that begins with it.
// English, Hindi, Tamil, Telugu, Kannada, Malayalam.

const list = (...languages: string[]) => languages.flatMap((words) => words.split(" "));

const offWords = list(
  "off close stop disable shut",
  "बंद ऑफ ऑफ़ बुझा* रोक*",
  "ஆஃப் அணை* நிறுத்த* மூட*",
  "ఆఫ్ ఆపు* ఆపండి ఆపివేయ* ఆర్పు* ఆర్పండి మూసివేయ*",
  "ಆಫ್ ಆರಿಸು ಆರಿಸಿ ನಿಲ್ಲಿಸು ನಿಲ್ಲಿಸಿ ಮುಚ್ಚು ಮುಚ್ಚಿ",
  "ഓഫ് ഓഫാക്ക* അണയ്ക്ക* കെടുത്ത* നിർത്ത* അടയ്ക്ക*",
);

const onWords = list(
  "on open start enable activate turn",
  "चालू ऑन जला* शुरू खोल*",
  "ஆன் இயக்க* போட* திற*",
  "ఆన్ వేయి వేయండి ప్రారంభించు ప్రారంభించండి తెరువు తెరవండి",
  "ಆನ್ ಹಚ್ಚು ಹಚ್ಚಿ ಪ್ರಾರಂಭಿಸು ಪ್ರಾರಂಭಿಸಿ ತೆರೆ ತೆರೆಯಿರಿ",
  "ഓൺ ഓണാക്ക* തുടങ്ങ* ഇടുക ഇടൂ തുറക്ക*",
);

const allWords = list("all everything", "सब सभी सारे", "எல்லா எல்லாம் அனைத்து*", "అన్ని అన్నీ", "ಎಲ್ಲಾ ಎಲ್ಲ", "എല്ലാ എല്ലാം");

const sceneWords = list("scene run activate", "सीन चलाओ", "காட்சி* சீன்", "సీన్ దృశ్యం", "ದೃಶ್ಯ* ಸೀನ್", "സീൻ രംഗം");

/** Words for everything there is. */
const anyWords = list(
  "of them device devices thing things house home everywhere down power right away",
  "कुछ घर चीज़ें चीजें डिवाइस* उपकरण*",
  "சாதன* கருவி* வீட்ட*",
  "పరికరా* డివైస్* ఇంట్లో",
  "ಸಾಧನ* ಉಪಕರಣ* ಮನೆ*",
  "ഉപകരണ* സാധന* വീട്ട*",
);

/** Other words of a plain request, written out: a stem would also match "it has stopped". */
const requestWords = list(
  "a an my our it in me for switch set put play mode time i'm im now immediately quickly hey ok okay just kindly thanks",
  "को की का के करो कर करें करिए कीजिए कीजिये दो दे दीजिए दीजिये ना कृपया प्लीज़ ज़रा जरा अभी तुरंत जलाओ जला बुझाओ बुझा रोको रोक खोलो खोल",
  "செய் செய்யவும் செய்யுங்கள் பண்ணு பண்ணுங்க பண்ணுங்கள் தயவுசெய்து இப்போது உடனே அணை அணைக்கவும் நிறுத்து நிறுத்தவும் நிறுத்துங்கள் மூடு மூடவும் இயக்கு இயக்கவும் போடு போடவும் போடுங்கள் திற திறக்கவும்",
  "చేయి చేయండి చెయ్యి చెయ్యండి దయచేసి ఇప్పుడు వెంటనే ఆపు ఆపివేయి ఆపివేయండి ఆర్పు మూసివేయి మూసివేయండి",
  "ಮಾಡು ಮಾಡಿ ದಯವಿಟ್ಟು ಈಗ ತಕ್ಷಣ",
  "ചെയ്യുക ചെയ്യൂ ദയവായി ഇപ്പോൾ ഉടനെ ഓഫാക്കുക ഓഫാക്കൂ ഓണാക്കുക ഓണാക്കൂ അണയ്ക്കുക അണയ്ക്കൂ കെടുത്തുക കെടുത്തൂ നിർത്തുക നിർത്തൂ അടയ്ക്കുക അടയ്ക്കൂ തുടങ്ങുക തുടങ്ങൂ തുറക്കുക തുറക്കൂ",
);

const isIn = (list: readonly string[], token: string) =>
  list.some((word) => (word.endsWith("*") ? token.startsWith(word.slice(0, -1)) : token === word));

/** The kind of device that a phrase means: the fans in "turn off all fans". Empty for everything. */
export const kindIn = (words: string) => {
  const known = [offWords, onWords, allWords, sceneWords, requestWords, anyWords].flat();
  return plainWords(requestIn(words))
    .split(" ")
    .filter((word) => !isIn(known, word));
};

/** Whether the words say nothing else besides names. "Stop" alone doesn't name the "Top light". */
export const isPlainRequest = (words: string, names: string) => {
  const switching = [offWords, onWords].flat();
  const known = [switching, allWords, sceneWords, requestWords].flat();
  const named = plainWords(names).split(" ");
  const isNamed = (word: string) => named.some((part) => part && word.startsWith(part));
  const said = plainWords(requestIn(words)).split(" ");
  return (
    said.every((word) => known.includes(word) || isNamed(word)) &&
    said.some((word) => isNamed(word) && !switching.includes(word))
  );
};

/** "Don't" and "except", as a word of its own or as the end of a verb. The apostrophe may be missing or be a space. */
const forbidding = new RegExp(
  [
    " (not|never|cannot|except|but|besides|(do|does|ca|wo|must|should)n[' ]?t) ",
    " (मत|न|नहीं|छो(ड़|\\u095c)(कर)?|अलावा|सिवा|सिवाय) | ना कर",
    "(ாதே|ாத|தவிர|ாதீர்கள்|ாதீங்க|வேண்டாம்|கூடாது) ",
    "(తప్ప|మినహా|వద్దు|ొద్దు|చేయకు|వేయకు|ఆపకు|కండి) ",
    "(ಬಿಟ್ಟು|ಹೊರತು|ಹೊರತುಪಡಿಸಿ|ಬೇಡ|ಬೇಡಿ|ಕೂಡದು|ಬಾರದು) ",
    "(ഒഴികെ|ഒഴിച്ച്|രുത്|വേണ്ട|ചെയ്യണ്ട) ",
  ].join("|"),
);

/** Questions and statements, such as "is" and "what". "If" and "when" put a command off. */
const askingWords = list(
  "is isn't are aren't was were do does did has have had can could will would should shall may",
  "how why what what's when where who which whether if unless while",
  "क्या कब क्यों कैसे कहाँ कहां कौन* कितन* किस* है हैं था थी थे अगर जब",
  "என்ன எப்போது எப்ப ஏன் எப்படி எங்கே யார் எத்தனை எவ்வளவு எந்த இருக்க* உள்ளத*",
  "ఏమిటి ఏమి ఎప్పుడు ఎందుకు ఎలా ఎక్కడ ఎవరు ఎన్ని ఎంత ఏ ఉంద* ఉన్నా*",
  "ಏನು ಯಾವಾಗ ಏಕೆ ಯಾಕೆ ಹೇಗೆ ಎಲ್ಲಿ ಯಾರು ಎಷ್ಟು ಯಾವ ಇದೆ* ಇವೆ*",
  "എന്ത്* എന്താ* എപ്പോൾ എപ്പോഴ* എന്തുകൊണ്ട് എങ്ങനെ എവിടെ ആര് എത്ര* ഏത് ആണ് ഉണ്ട്",
);

/** Four of the languages mark a question at the end of the verb. */
const askingEnds = new RegExp(
  [
    "(கிறதா|க்குதா|டுதா|ச்சா|ட்டதா|னதா|லாமா|ுமா|வா|ட்டா|ல்லையா|ஆனா|ஆஃபா) ",
    "(ందా|న్నాయా|యాలా|పాలా|చ్చా|యనా|లేదా|ఆన్నా|శావా|ేవా) ",
    "(ದೆಯಾ|ದೆಯೇ|ದೆಯೆ|ದ್ಯಾ|ವೆಯಾ|ವೆಯೇ|ಬೇಕಾ|ಬೇಕೇ|ಬಹುದಾ|ಬಹುದೇ|ಿದೆ|ತ್ತಾ|ಯ್ತಾ|ಯಿತಾ) ",
    "(ണോ|ണ്ടോ|ന്നോ|ുമോ|ല്ലേ|യ്തോ|ായോ|ത്തിയോ|ക്കിയോ|ാണ്|ുണ്ട്) ",
  ].join("|"),
);

/** "Could you turn on the fan?" is a command, not a question. */
const politely = /\b(can|could|will|would) you\b([^?]*)\?*/;
const requestIn = (words: string) => searchable(words).replace(politely, "$2");

const timeWords = list(
  "tomorrow tonight today later after before until till o'clock pm daily timer schedule* remind*",
  "minute minutes seconds hour hours noon midnight sunrise sunset",
  "कल परसों आज सुबह शाम दोपहर बजे बजकर मिनट* घंट* घण्ट* सेकंड* सेकेंड* बाद तक रोज रोज़ टाइमर",
  "நாளை* மணி மணிக்கு* நிமிட* நொடி* விநாடி* பிறகு அப்புறம் கழித்து காலை* மாலை* இரவில் தினமும் டைமர்* வரை",
  "రేపు* గంట* నిమిష* సెకన్* సెకండ్* తర్వాత తరువాత ఉదయ* సాయంత్ర* రాత్రికి రోజూ ప్రతిరోజూ టైమర్* వరకు",
  "ನಾಳೆ* ಗಂಟೆ* ನಿಮಿಷ* ಸೆಕೆಂಡ್* ನಂತರ ಆಮೇಲೆ ಬೆಳಿಗ್ಗೆ ಬೆಳಗ್ಗೆ ಸಂಜೆ* ಪ್ರತಿದಿನ ಟೈಮರ್*",
  "നാളെ* മണി മണിക്ക* മിനിറ്റ* മിനിട്ട* സെക്കൻഡ* കഴിഞ്ഞ* ശേഷം പിന്നീട് രാവിലെ വൈകുന്നേര* വൈകിട്ട് ദിവസവും ടൈമർ* വരെ",
);

const timePhrases =
  /\d:\d\d|\d ?a\.?m\b|\b(at|by|from|around) (\d|one|two|three|four|five|six|seven|eight|nine|ten|eleven|twelve|half|quarter|night|dawn|dusk)|\b(every|in the|this) (day|night|morning|afternoon|evening|week)|\b(mon|tues|wednes|thurs|fri|satur|sun)day/;

const gap = /[\s,.!?;:"“”‘’()।]+/;

/** From 1 to 10, because a recogniser may write "pump two" either way. */
const numberWords = list(
  "one two three four five six seven eight nine ten",
  "एक दो तीन चार पांच छह सात आठ नौ दस",
  "ஒன்று இரண்டு மூன்று நான்கு ஐந்து ஆறு ஏழு எட்டு ஒன்பது பத்து",
  "ఒకటి రెండు మూడు నాలుగు ఐదు ఆరు ఏడు ఎనిమిది తొమ్మిది పది",
  "ಒಂದು ಎರಡು ಮೂರು ನಾಲ್ಕು ಐದು ಆರು ಏಳು ಎಂಟು ಒಂಬತ್ತು ಹತ್ತು",
  "ഒന്ന് രണ്ട് മൂന്ന് നാല് അഞ്ച് ആറ് ഏഴ് എട്ട് ഒമ്പത് പത്ത്",
);

/** "दो" means "two", but it also ends most requests: "चालू कर दो". */
const isRequest = (word: string, at: number, words: readonly string[]) =>
  word === "दो" && (at === words.length - 1 || /^(कर|जला|बुझा|खोल|रोक)/.test(words[at - 1] ?? ""));

const inDigits = (word: string, at: number, words: readonly string[]) =>
  numberWords.includes(word) && !isRequest(word, at, words)
    ? String((numberWords.indexOf(word) % 10) + 1)
    : word;

export const plainWords = (text: string) =>
  searchable(text)
    .split(gap)
    .filter((word) => word && !["the", "please"].includes(word))
    .map(inDigits)
    .join(" ");

/** What a phrase asks for, judged by its words alone. */
export const VoiceIntent = {
  of(words: string) {
    const phrase = requestIn(words);
    const tokens = phrase.split(gap);
    const said = ` ${tokens.join(" ")} `;
    const has = (words: readonly string[]) => tokens.some((token) => isIn(words, token));
    const wantsOff = has(offWords);
    const isForLater = has(timeWords) || timePhrases.test(phrase);
    return {
      isForLater,
      wantsOff,
      /** Never together with `wantsOff`: "turn off" has a word of each. */
      wantsOn: !wantsOff && has(onWords),
      wantsAll: has(allWords),
      wantsScene: has(sceneWords),
      /** It forbids or asks something, or is about another time, so nothing may be done now. */
      isNoCommand:
        phrase.includes("?") ||
        isForLater ||
        has(askingWords) ||
        [forbidding, askingEnds].some((pattern) => pattern.test(said)),
    };
  },
};

const spokenLanguages = ["en", "hi", "ta", "te", "kn", "ml"];

/** The recogniser's own name for the app's language, where it offers that. */
export const voiceLocaleFor = (language: string, offered: readonly string[]): string | undefined =>
  spokenLanguages.includes(language)
    ? offered.find((locale) => locale.replaceAll("-", "_").toLowerCase() === `${language}_in`)
    : undefined;
