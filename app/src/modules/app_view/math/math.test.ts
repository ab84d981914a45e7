/*
 * Checks the calculations behind the charts, heat grids, histograms and state bands with small
 * inputs that can be worked out by hand. `pointsOf` writes a series as an object from time to
 * value, and `bindingOf` makes the bindings for the labels and colours.
 */
import { expect, test } from "vitest";
import { dayOf } from "@/utils/days";
import { calendars, liveIn } from "@/utils/testing/calendars";
import { bindingOf } from "../testing";
import { bandColor, bandLabel, logLevel, toBands } from "./bands";
import { heatGrid } from "./heatGrid";
import { histogram } from "./histogram";
import { aggregate, bucketize, type AppPoint } from "./series";

/**
 * Small whole-number keys come out in ascending order, however they are written. Times as large as
 * those in the heat grid test keep the written order.
 */
const pointsOf = <Value>(values: Record<number, Value>) =>
  Object.entries(values).map(([ts, value]): AppPoint<Value> => [Number(ts), value]);

test("slots hold the mean of what lies in them, up to the end but not at it", () => {
  // Each slot is 1200 / 120 = 10 ms long. Slot 0 holds 1, 2 and 2, so 5 / 3 = 1.667; slot 1 has
  // only NaN, which is left out.
  const slots = bucketize(pointsOf({ 99: 7, 100: 1, 105: 2, 109: 2, 115: NaN, 1299: 5, 1300: 9 }), 100, 1300);
  expect([slots.length, slots[0], slots[1], slots[119]]).toEqual([120, 1.667, undefined, 5]);
});

// Two minutes put all three readings in one group. "raw" and a bucket of 0 give the points back
// unchanged.
test.each([
  ["avg", "1", { 0: 1.5, 60_000: 9 }],
  ["min", 1, { 0: 1, 60_000: 9 }],
  ["max", 2, { 0: 9 }],
  ["raw", 1, { 1000: 1, 59_999: 2, 60_000: 9 }],
  ["avg", 0, { 1000: 1, 59_999: 2, 60_000: 9 }],
])("%s of every %j minutes", (agg, bucket, points) => {
  expect(aggregate(pointsOf({ 1000: 1, 59_999: 2, 60_000: 9 }), bucket, agg)).toEqual(pointsOf(points));
});

test("a histogram counts the highest value in its last bin, and values outside only in its mean", () => {
  // One bin is raised to two. The mean is 50 / 5 = 10, with 31 but without NaN.
  expect(histogram([0, 4, 5, 10, 31, NaN], 1, 0, 10)).toEqual({
    bins: [
      { from: 0, to: 5, count: 2 },
      { from: 5, to: 10, count: 2 },
    ],
    mean: 10,
    count: 5,
  });
  expect(histogram([3, 3], 12).bins).toEqual([{ from: 3, to: 3, count: 2 }]);
  // `toEqual` ignores the undefined mean.
  expect(histogram([], 12)).toEqual({ bins: [], count: 0 });
});

test("a heat grid has a cell for each local hour, the earliest day first", () => {
  const at = (time: string) => Number(new Date(`2025-06-${time}`));
  const points = pointsOf({
    [at("03T23:00")]: 99,
    [at("04T00:10")]: 1,
    [at("04T00:50")]: 2,
    [at("05T09:30")]: 8,
  });
  // The two days start at midnight on the 4th, so the reading from 23:00 on the 3rd is left out.
  const { cells, ...grid } = heatGrid(points, 2, at("05T10:00"));
  expect(grid).toEqual({ min: 1.5, max: 8, from: at("04T00:00") });
  expect([cells.length, cells[0], cells[33]]).toEqual([
    48,
    { day: 1, hour: 0, count: 2, value: 1.5 },
    { day: 0, hour: 9, count: 1, value: 8 },
  ]);
});

test.each(calendars)("in %s the readings of %s stand under that day", (zone, day) => {
  liveIn(zone);
  // Where the clock skips midnight, the day starts at a later hour, so the expected hour is read
  // from `start` instead of being written as 0.
  const start = dayOf(new Date(`${day}T00:00`));
  const points = [start, dayOf(start, 1) - 1].map((ts): AppPoint => [ts, 1]);
  const { cells } = heatGrid(points, 4, dayOf(start, 3) + 3_600_000);
  expect(cells.flatMap((cell) => (cell.count > 0 ? `${cell.day} ${cell.hour}` : []))).toEqual([
    `3 ${new Date(start).getHours()}`,
    "3 23",
  ]);
  expect(aggregate(points, 1440, "avg")).toEqual([[start, 1]]);
});

test("a state lasts until another one is reported", () => {
  expect(toBands(pointsOf({ 1: "on", 2: "on", 5: "off" }), 9)).toEqual([
    { from: 1, to: 5, state: "on" },
    { from: 5, to: 9, state: "off" },
  ]);
});

test.each([
  [{ stateMap: { 1: { label: "Run", color: "#112233" } } }, "1", "Run", "#112233"],
  [{ rpc: "setOutput" }, "1", "On", "#22c58b"],
  [{ rpc: "setOutput" }, "", "(empty)", "#8a93a6"],
  [{}, "Pump failed", "Pump failed", "#ef4444"],
])("with %j the state %j is called %j", (bind, state, label, color) => {
  expect([bandLabel(bindingOf(bind), state), bandColor(bindingOf(bind), state)]).toEqual([label, color]);
});

test("the gravest whole word at the start of a line gives its level", () => {
  // The first line has words of two levels. "terrain" contains "err", but not as a word. The last
  // has its word behind the 200 characters that are read.
  const lines = ["INFO: write failed", "terrain warning", `${"-".repeat(200)} error`];
  expect(lines.map(logLevel)).toEqual(["error", "warn", undefined]);
});
