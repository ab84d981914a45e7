/*
 * Tests the way from readings to files: merging series into a table, the CSV text, the rows of the
 * report with their limits, and the finished PDF read back as lines of text for each page.
 */
import { expect, test } from "vitest";
import { renderTelemetryPdf, type PdfExportSpec } from "./pdf/renderTelemetryPdf";
import { pdfText } from "./pdf/testing";
import { csvOf, mergeSeries, pdfRowsOf } from "./telemetryTable";

/**
 * Local time, like the timestamps in the file, so the expected "12:00:00" holds in each time zone.
 */
const noon = new Date(2025, 2, 5, 12).getTime();
/**
 * Each value equals its position, so the last line shows whether the newest points were kept.
 */
const points = (key: string, count: number) =>
  Array.from({ length: count }, (_, at) => ({ key, ts: noon + at, value: at }));

test("series are merged by their times, in the chosen order of keys", () => {
  const table = mergeSeries(
    ["b", "a", "silent"],
    [
      { key: "a", ts: noon + 500, value: "-3.5" },
      { key: "a", ts: noon, value: "=1+1" },
      { key: "b", ts: noon, value: "12345678901234567890" },
    ],
  );
  // The text that starts with "=" gets an apostrophe, while the negative number stays as it is.
  // Twenty digits are more than a JavaScript number can hold exactly, so they must stay text. Half
  // a second shows only in the epoch column.
  expect(csvOf(table).split("\r\n")).toEqual([
    '"timestamp","epoch_ms","b","a","silent"',
    `"2025-03-05 12:00:00","${noon}","12345678901234567890","'=1+1",""`,
    `"2025-03-05 12:00:00","${noon + 500}","","-3.5",""`,
  ]);
  // The report has a line for each value, ordered by time and then by key, and none for the silent
  // key.
  expect(pdfRowsOf(table).lines.map(([, key]) => key)).toEqual(["b", "a", "a"]);
});

// With 5001 points the oldest is dropped and the last line reads "5000". At 50,000 the table
// itself counts as capped too.
test.each([
  [5000, false, false],
  [5001, true, false],
  [50_000, true, true],
])("%i points cap the report: %s, and the points: %s; the newest stay", (count, ...capped) => {
  const table = mergeSeries(["a"], points("a", count));
  const { lines, isCapped } = pdfRowsOf(table);
  expect([lines.length, isCapped, table.isCapped]).toEqual([5000, ...capped]);
  expect(lines.at(-1)![2]).toBe(String(count - 1));
});

const report = async (rows: PdfExportSpec["rows"]) =>
  pdfText(
    await renderTelemetryPdf({
      deviceName: "Kühler Ж😀",
      windowText: "then - now",
      generatedAt: "today",
      keys: ["a", "b"],
      rows,
      totalPoints: 999,
      note: "A note.",
    }),
  );

test("a long report repeats its heads, numbers its pages and loses no row", async () => {
  // Numbered values reveal a row that is lost, repeated or out of order at a page break.
  const rows = Array.from({ length: 150 }, (_, at) => ["time", "a", `value ${at}`] as const);
  const pages = await report(rows);
  const head = ["Timestamp", "Key", "Value"];
  expect(pages[0]!.slice(0, 7)).toEqual([
    "Kühler ??",
    "Telemetry export · then - now",
    "150 of 999 point(s) · 2 key(s): a, b",
    "Generated today by KESTRIN",
    ...head,
  ]);
  for (const page of pages.slice(1))
    expect(page.slice(0, 4)).toEqual(["Kühler ?? · telemetry export", ...head]);
  expect(pages.map((page) => page.at(-1))).toEqual(["Page 1 of 3", "Page 2 of 3", "Page 3 of 3"]);
  expect(pages.flat().filter((line) => line.startsWith("value"))).toEqual(rows.map((row) => row[2]));
  expect(pages[2]!.at(-2)).toBe("A note.");
});

test("no character breaks a report, and a value longer than a page is all there", async () => {
  // Code points 0 to 299, which include control characters, line breaks and letters beyond
  // Latin-1.
  const everyCharacter = String.fromCodePoint(...Array(300).keys());
  // The long value is split over lines and pages; joined again, its pieces must have the full
  // length.
  const pages = await report([
    ["time", "a", everyCharacter],
    ["time", "b", "#".repeat(20_000)],
  ]);
  expect(pages.length).toBeGreaterThan(2);
  expect(
    pages
      .flat()
      .filter((line) => /^#+$/.test(line))
      .join(""),
  ).toHaveLength(20_000);
});
