import { S } from "@/generated/S";
import { objectsIn } from "@/utils/deviceIdsIn";
import type { ChannelNamesStore } from "../brand/ChannelNamesStore";
import type { Command } from "../device/Commands";
import type { KioskService } from "./KioskService";

/** Of a Zigbee door. Its command 0 locks, and every other lets somebody in. */
export const doorLock = 0x0101;

/** To a device, a lock is an output like any other: only what people call it tells. */
const isLock = (name: unknown) =>
  typeof name === "string" &&
  name
    .split(/[^\p{L}\p{M}]+/u)
    .some((word) => word === S.lbkLock || /^(door|gate|un)?lock(s|ed)?$/i.test(word));

/**
 * Whether a command, or any of the steps that are stored, disarms a home, unlocks a door, has a vehicle's engine or wipes
 * what was counted. Whoever breaks in stands in front of the tablet on the wall.
 */
export const wantsPin = (what: unknown): boolean =>
  objectsIn(what).some(
    ({ type, mode, method, cluster, cmd, name, deviceName }) =>
      (type === "security" && mode === "off") ||
      type === "unlock" ||
      method === "setCutoff" ||
      method === "setCounter" ||
      (cluster === doorLock && cmd !== 0) ||
      isLock(name) ||
      isLock(deviceName),
  );

interface Needs {
  readonly kiosk: KioskService;
  readonly channelNames: ChannelNamesStore;
  /** Finds out what stored steps do, and which outputs they switch. Their names are known then. */
  readonly lookUp: (does: unknown) => Promise<{ steps: unknown; outputs: readonly string[] }>;
}

/**
 * Whether a wall asks for its PIN before a command. Steps that are stored name neither their outputs nor what a scene
 * does, so that is looked up; what stops waits for nothing.
 */
export const wallAsks = (
  { kiosk, channelNames, lookUp }: Needs,
  { to, name, does, stops, once }: Pick<Command, "to" | "name" | "does" | "stops" | "once">,
): boolean | Promise<boolean> => {
  if (kiosk.isSurelyNoWall()) return false;
  const isCalledLock = (...things: readonly string[]) =>
    things.some((thing) => isLock(channelNames.nameOf(thing)));
  const things = [to].flat();
  if (isLock(name) || wantsPin(does) || isCalledLock(...things)) return true;
  if ((stops && !once) || does === undefined) return false;

  const look = async () => {
    const { steps, outputs } = await lookUp(does);
    return wantsPin(steps) || isCalledLock(...things, ...outputs);
  };
  return look().catch(() => true);
};
