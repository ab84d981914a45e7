/*
 * Checks that live status and sign-in hold up when the browser's clock disagrees with real time.
 * Each test installs the shifted clock before opening the app, so the first load already runs on
 * the wrong time.
 */
import { expect, openAs, test } from "../journey";

const minutes = 60_000;

for (const [which, off] of [
  ["fast", 10 * minutes],
  ["slow", -10 * minutes],
] as const)
  test(`on a phone whose clock is ten minutes ${which}, what is there counts as there`, async ({ page }) => {
    await page.clock.install({ time: Date.now() + off });
    await openAs(page, "demo", "/energy");
    await expect(page.getByText(/^[1-9]\d* live meters?/)).toBeVisible();

    await page.goto("/fleet");
    const truck = page.getByRole("article", { name: "Truck 1 Chilled" });
    await expect(truck).toContainText("km/h");
    await expect(truck).not.toContainText(/Offline|ago/);
  });

test("a start whose token has expired, as on a phone a year fast, shows what is so now", async ({
  page,
  simulator: { world },
}) => {
  // 365 days of 24 × 60 minutes is 31,536,000,000 ms ahead.
  await page.clock.install({ time: Date.now() + 365 * 24 * 60 * minutes });
  await openAs(page, "demo");
  await expect(page.getByText("Factory floor")).toBeVisible();
  // Renamed behind the page's back, so a remembered title cannot pass.
  world.dashboards.named("Factory floor")!.title = "Mill floor";
  await page.reload();
  await expect(page.getByText("Mill floor")).toBeVisible();
});
