/*
 * Opens a design with chart tiles and checks them mostly through their accessible summaries, with
 * history requests answered by the simulator or made to fail by routes. openZone leads to one
 * zone, tile and chart find what is on it, and touch presses a point inside a chart. A route that
 * should spoil the first load must be in place before openZone; one that should spoil a refresh
 * comes after it.
 */
import type { Locator, Page } from "@playwright/test";
import { expect, expectAccessible, openAs, test } from "../journey";

test.use({ viewport: { width: 1180, height: 1500 } });

const history = "**/values/timeseries?*";
const tile = (page: Page, name: string) =>
  page.locator("[data-widget]").filter({ has: page.getByText(name, { exact: true }) });
const chart = (page: Page, summary: RegExp) => page.getByRole("img", { name: summary });

const openZone = async (page: Page, { id }: { id: string }, zone: string) => {
  await openAs(page, "demo", `/appView/${id}`);
  await page.getByRole("group", { name: "Zones" }).getByRole("button", { name: zone }).click();
};

/** At a share of its width and height. */
const touch = async (place: Locator, x: number, y: number) => {
  // A place that isn't visible has no box, so it must be shown before it is touched. Shares of the
  // size keep the point independent of the layout: 0.5 of 400 pixels is 200.
  const { width, height } = (await place.boundingBox())!;
  await place.click({ position: { x: x * width, y: y * height } });
};

test("with the server failing, charts keep their data and say how old it is", async ({ page, simulator }) => {
  // Installed before the page loads, so that the jumps of 31 s below move the page's own timers
  // and bring the next refresh.
  await page.clock.install();
  await openZone(page, simulator.world.designs.everyTile, "Charts");
  const charts = page.locator("[data-widget]").getByRole("img");
  await expect(charts).toHaveCount(10);
  await expectAccessible(page);

  await page.route(history, (route) => route.fulfill({ status: 500, json: {} }));
  await page.clock.fastForward(31_000);
  // All but the ring, which shows live readings.
  const notes = page.locator("[data-widget]").getByText("Last known at");
  await expect(notes).toHaveCount(9);
  await expect(charts).toHaveCount(10);
  await expect(page.getByText("No readings in this time yet.")).toHaveCount(0);

  await page.unroute(history);
  // One tile recovers by its button; the others follow with the next jump in time.
  await tile(page, "Air pressure").getByRole("button", { name: "Try again" }).click();
  await expect(tile(page, "Air pressure")).not.toContainText("Last known");
  await page.clock.fastForward(31_000);
  await expect(notes).toHaveCount(0);
});

test("a history that never came says so, and one failing series leaves the others", async ({
  page,
  simulator,
}) => {
  // The id in the pattern limits the failure to one device, which has a tile of its own and a
  // series in a shared one.
  const chill = `**/${simulator.world.devices.named("KT1-4001")!.record.id}/values/timeseries?*`;
  await page.route(chill, (route) => route.fulfill({ status: 500, json: {} }));
  await openZone(page, simulator.world.designs.everyTile, "Charts");
  const [alone, together] = [page.locator('[data-widget="zCharts-1"]'), tile(page, "Temperatures")];
  await expect(alone).toContainText("The history could not be loaded.");
  await expect(together).toContainText("The history could not be loaded.");
  await expect(together.locator("canvas")).toBeVisible();
  await page.unroute(chill);
  await alone.getByRole("button", { name: "Try again" }).click();
  await expect(chart(page, /^Chill room, Last 6 h, \d+ readings, [\d.]+ °C$/)).toBeVisible();
});

test("a touch tells what lies under it", async ({ page, simulator }) => {
  await openZone(page, simulator.world.designs.everyTile, "Charts");
  await touch(chart(page, /^Air pressure, \d+ readings, Mean/), 0.5, 0.1);
  await expect(page.getByText(/^[\d.]+ – [\d.]+: \d+$/)).toBeVisible();
  // With 24 places to a day, place 31 is hour 7 of the second day, hence 07:00.
  await chart(page, /^The plant's week, Last 7 days/)
    .locator('[data-place="31"]')
    .click();
  await expect(page.getByText(/^07:00 · [\d.]+ kW · \d readings$/)).toBeVisible();
  await chart(page, /^Machines by the hour/)
    .locator('[data-place="30"]')
    .click();
  await expect(page.getByText(/^\d\d:\d\d–\d\d:\d\d: (Running|Idle|Fault)$/)).toBeVisible();

  const ring = chart(page, /^Power now: Main supply [\d,]+, Cold store/);
  await touch(ring.locator("svg"), 0.85, 0.4);
  await expect(ring.getByText("Main supply")).toHaveCount(2);
  // On a square of side 1 this point is 0.60 from the centre, outside a ring that reaches 0.5 at
  // most, while the one before, at 0.36, is on it. Touching beside the ring takes the second name
  // away.
  await touch(ring.locator("svg"), 0.1, 0.05);
  await expect(ring.getByText("Main supply")).toHaveCount(1);

  const timeline = chart(page, /^Machines, Last 6 h: Wrapper (Running|Idle|Fault), Labeller/);
  await touch(timeline, 0.5, 0.4);
  await expect(timeline.getByText("Stacker")).toHaveCount(2);
  await touch(timeline, 0.51, 0.4);
  await expect(timeline.getByText("Stacker")).toHaveCount(1);
});

test("a counter is reset on its device, and a beacon follows its own", async ({ page, simulator }) => {
  const line = simulator.world.devices.named("KC8-1001")!;
  await openZone(page, simulator.world.designs.everyTile, "Lamps and displays");
  await expect(tile(page, "Horn")).toContainText("normal");
  await line.call("setOutput", { index: 6, value: true }, 1000);
  await expect(tile(page, "Horn")).toContainText("ALARM");
  await tile(page, "Rejects").getByRole("button", { name: "Reset", exact: true }).click();
  await expect
    .poll(() => line.received.at(-1))
    .toMatchObject({ method: "setCounter", params: { index: 2, value: 0 } });
  // The line may have counted one more since the reset, so 1 is right too.
  await expect(tile(page, "Rejects").getByText(/^[01]$/)).toBeVisible();
});
