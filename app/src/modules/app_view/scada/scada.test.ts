/*
 * Checks the two calculations behind a plant drawing without rendering anything. The first table
 * gives `pipeRoute` a pipe and its neighbours, and compares the points of its route. The second
 * builds a widget from options, gives `symbolState` a raw reading, and compares the parts of the
 * result that the row names.
 */
import { expect, test } from "vitest";
import { widgetOf } from "../testing";
import { pipeRoute, type Piece } from "./pipeRoute";
import { symbolState } from "./symbolState";

const symbol = (x: number, y: number, w: number, h: number): Piece => ({ x, y, w, h, isPipe: false });
const pipe = (...box: Parameters<typeof symbol>): Piece => ({ ...symbol(...box), isPipe: true });

// Boxes are x, y, width and height. From the tank, centre 1,1.5, to the pump, centre 5,2, the
// route bends at x = 3, the middle of the pipe's own box, because the two centres differ in
// height.
test.each([
  ["alone", pipe(0, 0, 3, 1), [], "0,0.5 3,0.5"],
  ["upright", pipe(0, 0, 1, 3), [], "0.5,0 0.5,3"],
  ["between two machines", pipe(2, 0, 3, 1), [symbol(0, 0, 2, 2), symbol(5, 0, 2, 2)], "1,1 6,1"],
  [
    "from a tank to a pump",
    pipe(2, 1, 2, 1),
    [symbol(0, 0, 2, 3), symbol(4, 1, 2, 2)],
    "1,1.5 3,1.5 3,2 5,2",
  ],
  ["into the foot of a tank", pipe(0, 2, 2, 1), [symbol(2, 0, 2, 3)], "0,2 3,2 3,1.5"],
  ["up to an elbow", pipe(0, 0, 3, 1), [pipe(2, 1, 1, 2)], "0,0.5 2.5,0.5"],
  ["on from an elbow", pipe(2, 1, 1, 2), [pipe(0, 0, 3, 1)], "2.5,0.5 2.5,3"],
  ["one cell between above and below", pipe(0, 2, 1, 1), [symbol(0, 0, 1, 2)], "0.5,1 0.5,3"],
  ["past what it only meets at a corner", pipe(2, 2, 2, 1), [symbol(0, 0, 2, 2)], "2,2.5 4,2.5"],
])("a pipe runs %s", (_, laid, others, route) => {
  // The pipe is among the pieces too, so it must not count as its own neighbour.
  expect(pipeRoute(laid, [laid, ...others]).join(" ")).toBe(route);
});

const bind = { deviceId: "d", channel: "c" };
const limits = { min: 100, max: 500, warn: 400, crit: 480, unit: "L" };

// From 100 to 500, a reading of 200 gives (200 - 100) / 400 = 0.25. A scale may also run down:
// from 2000 to 0, 500 gives -1500 / -2000 = 0.75.
test.each([
  ["tank", limits, 200, { share: 0.25, text: "200 L", alerts: false }],
  ["tank", limits, 900, { share: 1, tint: "#ff5a65", alerts: true }],
  ["tank", limits, undefined, { share: undefined, text: "—" }],
  ["tank", { min: 5, max: 5 }, 5, { share: undefined }],
  ["tank", { min: 2000, max: 0 }, 500, { share: 0.75 }],
  ["pump", {}, 1, { on: true, text: "RUN" }],
  ["pump", {}, undefined, { on: false, text: "—" }],
  ["valve", {}, false, { on: false, text: "SHUT" }],
  ["controlvalve", { unit: "%" }, 25, { on: true, share: 0.25, text: "25 %" }],
])("a %s with %o that reports %s", (type, opts, value, state) => {
  expect(symbolState(widgetOf(type, { bind, opts }), value)).toMatchObject(state);
});
