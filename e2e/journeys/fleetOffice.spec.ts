/*
 * Follows the planning side of the fleet in a phone-sized browser: areas, routes, vehicle
 * settings, alerts, zones on the tracker, drivers and reminders. The tests type and draw in the
 * page, then compare the simulator's stored data with what was entered. Many of them make one
 * request fail, often the first save or load, and check that the input is kept and that a second
 * try works. Where a moment between click and answer matters, a gate or a delay keeps it open long
 * enough to be seen.
 */
import type { Page } from "@playwright/test";
import { button, expect, expectAccessible, gate, openAs, test } from "../journey";

test.use({ viewport: { width: 390, height: 844 } });

const field = (page: Page, name: string | RegExp) => page.getByRole("textbox", { name });
/**
 * The options are looked up in the whole page after the click, since the list need not be inside
 * the combobox that opens it.
 */
const choose = async (page: Page, name: string, option: string) => {
  await page.getByRole("combobox", { name }).click();
  await page.getByRole("option", { name: option }).click();
};

/**
 * Waits for each tap to be handled before the next one, because two in a row would zoom. A map that is still loading
 * ignores taps.
 */
const draw = async (page: Page, ...places: [x: number, y: number][]) => {
  // The label has to start with "New" or "Geofences", which leaves out other canvases, and an
  // element around it must say that it is no longer busy.
  await expect(
    page.locator("[aria-busy=false] canvas:is([aria-label^=New], [aria-label^=Geofences])"),
  ).toBeVisible();
  for (const [x, y] of places) {
    const hint = page.getByText(/^Tap the map/);
    // The hint changes its text with each tap that the map has taken. Comparing with the text from
    // before the click is what tells that the next tap may follow.
    const before = await hint.innerText();
    await page.mouse.click(x, y);
    await expect(hint).not.toHaveText(before);
  }
};

/** By how much green outweighs red at a spot near the map's edge. */
const tealOfMap = async (page: Page) => {
  // The screenshot is an encoded image, so its bytes go into the page as an array of numbers and
  // the browser decodes them on a canvas of one pixel. Red 200 and green 215 give 15.
  const spot = await page.screenshot({ clip: { x: 4, y: 300, width: 1, height: 1 } });
  return page.evaluate(
    async (bytes) => {
      const paint = new OffscreenCanvas(1, 1).getContext("2d")!;
      paint.drawImage(await createImageBitmap(new Blob([new Uint8Array(bytes)])), 0, 0);
      const [red = 0, green = 0] = paint.getImageData(0, 0, 1, 1).data;
      return green - red;
    },
    [...spot],
  );
};

