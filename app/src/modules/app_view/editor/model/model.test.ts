/*
 * Pins down the pure functions under the editor: geometry on maps of boxes, edits that share
 * unchanged parts, changes to tiles, and the list of versions that a save stores. Box tests build
 * a map by name and read back one side of every box. Most cases sit on a limit, such as an edge, a
 * rounded half or a full history, so the expected numbers show which way each rule falls.
 */
import type { JsonObject } from "@kestrin/client";
import { expect, test } from "vitest";
import { designAt } from "../sheets/dashboard/designFile";
import type { AppBox } from "../../layout/AppBox";
import { appAlignMany, appAlignOne, appMoveBoxes, appResize, appSpread, type Boxes } from "./boxOperations";
import { edited, idOf, type Draft } from "./draft";
import { appKeptVersions, appSavedVersion } from "./keptVersions";
import { appDuplicate, appLayer, appLookOf, appPlaceAtBottom, appPutLook } from "./tileOperations";

const box = (x: number, y: number, w: number, h: number): AppBox => ({ x, y, w, h });
const named = (boxes: Record<string, AppBox>): Boxes => new Map(Object.entries(boxes));
/**
 * Values come in the order in which the map was built, because setting an existing key keeps its
 * place. Expected lists follow that order, not the position on the grid.
 */
const all = (boxes: Boxes, side: keyof AppBox) => [...boxes.values()].map((one) => one[side]);

// Copies are matched to their originals by identity, not by index, so a tile that only moved comes
// back as the same object.
test("an edit leaves the original alone, and shares with it all that didn't change, also what moved", () => {
  const [a, b] = [
    { id: "a", opts: { min: 1 } },
    { id: "b", style: { label: "B" }, gone: 1 as number | undefined },
  ];
  const before = { tiles: [a, b] as const, theme: {} };
  const after = edited<{ tiles: readonly Draft[]; theme: object }>(before, (draft) => {
    draft.tiles = draft.tiles.toReversed();
    // After the reversal, this is the copy of `b`. The strict comparison below also fails if the
    // key stays with the value undefined.
    draft.tiles[0]!["gone"] = undefined;
  });
  expect(after.tiles).toStrictEqual([{ id: "b", style: { label: "B" } }, a]);
  expect(after.tiles[1]).toBe(a);
  expect(after.tiles[0]!["style"]).toBe(b.style);
  expect(after.theme).toBe(before.theme);
  expect(b.gone).toBe(1);
  expect(edited(before, () => undefined)).toBe(before);
});

// The opposite edge stays put. For "nw" by 5, 5 the right edge is 5, so x stops at 4 and the width
// at 1. "se" by 40 down reaches height 42, as only the columns set a limit.
test.each([
  [box(10, 0, 2, 2), "e", 5, 0, box(10, 0, 2, 2)],
  [box(10, 0, 2, 2), "e", -5, 3, box(10, 0, 1, 2)],
  [box(2, 2, 3, 2), "nw", 5, 5, box(4, 3, 1, 1)],
  [box(2, 2, 3, 2), "nw", -5, -5, box(0, 0, 5, 4)],
  [box(2, 2, 3, 2), "s", 4, -10, box(2, 2, 3, 1)],
  [box(2, 2, 3, 2), "se", 1, 40, box(2, 2, 4, 42)],
] as const)("%j sized at %s by %i, %i", (from, handle, dx, dy, to) => {
  expect(appResize(from, handle, dx, dy, 12)).toEqual(to);
});

// Limits apply to the common bounds, here x 2 to 10. Moving by -5 becomes -2 for both boxes, and
// moving by 5 becomes 2. A box wider than the zone can't go right at all.
test("a group keeps its shape at the edges of the zone", () => {
  const boxes = named({ a: box(2, 1, 3, 1), b: box(7, 4, 3, 1), stays: box(0, 0, 1, 1) });
  const moved = (dx: number, dy: number) => appMoveBoxes(boxes, ["a", "b"], dx, dy, 12);
  expect([all(moved(-5, -5), "x"), all(moved(-5, -5), "y")]).toEqual([
    [0, 5, 0],
    [0, 3, 0],
  ]);
  expect(all(moved(5, 0), "x")).toEqual([4, 9, 0]);
  expect(all(appMoveBoxes(named({ wide: box(1, 0, 20, 1) }), ["wide"], 3, 0, 12), "x")).toEqual([1]);
});

// Centring gives (12 - 5) / 2 = 3.5, which rounds to 4.
test.each([
  ["left", box(0, 3, 5, 2)],
  ["centre", box(4, 3, 5, 2)],
  ["right", box(7, 3, 5, 2)],
  ["full", box(0, 3, 12, 2)],
  ["top", box(1, 0, 5, 2)],
  ["bottom", box(1, 3, 5, 2)],
] as const)("one tile aligned %s", (how, to) => {
  expect(appAlignOne(box(1, 3, 5, 2), how, 12)).toEqual(to);
});

// Bounds are x 1 to 9 and y 0 to 5. For `a`, the centre is 1 + (8 - 2) / 2 = 4 and the middle is
// 1.5, rounded to 2.
test.each([
  ["left", "x", [1, 1]],
  ["centre", "x", [4, 3]],
  ["right", "x", [7, 5]],
  ["middle", "y", [2, 1]],
  ["bottom", "y", [3, 2]],
  ["full", "w", [2, 4]],
] as const)("several aligned %s", (how, side, to) => {
  const boxes = named({ a: box(1, 0, 2, 2), b: box(5, 2, 4, 3) });
  expect(all(appAlignMany(boxes, ["a", "b"], how), side)).toEqual(to);
});

