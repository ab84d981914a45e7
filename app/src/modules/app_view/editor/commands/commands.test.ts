/*
 * Runs the editor's commands on a real AppEditor opened from a small configuration, then checks
 * what a user would notice: boxes, selection, zones, undo steps and the notice on screen. Most
 * tests open an editor, call one or more commands and read the result from `editor.now`. Notices
 * come from the shared overlay store, not from the editor.
 */
import { expect, test } from "vitest";
import { overlayStore } from "@/config/themes/overlay/overlayStore";
import { tapTile } from "../canvas/choosing";
import { idOf } from "../model/draft";
import { nameOf, tilesOf } from "../model/zones";
import { AppEditor } from "../state/AppEditor";
import { toolsOf } from "../toolbar/tools";
import { alignChosen, commitBox } from "./boxCommands";
import {
  addTile,
  copyChosen,
  duplicateChosen,
  moveChosenToZone,
  pasteTile,
  removeTiles,
} from "./tileCommands";
import { duplicateZone, moveZone, removeZone } from "./zoneCommands";

/**
 * Half of the twelve columns wide, so two of these fill a row. `more` can override any field.
 */
const tile = (id: string, x: number, y: number, more = {}) => ({
  id,
  type: "switch",
  x,
  y,
  w: 6,
  h: 2,
  ...more,
});
/**
 * a and b share the first row, and c lies directly below a.
 */
const hall = { id: "hall", name: "Hall", widgets: [tile("a", 0, 0), tile("b", 6, 0), tile("c", 0, 2)] };
const locked = tile("locked", 0, 9, { opts: { locked: true } });

/**
 * Groups are unknown so that tests can pass broken entries. Everything is permitted, and tests
 * that speak of a phone without setting a layout count on the editor opening in that one.
 */
const open = (groups: readonly unknown[] = [hall], selection: string[] = []) => {
  const configuration = { kestrin: { kind: "custom", layouts: [{ groups }] } };
  const editor = new AppEditor({ dashboardId: "d", title: "Plant", configuration, may: () => true });
  editor.set({ selection });
  return editor;
};
/**
 * The top row of each tile, in the order of the boxes.
 */
const rows = ({ now }: AppEditor) => [...now.boxes.values()].map(({ y }) => y);
/**
 * The newest notice that is still open, or undefined once it has been closed.
 */
const said = () => overlayStore.getState().notices.findLast((notice) => notice.open)?.message;

test("a long name uses up no older step: its letters fall together first", () => {
  const editor = open();
  editor.changeDesign((design) => void (design["first"] = true));
  for (let length = 1; length <= 100; length++) editor.rename("A".repeat(length));
  // One of the eighty steps is the change of `first`, so the hundred renames must have shrunk to
  // 79. That is why 79 undos leave `first` in place and the eightieth removes it.
  expect(editor.now.undoSteps).toHaveLength(80);
  for (let step = 0; step < 79; step++) editor.undo();
  expect(editor.now.design).toHaveProperty("first");
  editor.undo();
  expect(editor.now.design).not.toHaveProperty("first");
});

test("who takes back what an earlier visit left goes on from the newest version", () => {
  const editor = open();
  editor.resume("Plant", { kind: "custom" }, 7);
  expect(editor.now.version).toBe(7);
  // Resuming is a step like any other, so one undo leads back to the opened design, which counts
  // as saved.
  editor.undo();
  expect(editor.now).toMatchObject({ version: 0, isUnsaved: false });
});

test("undo goes back eighty steps, and a new change ends redo", () => {
  const marks = (count: number) => Array.from({ length: count }, () => true);
  const editor = open();
  for (let step = 1; step <= 81; step++)
    editor.changeDesign((design) => void (design["marks"] = marks(step)));
  // Of 81 changes the oldest step has been dropped. The ten undos too many do nothing, and the
  // design stops at one mark instead of the opened state, so it still counts as unsaved.
  for (let step = 0; step < 90; step++) editor.undo();
  expect(editor.now).toMatchObject({ design: { marks: marks(1) }, isUnsaved: true });
  editor.redo();
  expect(editor.now.design).toHaveProperty("marks", marks(2));
  // A key set to undefined counts as absent, which makes the design equal to the opened one again.
  editor.changeDesign((design) => void (design["marks"] = undefined));
  expect(editor.now).toMatchObject({ redoSteps: [], isUnsaved: false });
});

