/*
 * Plays through the fleet pages in a phone-sized browser, against a simulated fleet that a test
 * can read and alter behind the app's back. Tests act through the small helpers at the top, then
 * check the page and in places also what the simulated tracker received. There are two clocks: the
 * simulator's moves vehicles and lets commands time out, while the page's fires its timers. Gates
 * hold back chosen requests, so that answers arrive in a fixed order. Routes and faults have to be
 * in place before the step whose requests they are meant to catch.
 */
import type { Locator, Page } from "@playwright/test";
import { button, expect, expectAccessible, gate, openAs, test } from "../journey";

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true });

const row = (page: Page, name: string) => page.getByRole("article", { name, exact: true });
/**
 * Searches inside main only, so a button with the same vehicle name elsewhere on the page doesn't
 * match.
 */
const marker = (page: Page, name: string) => button(page.getByRole("main"), name);
/**
 * Rounds to whole pixels, so that two readings can be compared with toEqual: x 10.2 and width 30
 * give 25. An element that isn't visible has no bounding box, and the destructuring then throws.
 */
const centre = async (what: Locator) => {
  const { x, y, width, height } = (await what.boundingBox())!;
  return { x: Math.round(x + width / 2), y: Math.round(y + height / 2) };
};

/**
 * Clicks at a fixed offset from the button's top left corner instead of its middle. The action is
 * then looked up inside the dialog, because the page may have a button of the same name.
 */
const fromSheet = async (page: Page, vehicle: string, action: string) => {
  await button(page, vehicle).click({ position: { x: 100, y: 20 } });
  await button(page.getByRole("dialog"), action).click();
};
/**
 * Relies on the menu button being the last one in the vehicle's row. The menu entry is looked up
 * in the whole page, not in the row.
 */
const fromList = async (page: Page, vehicle: string, entry: string) => {
  await row(page, vehicle).getByRole("button").last().click();
  await page.getByRole("menuitem", { name: entry }).click();
};

const startSelecting = async (page: Page) => {
  await button(page, "More options").click();
  await page.getByRole("menuitem", { name: "Select" }).click();
};

