import { isObject } from "@kestrin/client";
import { S } from "@/generated/S";

/** Of a Zigbee door. Its command 0 locks, and every other lets somebody in. */
export const doorLock = 0x0101;

/** To a device, a lock is an output like any other: only what people call it tells. */
const isLock = (name: unknown) =>
  typeof name === "string" &&
  name
    .split(/[^\p{L}\p{M}]+/u)
    .some((word) => word === S.lbkLock || /^(door|gate|un)?lock(s|ed)?$/i.test(word));

/**
 * Whether a command, or any of the steps that are stored, disarms a home or unlocks a door. Whoever breaks in stands in
 * front of the tablet on the wall. Of the scenes that are run, `scenes` tells; one that it doesn't know may do so.
 */
export const letsIn = (
  what: unknown,
  scenes: readonly { readonly id: string; readonly letsIn: boolean }[] = [],
): boolean => {
  if (Array.isArray(what)) return what.some((part) => letsIn(part, scenes));
  if (!isObject(what)) return false;
  const { type, mode, sceneId, cluster, cmd, name, deviceName } = what;
  return (
    (type === "security" && mode === "off") ||
    (type === "scene" && scenes.find(({ id }) => id === sceneId)?.letsIn !== false) ||
    (cluster === doorLock && cmd !== 0) ||
    isLock(name) ||
    isLock(deviceName) ||
    Object.values(what).some((part) => letsIn(part, scenes))
  );
};
