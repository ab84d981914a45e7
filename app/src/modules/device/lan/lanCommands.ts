import * as read from "@/utils/read";

/** The number of each command in the local network. A level takes a `value`, a scene nothing, the rest a `mode`. */
export const lanKinds = { output: 1, scene: 4, dac: 9, flag: 10, light: 17 } as const;

/** @public */
export interface LanCommand {
  readonly kind: keyof typeof lanKinds;
  /** Counted from 0. */
  readonly index: number;
  readonly value?: number;
  readonly mode?: number;
}

/** @public Whether it turns something off, which must not wait long for one connection. A scene may do anything. */
export const turnsOff = ({ kind, value, mode }: LanCommand) => kind !== "scene" && !value && !mode;

/** Only an explicit yes counts: another device may have taken over the address. */
export const isAccepted = (reply: unknown): boolean => {
  const { success, status, result } = read.object(reply);
  return success !== false && (success === true || status === "success" || result === "success");
};