test("nothing changes while a save runs", () => {
  const editor = open();
  editor.rename("Sent");
  editor.set({ isSaving: true });
  editor.rename("Lost");
  // The undo must be refused as well as the rename, or the title would be back at Plant.
  editor.undo();
  expect(editor.now.title).toBe("Sent");
});

// b lands on a. The phone keeps b at row 0 and pushes a to 2 and c from 2 to 4, while the tablet
// lets a and b overlap.
test.each([
  ["phone", "m", [2, 0, 4]],
  ["tablet", "t", [0, 0, 2]],
] as const)("a tile dropped on another on a %s", (layout, key, after) => {
  const editor = open();
  editor.set({ layout });
  commitBox(editor, "b", { x: 0, y: 0, w: 6, h: 2 });
  expect(rows(editor)).toEqual(after);
  // Each tile gets a box for this layout, even one that didn't move, and the desktop's x, y, w and
  // h stay untouched.
  expect(editor.now.tiles).toStrictEqual(hall.widgets.map((one) => ({ ...one, [key]: expect.any(Object) })));
});

test("a phone chooses a drawing whole, and pushes none of it aside", () => {
  const symbols = [tile("p", 0, 0, { type: "pump" }), tile("v", 6, 0, { type: "valve" })];
  const editor = open([{ widgets: [...symbols, tile("a", 0, 5)] }], ["a"]);
  alignChosen(editor, "top");
  // a now covers p, and neither gives way, because a drawing takes no part in making room.
  expect(rows(editor)).toEqual([0, 0, 0]);
  tapTile(editor, "v");
  expect(editor.now.selection).toEqual(["p", "v"]);
  editor.set({ layout: "desktop" });
  // v is already chosen here, but so is p, so the tap narrows the selection to v and doesn't open
  // the settings.
  tapTile(editor, "v");
  expect(editor.now.selection).toEqual(["v"]);
});

test("a phone aligns a drawing as one, and the rest with it", () => {
  const symbols = [tile("p", 0, 0, { type: "pump", w: 2 }), tile("v", 4, 1, { type: "valve", w: 2 })];
  const editor = open([{ widgets: [...symbols, tile("a", 0, 5)] }], ["p", "v"]);
  const columns = () => [...editor.now.boxes.values()].map(({ x }) => x);
  // The box around p and v is 6 wide, so in twelve columns it moves to 6. p goes to 6 and v to 10,
  // still 4 apart, and a ends up at row 3, right below the drawing.
  alignChosen(editor, "right");
  expect([columns(), rows(editor)]).toEqual([
    [6, 10, 0],
    [0, 1, 3],
  ]);
  // With v before p, the drawing's piece is keyed by v. It spans columns 6 to 12 and moves by 6 to
  // line up with a at 0, so v goes from 10 to 4.
  editor.set({ selection: ["a", "v", "p"] });
  alignChosen(editor, "left");
  expect(columns()).toEqual([0, 4, 0]);
});

test("a duplicate pushes down what is below it, in the same step", () => {
  const editor = open([hall], ["a"]);
  // a is at the left already. This only stores a phone layout for the zone, without which
  // duplicating makes no room.
  alignChosen(editor, "left");
  duplicateChosen(editor);
  // The copy comes last, at row 2, and pushes c from 2 to 4.
  expect(rows(editor)).toEqual([0, 0, 4, 2]);
  editor.undo();
  expect(rows(editor)).toEqual([0, 0, 2]);
});

test("removing spares what is locked, and offers undo only until the next change", () => {
  const editor = open([{ widgets: [...hall.widgets, locked] }], ["a", "locked"]);
  removeTiles(editor, ["locked"]);
  // A refused removal leaves no step to undo.
  expect([said(), editor.now.undoSteps]).toEqual([expect.stringContaining("Locked."), []]);
  removeTiles(editor, editor.now.selection);
  // Only a goes, so three of four tiles remain and the locked one stays selected.
  expect([said(), editor.now.selection, editor.now.tiles.length]).toEqual(["Removed", ["locked"], 3]);
  editor.rename("Other");
  expect(said()).toBeUndefined();
});

