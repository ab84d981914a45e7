/*
 * Turns one English sentence into a draft of an automation. `draftOf` has the reader mask the
 * device names, splits the text with `SENTENCE`, and builds the trigger from the occasion and the
 * steps from the deed. The occasion is read first because a notice takes its title from it.
 * Problems and notes gather in the reader along the way, so a draft may come back with problems
 * that still have to be solved.
 */
import type { JsonRecord } from "../../../json";
import { type Occasion, occasionOf, timeIn } from "./occasions";
import { titleOf } from "../deviceFacts";
import type { Reader } from "./reader";

// sentence = deed ["for 10 minutes" ["3 times"]] occasion ["at night" | "after 10 pm"] ["and" end]
const SENTENCE = new RegExp(
  "^(?<deed>.+?)(?: for (?<length>\\d+) (?<unit>second|minute|hour)s?(?:,? (?<times>\\d+) times)?)?" +
    "(?: (?<occasion>(?:at|when|if) .+?))?(?: (?<hours>at night|after .+?))?(?: and (?<end>.+))?$",
);

const SWITCHES = [
  /^(?:turn|switch) (?<what>.+) (?<state>on|off)$/,
  /^(?:turn|switch) (?<state>on|off) (?<what>.+)$/,
  /^(?<state>start|stop) (?<what>.+)$/,
];

const SECONDS: Readonly<Record<string, number>> = { second: 1, minute: 60, hour: 3600 };
const MORNING = "06:00";

const act = (action: JsonRecord) => ({ type: "action", action });
const between = (from: string, to: string) => ({ type: "timeWindow", from, to });

/** The requested action: its name, its first step, and the step that undoes it. */
function deedOf(text: string, occasion: Occasion | undefined, reader: Reader) {
  if (/^(tell|notify|remind) me$/.test(text)) {
    // “when Tank is below 20%” becomes the title “Tank is below 20%”, and “at 23:00” becomes “It
    // is 23:00”.
    const title = occasion?.words.replace(/^when /, "").replace(/^at /, "It is ") ?? "";
    return { name: "Tell me", step: act({ type: "notify", title, body: "" }), undo: undefined };
  }
  const { what, state } = SWITCHES.map((form) => form.exec(text)).find(Boolean)?.groups ?? {};
  const device = what === undefined ? undefined : reader.device(what);
  if (!device) return undefined;
  const on = state === "on" || state === "start";
  const name = `${titleOf(device)} ${on ? "on" : "off"}`;
  // The device is asked for both commands, on and off. The reader keeps its remarks in sets, so
  // they don't appear twice.
  return { name, step: act(reader.switching(device, on)), undo: act(reader.switching(device, !on)) };
}

/** "off at 11 pm", "stop it at 90%": the wait before the action is undone. */
function waitOf(text: string, { trigger }: Occasion) {
  const [, moment = ""] = /^(?:(?:turn|switch) it )?(?:on|off|start it|stop it) at (.+)$/.exec(text) ?? [];
  const until = (condition: JsonRecord, hours: number) => ({
    type: "waitUntil",
    conditions: [condition],
    timeoutSec: hours * 3600,
    // What was switched on must not stay on for ever.
    onTimeout: "continue",
  });
  const time = timeIn(moment);
  // A window instead of an instant, so that a check made slightly late still passes: “11 pm” waits
  // for 23:00 to 23:59.
  if (time) return until(between(time, `${time.slice(0, 2)}:59`), 24);
  if (!/^\d+ ?%$/.test(moment) || trigger.type !== "device") return undefined;
  // The end lies in the opposite direction from the start: a pump started below 20% stops at 90%
  // or more.
  const op = trigger.op === "<" || trigger.op === "<=" ? ">=" : "<=";
  // The trigger supplies the device and the key. Its type, operator and value have to be replaced
  // after the spread.
  return until({ ...trigger, type: "deviceState", op, value: Number.parseInt(moment, 10) }, 6);
}

function conditionsOf(hours: string | undefined, reader: Reader) {
  if (hours === undefined) return [];
  const from = hours === "at night" ? "22:00" : timeIn(hours.slice("after ".length));
  if (from) reader.notes.add(`“${hours}” is from ${from} to ${MORNING}`);
  else reader.problems.add(`“${hours}” is no time of day`);
  // The window runs past midnight, for example from 22:00 to 06:00. Without a readable time there
  // is no condition, only the problem noted above.
  return from ? [between(from, MORNING)] : [];
}

/** The automation that a sentence describes. The reader collects what is missing and what had to be assumed. */
export function draftOf(sentence: string, reader: Reader) {
  const parts = SENTENCE.exec(reader.masked(sentence))?.groups ?? {};
  const occasion = occasionOf(parts.occasion ?? "", reader);
  const deed = deedOf(parts.deed ?? "", occasion, reader);
  if (!occasion || !deed) {
    // A problem such as an unknown device already explains the failure, so a question is added
    // only when there is none.
    if (reader.problems.size === 0)
      reader.questions.add(deed ? "When should it happen?" : "Which device should be switched on or off?");
    return undefined;
  }

  const { length, unit = "", times, end } = parts;
  const pause = length ? { type: "wait", seconds: Number(length) * (SECONDS[unit] ?? 1) } : undefined;
  const wait = pause ?? (end === undefined ? undefined : waitOf(end, occasion));
  // A duration already says when the action is undone, so an ending after “for 10 minutes” is
  // refused as well.
  if (end !== undefined && (pause || !wait)) reader.problems.add("What follows “and” was not understood");
  if (wait && !deed.undo) reader.problems.add("A notice can't be taken back");
  const once = wait && deed.undo ? [deed.step, wait, deed.undo] : [deed.step];
  // The pause is repeated after the undoing step, or the next round would begin at once. “For 2
  // minutes, 3 times” gives three rounds of on, 120 seconds, off, 120 seconds.
  const steps = times ? [{ type: "repeat", times: Number(times), steps: [...once, pause] }] : once;

  return {
    name: `${deed.name} ${occasion.words}`,
    kind: occasion.trigger.type,
    trigger: occasion.trigger,
    conditions: conditionsOf(parts.hours, reader),
    simple: steps.every(({ type }) => type === "action" || type === "wait"),
    flow: { mode: "single", steps },
  };
}
