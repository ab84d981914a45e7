import type { PlaceArea, PlaceAsset, PlaceDevice, PlaceSite } from "./Places";

/** The devices of a site by the id of their area; under undefined those in none of its areas. */
export type Groups = ReadonlyMap<string | undefined, readonly PlaceDevice[]>;

const allAreas = ({ areas }: PlaceArea): PlaceArea[] =>
  areas.flatMap((area) => [area].concat(allAreas(area)));

const byName = (devices: readonly PlaceDevice[]) =>
  devices
    .map((device) => ({ device, key: device.name.toLowerCase() }))
    .toSorted((a, b) => (a.key < b.key ? -1 : Number(a.key > b.key)))
    .map(({ device }) => device);

export const devicesByArea = (devices: readonly PlaceDevice[], site: PlaceSite): Groups => {
  const known = new Set<string | undefined>(allAreas(site).map(({ id }) => id));
  const groups = new Map<string | undefined, PlaceDevice[]>();
  for (const device of byName(devices.filter((one) => one.site === site.id))) {
    const id = known.has(device.areaId) ? device.areaId : undefined;
    if (!groups.has(id)) groups.set(id, []);
    groups.get(id)?.push(device);
  }
  return groups;
};

export const devicesUnder = (area: PlaceArea, groups: Groups): number =>
  area.areas.reduce((sum, child) => sum + devicesUnder(child, groups), groups.get(area.id)?.length ?? 0);

export const siteHasAssets = ({ assets, areas }: PlaceArea): boolean =>
  assets.length > 0 || areas.some(siteHasAssets);

/** A line of a site's card. `depth` is 0 directly under the site. */
export type TreeRow = { readonly id: string; readonly depth: number } & (
  | { readonly kind: "downtime" | "notInArea" }
  | { readonly kind: "area"; readonly area: PlaceArea; readonly count: number; readonly open: boolean }
  | { readonly kind: "asset"; readonly asset: PlaceAsset }
  | { readonly kind: "device"; readonly device: PlaceDevice }
);

export interface SiteTree {
  readonly site: PlaceSite;
  /** All of its devices, whatever is searched for. */
  readonly count: number;
  readonly open: boolean;
  readonly rows: readonly TreeRow[];
}

/** What shows of a site, line by line. A search opens all that holds a match and leaves the rest out. */
export const siteTree = (
  site: PlaceSite,
  groups: Groups,
  query: string,
  opened: ReadonlySet<string>,
): SiteTree | undefined => {
  const isSearching = query !== "";
  const wanted = query.trim().toLowerCase();
  const matches = ({ words }: PlaceAsset) => words.includes(wanted);
  const isOpen = ({ id }: PlaceArea) => isSearching || opened.has(id);
  const rows: TreeRow[] = [];

  /** Adds a heading and what is under it; a heading that stays alone goes again unless it is to be kept. */
  const addSection = (heading: TreeRow, keep: boolean, addBody: () => void) => {
    const length = rows.push(heading);
    addBody();
    if (!keep && rows.length === length) rows.pop();
  };
  const addThings = (assets: readonly PlaceAsset[], areaId: string | undefined, depth: number) => {
    for (const asset of assets)
      if (matches(asset)) rows.push({ kind: "asset", id: `asset ${asset.id}`, depth, asset });
    for (const device of groups.get(areaId) ?? [])
      if (matches(device)) rows.push({ kind: "device", id: device.id, depth, device });
  };
  const addArea = (area: PlaceArea, depth: number) => {
    const open = isOpen(area);
    const count = devicesUnder(area, groups);
    addSection({ kind: "area", id: `area ${area.id}`, depth, area, count, open }, !isSearching, () => {
      if (!open) return;
      addThings(area.assets, area.id, depth + 1);
      for (const child of area.areas) addArea(child, depth + 1);
    });
  };

  const open = isOpen(site);
  if (open) {
    if (!isSearching && siteHasAssets(site)) rows.push({ kind: "downtime", id: "downtime", depth: 0 });
    for (const area of site.areas) addArea(area, 0);
    addSection({ kind: "notInArea", id: "notInArea", depth: 0 }, false, () =>
      addThings(site.assets, undefined, 0),
    );
  }
  if (isSearching && rows.length === 0) return undefined;
  const count = [...groups.values()].reduce((sum, { length }) => sum + length, 0);
  return { site, count, open, rows };
};
