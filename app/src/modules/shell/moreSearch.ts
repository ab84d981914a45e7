import { moreGroups, type MoreEntry, type MoreGroup, type Viewer } from "./moreEntries";
import type { NavigationItemData } from "./navigationItems";

/** The groups as this user sees them; one without an entry is left out. */
export const groupsFor = (viewer: Viewer): readonly MoreGroup[] =>
  moreGroups
    .map((group) => ({ ...group, entries: group.entries.filter(({ isFor }) => isFor?.(viewer) ?? true) }))
    .filter(({ entries }) => entries.length > 0);

/** Destinations of the navigation, as entries of this page. */
export const groupOf = (items: readonly NavigationItemData[], title: () => string): MoreGroup => ({
  title,
  color: "var(--ks-accent)",
  entries: items.map(({ path, ...item }) => ({ ...item, opens: path })),
});

/** Groups cut down to the entries whose title, together with that of the group, holds every typed word. */
export const search = (groups: readonly MoreGroup[], text: string): readonly MoreGroup[] => {
  const words = plain(text).split(/\s+/);
  const matches = (group: MoreGroup) => (entry: MoreEntry) => {
    const title = plain(`${entry.title()} ${group.title()}`);
    return words.every((word) => title.includes(word));
  };
  return groups
    .map((group) => ({ ...group, entries: group.entries.filter(matches(group)) }))
    .filter(({ entries }) => entries.length > 0);
};

/** Without the invisible letter that parts syllables in Indian scripts: few people type it. */
const plain = (text: string) => text.toLocaleLowerCase().replaceAll("\u200c", "");
