/*
 * Checks the calculations behind the tiles without rendering any: which characters of a figure
 * roll, how a history becomes a few points, which values a control may send, where a gauge's zones
 * lie, and how hues turn into colours and back. Most cases are tables of input and exact result.
 * Only the test of histories is asynchronous, and it settles each read by hand to control the
 * order.
 */
import { expect, test, vi } from "vitest";
import { bindingOf, widgetOf } from "../../testing";
import { gaugeZones } from "../gauge/gaugeScale";
import { colorOfHue, hueOf } from "../more/hue";
import type { AppPoint } from "../../math/series";
import { AppTrails } from "./AppTrails";
import { levelsOf, stepped } from "./levels";
import { hasFallen, runsOf } from "./roll";

// Numbers are aligned at their right end, so "9" becomes " 9" against "10", and the "1," of
// "1,200" has no partner in "980". A run without `before` stands still. Words are exchanged whole.
test.each([
  ["9", "10", [{ text: "10", before: " 9" }], false],
  ["21.5", "22.5", [{ text: "2" }, { text: "2", before: "1" }, { text: ".5" }], false],
  ["1,200", "980", [{ text: "98", before: "20" }, { text: "0" }], true],
  ["-1", "-2", [{ text: "-" }, { text: "2", before: "1" }], true],
  ["ON", "OFF", [{ text: "OFF", before: "ON" }], false],
])("from %s to %s only what changed rolls", (before, text, runs, falls) => {
  expect([runsOf(before, text), hasFallen(before, text)]).toEqual([runs, falls]);
});

test("a long history is thinned to means and smoothed", () => {
  // Each of the 40 buckets holds two values: the first is the mean of 0 and 1, the last that of 78
  // and 79.
  const thinned = AppTrails.thinned(Array.from({ length: 80 }, (_, place) => place));
  expect([thinned.length, thinned[0], thinned[39]]).toEqual([40, 0.5, 78.5]);
  // A point at an end stands in for its missing neighbour: (3 + 3 + 0) / 3 = 2.
  expect(AppTrails.smoothed([3, 0, 3])).toEqual([2, 2, 2]);
  // Otherwise a constant reading would be drawn with a jump.
  expect(AppTrails.smoothed([0.1, 0.1, 0.1])).toEqual([0.1, 0.1, 0.1]);
});

test("three histories are read at a time; a failed or abandoned one gives its turn away", async () => {
  const reads: { resolve: (points: AppPoint[]) => void; reject: (error: Error) => void }[] = [];
  const history = () => new Promise<AppPoint[]>((resolve, reject) => void reads.push({ resolve, reject }));
  const { load } = AppTrails.of({ history }, bindingOf({ deviceId: "d", channel: "t" }));
  const { signal } = new AbortController();
  // The fourth is abandoned before its turn, so it throws without reading: six loads make five
  // reads.
  const asked = [signal, signal, signal, AbortSignal.abort(), signal, signal];
  const loads = Promise.allSettled(asked.map((one) => load(undefined, one)));
  expect(reads).toHaveLength(3);
  reads[0]?.reject(new Error("No connection"));
  await vi.waitFor(() => expect(reads).toHaveLength(4));
  // The first read has already failed, and resolving it again has no effect.
  for (const read of reads) read.resolve([]);
  await vi.waitFor(() => expect(reads).toHaveLength(5));
  reads[4]?.resolve([]);
  expect((await loads).filter(({ status }) => status === "fulfilled")).toHaveLength(4);
});

// Steps count from the minimum: 9 is 1.6 steps of 5 above 1, so two steps give 11. In the last row
// the empty range grows to 10…11 and the negative step is replaced by the standard 1, so 50 is cut
// to 11.
test.each([
  [{ step: 5 }, 42.4, 40],
  [{ min: 1, step: 5 }, 9, 11],
  [{ step: 0.1 }, 0.1 + 0.2, 0.3],
  [{ min: 10, max: 10, step: -1 }, 50, 11],
])("with %o, %d is sent as %d", (opts, value, sent) => {
  expect(stepped(levelsOf(widgetOf("dimmer", { opts }), { min: 0, max: 100, step: 1 }), value)).toBe(sent);
});

const heater = { min: 50, max: 350, step: 5 };

// Only stated limits are scaled; the standard ones already are in the shown unit. Equal limits are
// widened by one of the device's units, here 0.1. A negative scale swaps the ends: 90 becomes 100
// − 90 = 10, the new minimum.
test.each([
  [heater, { scale: 0.1 }, { min: 5, max: 35, step: 0.5 }],
  [{ max: 350 }, { scale: 0.1 }, { min: 0, max: 35, step: 1 }],
  [{}, { scale: 0.1 }, { min: 0, max: 100, step: 1 }],
  [{ min: 210, max: 210 }, { scale: 0.1 }, { min: 21, max: 21.1, step: 1 }],
  [
    { min: 20, max: 90, step: 10 },
    { scale: -1, offset: 100 },
    { min: 10, max: 80, step: 10 },
  ],
])(
  "the limits %j of a design hold for the device's own number: with %j people set %j",
  (opts, bind, levels) => {
    expect(levelsOf(widgetOf("setpoint", { opts, bind }), { min: 0, max: 100, step: 1 })).toEqual(levels);
  },
);

const [green, amber, red] = ["#22c58b", "#ffb020", "#ff5a65"];

// Zones are shares from 0 to 1. They need `warn` or `crit`, and without `warn` there is no amber.
// Inverted, green lies at the upper end.
test.each([
  [{ alarmHi: 50 }, ""],
  [{ warn: 60, crit: 80 }, `0 0.6 ${green}, 0.6 0.8 ${amber}, 0.8 1 ${red}`],
  [{ crit: 90 }, `0 0.9 ${green}, 0.9 1 ${red}`],
  [{ warn: 30, crit: 10, invert: true }, `0.3 1 ${green}, 0.1 0.3 ${amber}, 0 0.1 ${red}`],
])("the zones of a gauge with %o", (opts, zones) => {
  expect(
    gaugeZones(opts)
      .map((zone) => zone.join(" "))
      .join(", "),
  ).toBe(zones);
});

test("every hue comes back from its colour, so the slider stays where it was let go", () => {
  const hues = Array.from({ length: 360 }, (_, hue) => hue);
  expect(hues.map((hue) => hueOf(colorOfHue(hue)))).toEqual(hues);
  // A fixed colour, because two functions that are wrong in matching ways would still pass the
  // round trip.
  expect(colorOfHue(120)).toBe("#00ff00");
});