test("tiles that move to another zone take its columns, and an id that is free there", () => {
  const editor = open([hall, { name: "Narrow", cols: 4, widgets: [tile("a", 0, 0)] }], ["b", "a"]);
  moveChosenToZone(editor, 1);
  const [, first, second] = tilesOf(editor.now.zones[1]);
  // They follow the order of the selection. b is cut from 6 columns to 4 and lands below the tile
  // at rows 0 and 1, then a follows at row 4 under a new id, since Narrow has an a.
  expect([first, second]).toMatchObject([
    { id: "b", x: 0, y: 2, w: 4 },
    { id: expect.stringMatching(/^w/), y: 4 },
  ]);
  expect([editor.now.tiles.map(idOf), said()]).toEqual([["c"], "Moved to Narrow"]);
});

test("each paste adds a tile of its own", () => {
  const editor = open([hall], ["b"]);
  copyChosen(editor);
  pasteTile(editor);
  pasteTile(editor);
  // c ends at row 4, where the first paste goes, and the second goes below that one.
  expect(editor.now.tiles.slice(3)).toMatchObject([{ y: 4 }, { y: 6 }]);
  expect(new Set(editor.now.tiles.map(idOf)).size).toBe(5);
});

test("zones are duplicated, moved and removed past entries that are no zones", () => {
  const editor = open([null, hall, 7, { name: "Yard" }]);
  const names = () => editor.now.zones.map(nameOf).join();
  // The first zone has no neighbour before it, so nothing changes.
  moveZone(editor, -1);
  expect(editor.now.isUnsaved).toBe(false);
  duplicateZone(editor);
  expect(editor.now.tiles.map(idOf)).not.toContain("a");
  // The copy was between Hall and Yard and has to get past the 7 as well.
  moveZone(editor, 1);
  expect([names(), editor.now.zoneIndex]).toEqual(["Hall,Yard,Hall copy", 2]);
  removeZone(editor);
  expect([names(), editor.now.zoneIndex]).toEqual(["Hall,Yard", 1]);
  editor.undo();
  // Undo restores which zone is current together with the list.
  expect(nameOf(editor.now.zone)).toBe("Hall copy");
});

test("a broken design opens without counting as changed, and takes a tile without having a zone", () => {
  const broken = open([{ widgets: [{ id: "a", x: 40, w: 1e9 }, { id: "a" }, {}] }]);
  // The repeated and the missing id still give three separate boxes, and this repair isn't taken
  // for an edit.
  expect([broken.now.boxes.size, broken.now.isUnsaved]).toEqual([3, false]);
  const empty = open([]);
  addTile(empty, "alarms");
  expect(empty.now.tiles).toMatchObject([{ type: "alarms", w: 4, h: 4 }]);
});

const layers = "To the front, One forward, One back, To the back";
// Parentheses hold the entries of a menu. A single locked tile is offered Unlock but not Remove,
// and copying and layers are for one tile only. With several, one locked tile among them doesn't
// hide Lock or Remove.
test.each([
  [[], "Add widget, Choose several, Zone, Dashboard settings"],
  [["locked"], `Settings, Duplicate, Unlock, More (Copy, Copy look, ${layers}, Move to zone: Yard, Done)`],
  [
    ["a", "b", "locked"],
    "Duplicate, Align (Left, Centre, Right, Top, Middle, Bottom), Lock, Remove, " +
      "More (Evenly across, Evenly down, Move to zone: Yard, Done)",
  ],
])("the tools for %j", (selection, offered) => {
  const editor = open([{ widgets: [...hall.widgets, locked] }, { name: "Yard" }], selection);
  // A tool either does something itself or holds a list of further tools.
  const labels = toolsOf(editor).map(({ label, does }) =>
    typeof does === "function" ? label : `${label} (${does.map((entry) => entry.label).join(", ")})`,
  );
  expect(labels.join(", ")).toBe(offered);
});
