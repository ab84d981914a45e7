/*
 * Reads the part of a sentence that says when something happens and makes a trigger of it.
 * `occasionOf` tries the clock, the weather and a device's reading in turn and takes the first
 * that fits. The first two leave no remark when they don't fit, so trying them costs nothing. Only
 * the last one looks up a device, and an unknown name is then reported by the reader.
 */
import type { JsonRecord } from "../../../json";
import { TOWN_CENTER } from "../../town/network";
import { titleOf } from "../deviceFacts";
import type { Reader } from "./reader";

/** The trigger of a draft. */
export interface Occasion {
  readonly trigger: JsonRecord & { readonly type: string };
  /** For its name and its notice: "at 23:00", "when Tank is below 20". */
  readonly words: string;
}

/** "9 am", "11:30 pm" or "18:00", as "HH:MM". */
export function timeIn(text: string) {
  const [, hour, minute = "00", half] = /^(\d\d?)(?::([0-5]\d))? ?([ap]m)?$/.exec(text) ?? [];
  // With am or pm the hour ends at 12, without it at 23, so “25 pm” is no time.
  if (hour === undefined || Number(hour) > (half ? 12 : 23)) return undefined;
  // The remainder turns 12 into 0 before the half day is added: 12 am is 00, 12 pm is 12 and 11 pm
  // is 23.
  const hours = half ? (Number(hour) % 12) + (half === "pm" ? 12 : 0) : Number(hour);
  return `${String(hours).padStart(2, "0")}:${minute}`;
}

const DAYS = new Map([
  ["on weekdays", [1, 2, 3, 4, 5]],
  ["on weekends", [0, 6]],
]);

const PLACE = "The place is Port Neelam, where your devices are";

function byTheClock(text: string, reader: Reader): Occasion | undefined {
  const [, moment = "", days = ""] =
    /^at (.+?)(?: (every (?:day|night|morning|evening)|on week(?:days|ends)))?$/.exec(text) ?? [];
  if (moment === "sunset" || moment === "sunrise") {
    reader.notes.add(PLACE);
    if (DAYS.has(days)) reader.problems.add("The sun can't be limited to some days");
    return { trigger: { type: "sun", event: moment, offsetMin: 0, ...TOWN_CENTER }, words: `at ${moment}` };
  }
  const time = timeIn(moment);
  // “every night” and its like are not in `DAYS` and give an empty list, as does a sentence that
  // names no days.
  return time
    ? { trigger: { type: "schedule", time, days: DAYS.get(days) ?? [] }, words: `at ${time}` }
    : undefined;
}

function byTheWeather(text: string, reader: Reader): Occasion | undefined {
  const [, how, degrees] =
    /^(?:when|if) it is (hotter|colder) than (-?[\d.]+) ?(?:°c|degrees)?$/.exec(text) ?? [];
  if (!how) return undefined;
  reader.notes.add(PLACE).add("The temperature outside is meant");
  const reading = { key: "temperature_2m", op: how === "hotter" ? ">" : "<", value: Number(degrees) };
  return {
    trigger: { type: "weather", ...TOWN_CENTER, ...reading },
    words: `when it is ${how} than ${degrees} °C`,
  };
}

/**
 * In order of preference: a level wins over a numbered sensor, that over a temperature, and the
 * last pattern accepts whatever the device reports.
 */
const LEVELS = [/level/, /^(sensor|adc)\d/, /^temperature$/, /./];

/** The condition for a device, with the readings that may show it. */
function testOf(said: string): [keys: RegExp[], op: string, value: number] {
  if (said === "opens") return [[/door|contact/, /^di\d/, /^do\d/], "==", 1];
  if (said === "is full") return [LEVELS, ">=", 95];
  if (said === "is empty") return [LEVELS, "<=", 5];
  // Only the words after the device's name arrive here, so a digit in the name can't be taken for
  // the limit.
  return [LEVELS, said.startsWith("is below") ? "<" : ">", Number(/-?[\d.]+/.exec(said)?.[0])];
}

function byAReading(text: string, reader: Reader): Occasion | undefined {
  const [, phrase, said = ""] =
    /^(?:when|if) (.+) (opens|is (?:full|empty)|is (?:below|above) -?\d+(?:\.\d+)? ?(?:%|°c)?)$/.exec(text) ??
    [];
  const device = phrase === undefined ? undefined : reader.device(phrase);
  if (!device) return undefined;
  const [keys, op, value] = testOf(said);
  return {
    trigger: { type: "device", deviceId: device.record.id, key: reader.keyOf(device, ...keys), op, value },
    words: `when ${titleOf(device)} ${said.replace("°c", "°C")}`,
  };
}

export const occasionOf = (text: string, reader: Reader) =>
  byTheClock(text, reader) ?? byTheWeather(text, reader) ?? byAReading(text, reader);
