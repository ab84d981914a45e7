import type { Viewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { underServices } from "@/modules/services_hub/underServices";
import { searchable } from "@/utils/searchable";
import { moreGroups, type MoreEntry, type MoreGroup } from "./moreEntries";
import type { NavigationItemData } from "./navigationItems";

/** Groups without any entry left are removed, too. */
const keep = (groups: readonly MoreGroup[], fits: (entry: MoreEntry, group: MoreGroup) => boolean) =>
  groups
    .map((group) => ({ ...group, entries: group.entries.filter((entry) => fits(entry, group)) }))
    .filter(({ entries }) => entries.length > 0);

/** The groups as this user sees them. */
export const groupsFor = (viewer: Viewer): readonly MoreGroup[] =>
  keep(moreGroups, ({ isFor }) => isFor?.(viewer) ?? true);

/** The entries that the page lists without a search. */
export const listed = (groups: readonly MoreGroup[]) => keep(groups, ({ isDeeper }) => !isDeeper);

/** The pages under Services. */
export const servicesGroup = (viewer: Viewer): MoreGroup => ({
  title: () => S.ksServices,
  color: "var(--ks-teal)",
  entries: underServices(viewer).map(({ path, title, icon }) => ({ title: () => title, icon, opens: path })),
});

/** Destinations of the navigation, as entries of this page. */
export const workspaceGroup = (items: readonly NavigationItemData[]): MoreGroup => ({
  title: () => S.ksWorkspace,
  color: "var(--ks-accent)",
  entries: items.map(({ path, ...item }) => ({ ...item, opens: path })),
});

/** The entries whose title, together with that of the group, contains every typed word. Each page is listed once. */
export const search = (groups: readonly MoreGroup[], text: string): readonly MoreGroup[] => {
  const words = searchable(text).split(/\s+/);
  const found = new Set<unknown>();
  return keep(groups, ({ title, opens }, group) => {
    const name = searchable(`${title()} ${group.title()}`);
    const isNew = !found.has(title()) && !found.has(opens) && words.every((word) => name.includes(word));
    if (isNew) found.add(title()).add(opens);
    return isNew;
  });
};
