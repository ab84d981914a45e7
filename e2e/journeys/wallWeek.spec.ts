import type { Page } from "@playwright/test";
import { readDeviceStorage } from "../deviceStorage";
import { expect, hangOnWall, openAs, test } from "../journey";

const hour = 3_600_000;
const pump = (page: Page) => page.getByRole("switch", { name: "Boiler pump" });
/** The texts of the tiles, without the clock above them. */
const tiles = (page: Page) =>
  page
    .getByRole("main")
    .locator("li[aria-label]")
    .evaluateAll((all) => all.map((one) => (one as HTMLElement).innerText));

test("after a week with a power cut, a night without network and a restart of the servers, a wall shows what a page does that was just opened", async ({
  page,
  context,
  simulator,
}) => {
  const { devices } = simulator.world;
  const pass = async (hours: number) => {
    simulator.clock.advance(hours * hour);
    await page.clock.fastForward(hours * hour);
  };
  await page.clock.install();
  await hangOnWall(page);
  await page.goto("/home");
  await expect(pump(page)).toBeVisible();
  await expect.poll(() => readDeviceStorage(page)).toContain("lan_channels");

  await pass(48);
  simulator.trouble.cloudDown(true);
  await pass(10);
  simulator.trouble.cloudDown(false);
  await pass(48);
  const cut = devices.named("KS1-2001")!;
  cut.disconnect();
  await page.reload();
  await pass(1);
  cut.connect();
  simulator.trouble.requests({ status: 503 });
  simulator.trouble.dropSockets();
  await pass(1);
  simulator.trouble.clear();
  await pass(48);

  const fresh = await context.newPage();
  await fresh.goto("/home");
  await expect(pump(fresh)).toBeEnabled();
  // Failed requests are repeated within about a minute.
  await expect(async () => {
    await pass(1 / 60);
    await fresh.waitForTimeout(500);
    expect(await tiles(page)).toEqual(await tiles(fresh));
  }).toPass({ timeout: 30_000 });
});

test("after eight days without network a wall still switches on the Wi-Fi, and only the server ends its session", async ({
  page,
  simulator,
}) => {
  const device = simulator.world.devices.named("KC8-1001")!;
  await page.clock.install();
  await openAs(page, "demo", "/devices");
  await expect.poll(() => readDeviceStorage(page)).toContain("lan_channels");
  simulator.trouble.cloudDown(true);
  simulator.clock.advance(8 * 24 * hour);
  await page.clock.fastForward(8 * 24 * hour);
  await page.goto("/devices");
  await page.getByRole("button", { name: "No connection to the cloud" }).click();
  await page.getByRole("button", { name: "Packing line Reachable" }).click();
  await page.getByRole("switch", { name: "Horn" }).click();
  await expect.poll(() => device.received).toMatchObject([{ method: "setOutput", road: "local" }]);

  simulator.trouble.cloudDown(false);
  await page.clock.fastForward(60_000);
  await expect(page.getByLabel("Email")).toBeVisible();
});
