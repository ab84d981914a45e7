/*
 * Checks what commandOf makes of a phrase, against three small catalogs whose names are chosen to
 * collide with each other and with words of commands. A helper shortens each command to a line
 * such as "Fan on?", which the tables compare. The order of the devices matters, because the first
 * of several equal matches is taken. The last test makes one list fail at a time, to see which of
 * them a phrase loads.
 */
import { expect, it } from "vitest";
import { commandOf, type Catalog } from "./commandOf";

/**
 * "office off" gives "Office fan" and "Office light" one point each, so the earlier one wins and
 * is unsure. "TV" can't be found by "turn on the tv", as words under three letters earn no points.
 * "Room" is also found inside "bedroom", and by its code.
 */
const devices = ["By the door", "Fan", "Movie projector", "Office fan", "Office light", "Room", "TV"].map(
  (name) => ({
    id: name,
    name,
    code: name === "Room" ? "KS1-2001" : undefined,
    active: true,
  }),
);
/**
 * "Movie" is also the start of a device's name, and "Do not disturb" contains a "not" that mustn't
 * count as a refusal when the scene itself is named.
 */
const scenes = ["Movie", "Night", "Do not disturb"].map((name) => ({
  id: name,
  name,
  actions: [],
}));
/**
 * Loaders instead of arrays, so that a test can replace one list by a failing one.
 */
const catalog: Catalog = { devices: async () => devices, scenes: async () => scenes };

/** With a question mark where people are asked first. */
const meaning = async (words: string, from = catalog) => {
  const command = await commandOf(words, from);
  // Kept apart from "nothing": here no name fitted, while "nothing" means that the phrase was
  // judged to be no command for now.
  if (!command) return undefined;
  if (command.kind === "none") return "nothing";
  if (command.kind === "all") {
    // Without a device list the command is for everything. An empty list can't occur, as commandOf
    // returns undefined for it.
    const names = command.devices?.map(({ name }) => name).join(", ") ?? "all";
    return `${names} ${command.on ? "on" : "off"}`;
  }
  const mark = command.isSure ? "" : "?";
  if (command.kind === "scene") return `run ${command.scene.name}${mark}`;
  return `${command.device.name} ${command.on ? "on" : "off"}${mark}`;
};

it.each([
  ["Turn on the Office light", "Office light on"],
  ["office light off", "Office light off"],
  ["office light", "Office light on"],
  ["office off", "Office fan off?"],
  ["turn on the tv", undefined],
  ["turn on the fan", "Fan on"],
  ["turn on the bedroom lamp", "Room on?"],
  ["stop ks1-2001", "Room off"],
  ["movie", "run Movie"],
  ["movie projector", "Movie projector on"],
  ["run movie projector scene", "run Movie?"],
  ["turn on night", undefined],
  ["activate the fan", "Fan on"],
  ["all off", "all off"],
  ["सब चालू करो", "all on"],
  ["all", undefined],
  ["Turn off all fans", "Fan, Office fan off"],
  ["turn on all the office lights", "Office light on"],
  ["turn off all heaters", undefined],
  ["please switch off all of the devices in the house", "all off"],
  ["power everything down right now, off", "all off"],
  ["सब कुछ बंद कर दो", "all off"],
  ["எல்லா சாதனங்களையும் அணைக்கவும்", "all off"],
  ["turn off everything but the fan", "nothing"],
  ["turn off the fan light", "Fan off?"],
  ["turn on the tv and the fan", "Fan on?"],
  ["turn on the fan in a bit", "Fan on?"],
  ["don't turn on the fan", "nothing"],
  ["don't touch the fan", "nothing"],
  ["don't switch everything off", "nothing"],
  ["run do not disturb", "run Do not disturb"],
  ["don't run do not disturb", "nothing"],
])("%s: %s", async (words, meant) => expect(await meaning(words)).toBe(meant));