test("an area and a route are drawn and assigned, and alerts follow a lower limit", async ({
  page,
  simulator,
}) => {
  const { trackers, plans } = simulator.world.fleet;
  const { id } = trackers.named("Service car");
  await openAs(page, "demo", "/fleet/areas");
  await button(page, "New area").click();
  await field(page, "Area name").fill(" Quarry ");
  await draw(page, [100, 250], [300, 250]);
  // Two corners don't make an area, so it can't be saved yet.
  await expect(button(page, "Save")).toBeDisabled();
  // This makes four corners, and "Undo" takes back the last one at 80, 400. Three are left, as the
  // saved area says below.
  await draw(page, [200, 520], [80, 400]);
  await button(page, "Undo").click();
  await choose(page, "Alert when it", "Leaves the area");
  await expectAccessible(page);
  // Only the first save fails. The second click sends the same form without typing or drawing
  // anything again, so the page must have kept it.
  simulator.trouble.requests({ path: "/brand/api/fleet/geofences", method: "POST", status: 500, times: 1 });
  await button(page, "Save").click();
  await expect(page.getByText("The server had a problem.")).toBeVisible();
  await button(page, "Save").click();
  await expect(page.getByText("3 corners, alert: Leaves the area")).toBeVisible();

  await page.goto("/fleet/routes");
  await button(page, "New route").click();
  // Two points are enough for a route, unlike for an area. What is missing now is the name.
  await draw(page, [100, 200], [300, 220]);
  await expect(page.getByText("Give it a name")).toBeVisible();
  await field(page, "Route name").fill("North");
  await page.getByRole("slider").fill("300");
  // On a map, the gesture for "back" is easily made by mistake.
  await page.goBack();
  await button(page.getByRole("alertdialog"), "Cancel").click();
  await expect(field(page, "Route name")).toHaveValue("North");
  await button(page, "Save").click();
  await button(page, "North").click();
  // Whoever comes back during a save finds what they saved, and still does after it.
  await field(page, "Route name").fill("Far north");
  // The two seconds leave room to go back and open the route again while its save is still under
  // way.
  simulator.trouble.requests({ path: "/brand/api/fleet/routes", method: "PUT", delay: 2000, times: 1 });
  await button(page, "Save").click();
  await page.goBack();
  await button(page, "North").click();
  // The form is locked while the save runs and released afterwards. Checking both states in this
  // order makes sure that the name is read after the save has ended, not during it.
  await expect(page.locator("main[inert]")).toHaveCount(1);
  await expect(page.locator("main[inert]")).toHaveCount(0);
  await expect(field(page, "Route name")).toHaveValue("Far north");

  await page.goto(`/fleet/vehicle/${id}/settings`);
  await choose(page, "Route", "Far north");
  await page.getByRole("checkbox", { name: "Quarry" }).check();
  await page.getByRole("slider", { name: /faster than/ }).fill("30");
  await field(page, "Price per litre").fill("abc");
  await button(page, "Save settings").click();
  await expect(field(page, "Price per litre")).toHaveAttribute("aria-invalid", "true");
  // The invalid price must stop the whole save. The service car had no stored settings before, so
  // any entry here would come from this form.
  expect(plans.settings.has(id)).toBe(false);
  // A decimal comma is accepted and stored as the number 1.5.
  await field(page, "Price per litre").fill("1,5");
  await expectAccessible(page);
  await button(page, "Save settings").click();
  await expect(page.getByText("Saved", { exact: true })).toBeVisible();
  // The geofences are stored as a JSON string of their ids. The last key of the areas is taken to
  // be that of "Quarry", which was added above.
  expect(plans.settings.get(id)).toMatchObject({
    type: null,
    fuelPricePerL: 1.5,
    geofenceIds: JSON.stringify([[...plans.areas.keys()].at(-1)]),
  });

  // Has to be set before the map opens. Coloured tiles under the area would make the measured tint
  // meaningless.
  simulator.trouble.requests({ path: "/tiles", status: 404, times: Infinity });
  await page.goto("/fleet");
  await button(page, "Service car").click({ position: { x: 100, y: 20 } });
  await button(page.getByRole("dialog"), "Live map").click();
  // The area covers the whole town, so it tints all of the map. Without map tiles nothing else has a colour there.
  await expect.poll(() => tealOfMap(page)).toBeGreaterThan(8);

  // Five minutes of driving let the car break both rules saved above: the limit of 30 and the
  // route "Far north".
  simulator.clock.advance(5 * 60_000);
  await page.goto(`/fleet/vehicle/${id}/alerts`);
  await expect(page.getByText("(limit 30)")).toBeVisible();
  await expect(page.getByText("Off the route Far north")).toBeVisible();
});

test("a failed acknowledgement puts the alert back, and none is acknowledged unseen", async ({
  page,
  simulator,
}) => {
  const { id, device } = simulator.world.fleet.trackers.named("Truck 2 Frozen");
  await openAs(page, "demo", `/fleet/vehicle/${id}/alerts`);
  const theft = page.getByText(/Fuel fell by/);
  await expect(theft).toBeVisible();
  await expectAccessible(page);
  const answer = gate();
  // Holds the answer back, so that the alert can be seen to vanish at the click, before the server
  // has said anything. The failure that follows must bring it back.
  await page.route("**/ack", async (route) => {
    await answer.opened;
    await route.fulfill({ status: 500 });
  });
  await button(page, "Acknowledge").last().click();
  await expect(theft).toBeHidden();
  answer.open();
  await expect(page.getByText("Could not acknowledge. Try again.")).toBeVisible();
  await expect(theft).toBeVisible();
  // Without this, the acknowledgements below would fail as well.
  await page.unroute("**/ack");

  const open = () => simulator.world.fleet.alerts.all().filter(({ isOpen }) => isOpen);
  // Raises an alert that the open page hasn't shown yet. "Acknowledge all" may cover only what the
  // user could see, so this one has to stay open and appear afterwards.
  device.callLocally("sosTest", {});
  await button(page, "Acknowledge all").click();
  await expect(page.getByText("SOS button pressed")).toBeVisible();
  await expect(button(page, "Acknowledge all")).toBeHidden();
  expect(open()).toContainEqual(expect.objectContaining({ type: "sos" }));
  await button(page, "Acknowledge").click();
  await expect(page.getByText("All clear")).toBeVisible();
  await expect.poll(() => open().some(({ deviceId }) => deviceId === id)).toBe(false);
  // Alerts of other vehicles must still be open: the page of one vehicle acknowledges only its
  // own.
  expect(open()).not.toEqual([]);
});

