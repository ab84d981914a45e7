/*
 * Journeys through starts of an app that has been used before. wasUsed signs in and waits until
 * the device's storage holds what the next start needs; the test then disturbs the server, the
 * session, the language or the store, and reloads. What appears after the reload shows what came
 * from storage and how the app recovers. Disturbances must be set up after wasUsed, which needs a
 * working server.
 */
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { readDeviceStorage } from "../deviceStorage";
import { expect, gate, signIn, test } from "../journey";

const dashboard = (page: Page) => page.getByText("Factory floor");

/** As the app was left the day before: signed in, with the dashboards seen. */
const wasUsed = async (page: Page) => {
  await page.goto("/");
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(dashboard(page)).toBeVisible();
  // A page can be visible before its data is written, and a reload in between would find nothing
  // stored. The two lookaheads ask for both texts, in either order.
  await expect.poll(() => readDeviceStorage(page)).toMatch(/^(?=.*Factory floor)(?=.*dashboard choices)/);
};

const sawDevices = async (page: Page) => {
  await page.getByRole("link", { name: "Devices" }).click();
  await expect(page.getByText("Boiler pump")).toBeVisible();
  await expect.poll(() => readDeviceStorage(page)).toContain('"devices"');
};

test("the dashboards of the last time show before the server answers", async ({ page, simulator }) => {
  await wasUsed(page);
  // The delay of 60 seconds is far longer than the 15 seconds allowed below, so what shows in that
  // time can't have come from the server.
  simulator.trouble.requests({ delay: 60_000 });
  await page.reload();
  await expect(dashboard(page)).toBeVisible({ timeout: 15_000 });
  await expect(page.locator("#splash")).toHaveCount(0);
});

test("a start without network shows them too, and goes on when the network is back", async ({
  page,
  context,
  simulator,
}) => {
  await wasUsed(page);
  simulator.trouble.requests({ drop: true });
  await page.reload();
  await expect(dashboard(page)).toBeVisible({ timeout: 15_000 });
  await expect(page.getByText("Last known")).toBeVisible();

  // Added while the page can't reach the server, so its appearance below proves a fresh load and
  // not merely that the label went away.
  simulator.world.designs.add("Made meanwhile", {});
  // Dropped requests alone don't tell the browser that it is offline. Going offline and back makes
  // it report the return of the network, and the trouble is cleared in between so that the server
  // answers by then.
  await context.setOffline(true);
  simulator.trouble.clear();
  await context.setOffline(false);
  await expect(page.getByText("Last known")).toHaveCount(0, { timeout: 15_000 });
  await expect(page.getByText("Made meanwhile")).toBeVisible();
});

test("a language that was chosen elsewhere arrives without a loss of what people type", async ({
  page,
  simulator,
}) => {
  await wasUsed(page);
  await sawDevices(page);
  simulator.world.people.byEmail(ACCOUNTS.demo.email)!.additionalInfo["lang"] = "hi";
  // Holds the person's record back for 2 seconds, so the app starts in the old language and there
  // is time to type. The English count is checked before the Hindi one to prove that the change
  // came while the text was in the field.
  simulator.trouble.requests({ path: "/api/auth/user", delay: 2_000 });
  await page.reload();
  const search = page.getByRole("searchbox");
  await search.fill("Packing");
  await expect(page.getByText("8 outputs")).toBeVisible();
  await expect(page.getByText("8 आउटपुट")).toBeVisible();
  await expect(search).toHaveValue("Packing");

  // From now on the app starts in this language.
  simulator.trouble.requests({ delay: 60_000 });
  // With answers a minute away, the Hindi label within 15 seconds must come from what the device
  // has kept.
  await page.reload();
  await expect(page.getByRole("link", { name: "डिवाइस" })).toBeVisible({ timeout: 15_000 });
});

test("a session that has ended leads to the sign-in, which says why, and back to the page", async ({
  page,
  simulator,
}) => {
  await wasUsed(page);
  await page.getByRole("link", { name: "More" }).click();
  await expect(page).toHaveURL("/more");
  // Resetting the simulator ends the session on the server, while the page still holds its own
  // side of it.
  simulator.reset();
  await page.reload();
  await expect(page.getByRole("alert")).toHaveText("Your sign-in has ended. Sign in again.");
  // The account is no longer there at the next start, either.
  await page.reload();
  await expect(page.getByLabel("Email")).toBeVisible();
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  // The page to return to has outlived the additional reload, after which the sign-in was shown
  // anew.
  await expect(page).toHaveURL("/more");
});