/**
 * One pump under a name in each of six languages, so that every phrase has a device it could
 * switch by mistake. "Morning light" has a time of day in its name, which mustn't make the command
 * one for later.
 */
const plant: Catalog = {
  devices: async () =>
    ["Boiler pump", "बॉयलर पंप", "பாய்லர் பம்ப்", "బాయిలర్ పంప్", "ಬಾಯ್ಲರ್ ಪಂಪ್", "ബോയിലർ പമ്പ്", "Morning light"].map(
      (name) => ({
        id: name,
        name,
        code: undefined,
        active: true,
      }),
    ),
  // "Closing time" shares a word with "what time is it", and "Movie" one with "book tickets for a
  // movie". Neither may run.
  scenes: async () => ["Closing time", "Movie"].map((name) => ({ id: name, name, actions: [] })),
};

// Both undefined and "nothing" pass, since carryOut then only reports a message. Which of the two
// it is depends on whether a name was found and how the rest was judged.
it.each([
  // A question, or how things are.
  "Is the boiler pump still running",
  "is the boiler pump on",
  "What's on, the boiler pump?",
  "did somebody turn off the boiler pump",
  "can you tell me if the boiler pump is on",
  "boiler pump status",
  "are all lights off",
  "क्या बॉयलर पंप चालू है",
  "बॉयलर पंप अभी चल रहा है",
  "बॉयलर पंप कब बंद हुआ",
  "பாய்லர் பம்ப் ஆன் ஆக இருக்கிறதா",
  "பாய்லர் பம்ப் இன்னும் ஓடுகிறதா",
  "பாய்லர் பம்ப் நிறுத்தியாச்சா",
  "బాయిలర్ పంప్ ఆన్ లో ఉందా",
  "బాయిలర్ పంప్ ఇంకా నడుస్తోందా",
  "బాయిలర్ పంప్ ఆఫ్ అయిందా",
  "ಬಾಯ್ಲರ್ ಪಂಪ್ ಆನ್ ಆಗಿದೆಯಾ",
  "ಬಾಯ್ಲರ್ ಪಂಪ್ ಇನ್ನೂ ಓಡುತ್ತಿದೆಯೇ",
  "ಬಾಯ್ಲರ್ ಪಂಪ್ ಆಫ್ ಇದೆಯಾ",
  "ബോയിലർ പമ്പ് ഓൺ ആണോ",
  "ബോയിലർ പമ്പ് ഇപ്പോഴും പ്രവർത്തിക്കുന്നുണ്ടോ",
  "ബോയിലർ പമ്പ് ഓഫ് ചെയ്തോ",
  // Another time.
  "Set a timer for ten minutes",
  "turn on the boiler pump at 6 am tomorrow",
  "turn off the boiler pump at six",
  "turn the boiler pump on at 18:30",
  "run closing time in half an hour",
  "turn off the boiler pump every evening",
  "दस मिनट का टाइमर लगाओ",
  "कल सुबह 6 बजे बॉयलर पंप चालू करो",
  "நாளை காலை 6 மணிக்கு பாய்லர் பம்ப் ஆன் செய்",
  "பத்து நிமிடம் கழித்து பாய்லர் பம்ப் நிறுத்து",
  "రేపు ఉదయం 6 గంటలకు బాయిలర్ పంప్ ఆన్ చేయి",
  "పది నిమిషాల తర్వాత బాయిలర్ పంప్ ఆపు",
  "ನಾಳೆ ಬೆಳಿಗ್ಗೆ 6 ಗಂಟೆಗೆ ಬಾಯ್ಲರ್ ಪಂಪ್ ಆನ್ ಮಾಡು",
  "ಹತ್ತು ನಿಮಿಷದ ನಂತರ ಬಾಯ್ಲರ್ ಪಂಪ್ ನಿಲ್ಲಿಸು",
  "നാളെ രാവിലെ 6 മണിക്ക് ബോയിലർ പമ്പ് ഓൺ ചെയ്യുക",
  "പത്ത് മിനിറ്റ് കഴിഞ്ഞ് ബോയിലർ പമ്പ് നിർത്തുക",
  // All but one.
  "बॉयलर पंप छोड़कर सब बंद करो",
  "பாய்லர் பம்ப் தவிர எல்லாம் ஆஃப் செய்",
  "బాయిలర్ పంప్ తప్ప అన్నీ ఆఫ్ చేయి",
  "ಬಾಯ್ಲರ್ ಪಂಪ್ ಬಿಟ್ಟು ಎಲ್ಲಾ ಆಫ್ ಮಾಡು",
  "ബോയിലർ പമ്പ് ഒഴികെ എല്ലാം ഓഫ് ചെയ്യുക",
  // A word of a scene's name among others.
  "what time is it",
  "book tickets for a movie",
])("%s: switches nothing", async (words) =>
  expect([undefined, "nothing"]).toContain(await meaning(words, plant)),
);

