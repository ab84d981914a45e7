import type { JsonObject } from "@kestrin/client";
import type { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import * as read from "@/utils/read";

/** @public Something that the backend does by itself: what sets it off, what must hold, and what happens then. */
export interface Automation {
  readonly id: string;
  readonly name: string;
  /** The kind of its trigger. The backend knows more kinds than the editor. */
  readonly kind: string;
  readonly enabled: boolean;
  /** The zone in which its hours are meant. */
  readonly tz: string | undefined;
  readonly trigger: JsonObject;
  readonly conditions: readonly unknown[];
  readonly actions: readonly unknown[];
  readonly cooldownSec: number;
  /** It switches itself off after its first run. */
  readonly oneShot: boolean;
  /** A program that branches, waits or repeats, in place of the actions. */
  readonly flow: JsonObject | undefined;
}

const objectOrText = (value: unknown) => read.object(read.json(value));
const listOrText = (value: unknown) => read.list(read.json(value));

/** Read as 0, an odd cooldown would be saved as 0, and the automation would run on every reading. */
const readCooldown = (value: unknown) => {
  const seconds = read.whole(value ?? 0);
  if (seconds === undefined) throw new Error("The cooldown of an automation is not a number");
  return seconds;
};

/** @public */
export const Automation = {
  fromJson(this: void, json: JsonObject): Automation {
    const flow = objectOrText(json["flow"]);
    return {
      id: read.asText(json["id"]) ?? "",
      name: read.asText(json["name"]) ?? "Automation",
      kind: read.asText(json["kind"]) ?? "schedule",
      enabled: json["enabled"] === true,
      tz: read.text(json["tz"]),
      trigger: objectOrText(json["trigger"]),
      conditions: listOrText(json["conditions"]),
      actions: listOrText(json["actions"]),
      cooldownSec: readCooldown(json["cooldownSec"]),
      oneShot: json["oneShot"] === true,
      flow: Object.keys(flow).length > 0 ? flow : undefined,
    };
  },

  /** The app shows, switches and runs a flow, but can't edit it. */
  isFlow: ({ flow }: Automation) => Array.isArray(flow?.["steps"]),
};

/** What a device action does. Devices name their output method as they like, so any other counts as that. */
export const commandOf = (action: JsonObject) => {
  const method = read.asText(action["method"])?.toLowerCase() ?? "";
  return (["dac", "flag", "siren"] as const).find((kind) => method.startsWith(`set${kind}`)) ?? "output";
};

/** @public Of a stored action that passes for an output: its method, where the device switches nothing by that. */
export const otherMethodOf = (action: unknown, { io_map }: DeviceCapabilities) => {
  const method = read.text(read.object(action)["method"]);
  return method === io_map.out_rpc || method === "setOutput" ? undefined : method;
};

export const isOn = (value: unknown) => value === 1 || value === true;
