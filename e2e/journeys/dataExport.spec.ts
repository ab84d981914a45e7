/*
 * Drives the data export page in a browser against the simulated platform and reads the files that
 * the browser downloads. The first test goes through its windows in a fixed order: a short one as
 * CSV, a long one as PDF, then a range without data, where no download may happen. Each step
 * builds on the device and keys left chosen by the step before. The second test changes the device
 * while an export is still running.
 */
import { readFileSync } from "node:fs";
import type { Page } from "@playwright/test";
import { pdfText } from "../../app/src/modules/data_export/pdf/testing";
import { button, expect, expectAccessible, openAs, test } from "../journey";

const chooseDevice = async (page: Page, name: string) => {
  await button(page, /^Device:/).click();
  await page.getByRole("dialog").getByText(name).click();
};
const chooseWindow = async (page: Page, name: string) => {
  await page.getByRole("combobox", { name: "Time window" }).click();
  await page.getByRole("option", { name }).click();
};
const nextFile = async (page: Page) => {
  const file = await page.waitForEvent("download");
  return { name: file.suggestedFilename(), bytes: readFileSync(await file.path()) };
};
/**
 * The array is evaluated in order, so the wait for the download exists before the click; a click
 * awaited first could miss the event. `[0]` keeps the file and drops the click's empty result.
 */
const exported = async (page: Page, format: "CSV" | "PDF") =>
  (await Promise.all([nextFile(page), button(page, `Export ${format}`).click()]))[0];

// The report prints its times without a zone. With the browser in UTC, a check below can append
// `Z` and parse them.
test.use({ timezoneId: "UTC" });

test("readings leave as CSV and PDF, and an empty window gives no file", async ({ page, simulator }) => {
  const sensor = simulator.world.devices.named("KT1-4002")!;
  sensor.record.label = "Büro Ж #3";
  sensor.measure("voc", "=SUM(A1)");
  await openAs(page, "demo", "/dataExport");
  await chooseDevice(page, "Büro Ж #3");
  await expect(button(page, "voc")).toBeVisible();
  await button(page, "Clear all").click();
  await expect(button(page, "Export CSV")).toBeDisabled();
  await button(page, "voc").click();
  await button(page, "co2").click();
  await chooseWindow(page, "Last hour");
  await expectAccessible(page);

  const csv = await exported(page, "CSV");
  const [head, ...lines] = csv.bytes.toString().split("\r\n");
  // Characters outside the plain alphabet become one underscore each: `ü` gives one, and space,
  // `Ж`, space, `#` give four, so `Büro Ж #3` turns into `B_ro____3`.
  expect(csv.name).toMatch(/^B_ro____3_\d{13}\.csv$/);
  expect(head).toBe('"timestamp","epoch_ms","voc","co2"');
  // The leading apostrophe makes a spreadsheet take the value as text instead of running it as a
  // formula.
  expect(lines.at(-1)).toContain(`"'=SUM(A1)"`);
  expect(lines.length).toBeGreaterThan(359);
  // This also proves that the file has no line break at its end: the split would then add an empty
  // line, and the count would be one too high.
  await expect(page.getByText(`Exported CSV: ${lines.length} rows × 2 keys.`)).toBeVisible();

  await button(page, "co2").click();
  await chooseWindow(page, "Last 7 days");
  const [first, ...others] = await pdfText((await exported(page, "PDF")).bytes);
  expect(first![0]).toBe("Büro ? #3");
  expect(first![1]).toMatch(/^Telemetry export · [\d :-]{19} - [\d :-]{19}$/);
  expect(first![2]).toBe("5000 of 50000 point(s) · 1 key(s): voc");
  // `others` holds the pages after the first, each a list of lines. The last line that begins with
  // a date must be less than a minute old, so the cap on rows may not cost the newest readings.
  const newest = others.flat().findLast((line) => /^\d{4}-/.test(line))!;
  expect(Math.abs(Date.now() - Date.parse(`${newest.replace(" ", "T")}Z`))).toBeLessThan(60_000);
  expect(others.at(-1)!.join("")).toMatch(/first 50000 points.* The report was capped at 5000 rows/);
  await expect(page.getByRole("main").getByRole("status")).toContainText(
    /5000 rows across 1 key\..*first 50000.*capped/s,
  );

  // Counting starts here, after the CSV and the PDF, so 0 at the end speaks for the empty window
  // alone.
  let files = 0;
  page.on("download", () => files++);
  await chooseWindow(page, "Custom range…");
  const longAgo = new Date().getFullYear() - 2;
  // Only the end moves two years back, which puts it before the start and makes the range invalid
  // until the start follows.
  await page.getByLabel("End time").fill(`${longAgo}-03-05T10:00`);
  await button(page, "Done").click();
  await expect(page.getByText("The end time must be after the start time")).toBeVisible();
  await page.getByLabel("Start time").fill(`${longAgo}-03-05T09:00`);
  await button(page, "Done").click();
  await expect(button(page, /^Mar 5, \d+, 0?9:00.*→/)).toBeVisible();
  await button(page, "Export CSV").click();
  await expect(page.getByText("No data in the selected window.")).toBeVisible();
  expect(files).toBe(0);
});

test("an export keeps the device and the keys that it started with", async ({ page, simulator }) => {
  await openAs(page, "demo", "/dataExport");
  await chooseDevice(page, "Office climate");
  await chooseWindow(page, "Last hour");
  await expect(button(page, "voc")).toBeVisible();
  // One slowed request keeps the export running while the device is changed below.
  simulator.trouble.requests({ path: "/api/plugins", delay: 1500, times: 1 });
  const coming = nextFile(page);
  await button(page, "Export CSV").click();
  await expect(button(page, "Export PDF")).toBeDisabled();
  await chooseDevice(page, "Main energy meter");
  const { name, bytes } = await coming;
  expect(name).toMatch(/^Office_climate_/);
  expect(bytes.toString()).toMatch(/^"timestamp","epoch_ms","battery","co2",/);
});