// The counterpart of the table above: the same names in real requests must still work. "run the
// closing scene" doesn't hold the whole name "Closing time", so likeIn finds it, and what likeIn
// finds is never sure.
it.each([
  ["Could you turn on the boiler pump, please?", "Boiler pump on"],
  ["boiler pump", "Boiler pump on"],
  ["turn on the morning light", "Morning light on"],
  ["run closing time", "run Closing time"],
  ["run the closing scene", "run Closing time?"],
  ["closing time, please", "run Closing time"],
  ["बॉयलर पंप चालू कर दो", "बॉयलर पंप on"],
  ["बॉयलर पंप रोको", "बॉयलर पंप off"],
  ["பாய்லர் பம்ப்பை இயக்கவும்", "பாய்லர் பம்ப் on"],
  ["பாய்லர் பம்ப்பை நிறுத்தவும்", "பாய்லர் பம்ப் off"],
  ["బాయిలర్ పంప్ ఆన్ చేయండి", "బాయిలర్ పంప్ on"],
  ["బాయిలర్ పంప్ ఆపండి", "బాయిలర్ పంప్ off"],
  // Some recognisers write the invisible letter after a consonant, and some don't.
  ["బాయిలర్\u200C పంప్\u200C ఆఫ్\u200C చేయండి", "బాయిలర్ పంప్ off"],
  ["ಬಾಯ್ಲರ್ ಪಂಪ್ ಆನ್ ಮಾಡಿ", "ಬಾಯ್ಲರ್ ಪಂಪ್ on"],
  ["ಬಾಯ್ಲರ್ ಪಂಪ್ ನಿಲ್ಲಿಸಿ", "ಬಾಯ್ಲರ್ ಪಂಪ್ off"],
  ["ബോയിലർ പമ്പ് ഓൺ ചെയ്യൂ", "ബോയിലർ പമ്പ് on"],
  ["ബോയിലർ പമ്പ് നിർത്തൂ", "ബോയിലർ പമ്പ് off"],
  // What isn't understood whole may mean something else.
  ["बॉयलर पंप बंद हो गया", "बॉयलर पंप off?"],
  ["பாய்லர் பம்ப் அப்புறமா ஆன் பண்ணு", "பாய்லர் பம்ப் on?"],
  ["బాయిలర్ పంప్ ఆన్ లో ఉండనీ", "బాయిలర్ పంప్ on?"],
  ["ಬಾಯ್ಲರ್ ಪಂಪ್ ಆನ್ ಇರಲಿ", "ಬಾಯ್ಲರ್ ಪಂಪ್ on?"],
  ["ബോയിലർ പമ്പ് ഓൺ ആയിരിക്കട്ടെ", "ബോയിലർ പമ്പ് on?"],
])("%s: %s, now", async (words, meant) => expect(await meaning(words, plant)).toBe(meant));

// Compares the command itself, because meaning() turns both cases into "nothing". carryOut picks
// its message by isForLater.
it.each([
  ["turn on the boiler pump at 6 am", true],
  ["is the boiler pump on", false],
])("%s: an automation would do it: %s", async (words, isForLater) =>
  expect(await commandOf(words, plant)).toEqual({ kind: "none", isForLater }),
);

