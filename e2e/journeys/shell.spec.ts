/*
 * Browser journeys through the frame around the pages: links that arrive from outside, the way
 * back, the app lock, a forced update, navigation, appearance and unknown addresses. A test sets
 * the scene on the simulator or the faked phone, acts through visible controls, and then checks
 * the address or what is on screen. Tests with a phone call runOnPhone before the page is first
 * loaded, and keep its result to press the back key, send links or change who holds the phone.
 */
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import { expect, expectAccessible, moves, openAs, signIn, test } from "../journey";
import { runOnPhone } from "../phone";

test.use(moves);

test("a link opens after the sign-in, with the home page below it", async ({ page }) => {
  await page.goto("/places");
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(page).toHaveURL("/places");
  // The visit began at /places and home was not opened in this test, so Back can reach it just
  // because the app put it below the linked page.
  await page.getByRole("button", { name: "Back" }).click();
  await expect(page).toHaveURL("/home");
  await expect(page.getByRole("link", { name: "Home" })).toHaveAttribute("aria-current", "page");
  await expect(page.getByRole("button", { name: "Back" })).toBeHidden();
});

test("on the phone, a link opens once, and its back key leads home and out", async ({ page, simulator }) => {
  const device = simulator.world.devices.named("KC8-1001")!.record.id;
  const link = `kestrin://device/${device}`;
  const phone = await runOnPhone(page, simulator, link);
  const leave = page.getByRole("alertdialog", { name: "Are you sure you want to exit?" });
  await page.goto("/");
  await expect(page.getByLabel("Email")).toBeVisible();
  // At the sign-in there is nothing to go back to, so the back key asks about leaving. Cancel
  // keeps the app open, which the sign-in below depends on.
  await phone.pressBack();
  await leave.getByRole("button", { name: "Cancel" }).click();

  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(page).toHaveURL(`/devices/device/${device}/control`);
  // The same link arrives again while its page is already open. One press of the back key must
  // then reach home; a second copy on the stack would show the device page again.
  await phone.openLink(link);
  await phone.pressBack();
  await expect(page).toHaveURL("/home");

  await phone.openLink("https://cloud.example/devices");
  const group = page.getByRole("region", { name: "Evening lights" });
  await page.getByRole("button", { name: "Evening lights", exact: true }).click();
  await expect(group).toBeVisible();
  // With the group open, the first back key closes the group and does not leave the page.
  await phone.pressBack();
  await expect(group).toBeHidden();

  await phone.openLink("https://cloud.example/alarms");
  await expect(page.getByRole("link", { name: "Alarms" })).toHaveAttribute("aria-current", "page");
  await expect(page.getByRole("button", { name: "Back" })).toBeHidden();
  await phone.pressBack();
  await expect(leave).toBeVisible();
});

test("on a locked phone a link waits for its owner", async ({ page, simulator }) => {
  const device = simulator.world.devices.named("KC8-1001")!.record.id;
  const phone = await runOnPhone(page, simulator, "");
  const lock = page.getByRole("dialog", { name: "KESTRIN is locked" });
  // The browser's visibilityState has no setter, so an own property on document covers it. It must
  // be configurable, because the test calls this twice and the second definition would throw
  // otherwise. The event is sent by hand, as the real tab doesn't change.
  const turnScreen = (state: string) =>
    page.evaluate((value) => {
      Object.defineProperty(document, "visibilityState", { value, configurable: true });
      document.dispatchEvent(new Event("visibilitychange"));
    }, state);
  // The clock is replaced before the app loads, so that the app's time moves with fastForward
  // below and the test needn't wait for 31 real seconds.
  await page.clock.install();
  await openAs(page, "demo", "/settings/appLock");
  await page.getByRole("switch", { name: "App lock" }).click();
  await expect(page.getByRole("switch", { name: "App lock" })).toBeChecked();
  await phone.heldBy("stranger");
  await turnScreen("hidden");
  await page.clock.fastForward("00:31");
  await turnScreen("visible");
  await expect(lock).toBeVisible();

  // The link comes in while the lock is shown. The stranger's attempt must leave both the lock and
  // the old address in place; the link is followed once the owner has unlocked.
  await phone.openLink(`kestrin://device/${device}`);
  await lock.getByRole("button", { name: "Unlock" }).click();
  await expect(lock).toBeVisible();
  await expect(page).toHaveURL("/settings/appLock");
  await phone.heldBy("owner");
  await lock.getByRole("button", { name: "Unlock" }).click();
  await expect(page).toHaveURL(`/devices/device/${device}/control`);
});

