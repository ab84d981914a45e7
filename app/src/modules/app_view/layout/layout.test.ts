/*
 * Checks the boxes of a zone from the stored tiles to the placed ones: rounding, the flow on a
 * phone, completing a layout, pushing tiles aside and clamping. The tiles are plain objects in
 * their stored form, and several tests compare boxes as short strings, so that a failure shows the
 * whole arrangement.
 */
import { expect, test } from "vitest";
import { AppZone } from "../design/AppZone";
import type { AppBox } from "./AppBox";
import { appDesktopBox, appDrawingIds, appEnsureLayout, appMakeRoom, appZoneBoxes } from "./boxes";
import { placeZone } from "./placement";

const box = (x: number, y: number, w: number, h: number) => ({ x, y, w, h });
const tile = (id: string, at: AppBox, type = "value") => ({ id, type, ...at });
const cells = (boxes: Map<string, AppBox>) =>
  [...boxes].map(([id, { x, y, w, h }]) => `${id} ${x} ${y} ${w} ${h}`);

test("stored boxes are rounded, and at least one cell", () => {
  // Halves are rounded away from zero, so 3.5 becomes 4 and -2.5 becomes -3. The missing height
  // and the width of 0 both end as 1.
  expect(appDesktopBox({ x: "3.5", y: -2.5, w: 0 })).toEqual(box(4, -3, 1, 1));
});

// In the first case `c` is stored first but comes last in reading order. `a` and `b` take 6
// columns each, `b` is raised from 1 row to 2, and the line is as high as `a`, so `c` starts at
// row 3. The result still lists the tiles in stored order.
test.each([
  [
    "halves share a line, a wide tile has its own",
    [tile("c", box(0, 3, 12, 2)), tile("a", box(0, 0, 4, 3)), tile("b", box(4, 0, 4, 1))],
    12,
    ["c 0 3 12 2", "a 0 0 6 3", "b 6 0 6 2"],
  ],
  ["a camera takes the whole width", [tile("a", box(0, 0, 3, 3), "camera")], 12, ["a 0 0 12 3"]],
  ["one column", [tile("a", box(0, 0, 1, 2)), tile("b", box(0, 2, 1, 2))], 1, ["a 0 0 1 2", "b 0 2 1 2"]],
  [
    "a drawing stays in one piece, in the middle, with the tile that stands in it",
    [
      tile("top", box(0, 0, 2, 2)),
      tile("pump", box(4, 2, 2, 2), "pump"),
      tile("tank", box(8, 2, 2, 3), "tank"),
      tile("flow", box(6, 2, 2, 1)),
      tile("below", box(0, 6, 2, 2)),
    ],
    12,
    ["top 0 0 6 2", "pump 3 2 2 2", "tank 7 2 2 3", "flow 5 2 2 1", "below 0 5 6 2"],
  ],
  ["a drawing wider than the zone", [tile("pipe", box(2, 1, 20, 1), "pipe")], 12, ["pipe 0 0 20 1"]],
  [
    "beside a tile with a phone box, the others keep their desktop boxes",
    [{ ...tile("a", box(0, 0, 2, 2)), m: box(0, 0, 12, 2) }, tile("b", box(2, 4, 2, 1))],
    12,
    ["a 0 0 12 2", "b 2 4 2 1"],
  ],
])("on a phone: %s", (_, tiles, cols, boxes) => {
  expect(cells(appZoneBoxes(tiles, "phone", cols))).toEqual(boxes);
});

test("a panel or a text alone is no drawing", () => {
  expect(appDrawingIds([tile("a", box(0, 0, 2, 2), "panel"), tile("b", box(0, 0, 2, 2), "text")]).size).toBe(
    0,
  );
});

test("completing a layout writes only the boxes that are missing", () => {
  const own = { ...box(1, 1, 3.4, 3), note: "kept" };
  const tiles = [{ ...tile("a", box(0, 0, 2, 2)), t: own }, tile("b", box(2, 0, 2, 2))];
  appEnsureLayout(tiles, "tablet", 12);
  // The width stays 3.4, unrounded, because a tile that has its own box isn't written at all.
  expect(tiles).toMatchObject([{ t: { w: 3.4, note: "kept" } }, { t: box(2, 0, 2, 2) }]);
});

test("a moved tile pushes others down, one under the other, and past what is fixed", () => {
  const boxes = new Map([
    ["lower", box(0, 2, 6, 2)],
    ["upper", box(0, 0, 6, 2)],
    ["beside", box(6, 0, 6, 2)],
    ["moved", box(0, 0, 6, 3)],
    ["fixed", box(0, 5, 12, 1)],
  ]);
  // `upper` goes first, from row 0 to 3, below `moved`. `lower` then has to clear `upper` and goes
  // to 5, meets `fixed` there and ends at 6.
  expect(cells(appMakeRoom(boxes, ["moved"], ["fixed"]))).toEqual([
    "lower 0 6 6 2",
    "upper 0 3 6 2",
    "beside 6 0 6 2",
    "moved 0 0 6 3",
    "fixed 0 5 12 1",
  ]);
});

test("boxes that can't be drawn come as near as they can, and a drawing counts from its corner", () => {
  const widgets = [
    tile("huge", box(-5, 9, 1e9, 1e9)),
    tile("out", box(40, -1, 2, 1)),
    tile("pump", box(3, 4, 2, 2), "pump"),
  ];
  const { tiles, drawing, rows } = placeZone(AppZone.fromJson({ widgets }), "desktop", 12);
  expect(tiles.map((placed) => placed.box)).toEqual([box(0, 9, 12, 200), box(10, 0, 2, 1)]);
  expect(drawing).toMatchObject({ box: box(3, 4, 2, 2), cols: 2, widgets: [box(0, 0, 2, 2)] });
  // The huge tile starts at row 9 and is cut to 200 rows, which gives 209.
  expect(rows).toBe(209);
});
