/*
 * Follows one switch on the device list through commands, live updates and lost connections. A tap
 * shows the new state at once, and the switch goes back if the device doesn't answer. The
 * simulator silences devices and drops sockets, while the browser side goes offline or holds
 * single requests. The simulator and the page have separate clocks, and a test moves the one that
 * its waiting depends on.
 */
import type { Page } from "@playwright/test";
import { expect, expectAccessible, gate, openAs, test } from "../journey";

const pump = (page: Page) => page.getByRole("switch", { name: "Boiler pump" });
const lastKnown = (page: Page) => page.getByText("Last known");

test("a switch reaches the device, and another screen sees it", async ({ page, browser }) => {
  // A context of its own keeps the administrator's session apart from the first user's. It is
  // opened by hand, so it is also closed by hand at the end.
  const elsewhere = await (await browser.newContext()).newPage();
  await Promise.all([openAs(page, "demo", "/devices"), openAs(elsewhere, "admin", "/devices")]);
  await expect(pump(page)).toBeChecked();
  await expect(pump(elsewhere)).toBeChecked();
  await expectAccessible(page);

  await pump(page).click();
  // The other screen is asked first, because the tapped switch changes before the device has
  // answered and proves nothing by itself.
  await expect(pump(elsewhere)).not.toBeChecked();
  await expect(pump(page)).not.toBeChecked();
  await pump(elsewhere).click();
  await expect(pump(page)).toBeChecked();
  await elsewhere.context().close();
});

test("when a device doesn't answer, its switch goes back and says so", async ({ page, simulator }) => {
  const device = simulator.world.devices.named("KS1-2001")!;
  simulator.trouble.silenceDevice(device.record.id);
  await openAs(page, "demo", "/devices");
  await expect(pump(page)).toBeChecked();
  await pump(page).click();
  await expect(pump(page)).not.toBeChecked();
  await expect(page.getByText("Sent")).toBeVisible();
  // Each round moves the simulator 5 seconds on and looks for half a second. Repeating it avoids
  // having to know when the wait for the answer began.
  await expect(async () => {
    simulator.clock.advance(5_000);
    await expect(page.getByText("No answer from Boiler pump yet.")).toBeVisible({ timeout: 500 });
  }).toPass();
  await expect(pump(page)).toBeChecked();
});

test("without network the last known list stays; once it is back, so is what has changed", async ({
  page,
  context,
  simulator,
}) => {
  await openAs(page, "demo", "/devices");
  await expect(pump(page)).toBeChecked();
  await context.setOffline(true);
  // Being offline may leave a socket that is already open untouched, so it is cut separately.
  simulator.trouble.dropSockets();
  await expect(lastKnown(page)).toBeVisible();
  await pump(page).click();
  await expect(page.getByText("No answer from Boiler pump yet.")).toBeVisible();
  await expect(pump(page)).toBeChecked();

  // Happens while the page can't hear it, so no live update brings the news and the page has to
  // catch up after reconnecting. The page's own tap failed, so it can't be the cause of the switch
  // being off.
  void simulator.world.devices.named("KS1-2001")!.call("setOutput", { index: 1, value: 0 }, 1000);
  await context.setOffline(false);
  await expect(pump(page)).not.toBeChecked();
  await expect(lastKnown(page)).toBeHidden();
});

test("while no socket opens the list tells its age", async ({ page }) => {
  let isBlocked = true;
  // The page's clock has to be replaced before the page loads, or its timers would not follow the
  // jump of 10 seconds.
  await page.clock.install();
  // The flag is read at each connection attempt, so changing it lets the next attempt through
  // without a new route.
  await page.routeWebSocket(/api\/ws/, (socket) => (isBlocked ? socket.close() : socket.connectToServer()));
  await openAs(page, "demo", "/devices");
  await expect(pump(page)).toBeChecked();
  await page.clock.runFor(10_000);
  await expect(lastKnown(page)).toContainText("Live updates are interrupted.");
  isBlocked = false;
  await expect(lastKnown(page)).toBeHidden();
});

test("a second tap while the ask-first marks are on their way sends nothing twice", async ({
  page,
  simulator,
}) => {
  const marks = gate();
  await page.route(/devices\/channels/, (route) => marks.opened.then(() => route.continue()));
  await openAs(page, "demo", "/devices");
  await expect(pump(page)).toBeChecked();
  // Both taps fall while the marks are held back, when the page can't know yet whether it has to
  // ask.
  await pump(page).dblclick();
  marks.open();
  await expect(page.getByText("Done")).toBeVisible();
  // Counted after "Done", when the command has been through; a second one would make the list two
  // long.
  const { received } = simulator.world.devices.named("KS1-2001")!;
  expect(received.filter(({ method }) => method === "setOutput")).toHaveLength(1);
});
