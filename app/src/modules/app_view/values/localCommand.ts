import type { LanCommand } from "@/modules/device/lan/lanCommands";
import type { AppBinding } from "../design/AppBinding";
import { setterOf } from "./codec";
import { numberOrNull } from "./numbers";
import { isTruthy } from "./payload";

const kinds = { setOutput: "output", setDac: "dac", setFlag: "flag" } as const;

/** A tile's command in the device's own network, which counts from 0, whatever the device itself counts from. */
export const localCommand = ({ channel = "", rpc }: AppBinding, value: unknown): LanCommand | undefined => {
  const own = setterOf(channel);
  if (!own || own.rpc !== rpc || own.index < 1 || value == null) return undefined;
  const [kind, index] = [kinds[own.rpc], own.index - 1];
  return kind === "dac"
    ? { kind, index, value: numberOrNull(value) ?? 0 }
    : { kind, index, mode: Number(isTruthy(value)) };
};