test("vehicles are filtered, saved as a group and followed on the map", async ({ page, simulator }) => {
  // Has to come before the page is opened, so that the page's timers are created on the clock that
  // fastForward moves later.
  await page.clock.install();
  await openAs(page, "demo", "/fleet");
  await expect(page.getByText("12 vehicles")).toBeVisible();
  await button(page, "2 Offline").click();
  // An array checks the number and the order of the rows as well as their text, so a third row
  // would fail here.
  await expect(page.getByRole("article")).toHaveText([/Van 5.*Offline, 2 d ago/, /Van 7.*Offline, never/]);
  await expect(button(row(page, "Van 7 Just delivered"), "Locate")).toBeDisabled();
  await button(page, "5 Moving").click();
  // The capitals show that the search ignores case. It narrows the filter chosen just before: of
  // the five moving vehicles, two are trucks.
  await page.getByRole("searchbox").fill("TRUCK");
  await expect(page.getByRole("article")).toHaveCount(2);
  await expectAccessible(page);

  await startSelecting(page);
  for (const name of ["Truck 1 Chilled", "Truck 2 Frozen"])
    await page.getByRole("checkbox", { name }).check();
  await button(page, "Save as a group").click();
  // The spaces around the name must be dropped on saving, as the message below has the quotes
  // directly around it.
  await page.getByRole("dialog").getByRole("textbox").fill(" Cold chain ");
  await button(page, "Save").click();
  await expect(page.getByText('Group "Cold chain" saved')).toBeVisible();

  await page.reload();
  await button(page, "Cold chain (2)").click();
  await expect(page.getByRole("article")).toHaveCount(2);
  await startSelecting(page);
  // all() takes what is there at that moment and doesn't wait. The count of two above makes sure
  // that the list has already been narrowed to the group, and "Map (2)" below fails if a box was
  // missed.
  for (const box of await page.getByRole("checkbox").all()) await box.check();
  await button(page, "Map (2)").click();

  // One of them is blocked from driving: a reload moves the other's marker, but not the camera.
  simulator.world.fleet.trackers.named("Truck 2 Frozen").device.callLocally("setCutoff", { on: 1 });
  const [driving, held] = [marker(page, "Truck 1 Chilled"), marker(page, "Truck 2 Frozen")];
  // The page must know of the block before positions are measured. Otherwise the held truck's
  // marker could still move with the next load, and the comparison below would fail for the wrong
  // reason.
  await button(page, "Refresh").click();
  await expect(row(page, "Truck 2 Frozen")).toContainText("Parked");
  const [from, heldAt] = [await centre(driving), await centre(held)];
  // Ten seconds pass on both clocks, the simulator's first: by the time the page's timer asks
  // again, the driving truck already has a new position to report.
  simulator.clock.advance(10_000);
  await page.clock.fastForward(10_000);
  await expect.poll(() => centre(driving)).not.toEqual(from);
  // The driving marker has moved, so the new positions are on the map. A camera that had panned or
  // zoomed along would have shifted this marker too, which is why one plain comparison is enough.
  expect(await centre(held)).toEqual(heldAt);

  await fromList(page, "Truck 1 Chilled", "Trip (24 hours)");
  await expect(page.getByText(/Trip, last 24 hours: \d{4} points/)).toBeVisible();
  await fromList(page, "Truck 1 Chilled", "Show geofences");
  await expect(page.getByText("Geofences: 7")).toBeVisible();
  await expect(page.getByText("North market")).toBeVisible();
  await expectAccessible(page);

  await fromList(page, "Truck 1 Chilled", "Diagnostics (OBD)");
  await expect(page.getByText("No engine faults reported")).toBeVisible();
  await page.goBack();
  await expect(page.getByText("Geofences: 7")).toBeVisible();
  await button(page, "Overview").click();
  await expect(button(page, "Cold chain (2)")).toHaveAttribute("aria-pressed", "true");

  // Without new reports it is unknown whether it is still driving.
  const dot = row(page, "Truck 1 Chilled").locator("span[style*=background]");
  await expect(dot).toHaveCSS("background-color", "rgb(34, 197, 139)");
  // From here the page gets no answers under this path. Ten seconds on its own clock are enough
  // for the dot to lose its green, though the last report did say that the truck was driving.
  simulator.trouble.requests({ path: "/api", drop: true });
  await page.clock.fastForward(10_000);
  await expect(dot).toHaveCSS("background-color", "rgb(89, 93, 102)");
  await button(page, "Truck 1 Chilled").click({ position: { x: 100, y: 20 } });
  await expect(page.getByRole("dialog").getByText("Unknown")).toBeVisible();
});

test("the list follows a finger between a tenth and six tenths of the map", async ({ page }) => {
  await openAs(page, "demo", "/fleet");
  await button(page, "Map").click();
  const title = page.getByRole("heading", { name: "11 vehicles" });
  const map = (await page.getByRole("main").boundingBox())!;
  // The part of the map's height from the top of the list's title down. With a map from y 0 to 800
  // and the title at 656, it is 1 - 656 / 800 = 0.18.
  const share = async () => 1 - ((await title.boundingBox())!.y - map.y) / map.height;
  const devtools = await page.context().newCDPSession(page);
  // Moves one finger straight up or down in eight equal steps, starting from wherever the title is
  // now. From y 600 to 840 each step is 30 pixels. Playwright's own touchscreen can only tap,
  // hence the raw events, and a touchEnd must carry no points.
  const drag = async (to: number) => {
    const { x, y } = await centre(title);
    const finger = (step: number) => [{ x, y: y + ((to - y) * step) / 8 }];
    await devtools.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: finger(0) });
    for (let step = 1; step <= 8; step++)
      await devtools.send("Input.dispatchTouchEvent", { type: "touchMove", touchPoints: finger(step) });
    await devtools.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  };
  // toBeCloseTo allows a difference of less than 0.005 by default. Polling gives the list time to
  // come to rest.
  await expect.poll(share).toBeCloseTo(0.18);
  // Both drags aim past the limits: 840 is almost the bottom of the 844 pixel high screen and 100
  // is near its top. The list has to stop at a tenth and at six tenths instead of following all
  // the way.
  await drag(840);
  await expect.poll(share).toBeCloseTo(0.1);
  await drag(100);
  await expect.poll(share).toBeCloseTo(0.6);
});