// Across, 12 cells less 6 of tiles leave two gaps of 3, so `between` starts at 0 + 2 + 3 = 5.
// Down, the gaps are 3.5 and 4.5 rounds to 5.
test("spreading evens the gaps between the first and the last", () => {
  const boxes = named({ last: box(10, 9, 2, 1), first: box(0, 0, 2, 1), between: box(3, 1, 2, 1) });
  expect(all(appSpread(boxes, boxes.keys(), "across"), "x")).toEqual([10, 0, 5]);
  expect(all(appSpread(boxes, boxes.keys(), "down"), "y")).toEqual([9, 0, 5]);
  expect(appSpread(boxes, ["first", "last"], "across")).toBe(boxes);
});

// At either end the list stays as it is. Without the lower limit of 0, "backward" on `a` would
// splice at -1 and give "bac".
test.each([
  ["a", "front", "bca"],
  ["a", "forward", "bac"],
  ["c", "forward", "abc"],
  ["c", "backward", "acb"],
  ["a", "backward", "abc"],
  ["c", "back", "cab"],
] as const)("%s goes %s", (id, how, order) => {
  const list = [{ id: "a" }, { id: "b" }, { id: "c" }];
  appLayer(list, id, how);
  expect(list.map(idOf).join("")).toBe(order);
});

test("a duplicate stands below its tile in the layouts that the tile has", () => {
  const { id, ...copy } = appDuplicate({ id: "a", ...box(1, 1, 3, 2), m: box(6, 0, 6, 3) });
  expect(id).not.toBe("a");
  expect(copy).toStrictEqual({ ...box(1, 3, 3, 2), m: box(6, 3, 6, 3) });
});

// Each layout has its own bottom: 2 + 3 = 5 on the desktop and 5 + 4 = 9 on the phone. The old `t`
// goes, since no tile of the zone has one.
test.each([
  ["alarms", 12, box(0, 9, 12, 2)],
  ["switch", 12, box(0, 9, 6, 2)],
  ["switch", 1, box(0, 9, 1, 2)],
])("a new %s in %i columns stands below the others, in the layouts of the zone", (type, cols, m) => {
  const tile: Draft = { type, t: box(0, 0, 1, 1) };
  appPlaceAtBottom(tile, [{ id: "a", ...box(0, 2, 1, 3), m: box(0, 5, 1, 4) }], cols, { w: 4, h: 1 });
  expect(tile).toStrictEqual({ type, ...box(0, 5, Math.min(4, cols), 1), m });
});

// The source has no colour, so the tile loses its own. `min` and `max` aren't part of a look: one
// isn't copied, the other isn't removed.
test("a pasted look replaces the whole look, and nothing else", () => {
  const tile = { style: { label: "Pump", color: "#22C58B" }, opts: { radius: 4, shadow: true, max: 9 } };
  appPutLook(tile, appLookOf({ style: { label: "Fan" }, opts: { radius: 20, min: 1 } }));
  expect(tile).toStrictEqual({ style: { label: "Pump" }, opts: { radius: 20, max: 9 } });
});

test("a kept version holds no long picture, and stays readable whatever is in that", () => {
  // The small one has exactly the longest length that is kept, 5 + 2047 characters.
  const [small, large] = [`data:${"a".repeat(2047)}`, `data:${"a".repeat(3000)}"quoted"`];
  const [{ ts, cfg } = {}] = appKeptVersions({ small, large }, {}, 7);
  expect([ts, JSON.parse(cfg as string)]).toEqual([7, { small, large: "__asset__" }]);
  expect([appSavedVersion({ kestrinRevisions: [{ ts: 7.9 }] }), appSavedVersion({})]).toEqual([7, 0]);
});

test("what saves replace comes back whole, however long it is, and whatever pictures it has", () => {
  const design = (letter: string, length: number) => {
    const [bg, text] = [`data:${letter.repeat(3000)}`, "t".repeat(length)];
    return { kind: "custom", layouts: [{ groups: [{ id: "a", bg, text }] }] };
  };
  const saves = [design("p", 1), design("p", 2), design("q", 3), design("r", 200_000), design("s", 4)];
  // Each save builds on what the one before it stored, with its index as the time. Place 0 is the
  // newest version, hence the reversed list.
  const stored = saves.reduce<JsonObject>(
    (base, kestrin, ts) => ({ kestrin, kestrinRevisions: appKeptVersions(kestrin, base, ts) }),
    {},
  );
  expect(saves.map((_, place) => designAt(place, stored))).toEqual(saves.toReversed());
});

// The new version and the one it replaces are kept whatever their size. In the second case 252,129
// characters are left, enough for two more of 100,002, which makes 4. In the first, the limit of
// 15 comes before the room runs out.
test.each([
  [10_000, 10_000, 15],
  [10_000, 100_000, 4],
  [300_000, 10, 2],
])("a version of %i characters before twenty of %i leaves %i", (size, each, count) => {
  const kestrinRevisions = Array.from({ length: 20 }, (_, ts) => ({
    ts,
    cfg: JSON.stringify("x".repeat(each)),
  }));
  const kept = appKeptVersions(
    { text: "x".repeat(size) },
    { kestrinRevisions: [null, ...kestrinRevisions] },
    99,
  );
  expect(kept.slice(1)).toEqual(kestrinRevisions.slice(0, count - 1));
});
