/*
 * Checks the numbers behind a chart: how moments and values are worded, where an axis ends and how
 * it is cut, and how raw points become sorted columns to search and thin. `columnsOf` remembers
 * its result by the identity of the array, and each case here builds a new one.
 */
import { expect, test } from "vitest";
import { momentText, niceStep, tickText, valueRange } from "./axes";
import { columnsOf, indexed, nearest, thinned } from "./chartData";

test.each([
  [0.2, /^18:52:00$/],
  [24, /^6:52 PM$/],
  [5 * 24, /^Sun 6:52 PM$/],
  [7 * 24, /^Mar 9 6:52 PM$/],
])("in a chart of %d hours a moment tells as much as it needs", (hours, text) => {
  expect(momentText(Number(new Date(2025, 2, 9, 18, 52)), hours * 3_600_000)).toMatch(text);
});

test.each([
  [10, 2.5],
  [100, 25],
  [37, 10],
  [2.32, 1],
  [0, 1],
])("a span of %d is cut into steps of %d", (span, step) => expect(niceStep(span)).toBe(step));

// The values 20 to 80 span 60 and get 8% of that, 4.8, at both ends. An end that rests on zero
// gets nothing.
test.each([
  [[5], {}, 3.84, 6.16],
  [[20, 30, 80], {}, 15.2, 84.8],
  [[50, 100], { fromZero: true }, 0, 108],
  [[0], { fromZero: true }, 0, 1.08],
  [[-50, 50], { fromZero: true }, -58, 58],
  [[40, 140], { min: 0, max: 100 }, 0, 100],
])("%j with %j is shown from %d to %d", (values, ends, low, high) =>
  expect(valueRange(values, ends)).toEqual([expect.closeTo(low), expect.closeTo(high)]),
);

test.each([
  [2500, 500, "2.5k"],
  [3_000_000, 1_000_000, "3M"],
  [1013, 1, "1,013"],
  [0.1 * 3, 0.1, "0.3"],
  [0.0025, 0.0025, "0.0025"],
])("%d among steps of %d reads %s", (value, step, text) => expect(tickText(value, step)).toBe(text));

test.each([[[0, 1, 2]], [[2, 1, 0]], [[1, 3, 2, 0]]])(
  "points come in the order %j, some without a number",
  (order) => {
    const points = [
      [10, 7],
      [20, Number.NaN],
      [30, 2],
      [Number.NaN, 5],
    ] as const;
    // The first order is read as it stands, the second backwards. The third meets the NaN time and
    // starts over, filtered and sorted.
    const { xs, values, extremes } = columnsOf(order.map((index) => points[index]!));
    expect(values).toEqual([7, null, 2]);
    expect(extremes).toEqual([2, 7, 2]);
    expect([-5, 14, 16, 99].map((x) => nearest(xs, x))).toEqual([0, 0, 1, 2]);
  },
);

test("thinning keeps a single peak, a single dip and a gap", () => {
  const odd: Record<number, number | null> = { 1234: 90, 5678: -90, 7777: null };
  const all = Array.from({ length: 10_000 }, (_, index) => (index in odd ? odd[index] : index % 7));
  const [xs, values] = thinned(columnsOf(indexed(all)), 100);
  // This makes 100 stretches. Without a null, `gap` stays at the first point, so a stretch keeps
  // at most four.
  expect(xs.length).toBeLessThan(500);
  expect([1234, 5678, 7777].map((x) => values[xs.indexOf(x)])).toEqual([90, -90, null]);
});
