import type { LanCommand } from "@/modules/device/lan/lanCommands";
import type { AppBinding } from "../design/AppBinding";
import { numberOrNull } from "./numbers";
import { isTruthy } from "./payload";

const forms = new Map<string, { kind: "output" | "dac" | "flag"; channels: RegExp }>([
  ["setOutput", { kind: "output", channels: /^(?:do|relay|output)(\d+)$/ }],
  ["setDac", { kind: "dac", channels: /^dac(\d+)$/ }],
  ["setFlag", { kind: "flag", channels: /^flag(\d+)$/ }],
]);

/** A tile's command in the device's own network, which counts from 0, whatever the device itself counts from. */
export const localCommand = (
  { channel = "", rpc = "" }: AppBinding,
  value: unknown,
): LanCommand | undefined => {
  const form = forms.get(rpc);
  const index = Number(form?.channels.exec(channel)?.[1]) - 1;
  if (!form || !(index >= 0) || value == null) return undefined;
  const { kind } = form;
  return kind === "dac"
    ? { kind, index, value: numberOrNull(value) ?? 0 }
    : { kind, index, mode: Number(isTruthy(value)) };
};
