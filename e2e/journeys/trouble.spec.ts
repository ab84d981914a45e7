/*
 * Checks that the app stays usable when something beneath it fails: browser storage that throws, a
 * language file that is slow, a network that is gone. Each test sets up its failure before the
 * step that meets it, and two of them lift it again to see the page recover. Failures come either
 * from Playwright's routes in the browser or from the simulator's trouble rules.
 */
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { expect, openAs, signIn, test } from "../journey";

const dashboard = (page: Page) => page.getByText("Factory floor");

test("a browser that stores nothing lets people sign in all the same", async ({ page }) => {
  await page.addInitScript(() => {
    // The getter itself throws, so merely reading window.localStorage fails, before any method is
    // called on it. It has to be in place before the app's own scripts run, hence the init script.
    const get = () => {
      throw new DOMException("Access is denied for this document.", "SecurityError");
    };
    for (const name of ["localStorage", "sessionStorage", "indexedDB"])
      Object.defineProperty(window, name, { get, configurable: true });
  });
  await page.goto("/");
  await page.getByRole("button", { name: "Log in" }).click();
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(dashboard(page)).toBeVisible();
});

test.describe("in Hindi", () => {
  test.use({ locale: "hi-IN" });

  test("texts that are long in coming hold nobody up", async ({ page }) => {
    let letGo = () => {};
    const free = new Promise<void>((resolve) => (letGo = resolve));
    await page.route(/\/hi-.*\.js/, async (route) => {
      await free;
      await route.continue();
    });
    // Waiting only for the commit keeps this step independent of the Hindi file, which is held
    // until letGo is called.
    await page.goto("/", { waitUntil: "commit" });
    await expect(page.getByRole("button", { name: "Log in" })).toBeVisible();
    letGo();
    await expect(page.getByRole("button", { name: "लॉग इन" })).toBeVisible();
  });
});

test("a page that can't be loaded says so, and comes with the network", async ({ page }) => {
  await openAs(page, "demo", "/more");
  await page.route("**/*", (route) => route.abort());
  await page.getByRole("button", { name: "Services" }).click();
  const tryAgain = page.getByRole("button", { name: "Try again" });
  // This first retry still meets aborted requests, so the alert has to survive a failed retry.
  // Only the second one, after unroute, can succeed.
  await tryAgain.click();
  await expect(page.getByRole("alert")).toContainText("The server could not be reached.");
  await page.unroute("**/*");
  await tryAgain.click();
  await expect(page.getByRole("heading", { name: "Services" })).toBeVisible();
});

test("a start without network, and without anything known of the account, waits for neither", async ({
  page,
  simulator,
}) => {
  simulator.trouble.requests({ path: "/api/auth/user", drop: true });
  await openAs(page, "demo");
  // Now everything is dropped, not just the question about the user, and the reload has to get as
  // far as the sign-in form without an answer.
  simulator.trouble.requests({ drop: true });
  await page.reload();
  await expect(page.getByLabel("Email")).toBeVisible();
  simulator.trouble.clear();
  // The rules are cleared first, because the event makes the page try again at once and that
  // attempt must get through.
  await page.evaluate(() => dispatchEvent(new Event("online")));
  await expect(dashboard(page)).toBeVisible();
});
