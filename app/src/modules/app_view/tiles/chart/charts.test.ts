/*
 * Checks the pure functions behind the chart tiles: choosing series and options, wording values,
 * comparing and grouping points, finding pie slices, and laying out state bands. No tile is
 * rendered and no history is read. The cases pass literal timestamps and windows, so the results
 * don't depend on the clock.
 */
import { expect, test } from "vitest";
import type { AppPoint } from "../../math/series";
import { widgetOf } from "../../testing";
import { appChartSeries, countOf, hoursOf } from "./chartSeries";
import { historyText, plotted, plottedText } from "./chartWording";
import { sliceAt } from "./pie/ring";
import { compared, inGroups } from "./series/seriesPoints";
import { blocksOf, runsOf } from "./timeline/timelineRows";

const [minute, hour] = [60_000, 3_600_000];

test("series that name no channel are left out, and the others take the palette in turn", () => {
  // The first entry has a number for its device and the second isn't an object, so only the third
  // survives. Its empty label gives way to the channel, and its unusable color to the palette's
  // second, since places are counted after the filter.
  const series = [{ deviceId: 7, channel: "x" }, "y", { deviceId: "b", channel: "t", label: "", color: 3 }];
  const widget = widgetOf("pie", {
    bind: { deviceId: "a", channel: "h" },
    style: { label: "Hall" },
    opts: { series },
  });
  expect(appChartSeries(widget).map(({ bind, label, color }) => [bind.key, label, color])).toEqual([
    ["a:h", "Hall", "#4a6cff"],
    ["b:t", "t", "#18c8c8"],
  ]);
});

test("odd options fall back", () => {
  const hours = ["12", 0, "soon"].map((own) => hoursOf(widgetOf("chart", { opts: { hours: own } }), 48));
  expect(hours).toEqual([12, 48, 48]);
  // Undefined and 0 take the default 7. Then 0.5 is floored to 0 and raised to 1, 7.9 becomes 7,
  // 45 is held at 31 and -2 at 1.
  expect([undefined, 0, 0.5, 7.9, 45, -2].map((days) => countOf(days, 7, 1, 31))).toEqual([
    7, 7, 1, 7, 31, 1,
  ]);
});

test("a value of a history is scaled and converted once", () => {
  // The binding's scale of 0.1 must have no effect here, as a history already includes it. Only
  // the option's 2 applies: 10 becomes 20 °C, or 68 °F.
  const metric = widgetOf("chart", { bind: { scale: 0.1 }, opts: { unit: "°C", scale: 2 } });
  const imperial = { ...metric, units: "imperial" as const };
  expect([historyText(metric, 10), historyText(imperial, 10)]).toEqual(["20", "68"]);
  expect(plottedText(imperial, plotted(imperial, 10))).toBe("68");
});

test("the period before lies on this one, and a slot that only it has breaks the line", () => {
  const now = 10 * hour;
  const current: AppPoint[] = [[now - 1, 5]];
  const [these, those] = compared(
    current,
    [[now - 4 * hour, 1], [now - 2 * hour - 1, 2], ...current],
    2,
    now,
  );
  // Two hours are cut into slots of a minute, so the first and last middles lie 30 seconds inside
  // the window. The earlier points fall into slots 0 and 119 of their own range.
  const [first, last] = [now - 2 * hour + minute / 2, now - minute / 2];
  expect(these).toEqual([
    [first, undefined],
    [last, 5],
  ]);
  expect(those).toEqual([
    [first, 1],
    [last, 2],
  ]);
});

test("series that were read a moment apart stand in the same groups", () => {
  // 600 points 36 seconds apart cover 6 hours. Two lists allow 24 groups, which makes 15 minutes a
  // group, and a shift of 3 ms must not move the group times.
  const every = (shift: number) =>
    Array.from({ length: 600 }, (_, place): AppPoint => [place * 36_000 + shift, 1]);
  const [one, other] = inGroups([every(0), every(3)], 6);
  expect(one).toHaveLength(24);
  expect(other).toEqual(one);
});

test("a touch finds its slice clockwise from the top, and none in the hole or outside", () => {
  const touches = [
    [0.5, -0.5],
    [0, 0.8],
    [-0.5, -0.5],
    [0.1, 0],
    [0.9, 0.9],
  ] as const;
  // The shares are 0.25, 0, 0.5 and 0.25. The first three touches lie at turns 0.125, 0.5 and
  // 0.875; the empty slice 1 can't be hit.
  expect(touches.map(([x, y]) => sliceAt([1, 0, 2, 1], x, y))).toEqual([0, 2, 3, -1, -1]);
});

test("runs are cut at the window, a moment's fault stays visible, and a flickering channel stays cheap", () => {
  const window = { start: 0, end: 100_000 };
  const bands = [
    { from: -500, to: 30_000, state: "on" },
    { from: 30_000, to: 30_001, state: "fault" },
    { from: 30_001, to: 200_000, state: "on" },
  ];
  // The fault lasts 1 ms of 100,000, a share of 0.00001, but is widened to 0.004. The last run
  // counts only up to the window's end: 100,000 - 30,001 = 69,999.
  expect(runsOf(bands, window)).toMatchObject([
    { left: 0, width: 0.3 },
    { state: "fault", width: 0.004 },
    { lasted: 69_999 },
  ]);
  const flicker = Array.from({ length: 20_000 }, (_, at) => ({
    from: at * 5,
    to: at * 5 + 5,
    state: String(at % 2),
  }));
  expect(runsOf(flicker, window).length).toBeLessThan(300);
});

test("a block takes the state that filled most of it, the earlier of two equal", () => {
  const bands = [
    { from: 100, to: 150, state: "a" },
    { from: 150, to: 210, state: "b" },
    { from: 210, to: 400, state: "c" },
  ];
  // Blocks are 100 long. In the second, a and b fill 50 each and a came first; in the third, c
  // fills 90 against 10 for b.
  expect(blocksOf(bands, { start: 0, end: 400 }, 4).map(({ state }) => state)).toEqual([
    undefined,
    "a",
    "c",
    "c",
  ]);
});
