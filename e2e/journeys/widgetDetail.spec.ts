/*
 * Drives a widget's detail page in a browser against the simulator: its history, CSV export,
 * custom range, switch log and the ways on to automations. The tests enter by opening a tile or by
 * an address from `detailOf`, then act as a person would and check what the page shows. Each waits
 * for a visible result before its next step, because readings load after the click that asks for
 * them.
 */
import { readFile } from "node:fs/promises";
import { expect, expectAccessible, openAs, press, test } from "../journey";

const detailOf = ({ id }: { id: string }, widgetId: string) => `/appView/${id}/widget/${widgetId}`;

test("yesterday is exported as CSV", async ({ page, simulator }) => {
  const exported = async () => {
    // Starts waiting before the click. A wait begun after it could miss a download that starts at
    // once.
    const [download] = await Promise.all([page.waitForEvent("download"), press(page, "Export as CSV")]);
    // Decoding as UTF-8 keeps the byte order mark, so it stays at the front of `header`. A line
    // break after the last row would yield an empty row, which the pattern below rejects.
    const [header, ...rows] = (await readFile(await download.path(), "utf8")).split("\r\n");
    return { name: download.suggestedFilename(), header, rows };
  };
  await openAs(page, "demo", `/appView/${simulator.world.designs.factoryFloor.id}`);
  await page.getByRole("button", { name: /Office air/ }).click();
  await expect(page.getByRole("heading", { name: "History" })).toBeVisible();
  await page.reload();
  await press(page, "Today");
  await expect(page.getByRole("button", { name: "Later" })).toBeDisabled();
  await press(page, "Earlier");
  await expect(page.getByRole("button", { name: "Yesterday" })).toHaveAttribute("aria-pressed", "true");
  await expect(page.getByText("Average")).toBeVisible();
  await expectAccessible(page);

  // Asks the page rather than Node for the date, so that the browser's time zone decides what
  // yesterday is. The Swedish locale writes it as year-month-day, as in the file's name.
  const day = await page.evaluate(() => {
    const date = new Date();
    date.setDate(date.getDate() - 1);
    return date.toLocaleDateString("sv");
  });
  const all = await exported();
  expect([all.name, all.header]).toEqual([`Office air ${day}.csv`, '\uFEFF"Time","Office air (ppm)"']);
  expect(all.rows.length).toBeGreaterThan(1000);
  // Keeps the rows that don't fit, so a failure prints them.
  expect(all.rows.filter((row) => !new RegExp(`^"${day} [\\d:]{8}","\\d+"$`).test(row))).toEqual([]);

  await press(page, "Chart options");
  await press(page, "1 hour");
  await page.getByRole("switch", { name: "Compare with the period before" }).click();
  await press(page, "Apply");
  await expect(page.getByText(/^Previous period: /)).toHaveCount(4);
  // Hourly rows carry the start of their hour, so the day's last one says 23:00:00, not midnight.
  expect((await exported()).rows.at(-1)).toContain(`"${day} 23:00:00"`);
});

test("an output tells how long it was on and who switched it, and is scheduled", async ({
  page,
  simulator,
}) => {
  await openAs(page, "admin", detailOf(simulator.world.designs.factoryFloor, "zHall-9"));
  await expect(page.getByText("0 times")).toBeVisible();
  await page.getByRole("switch", { name: "Dock door" }).click();
  await expect(page.getByText("1 time", { exact: true })).toBeVisible();
  await expect(page.getByRole("listitem").filter({ hasText: "Turned on" })).toHaveCount(1);
  await expectAccessible(page);
  await page.getByRole("button", { name: "Schedule this" }).click();
  await expect(page).toHaveURL(/automations\/new.*output=7/);

  // It is unknown what the freezer's fan did in the three days since its last report.
  await page.goto(detailOf(simulator.world.designs.factoryFloor, "zCold-3"));
  await expect(page.getByText("No readings in this time yet.")).toBeVisible();
});

test("a history that fails says so, and a tile for administrators isn't there for others", async ({
  page,
  simulator,
}) => {
  const { factoryFloor } = simulator.world.designs;
  // Set before the page opens, so that the first request for the history already fails.
  await page.route("**/values/timeseries?*", (route) => route.fulfill({ status: 500, json: {} }));
  await openAs(page, "demo", detailOf(factoryFloor, "zHall-7"));
  await expect(page.getByRole("strong").getByText("The history could not be loaded.")).toBeVisible();
  await page.unrouteAll();
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(page.getByText("Average")).toBeVisible();

  await page.goto(detailOf(factoryFloor, "zService-1"));
  await expect(page.getByText("Not found")).toBeVisible();
});

test("a range of one's own is read and stepped, and a limit becomes an alert", async ({
  page,
  simulator,
}) => {
  // Two days back, the range and the step after it lie in the past in every time zone.
  const day = new Date(Date.now() - 48 * 3_600_000).toISOString().slice(0, 10);
  await openAs(page, "demo", detailOf(simulator.world.designs.factoryFloor, "zHall-7"));
  await press(page, "Custom range");
  await page.getByLabel("From", { exact: true }).fill(`${day}T08:00`);
  await page.getByLabel("To", { exact: true }).fill(`${day}T10:30`);
  await press(page, "Done");
  await expect(page.getByText("08:00 – 10:30")).toBeVisible();
  // The end is exclusive: up to 10:30, the last reading is that of 10:29. "Later" moves by the
  // range's own length, two and a half hours, to 10:30 – 13:00, which ends with 12:59.
  await expect(page.getByText(/ 10:29$/)).toBeVisible();
  await press(page, "Later");
  await expect(page.getByText(/ 12:59$/)).toBeVisible();

  await press(page, "Alert me");
  await expect(page.getByLabel("Reading (telemetry key)")).toHaveValue("temperature");
  await expect(page.getByLabel("Value", { exact: true })).toHaveValue("7");
  await press(page, "Save automation");
  // Saving leads back to the range that was stepped to, not to the default one.
  await expect(page.getByText("10:30 – 13:00")).toBeVisible();
});
