import * as read from "@/utils/read";
import type { DeviceCapabilities } from "../DeviceCapabilities";

/** @public The number of each command in the local network. A level takes a `value`, a scene nothing, the rest a `mode`. */
export const LanKind = { output: 1, scene: 4, level: 9, flag: 10, light: 17 } as const;

/** @public */
export interface LanCommand {
  readonly kind: (typeof LanKind)[keyof typeof LanKind];
  /** Counted from 0. */
  readonly index: number;
  readonly value?: number;
  readonly mode?: number;
}

/** What a call through the platform is in the local network; undefined for one that has no such form. */
export const localCommand = (
  method: string,
  params: unknown,
  { io_map }: DeviceCapabilities,
): LanCommand | undefined => {
  const sent = read.object(params);
  const isOutput = method === "setOutput" || method === io_map.out_rpc;
  const index = (read.whole(sent["index"]) ?? -Infinity) - (isOutput ? io_map.out_base : 1);
  const value = Math.trunc(read.numeric(sent["value"]) ?? Number(sent["value"] === true));
  if (index < 0) return undefined;
  if (isOutput) return { kind: LanKind.output, index, mode: value };
  if (method === "setDac") return { kind: LanKind.level, index, value };
  return method === "setFlag" ? { kind: LanKind.flag, index, mode: value } : undefined;
};

/** Only a plain yes counts: whoever holds the address now may answer anything. */
export const isAccepted = (reply: unknown): boolean => {
  const { success, status, result } = read.object(reply);
  return success !== false && (success === true || status === "success" || result === "success");
};
