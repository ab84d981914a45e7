/*
 * Checks the row functions without rendering a tile. Rows are made by `tableRowOf`, so their
 * levels, numbers and shares take the same path as in the table.
 */
import type { JsonObject } from "@kestrin/client";
import { expect, test } from "vitest";
import {
  nextSort,
  sortedRows,
  tableAsCsv,
  tableRowOf,
  withTrends,
  type Sort,
  type Trends,
} from "./tableRows";

/**
 * The place is always 0, so rows without a channel share one id; the trend test needs that to
 * continue a single series.
 */
const row = (json: JsonObject, value?: unknown, ts = 0) => tableRowOf(json, 0, { value, ts });

// `large` and `word` have no thresholds and tie on level, so the number decides, and a missing
// number counts as the lowest.
test("taps on the value sort by level and number, then the other way, then as designed", () => {
  const rows = [
    row({ label: "word" }, "open"),
    row({ label: "large" }, 900),
    row({ label: "crit", crit: 1 }, 2),
    row({ label: "silent", warn: 1 }),
    row({ label: "ok", crit: 1, invert: true }, 2),
  ];
  let sort: Sort | undefined;
  const tap = () =>
    sortedRows(rows, (sort = nextSort(sort, "value")))
      .map(({ name }) => name)
      .join(" ");
  expect([tap(), tap(), tap()]).toEqual([
    "crit silent ok large word",
    "word large ok silent crit",
    "word large crit silent ok",
  ]);
});

test.each([
  [{ max: 100 }, 150, 1],
  [{ max: 100 }, -5, 0],
  [{ min: 10, max: "30" }, 15, 0.25],
  [{ min: 5, max: 5 }, 5, undefined],
  [{ max: 100 }, "open", undefined],
])("the bar of %j at %s", (json, value, share) => {
  // 15 between 10 and 30 is 5 / 20, so 0.25.
  expect(row(json, value).share).toBe(share);
});

test("a trend holds the last 24 changes", () => {
  const trendOf = (values: unknown[]) =>
    [
      ...values.reduce<Trends>((trends, value) => withTrends(trends, [row({}, value)]), new Map()).values(),
    ][0];
  // The repeated 3 and 5 and the word add nothing. Of the 30 numbers from 0 to 29, the first six
  // drop out.
  expect(trendOf([3, 3, "fault", 5, 5, 4])).toEqual([3, 5, 4]);
  expect(trendOf([...Array(30).keys()])).toEqual([...Array(30).keys()].slice(6));
});

test("the CSV passes no formula on", () => {
  const rows = [
    row({ label: 'The "big" one', unit: "°C", warn: -9 }, -4.5, 1000),
    row({ channel: "note" }, "=1+1"),
  ];
  expect(tableAsCsv(rows).split("\n")).toEqual([
    '"Name","Value","Unit","State","Updated"',
    '"The ""big"" one","-4.5","°C","warn","1970-01-01T00:00:01.000Z"',
    `"note","'=1+1","","",""`,
  ]);
});
