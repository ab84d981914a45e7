import { S } from "@/generated/S";
import { objectsIn } from "@/utils/deviceIdsIn";
import * as read from "@/utils/read";
import type { ChannelNamesStore } from "../brand/ChannelNamesStore";
import type { KestrinBackend } from "../brand/KestrinBackend";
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
  readonly backend: Pick<KestrinBackend, "get">;
  readonly channelNames: ChannelNamesStore;
  /** The number that a device gives its first output. */
  readonly firstOutput: (deviceId: string) => Promise<number>;
}

/** The steps of the scenes that are run. One that nobody knows may do anything. */
const scenesIn = async (backend: Needs["backend"], steps: unknown) => {
  const ids = objectsIn(steps).flatMap(({ type, sceneId }) => (type === "scene" ? [sceneId] : []));
  if (ids.length === 0) return [];
  const scenes = read.objectsIn(await backend.get("/api/scenes"), "scenes");
  return ids.map((wanted) => read.json(scenes.find(({ id }) => id === wanted)!["actions"]));
};

/**
 * Whether a wall asks for its PIN before a command. Steps that are stored name neither their outputs nor what a scene
 * does, so that is looked up; what stops waits for nothing.
 */
export const wallAsks = (
  { kiosk, backend, channelNames, firstOutput }: Needs,
  { to, name, does, stops }: Pick<Command, "to" | "name" | "does" | "stops">,
): boolean | Promise<boolean> => {
  if (kiosk.isSurelyNoWall()) return false;
  const isCalledLock = (...things: readonly string[]) =>
    things.some((thing) => isLock(channelNames.nameOf(thing)));
  const things = [to].flat();
  if (isLock(name) || wantsPin(does) || isCalledLock(...things)) return true;
  if (stops || does === undefined) return false;

  const look = async () => {
    const steps = [does, await scenesIn(backend, does)];
    const calls = objectsIn(steps).flatMap(({ deviceId, method, params }) => {
      const index = read.whole(read.object(params)["index"]);
      const isOutput = index !== undefined && !/^set(dac|flag)/i.test(String(method));
      return isOutput && typeof deviceId === "string" ? { deviceId, index } : [];
    });
    await channelNames.load(
      calls.map(({ deviceId }) => deviceId),
      false,
    );
    const outputs = calls.map(
      async ({ deviceId, index }) => `${deviceId} do${index - (await firstOutput(deviceId)) + 1}`,
    );
    return wantsPin(steps) || isCalledLock(...things, ...(await Promise.all(outputs)));
  };
  return look().catch(() => true);
};
