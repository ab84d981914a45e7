import type { Locator, Page } from "@playwright/test";
import { tapTwice } from "../finger";
import { expect, moves, openAs, test } from "../journey";

/** Motion brings a sheet under the finger late, and takes it away late. */
test.use(moves);

/** What is tapped, and how many changes that asks for. Nothing asks first, so a second tap would be a second change. */
const places: readonly {
  readonly what: string;
  readonly path: string;
  readonly changes: number;
  readonly thing: (page: Page) => Locator;
}[] = [
  {
    what: "a driving van",
    path: "/fleet",
    changes: 0,
    thing: (page) => page.getByRole("button", { name: /^Truck 1 Chilled/ }),
  },
  {
    what: "an alarm",
    path: "/alarms",
    changes: 0,
    thing: (page) => page.getByRole("article").first().getByRole("paragraph").first(),
  },
  {
    what: "an alarm's Clear",
    path: "/alarms",
    changes: 1,
    thing: (page) => page.getByRole("button", { name: "Clear", exact: true }).first(),
  },
  {
    what: "a scene's bin",
    path: "/smart",
    changes: 1,
    thing: (page) => page.getByRole("button", { name: "Delete" }).first(),
  },
  {
    what: "a work order's Start",
    path: "/workOrders",
    changes: 1,
    thing: (page) => page.getByRole("button", { name: "Start", exact: true }).first(),
  },
];

for (const { what, path, changes, thing } of places)
  test(`a second tap on ${what}, quick or from doubt, does nothing more`, async ({ page }) => {
    const asked: string[] = [];
    page.on("request", (request) => {
      if (!["GET", "OPTIONS"].includes(request.method()) && !request.url().endsWith("/find"))
        asked.push(`${request.method()} ${new URL(request.url()).pathname}`);
    });
    await openAs(page, "demo", path);
    for (const pace of [100, 300, 600, 1000])
      await expect(async () => {
        await page.goto(path);
        asked.length = 0;
        const isInTime = await tapTwice(page, thing(page), pace);
        await page.waitForTimeout(500);
        expect(isInTime).toBe(true);
        expect.soft(asked, `${pace} ms apart`).toHaveLength(changes);
      }).toPass();
  });