test("a link opens its page at once", async ({ page, simulator }) => {
  await wasUsed(page);
  await sawDevices(page);
  simulator.trouble.requests({ delay: 60_000 });
  await page.goto("/devices");
  await expect(page.getByText("Boiler pump")).toBeVisible({ timeout: 15_000 });
  await expect(page).toHaveURL("/devices");
});

test("a new privacy notice is shown also when the server answers before the first page is there", async ({
  page,
  simulator: { world },
}) => {
  await wasUsed(page);
  world.gate.forgetConsent(ACCOUNTS.demo.email);
  // Forces an order that is otherwise down to luck: the script for the later routes is held until
  // the reply about the notice has arrived. The wait for that reply starts together with the
  // navigation, so that it can't be missed.
  const answered = gate();
  await page.route(/laterRoutes-/, async (route) => {
    await answered.opened;
    await route.continue();
  });
  await Promise.all([page.waitForResponse(/privacy\/notice/), page.goto("/devices")]);
  answered.open();
  await expect(page.getByRole("button", { name: "Agree and continue" })).toBeVisible();
});

test("a broken store is told: another try may help, and without one people can sign in", async ({ page }) => {
  await wasUsed(page);
  // This runs before the app's own code at each page load, so reloads meet the broken store as
  // well. The mark sits in sessionStorage because that outlasts a reload and doesn't depend on
  // IndexedDB.
  await page.addInitScript(() => {
    if (!sessionStorage.getItem("mended"))
      indexedDB.open = () => {
        throw new DOMException("Internal error opening backing store", "UnknownError");
      };
  });
  await page.reload();
  await expect(page.getByText("Something went wrong")).toBeVisible();
  await page.getByRole("button", { name: "Log in" }).click();
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(dashboard(page)).toBeVisible();

  await page.reload();
  // The mark doesn't repair the current page, where open is already replaced. It counts from the
  // next page load on.
  await page.evaluate(() => sessionStorage.setItem("mended", "yes"));
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(dashboard(page)).toBeVisible();
});

test("a store that this version can't read is told of, and made anew by whoever signs in", async ({
  page,
}) => {
  await wasUsed(page);
  await page.evaluate(
    () =>
      new Promise<void>((resolve, reject) => {
        // IndexedDB refuses to open a database with a lower version than the stored one, so
        // raising it to 99 makes it unreadable for an app that asks for less. The connection is
        // closed again because an open one would block a later deletion or upgrade.
        const request = indexedDB.open("kestrin", 99);
        request.onerror = reject;
        request.onsuccess = () => (request.result.close(), resolve());
      }),
  );
  await page.reload();
  await expect(page.getByText("What is kept on this phone can't be read.")).toBeVisible();
  await page.getByRole("button", { name: "Log in" }).click();
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(dashboard(page)).toBeVisible();
  // The dashboards could show after the sign-in without a usable store; the second reload checks
  // that the start works again.
  await page.reload();
  await expect(dashboard(page)).toBeVisible();
});

test("a server in trouble at the start shows as any outage does", async ({ page, simulator }) => {
  await wasUsed(page);
  simulator.trouble.requests({ status: 500 });
  await page.reload();
  await expect(page.getByRole("complementary", { name: "On this Wi-Fi" })).toBeVisible();
  await expect(page.getByText("Last known at")).toBeVisible();
  await expect(page.getByRole("alertdialog")).toHaveCount(0);
  // count() reads once and doesn't wait, so it comes after the checks that wait for the outage to
  // be shown.
  expect(await page.getByText("Something went wrong", { exact: true }).count()).toBe(0);
});

test("an empty reply of the server signs nobody out", async ({ page, simulator }) => {
  await wasUsed(page);
  // One reply to this path is empty, with status 204, and the next is normal. The second reload
  // then shows that the session can still be used.
  simulator.trouble.requests({ path: "/api/system/info", status: 204, times: 1 });
  await page.reload();
  await expect(dashboard(page)).toBeVisible();
  await expect(page.getByRole("alertdialog")).toHaveCount(0);
  await page.reload();
  await sawDevices(page);
});
