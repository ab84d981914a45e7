/*
 * Checks the rules for stored choices on plain objects, without a server: how entries are read,
 * changed and merged, and how cards are sorted and searched with them.
 */
import { expect, it } from "vitest";
import { cardsOf, matches } from "../cards";
import { DashboardCustomization } from "./DashboardCustomization";
import { editsOf } from "./editsOf";

const { changed, find, of } = DashboardCustomization;

it("changes one entry, keeps what it doesn't know, and drops an entry of defaults", () => {
  const stored = { a: { pinned: true, opensAs: "hologram", later: 1 }, b: { pinned: true }, odd: 7 };
  const unpin = () => ({ pinned: false });
  // An `opensAs` that the app doesn't know is read as "auto", yet it stays in the entry, because
  // the change is laid over the raw entry and not over the one that was read.
  expect(changed(stored, "a", unpin)).toEqual({ ...stored, a: { opensAs: "hologram", later: 1 } });
  expect(changed(stored, "b", unpin)).toEqual({ a: stored.a, odd: 7 });
});

it("finds no entry where nothing was chosen, and takes no colour that is more than one", () => {
  // Each member here is read as a default: the blank name, the empty list, and the colour that
  // isn't six hex digits.
  expect(find({ a: { name: " ", tags: [], color: "url(https://example.com)" } }, "a")).toBeUndefined();
  expect(find({ a: { icon: "water" } }, "a")).toMatchObject({ icon: "water", opensAs: "auto" });
});

it("saves of a form only what was changed in it", () => {
  const before = of({ a: { name: "Old", tags: ["one", "two"] } }, "a");
  const edits = editsOf([before], { ...before, opensAs: "app", tags: ["two", "three"] });
  const meanwhile = { a: { name: "New", icon: "home", tags: ["one", "two", "theirs"] } };
  // "one" was removed and "three" added in the form, so ["one", "two", "theirs"] becomes ["two",
  // "theirs", "three"]. The name wasn't edited, so "New" stays.
  expect(changed(meanwhile, "a", edits)).toEqual({
    a: { name: "New", icon: "home", opensAs: "app", tags: ["two", "theirs", "three"] },
  });
});

it("orders by pin, last opening and name, and finds by name, title and tags", () => {
  const dashboards = ["Line 10", "Line 2", "Old", "New", "Pinned"].map((name) => ({
    id: name,
    name,
    image: undefined,
    publicId: undefined,
    sites: [],
  }));
  const choices = {
    Old: { lastOpened: 1 },
    New: { lastOpened: 2 },
    Pinned: { pinned: true, name: "Mine", tags: ["Cold"] },
  };
  const cards = cardsOf(dashboards, choices);
  expect(cards.map(({ name }) => name)).toEqual(["Mine", "New", "Old", "Line 2", "Line 10"]);
  expect(cards.filter((card) => matches(card, "cold pinned min"))).toHaveLength(1);
});