test("a late trip and a failed read of zones leave nothing under another vehicle", async ({
  page,
  simulator,
}) => {
  const { trackers } = simulator.world.fleet;
  await openAs(page, "demo", "/fleet");
  await button(page, "Map").click();
  const late = gate();
  // Holds this vehicle's trip until the gate opens. The closing star also matches a query string.
  // The route must exist before the trip is requested, or the answer would come at once.
  await page.route(`**/${trackers.named("Service car").id}/values/timeseries*`, async (route) => {
    await late.opened;
    await route.continue();
  });
  await fromList(page, "Service car", "Trip (24 hours)");
  await expect(page.getByText("Loading the trip…")).toBeVisible();
  await fromList(page, "Truck 1 Chilled", "Show geofences");
  // The trip is released only after another vehicle's geofences were asked for, so its answer
  // belongs to something that is no longer shown.
  late.open();
  await expect(page.getByText("Geofences: 7")).toBeVisible();
  await expect(page.getByText(/Trip, last|Loading the trip/)).toBeHidden();

  trackers.named("Service car").device.disconnect();
  await fromList(page, "Service car", "Show geofences");
  await expect(page.getByText("The device did not answer about geofences.")).toBeVisible();
  // The error has to replace the seven zones of the truck shown before. If they stayed, they would
  // read as those of the service car.
  await expect(page.getByText(/Geofences: |North market/)).toHaveCount(0);
});

test("a stopped engine stands; a refusing tracker says so, and a silent one may have heard it", async ({
  page,
  simulator,
}) => {
  const { trackers } = simulator.world.fleet;
  await openAs(page, "demo", "/fleet");
  // Waits for a speed first, so that "Parked" further down is the effect of the command and not
  // how the truck stood from the start.
  await expect(row(page, "Truck 1 Chilled")).toContainText("km/h");
  await fromSheet(page, "Truck 1 Chilled", "Stop the engine");
  await expect(page.getByText("Stop the engine sent: Truck 1 Chilled")).toBeVisible();
  await expect(row(page, "Truck 1 Chilled")).toContainText("Parked");

  trackers.named("Truck 2 Frozen").refuse();
  await fromSheet(page, "Truck 2 Frozen", "Stop the engine");
  await expect(page.getByText("Truck 2 Frozen: The tracker is locked")).toBeVisible();

  simulator.trouble.silenceDevice(trackers.named("Service car").id);
  await fromSheet(page, "Service car", "Stop the engine");
  await expect(page.getByText("Service car: Stop the engine…")).toBeVisible();
  // Each attempt moves the simulator on by another 12 seconds, so it doesn't matter if the command
  // began to wait only after an earlier advance. The short inner timeout lets the next attempt
  // start soon.
  await expect(async () => {
    simulator.clock.advance(12_000);
    await expect(
      page.getByText("No answer from Service car. It may have been done all the same."),
    ).toBeVisible({ timeout: 500 });
  }).toPass();

  // The state is unknown until the vehicle has answered, also after a restart of the app.
  await button(page, "Service car").click({ position: { x: 100, y: 20 } });
  const doubt = page.getByText(/^Stop the engine, .*No answer from Service car/);
  await expect(page.getByRole("dialog").locator(doubt)).toBeVisible();
  await button(page.getByRole("dialog"), "Security").click();
  await expect(doubt).toBeVisible();
  await page.reload();
  await expect(doubt).toBeVisible();
  simulator.trouble.clear();
  // The opposite command settles the doubt as well: once the vehicle has answered any cutoff
  // command, its state is known again.
  await button(page, "Let the engine start").click();
  await expect(doubt).toBeHidden();

  // Without a network nothing has left the phone, so there is no doubt.
  await page.context().setOffline(true);
  await button(page, "Stop the engine").click();
  await expect(page.getByText("Stop the engine did not go through.")).toBeVisible();
  await expect(doubt).toBeHidden();
  await page.context().setOffline(false);

  // An older command from another page is answered last: it is neither what holds, nor what people read.
  const late = gate();
  // With times set to 1 only the next command is held. The newer one, sent after it from the list,
  // passes this route and is answered first.
  await page.route("**/rpc/twoway/*", (route) => late.opened.then(() => route.continue()), { times: 1 });
  await button(page, "Stop the engine").click();
  await button(page, "Back").click();
  await fromSheet(page, "Service car", "Let the engine start");
  await expect(page.getByText("Let the engine start sent: Service car")).toBeVisible();
  const orders = () =>
    trackers
      .named("Service car")
      .device.received.filter(({ method }) => method === "setCutoff")
      .map(({ params }) => params);
  // The newer command is already counted here. What comes after it must be the late stop followed
  // by a second release: the app repeats the newer order, so that the engine doesn't end up
  // blocked by the older one.
  const before = orders().length;
  // Starts to watch before the gate opens, so that a short-lived message isn't missed. Both
  // outcomes become a boolean, as running into the timeout is the wanted result. The exact match
  // leaves out the pending text, which ends in an ellipsis.
  const isTold = page
    .getByText("Service car: Stop the engine", { exact: true })
    .waitFor({ timeout: 1500 })
    .then(
      () => true,
      () => false,
    );
  late.open();
  await expect.poll(() => orders().slice(before)).toEqual([{ on: 1 }, { on: 0 }]);
  expect(await isTold).toBe(false);

  // Nor does its failure hide what became of the newer one.
  const [lost, held] = [gate(), gate()];
  // Tells the two commands apart by their body, so each waits at its own gate: the stop is then
  // aborted, the release goes through.
  await page.route("**/rpc/twoway/*", async (route) => {
    const isStop = route.request().postData()!.includes('"on":1');
    await (isStop ? lost : held).opened;
    await (isStop ? route.abort() : route.continue());
  });
  const isSent = page.getByText("Let the engine start sent: Service car");
  await fromSheet(page, "Service car", "Stop the engine");
  await fromSheet(page, "Service car", "Let the engine start");
  // The earlier release left a message with the same text. It has to be gone first, or the last
  // check would pass on the old one.
  await expect(isSent).toBeHidden();
  lost.open();
  // Gives the page time to handle the failed stop before the newer command is answered. Nothing
  // visible marks that moment.
  await page.waitForTimeout(300);
  held.open();
  await expect(isSent).toBeVisible();
});

