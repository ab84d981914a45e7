/*
 * Takes the reports from the folded card to the request and the table, then checks the pieces on
 * their own. The first test works through the page with a mocked `get`, so one flow covers the
 * fields, the query, the formats and the failure. The others give ReportTable and the helpers of
 * `report` fixed input, without a backend.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { KsNumberField } from "@/config/themes";
import { showWith } from "@/core/context/testing";
import { show } from "@/utils/testing/show";
import { cellText, reportFileName, usualRange, withDay } from "./report";
import { ReportsSection } from "./ReportsSection";
import { ReportTable } from "./ReportTable";

test("a report runs over the days and the device that people choose", async () => {
  const get = vi.fn<(path: string) => Promise<unknown>>(async () => ({
    totals: { kwh: 12.5, cost: null },
    days: [{ day: "2026-03-01", kwh: 12.5 }],
  }));
  // The empty needed field stands outside the form. If the form checked the whole page, it would
  // stop the run.
  showWith(
    { backend: { get } },
    <>
      <KsNumberField needed label="A price, not typed yet" value={undefined} onChange={vi.fn()} />
      <ReportsSection
        basePath="/api/energy"
        title="Energy"
        devices={[{ id: "a b", name: "Main meter" }]}
        dayColumns={[
          { key: "day", label: "Day" },
          { key: "kwh", label: "Used", format: (value) => `${String(value)} kWh` },
        ]}
        totalFields={[
          { key: "kwh", label: "Total" },
          { key: "cost", label: "Cost" },
        ]}
      />
    </>,
  );
  await page.getByRole("button", { name: "Reports" }).click();
  (page.getByLabelText("From").element() as HTMLElement).focus();
  // Typed into the parts of the date field as month, day and year: 2025-03-01.
  await userEvent.keyboard("03012025");
  await page.getByLabelText("To").fill("2026-03-02");
  await page.getByRole("combobox").click();
  await page.getByRole("option", { name: "Main meter" }).click();
  await page.getByRole("button", { name: "Run report" }).click();
  await expect.element(page.getByRole("cell", { name: "12.5 kWh" })).toBeVisible();
  // The cost is null, which `cellText` shows as a dash.
  await expect.element(page.getByText("—")).toBeVisible();
  // URLSearchParams writes the space in the id "a b" as a plus.
  expect(get).toHaveBeenCalledWith("/api/energy/reports?start=2025-03-01&end=2026-03-02&deviceId=a+b");

  // What one device used is no answer for all.
  await page.getByRole("combobox").click();
  await page.getByRole("option", { name: "All devices" }).click();
  // The choice made a new range object, so the old result no longer matches it.
  expect(page.getByRole("table").query()).toBeNull();

  get.mockRejectedValue(new Error("broken"));
  await page.getByRole("button", { name: "Run report" }).click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Could not load the report");
  // The range matches again after this run, but a new mutation starts without the data of the last
  // one.
  expect(page.getByRole("table").query()).toBeNull();
});

test("a year of many devices is drawn as people scroll, to its last row", async () => {
  const days = Array.from({ length: 250 }, (_, day) => ({ day }));
  show(
    <ReportTable
      report={{ totals: undefined, days }}
      dayColumns={[{ key: "day", label: "Day" }]}
      totalFields={[]}
    />,
  );
  const rows = () => page.getByRole("cell").elements().length;
  await expect.poll(rows).toBe(100);
  const list = page.getByRole("region", { name: "Reports" });
  // One scroll event adds 100 rows at most, so it takes repeated scrolling: 100, then 200, then a
  // limit of 300 that covers all 250.
  await vi.waitFor(() => {
    list.element().scrollTo(0, 1e6);
    expect(rows()).toBe(250);
  });
});

test("a day that would turn the range round takes the other end along", () => {
  const range = { start: "2026-01-10", end: "2026-01-20", deviceId: undefined };
  expect(withDay(range, "start", "2026-01-25")).toMatchObject({ start: "2026-01-25", end: "2026-01-25" });
  expect(withDay(range, "end", "2026-01-05")).toMatchObject({ start: "2026-01-05", end: "2026-01-05" });
  // Month 2 is March. The range counts both ends, so it starts 29 days earlier: 28 lead to
  // February 1, one more to January 31.
  expect(usualRange(new Date(2026, 2, 1).getTime())).toMatchObject({
    start: "2026-01-31",
    end: "2026-03-01",
  });
  // The space and the colon each become an underscore, hence two in a row.
  expect(reportFileName("Tank 1: north", range)).toBe("tank_1__north-report-2026-01-10_2026-01-20.csv");
  // False is a value, unlike null, so it is spelled out and gets no dash.
  expect(cellText({ open: false }, { key: "open", label: "Open" })).toBe("false");
});