test("seven zones are edited and saved, then all deleted", async ({ page, simulator }) => {
  const tracker = simulator.world.fleet.trackers.named("Truck 1 Chilled");
  const before = tracker.zones();
  const saved = page.getByText("Geofences saved on the device");
  await openAs(page, "demo", `/fleet/vehicle/${tracker.id}/zones`);
  await button(page, "North market").click();
  // Selecting a zone isn't a change, so there is nothing to save yet.
  await expect(button(page, "Save")).toBeHidden();
  await field(page, "Zone name").fill("Bazaar");
  await page.getByRole("slider").fill("640");
  await expectAccessible(page);

  // A tracker that confirms the change but keeps its old settings.
  await page.route("**/rpc/twoway/*", (route) =>
    route.request().postData()?.includes("setConfig")
      ? route.fulfill({ json: { status: "success" } })
      : route.continue(),
  );
  await button(page, "Save").click();
  // The tracker said "success", yet its zones are the old ones. The page can only know this by
  // comparing what the tracker holds after the write.
  await expect(page.getByText("Not saved. Try again.")).toBeVisible();
  await page.unrouteAll();
  await button(page, "Save").click();
  await expect(saved).toBeVisible();
  await expect(button(page, "Save")).toBeHidden();
  // "North market" is the fifth zone, at index 4. with() returns a copy in which only that one
  // differs, so a change to any other zone would fail here.
  expect(tracker.zones()).toEqual(before.with(4, { ...before[4], name: "Bazaar", radius_m: 640 }));

  await page.reload();
  // The names come from the tracker, which keeps all its zones until the save below. Dispatched
  // clicks reach a button even where something covers it.
  for (const { name } of tracker.zones()) {
    await button(page, String(name)).dispatchEvent("click");
    await button(page, "Delete zone").dispatchEvent("click");
  }
  await button(page, "Save").click();
  await expect(saved).toBeVisible();
  await page.reload();
  await expect(page.getByText("0 in all.")).toBeVisible();
  await draw(page, [200, 300]);
  await button(page, "Save").click();
  await expect(saved).toBeVisible();
  // Numbering starts again at 1 once all zones are gone. The latitude only has to be within 0.05
  // of 20.6, as it depends on where the tap falls on the map.
  expect(tracker.zones()).toMatchObject([{ id: 1, name: "Zone 1", lat: expect.closeTo(20.6, 1) }]);

  // A tracker that tells only its first zones would lose the others.
  await page.route("**/rpc/twoway/*", (route) =>
    route.request().postData()?.includes("getConfig")
      ? route.fulfill({ json: { zones: before.slice(0, 3) } })
      : route.continue(),
  );
  await page.reload();
  await draw(page, [200, 300]);
  await button(page, "Save").click();
  await expect(page.getByText("The device may have more geofences")).toBeVisible();
  // Cancelling must write nothing: the tracker still has its single zone, and the new one stays in
  // the page, ready to be saved.
  await button(page, "Cancel").click();
  await expect(button(page, "Save")).toBeEnabled();
  expect(tracker.zones()).toHaveLength(1);
});

test("after a save that broke off with the app, no zone is lost, and a deleted one is dropped", async ({
  page,
  simulator,
}) => {
  const tracker = simulator.world.fleet.trackers.named("Truck 1 Chilled");
  const [first, second, ...others] = tracker.zones();
  const remove = async (name: unknown) => {
    await button(page, String(name)).dispatchEvent("click");
    await button(page, "Delete zone").click();
  };
  let writes = 0;
  // Only calls that write settings are counted, as the counter stands behind the &&. The first
  // write reaches the tracker and the second is refused, so the save breaks off halfway. Later
  // writes go through again.
  await page.route("**/rpc/twoway/*", (route) =>
    route.request().postData()?.includes("setConfig") && ++writes === 2
      ? route.fulfill({ json: { status: "error" } })
      : route.continue(),
  );
  await openAs(page, "demo", `/fleet/vehicle/${tracker.id}/zones`);
  await remove(first!["name"]);
  await button(page, "Save").click();
  await expect(page.getByText("Not saved. Try again.")).toBeVisible();
  // The reload stands for the app being closed. The unfinished change has to come back from before
  // it, or the zones that hadn't been written yet would be lost.
  await page.reload();
  await expect(page.getByText("Unsaved changes")).toBeVisible();
  await remove(second!["name"]);
  await button(page, "Save").click();
  await expect(page.getByText("Geofences saved on the device")).toBeVisible();
  // Exactly the remaining zones, in their old order: the first didn't return, and none of the
  // others went missing between the two saves.
  expect(tracker.zones()).toEqual(others);
});

