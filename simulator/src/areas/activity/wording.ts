/*
 * Puts what happened to a device into the words of a feed event: an English text, and a key with
 * values from which the app makes its translation. Commands go through a table with one entry for
 * each known method, and anything else gets a general sentence without a key. The callers add the
 * time, the device and the person.
 */
import { toText } from "../../json";
import { type Params, whole } from "../device/board/part";
import type { FeedEvent, FeedKind, Say } from "./feed";

type Words = Pick<FeedEvent, "kind" | "text" | "say" | "tone">;

const words = (kind: FeedKind, text: string, key: string, values?: Say["values"]): Words => ({
  kind,
  text,
  say: { key, values },
});

/**
 * For `{ index: 7, value: 1 }` the output command gives "Output 7 on" with the key "outOn" and `n`
 * 7.
 */
const switched = (subject: string, key: string, value: unknown, values?: Say["values"]) =>
  whole(value)
    ? words("command", `${subject} on`, `${key}On`, values)
    : words("command", `${subject} off`, `${key}Off`, values);

/** Only these parameters are shown: others may contain passwords. */
const COMMANDS: Readonly<Record<string, (params: Params) => Words>> = {
  setOutput: ({ index, value }) => switched(`Output ${whole(index)}`, "out", value, { n: whole(index) }),
  // The state may come as `on` or as `value`; `on` wins if both are there.
  setSiren: ({ value, on = value }) => switched("Siren", "siren", on),
  // Without `on`, something other than the switch was changed, so the text claims neither on nor
  // off.
  setWled: ({ on }) =>
    on === undefined ? words("command", "Lights changed", "lightsChanged") : switched("Lights", "lights", on),
  setDac: ({ index, value }) =>
    words("command", `Analog output ${whole(index)} set to ${toText(value)}`, "dac", {
      n: whole(index),
      value: toText(value),
    }),
  setConfig: ({ section }) =>
    words("settings", `Changed ${toText(section)} settings`, "setSection", { section: toText(section) }),
  reboot: () => words("command", "Restart", "restart"),
  ota: () => words("firmware", "Told to update", "ota"),
};

/** Pages ask these all the time, and they change nothing. */
export const isQuestion = (method: string) =>
  /^get|^devConfig$|Scan$|^industrial\.|\.(get|list|live|plan|scan|status)$/.test(method);

/**
 * `hasOwn` keeps a method called "constructor" from finding an inherited function in the table. An
 * unknown method is shown by its name alone, as its parameters might be secret.
 */
export const commandWords = (method: string, params: Params): Words =>
  Object.hasOwn(COMMANDS, method) ? COMMANDS[method]!(params) : { kind: "command", text: `Sent ${method}` };

/**
 * A single key is named, several are only counted: three keys give "Changed 3 attributes".
 */
export const sharedWords = (keys: readonly string[]) =>
  keys.length === 1
    ? words("settings", `Changed ${keys[0]}`, "attrOneChanged", { key: keys[0]! })
    : words("settings", `Changed ${keys.length} attributes`, "attrManyChanged", { n: keys.length });

export const connectionWords = (online: boolean): Words =>
  online
    ? { ...words("connection", "Came online", "cameOnline"), tone: "ok" }
    : { ...words("connection", "Went offline", "wentOffline"), tone: "warn" };