test("a vehicle's pages have its new name at once, and say so once it is sold", async ({
  page,
  simulator,
}) => {
  // Taken up front, because the test then renames the tracker and deletes it, after which a lookup
  // by this name can't be relied on.
  const { id, device } = simulator.world.fleet.trackers.named("Truck 1 Chilled");
  const title = page.getByText("Security and power");
  await page.clock.install();
  await openAs(page, "demo", "/fleet");
  await fromSheet(page, "Truck 1 Chilled", "Security");
  await expect(title).toBeVisible();
  await page.goBack();
  device.record.name = "Truck 9 Lent";
  await page.clock.fastForward(11_000);
  await fromSheet(page, "Truck 9 Lent", "Security");
  await expect(title).toBeVisible();
  await expect(page.getByText("Truck 1 Chilled")).toBeHidden();
  await expect(page.getByText("Truck 9 Lent")).toBeVisible();

  simulator.world.devices.all.delete(id);
  await page.clock.fastForward(61_000);
  await expect(page.getByText("Not found")).toBeVisible();
  await expect(button(page, "Stop the engine")).toBeHidden();
});

test("the viewer has no commands, also not by address", async ({ page, simulator }) => {
  await openAs(page, "viewer", "/fleet");
  await button(page, "Truck 4 Tipper").click({ position: { x: 100, y: 20 } });
  const sheet = page.getByRole("dialog");
  // These eight buttons and no others, in this order: a command such as "Stop the engine" in the
  // sheet would fail the check.
  await expect(sheet.getByRole("button")).toHaveText(
    "Locate,Trips,Report,Fuel,Alerts,Live map,Diagnostics,Share".split(","),
  );
  await expectAccessible(page);
  await button(sheet, "Diagnostics").click();
  await expect(page.getByText("P0301")).toBeVisible();
  // toBeHidden also passes on a page that is still empty. The wait for a fault code before it
  // makes sure that the diagnostics have loaded.
  await expect(button(page, "Clear fault codes")).toBeHidden();

  const { id, device } = simulator.world.fleet.trackers.named("Truck 4 Tipper");
  await page.goto(`/fleet/vehicle/${id}/security`);
  await expect(page.getByText(/access/i).first()).toBeVisible();
  // Empty for the whole test: neither the sheet, nor the diagnostics, nor the address typed by
  // hand sent anything to the device.
  expect(device.received).toEqual([]);
});

