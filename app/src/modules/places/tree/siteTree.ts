import { searchable } from "@/utils/searchable";
import { finder } from "./finder";
import type { PlaceArea, PlaceAsset, PlaceDevice, PlaceSite } from "./Places";

/** The devices of a site by the id of their area; under undefined those in none of its areas. */
type Groups = ReadonlyMap<string | undefined, readonly PlaceDevice[]>;

const allAreas = ({ areas }: PlaceArea): PlaceArea[] =>
  areas.flatMap((area) => [area].concat(allAreas(area)));

const byName = (devices: readonly PlaceDevice[]) =>
  devices
    .map((device) => ({ device, key: device.name.toLowerCase() }))
    .toSorted((a, b) => (a.key < b.key ? -1 : Number(a.key > b.key)))
    .map(({ device }) => device);

const devicesByArea = (devices: readonly PlaceDevice[], site: PlaceSite): Groups => {
  const known = new Set<string | undefined>(allAreas(site).map(({ id }) => id));
  const groups = new Map<string | undefined, PlaceDevice[]>();
  for (const device of byName(devices.filter((one) => one.site === site.id))) {
    const id = known.has(device.areaId) ? device.areaId : undefined;
    if (!groups.has(id)) groups.set(id, []);
    groups.get(id)?.push(device);
  }
  return groups;
};

export const siteHasAssets = ({ assets, areas }: PlaceArea): boolean =>
  assets.length > 0 || areas.some(siteHasAssets);

/** A row of a site's card. `depth` is 0 directly under the site. */
export type TreeRow = { readonly id: string; readonly depth: number } & (
  | { readonly kind: "downtime" | "notInArea" }
  | { readonly kind: "area"; readonly area: PlaceArea; readonly count: number; readonly open: boolean }
  | { readonly kind: "asset"; readonly asset: PlaceAsset }
  | { readonly kind: "device"; readonly device: PlaceDevice }
);

export interface SiteTree {
  readonly site: PlaceSite;
  /** The number of all its devices, whatever the search. */
  readonly count: number;
  readonly open: boolean;
  readonly rows: readonly TreeRow[];
}

type ThingRow = Extract<TreeRow, { kind: "asset" | "device" }>;

const wordsOf = (row: ThingRow) => (row.kind === "asset" ? row.asset : row.device).words;

const thingsFinder = (assets: readonly PlaceAsset[], devices: readonly PlaceDevice[], depth: number) =>
  finder<ThingRow>(
    [
      ...assets.map((asset) => ({ kind: "asset" as const, id: `asset ${asset.id}`, depth, asset })),
      ...devices.map((device) => ({ kind: "device" as const, id: device.id, depth, device })),
    ],
    wordsOf,
  );

export interface Section {
  readonly area: PlaceArea;
  readonly depth: number;
  readonly count: number;
  readonly findThings: ReturnType<typeof thingsFinder>;
  readonly sections: readonly Section[];
}

const sectionOf = (area: PlaceArea, groups: Groups, depth: number): Section => {
  const devices = groups.get(area.id) ?? [];
  const sections = area.areas.map((child) => sectionOf(child, groups, depth + 1));
  const count = devices.length + countOf(sections);
  return { area, depth, count, findThings: thingsFinder(area.assets, devices, depth + 1), sections };
};

const countOf = (sections: readonly Section[]) => sections.reduce((sum, { count }) => sum + count, 0);

/** The part of a site's tree that doesn't depend on the search, built once so that each key only has to filter. */
export const outlineOf = (site: PlaceSite, devices: readonly PlaceDevice[]) => {
  const groups = devicesByArea(devices, site);
  const loose = groups.get(undefined) ?? [];
  const sections = site.areas.map((area) => sectionOf(area, groups, 0));
  const count = loose.length + countOf(sections);
  return { site, count, sections, findLoose: thingsFinder(site.assets, loose, 0) };
};

/** The visible rows of a site. A search opens every branch with a match and leaves out the rest. */
export const siteTree = (
  { site, count, sections, findLoose }: ReturnType<typeof outlineOf>,
  query: string,
  opened: ReadonlySet<string>,
): SiteTree | undefined => {
  const isSearching = query !== "";
  const wanted = searchable(query);
  const isOpen = ({ id }: PlaceArea) => isSearching || opened.has(id);
  const rows: TreeRow[] = [];

  /** Adds a heading and its content. Without content the heading is removed again, unless `keep` is set. */
  const addSection = (heading: TreeRow, keep: boolean, addBody: () => void) => {
    const length = rows.push(heading);
    addBody();
    if (!keep && rows.length === length) rows.pop();
  };
  const addArea = ({ findThings, sections: children, ...heading }: Section) => {
    const open = isOpen(heading.area);
    addSection({ kind: "area", id: `area ${heading.area.id}`, ...heading, open }, !isSearching, () => {
      if (!open) return;
      findThings(wanted, rows);
      for (const child of children) addArea(child);
    });
  };

  const open = isOpen(site);
  if (open) {
    if (!isSearching && siteHasAssets(site)) rows.push({ kind: "downtime", id: "downtime", depth: 0 });
    for (const section of sections) addArea(section);
    addSection({ kind: "notInArea", id: "notInArea", depth: 0 }, false, () => findLoose(wanted, rows));
  }
  return isSearching && rows.length === 0 ? undefined : { site, count, open, rows };
};