test("a version that the server no longer takes stops at the update, and goes on once it is taken again", async ({
  page,
  request,
  simulator,
}) => {
  // Sets the lowest accepted and the newest version to the same value. With 1.10.0 the app has to
  // stop at the update, and with 1.0.0 it may go on.
  const announce = (version: string) =>
    request.post(`http://127.0.0.1:${simulator.port}/simulator/mobile`, {
      data: { versionInfo: { minVersion: version, latestVersion: version } },
    });
  await announce("1.10.0");
  await page.goto("/devices");
  await expect(page).toHaveURL("/updateRequired");
  await expect(page.getByRole("button", { name: "Update to 1.10.0" })).toBeVisible();
  await expect(page.getByRole("button", { name: "Scan QR code" })).toBeVisible();

  await announce("1.0.0");
  await page.getByRole("button", { name: "Check again" }).click();
  await expect(page.getByLabel("Email")).toBeVisible();
});

test("people find their way by the bar, the search and the way back, on a phone and on a tablet", async ({
  page,
}) => {
  const bar = page.getByRole("navigation", { name: "Pages" });
  // Matches by the attribute alone, without a page name. As toHaveText on a single string needs
  // one element, the check also fails when two links are marked as current.
  const current = bar.locator("[aria-current]");
  await openAs(page, "demo");
  await bar.getByRole("link", { name: "Devices" }).click();
  await expect(current).toHaveText("Devices");
  await bar.getByRole("link", { name: "More" }).click();
  await expect(page.getByRole("button", { name: "Dana Meyer" })).toBeVisible();
  await expectAccessible(page);

  await page.getByRole("searchbox").fill("serv");
  await page.getByRole("button", { name: "Services" }).click();
  await expect(page.getByRole("heading", { name: "Services" })).toBeVisible();
  await page.getByRole("button", { name: "KESTRIN Rivered" }).click();
  await expect(bar).toBeHidden();
  await page.getByRole("button", { name: "Back" }).click();
  await expect(page).toHaveURL("/services");
  // Here the browser goes back, where the step before used the app's own button. If that button
  // had added another /services entry instead of returning to the old one, this step would land on
  // the product and not on /more.
  await page.goBack();
  await expect(page).toHaveURL("/more");

  await page.setViewportSize({ width: 1024, height: 768 });
  await bar.getByRole("button", { name: "Expand menu" }).click();
  // The name and the role are neighbouring elements, and toHaveText joins their text without a
  // space.
  await expect(bar.getByRole("link", { name: "Profile" })).toHaveText("Dana MeyerCustomer");
});

test("a look that people choose stays, also when their language turns the page round", async ({
  page,
  simulator,
}) => {
  const background = () => page.evaluate(() => getComputedStyle(document.documentElement).backgroundColor);
  await openAs(page, "demo", "/more");
  await page.getByRole("button", { name: "Appearance" }).click();
  const light = await background();
  await page.getByRole("radio", { name: "Dark" }).click();
  // The colour is polled since it need not change at the moment of the click. The light value was
  // read beforehand, so the test compares two measured colours and names neither.
  await expect.poll(background).not.toBe(light);
  const dark = await background();
  await page.keyboard.press("Escape");
  await expectAccessible(page);

  // The language is changed in the simulator's record of the person, so the page takes it up with
  // the reload. The same reload shows whether the dark look was kept.
  simulator.world.people.demo.demo.additionalInfo["lang"] = "ar";
  await page.reload();
  await expect(page.locator("html")).toHaveAttribute("dir", "rtl");
  await expect(page.getByRole("searchbox")).toBeVisible();
  // This reads the colour once, without a retry, so the checks above first wait until the page is
  // drawn.
  expect(await background()).toBe(dark);
});

test("an address that leads nowhere says so, and leads home", async ({ page }) => {
  await openAs(page, "demo", "/nowhere");
  await expect(page.getByText("Route not defined: /nowhere")).toBeVisible();
  await page.getByRole("button", { name: "Home" }).click();
  await expect(page.getByText("Factory floor")).toBeVisible();
});
