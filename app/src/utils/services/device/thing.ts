/**
 * What a command is to: a device, one of its channels, or whatever else people start and stop. `thing(id)` stands for all
 * that the device has, so a room's "All on" and a lamp's "Off" know of each other.
 */
export type Thing = string & { readonly isThing: true };

/** From the whole to its part, as in `thing(deviceId, "do2")`. Without parts it stands for everything. */
export const thing = (...parts: readonly (string | number)[]): Thing => parts.join(" ") as Thing;

export const isWithin = (part: Thing, whole: Thing): boolean =>
  part === whole || whole === "" || part.startsWith(`${whole} `);