test("only the place of a truck that is heard is shared as live", async ({ page }) => {
  // Replaces the system's share dialog with one that writes the shared text into the page title,
  // where it can be awaited. It must be registered before the page opens, as the app's own scripts
  // run after it.
  await page.addInitScript(() => {
    Object.assign(navigator, {
      canShare: () => true,
      share: async ({ text = "" }) => (document.title = text),
    });
  });
  await openAs(page, "demo", "/fleet");
  await fromSheet(page, "Truck 1 Chilled", "Share");
  await expect(page).toHaveTitle(/^Truck 1 Chilled live location: http/);
  await fromSheet(page, "Van 5 Spares", "Share");
  await expect(page).toHaveTitle(/^Van 5 Spares · Offline, 2 d ago: http/);

  // The fuel level of its last report still holds.
  await fromSheet(page, "Van 5 Spares", "Fuel");
  await expect(page.getByRole("main")).toContainText(/\d %\s*Now\s*2 d ago/);
});

test("fault codes are cleared", async ({ page, simulator }) => {
  await openAs(
    page,
    "demo",
    `/fleet/vehicle/${simulator.world.fleet.trackers.named("Truck 4 Tipper").id}/diagnostics`,
  );
  await expect(page.getByText("Check-engine light on, 2 stored codes")).toBeVisible();
  await button(page, "Clear fault codes").click();
  await expect(page.getByText("Asked to clear.")).toBeVisible();
  // The button only asks the vehicle to clear its codes. The page has to read them again before it
  // can say that there are none.
  await button(page, "Refresh").click();
  await expect(page.getByText("No stored fault codes.")).toBeVisible();
  await expect(button(page, "Clear fault codes")).toBeDisabled();
});

test("a tracker's settings are saved only over what was read; its commands work without", async ({
  page,
  simulator,
}) => {
  const tracker = simulator.world.fleet.trackers.named("Truck 3 Containers");
  // A copy, because the test changes the tracker's settings below and still needs the values from
  // the start.
  const before = { ...tracker.settings };
  // Fails a single call, the reading of the settings as the page opens. The SOS test and the
  // second reading after it go through.
  simulator.trouble.requests({ path: "/api/plugins/rpc", status: 504, times: 1 });
  await openAs(page, "demo", `/fleet/vehicle/${tracker.id}/security`);
  await expect(page.getByText("The device is offline or not answering.")).toBeVisible();
  await expect(button(page, "Save settings")).toBeHidden();
  await button(page, "SOS test").click();
  await expect.poll(() => tracker.sosTests).toHaveLength(1);

  await button(page, "Try again").click();
  const geofence = page.getByRole("checkbox", { name: "Sound it when it leaves a geofence" });
  await geofence.check();
  const armed = page.getByText("Armed", { exact: true });
  await expect(armed).toBeVisible();
  await page.getByRole("switch", { name: "Alert on vibration while parked" }).uncheck();
  // A lost network doesn't discard the edit, and the save doesn't overwrite what a colleague has set in the meantime.
  tracker.settings.idle_min = 45;
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  // Leaves time for a reload that the returning network may set off. Only then does the ticked box
  // show that the edit survived it.
  await page.waitForTimeout(500);
  await expect(geofence).toBeChecked();
  tracker.refuse();
  await button(page, "Save settings").click();
  await expect(page.getByText("The tracker is locked")).toBeVisible();
  tracker.refuse(false);
  await button(page, "Save settings").click();
  await expect(page.getByText("Saved on the device")).toBeVisible();
  await expect(armed).toBeHidden();
  // The section is sent as a whole, so a value read before the colleague's change would undo it.
  // Expected are the starting values with both edits and the colleague's 45. findLast skips the
  // attempt that was refused.
  expect(tracker.device.received.findLast(({ method }) => method === "setConfig")?.params).toEqual({
    section: "tracker",
    data: { ...before, siren_geo: 1, tamper: 0, idle_min: 45 },
  });
});