/**
 * Names that contain "all", "on", "off" or a number, to check that words of a name aren't taken
 * for the command.
 */
const yard: Catalog = {
  // Numbers are compared as whole words: "pump 12" is neither "Pump 1" nor "Pump 2", and "pump 3"
  // rules out all of them.
  devices: async () =>
    [
      ...["All purpose lamp", "Cut off valve", "On air light", "Top light"],
      ...["Pump 1", "Pump 2", "Pump 12", "पंप 1", "पंप 2"],
    ].map((name) => ({ id: name, name, code: undefined, active: true })),
  // "Pump 2" is a device as well: "run" picks the scene, "turn off" the device. Likewise "run all
  // off" is the scene, but "all off" is for every device.
  scenes: async () =>
    ["Yard", "Pump 2", "All off", "Movie night", "Start of shift", "Pumps and lamps off"].map((name) => ({
      id: name,
      name,
      actions: [],
    })),
};

// "lamp off" is unsure because "off" also earns "Cut off valve" a point, level with "All purpose
// lamp". "stop it" finds "Top light" through the "top" in "stop". The Hindi "दो" means "two" after
// "पंप", but belongs to the verb in "कर दो", where it mustn't pick a pump.
it.each([
  ["turn off pump 2", "Pump 2 off"],
  ["turn on pump two", "Pump 2 on"],
  ["stop pump 12", "Pump 12 off"],
  ["turn on pump 3", undefined],
  ["पंप दो बंद करो", "पंप 2 off"],
  ["पंप चालू कर दो", "पंप 1 on?"],
  ["पंप 1 बंद कर दो", "पंप 1 off"],
  ["पंप दो बंद कर दो", "पंप 2 off"],
  ["turn on the cut off valve", "Cut off valve on"],
  ["turn the cut off valve off", "Cut off valve off"],
  ["turn off valve", "Cut off valve off"],
  // The rest wasn't heard.
  ["turn off", "Cut off valve off?"],
  ["stop it", "Top light off?"],
  ["turn off the on air light", "On air light off"],
  ["turn off the all purpose lamp", "All purpose lamp off"],
  ["turn off all lamps", "All purpose lamp off"],
  ["सभी पंप बंद करो", "पंप 1, पंप 2 off"],
  ["run pump 2", "run Pump 2"],
  ["movie", "run Movie night?"],
  ["Start of shift", "run Start of shift?"],
  ["start the shift", "run Start of shift?"],
  ["start movie night", "run Movie night?"],
  ["turn on yard", undefined],
  ["turn off the pumps", "Pump 1, Pump 2, Pump 12 off"],
  ["pumps and lamps off", "run Pumps and lamps off?"],
  ["lamp off", "All purpose lamp off?"],
  ["run all off", "run All off"],
  ["all off", "all off"],
])("a name with a number or a word of a command, %s: %s", async (words, meant) =>
  expect(await meaning(words, yard)).toBe(meant),
);

it("fails with a list that the phrase needs, and does without one that it doesn't", async () => {
  // A function, so that the rejection arises only when the list is asked for. A promise rejected
  // in advance would go unhandled where the list isn't needed.
  const down = () => Promise.reject(new Error("down"));
  // The device is named whole and the phrase says what to do with it, so the scenes are never
  // asked for.
  expect(await meaning("fan off", { ...catalog, scenes: down })).toBe("Fan off");
  // A scene named whole after "run" is returned before the devices are loaded.
  expect(await meaning("run night", { ...catalog, devices: down })).toBe("run Night");
  // A bare name may be a scene, so the scenes come first, and their failure isn't swallowed.
  await expect(meaning("movie", { ...catalog, scenes: down })).rejects.toThrow("down");
  await expect(meaning("fan off", { ...catalog, devices: down })).rejects.toThrow("down");
});
