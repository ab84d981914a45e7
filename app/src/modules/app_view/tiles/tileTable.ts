import type { ComponentType } from "react";
import type { KindGroup, KindKey } from "../kinds/catalogue";
import { groupOf } from "../kinds/kindGroups";
import type { TileProps } from "./TileProps";

/** Fetches the code of a tile when a design first shows one. */
export type LoadTile = () => Promise<ComponentType<TileProps>>;

const readingTile: LoadTile = async () => (await import("./reading/AppReadingTile")).AppReadingTile;

/** The tile that draws all kinds of a group. */
const byGroup: Partial<Record<KindGroup, LoadTile>> = {
  reading: readingTile,
  switch: async () => (await import("./switch/AppSwitchTile")).AppSwitchTile,
};

/** Kinds that have another tile than the rest of their group. */
const byKind = new Map<KindKey, LoadTile>([]);

/** A kind that neither table names shows its reading. */
export const tileOf = (kind: string): LoadTile =>
  byKind.get(kind as KindKey) ?? byGroup[groupOf(kind)] ?? readingTile;
