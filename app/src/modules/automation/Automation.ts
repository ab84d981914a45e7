import type { JsonObject } from "@kestrin/client";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import * as read from "@/utils/read";

/** @public Something that the backend does by itself: what sets it off, what must hold, and what happens then. */
export type Automation = Readonly<ReturnType<typeof readAutomation>>;

const objectOrText = (value: unknown) => read.object(read.json(value));
const listOrText = (value: unknown) => read.list(read.json(value));

/** Fails for an unreadable cooldown: taken for 0 and saved, it would make the automation run on every reading. */
const readCooldown = (value: unknown) => {
  const seconds = read.whole(value ?? 0);
  if (seconds === undefined) throw new Error("The cooldown of an automation is not a number");
  return seconds;
};

const readAutomation = (json: JsonObject) => {
  const flow = objectOrText(json["flow"]);
  return {
    id: read.asText(json["id"]) ?? "",
    name: read.asText(json["name"]) ?? "Automation",
    /** The kind of its trigger. The backend knows more kinds than the editor. */
    kind: read.asText(json["kind"]) ?? "schedule",
    enabled: json["enabled"] === true,
    /** The time zone of its hours. */
    tz: read.text(json["tz"]),
    trigger: objectOrText(json["trigger"]),
    conditions: listOrText(json["conditions"]),
    actions: listOrText(json["actions"]),
    cooldownSec: readCooldown(json["cooldownSec"]),
    /** It switches itself off after its first run. */
    oneShot: json["oneShot"] === true,
    /** A program that branches, waits or repeats, in place of the actions. */
    flow: Object.keys(flow).length > 0 ? flow : undefined,
  };
};

/** @public */
export const Automation = {
  fromJson: readAutomation,

  /** The app shows, switches and runs a flow, but can't edit it. */
  isFlow: ({ flow }: Automation) => Array.isArray(flow?.["steps"]),
};

/**
 * The kind of a device action. Devices name their output method as they like, so every unknown method counts as
 * "output".
 */
export const commandOf = (action: JsonObject) => {
  const method = read.asText(action["method"])?.toLowerCase() ?? "";
  return (["dac", "flag", "siren"] as const).find((kind) => method.startsWith(`set${kind}`)) ?? "output";
};

/** @public For a stored action that looks like an output: its method, if the device doesn't switch outputs with it. */
export const otherMethodOf = (action: unknown, capabilities: DeviceCapabilities) => {
  const { method, params } = read.object(action);
  const isSwitch =
    method === capabilities.io_map.out_rpc ||
    method === "setOutput" ||
    (method === "setWled" && "on" in read.object(params) && DeviceCapabilities.isLight(capabilities));
  return isSwitch ? undefined : read.text(method);
};

const isYes = (value: unknown) => value === 1 || value === true;

/** Whether a switching command with these parameters switches on. */
export const isOn = ({ value, on }: JsonObject) => isYes(value ?? on);
