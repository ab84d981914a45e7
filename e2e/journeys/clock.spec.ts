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