test("while the backend fails nothing reads as calm, and nothing is overwritten", async ({
  page,
  simulator,
}) => {
  const { trackers, plans } = simulator.world.fleet;
  const { id } = trackers.named("Truck 1 Chilled");
  const stored = plans.settings.get(id);
  // Fails the next reading of this path and no later one. Writes are left alone because only GET
  // is matched.
  const fail = (path: string) =>
    simulator.trouble.requests({ path: `/brand/api/fleet/${path}`, method: "GET", status: 500, times: 1 });
  fail("alerts");
  await openAs(page, "demo", "/fleet/alerts");
  await expect(button(page, "Try again")).toBeVisible();
  await expect(page.getByText(/All clear|No active alerts/)).toHaveCount(0);
  await button(page, "Try again").click();
  await expect(page.getByText(/not acknowledged/)).toBeVisible();

  // Two readings fail with different results: without the settings there is no form to save, while
  // missing drivers only put an alert next to their field.
  fail(`vehicles/${id}/settings`);
  fail("drivers");
  await page.goto(`/fleet/vehicle/${id}/settings`);
  await expect(button(page, "Try again")).toBeVisible();
  await expect(button(page, "Save settings")).toBeHidden();
  await button(page, "Try again").click();
  await expect(page.getByRole("alert").filter({ hasText: "Driver" })).toBeVisible();
  await button(page, "Save settings").click();
  await expect(page.getByText("Saved", { exact: true })).toBeVisible();
  // The driver list didn't load, and saving in that state must not clear what was stored before.
  expect(plans.settings.get(id)).toMatchObject({ ...stored });
});

test("drivers and reminders keep their input until it is stored", async ({ page, simulator }) => {
  const sheet = page.getByRole("dialog");
  await openAs(page, "demo", "/fleet/drivers");
  await page.getByRole("button", { name: /Rohan Desai/ }).click({ position: { x: 80, y: 20 } });
  await expect(page.locator("canvas")).toBeVisible();
  await expectAccessible(page);
  await button(page, "Add a driver").click();
  await button(sheet, "Save").click();
  await expect(sheet.getByText("Give it a name")).toBeVisible();
  await field(page, "Name").fill(" Asha Menon ");
  simulator.trouble.requests({ path: "/brand/api/fleet/drivers", method: "POST", status: 500, times: 1 });
  await button(sheet, "Save").click();
  await expect(sheet.getByText("Not saved. Try again.")).toBeVisible();
  await button(sheet, "Save").click();
  await expect(page.getByText("8 drivers")).toBeVisible();
  // The new driver is the first in the list, so the first menu belongs to that entry. The question
  // below names who is about to be removed.
  await button(page, "More options").first().click();
  await page.getByRole("menuitem", { name: "Delete" }).click();
  await expect(page.getByText("Remove Asha Menon?")).toBeVisible();
  await button(page, "Remove").click();
  await expect.poll(() => simulator.world.fleet.plans.drivers.size).toBe(7);

  // The page opens without its vehicle's name, which a new reminder must carry all the same.
  simulator.trouble.requests({ path: "/api/entitiesQuery/find", status: 500, times: 1 });
  await page.goto(`/fleet/vehicle/${simulator.world.fleet.trackers.named("Truck 1 Chilled").id}/reminders`);
  await expect(page.getByText(/^Overdue/)).toBeVisible();
  await button(page, "Serviced").last().click();
  await expect(page.getByText("Insurance marked as serviced")).toBeVisible();
  await expect(page.getByText(/^Overdue/)).toBeHidden();
  await button(page, "Add a reminder").click();
  await field(page, /^What/).fill("Brakes");
  await field(page, /days/).fill("abc");
  await button(sheet, "Add").click();
  await expect(field(page, /days/)).toHaveAttribute("aria-invalid", "true");
  await field(page, /days/).fill("90");
  // Starts to wait before the click, or the request could be gone already. Its body shows that the
  // vehicle's name was found in spite of the failed query.
  const sent = page.waitForRequest((request) => request.postData()?.includes("Brakes") === true);
  await button(sheet, "Add").click();
  expect((await sent).postDataJSON()).toMatchObject({ deviceName: "Truck 1 Chilled" });
  await expect(button(page, "Serviced")).toHaveCount(4);

  // A second page of the same browser context shares the login. It deletes the reminder while the
  // first page still lists it, and the first page then has to report that instead of a success.
  const elsewhere = await page.context().newPage();
  await elsewhere.goto(page.url());
  const deleted = elsewhere.waitForResponse((reply) => reply.request().method() === "DELETE");
  await button(elsewhere, "Delete").last().click();
  await deleted;
  await button(page, "Serviced").last().click();
  await expect(page.getByText("That is no longer there.")).toBeVisible();
});
