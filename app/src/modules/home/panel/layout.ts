import * as read from "@/utils/read";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";

/** Tiles are named by keys: "device:<id>", or "clock:" for a tile that exists only once. */
export interface Layout {
  /** Undefined until people rearrange the tiles. It may contain keys whose records aren't loaded. */
  readonly order: readonly string[] | undefined;
  readonly wide: readonly string[];
}

export const layoutKeys = { order: "ks_home_layout", wide: "ks_home_wide" } as const;

/** Older apps stored bare device ids. */
export const readLayout = (order: string | undefined, wide: string | undefined): Layout => {
  const stored = order ? read.asTexts(order) : undefined;
  const keys = stored?.map((key) => (key.includes(":") ? key : `device:${key}`));
  return { order: keys && [...new Set(keys)], wide: read.asTexts(wide) ?? [] };
};

/** Each tile sends requests to its device, so the default is limited. The other devices are a tap away in the sheet. */
const mostByDefault = 100;

/** Favourites first, then those that are online. */
export const defaultOrder = (devices: readonly DeviceLite[], favourites: readonly string[]) => {
  const known = new Set(devices.map(({ id }) => id));
  const rest = devices.toSorted((a, b) => Number(b.active) - Number(a.active)).map(({ id }) => id);
  const ids = new Set([...favourites.filter((id) => known.has(id)), ...rest]);
  return [...ids].slice(0, mostByDefault).map((id) => `device:${id}`);
};

export const withKey = (keys: readonly string[], key: string, isWanted: boolean) =>
  !isWanted ? keys.filter((other) => other !== key) : keys.includes(key) ? keys : [...keys, key];

/** The whole order after a visible key was moved. The key lands right beside the last one that it passed. */
export const reordered = (order: readonly string[], before: readonly string[], after: readonly string[]) => {
  const differs = (key: string, place: number) => key !== after[place];
  const [first, last] = [before.find(differs), before.findLast(differs)];
  if (first === undefined || last === undefined) return order;
  const isDown = after[before.indexOf(last)] === first;
  const [moved, anchor] = isDown ? [first, last] : [last, first];
  const others = withKey(order, moved, false);
  return others.toSpliced(others.indexOf(anchor) + Number(isDown), 0, moved);
};
