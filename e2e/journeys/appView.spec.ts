/*
 * Drives the app view of a dashboard design in a browser while a simulator plays the cloud and the
 * devices. A test takes designs and devices from `simulator.world`, opens a design through
 * `openAs` and `viewOf`, then works on both ends: it presses things on the page and reads what a
 * device received, or changes a device and reads the page. The small locators at the top are
 * shared by the tests. Order matters throughout: routes and listeners are set before the action
 * they observe, and a check that something stayed the same comes after proof that the news had
 * arrived.
 */
import type { Page } from "@playwright/test";
import { fingerOn } from "../finger";
import { comeBack, expect, expectAccessible, openAs, test } from "../journey";

const viewOf = ({ id }: { id: string }) => `/appView/${id}`;
const tile = (page: Page, id: string) => page.locator(`[data-widget="${id}"]`);
/**
 * Limited to the main area, so a switch of the same name inside a dialog doesn't match.
 */
const output = (page: Page, name: string) => page.getByRole("main").getByRole("switch", { name });
const zones = (page: Page) => page.getByRole("group", { name: "Zones" }).getByRole("button");
/**
 * Works from a closed Options dialog: it opens the dialog, then presses the entry inside it. What
 * that entry opens or changes is left for the caller to wait for.
 */
const option = async (page: Page, name: string) => {
  await page.getByRole("button", { name: "Options" }).click();
  await page.getByRole("dialog").getByRole("button", { name }).click();
};

test("a tile switches its device, and follows what others do to it", async ({ page, simulator }) => {
  const line = simulator.world.devices.named("KC8-1001")!;
  await openAs(page, "demo", viewOf(simulator.world.designs.factoryFloor));
  const door = output(page, "Dock door");
  await expect(door).toContainText("CLOSED");
  await expectAccessible(page);
  await door.click();
  await expect(door).toContainText("OPEN");
  // The command travels to the device apart from the page's own update, so its log is polled
  // rather than read once.
  await expect
    .poll(() => line.received.at(-1))
    .toMatchObject({ method: "setOutput", params: { index: 7, value: true } });
  // Waits until the tile's own command has settled; otherwise the change made next on the device
  // could be mixed up with it.
  await expect(door).toHaveAttribute("aria-busy", "false");
  // This change doesn't come from the page's switch, so the tile can turn back only by hearing of
  // it.
  await line.call("setOutput", { index: 7, value: 0 }, 1000);
  await expect(door).not.toBeChecked();

  // The phone's copy of the design may be older than the wiring.
  simulator.trouble.requests({ path: "/api/dashboard/", delay: 2500, times: 1 });
  await page.reload();
  await expect(door).toBeDisabled();
  // A normal click would wait until the switch is enabled. Forcing it presses during the delay,
  // and the unchecked state at the end shows that the press was not kept for later.
  await door.click({ force: true });
  await expect(page.getByText("Loading…")).toBeVisible();
  await expect(door).toBeEnabled();
  await expect(door).not.toBeChecked();
});

test("a refused command goes back and says so", async ({ page, simulator }) => {
  const refusal = { status: "error", msg: "A truck stands in the gate" };
  simulator.world.devices.named("KC8-1001")!.fit(() => ({ commands: { setOutput: () => refusal } }));
  // The empty function is a placeholder. The promise on the next line runs its callback at once
  // and puts its resolver here, so `release` works before the route can be hit.
  const reply = { release: () => undefined as void };
  const released = new Promise<void>((resolve) => (reply.release = resolve));
  // Holds the command before it leaves the browser. The switch must therefore show as checked
  // before any answer exists, and go back only after `release` lets the refusal through.
  await page.route("**/rpc/twoway/**", (route) => released.then(() => route.continue()));
  await openAs(page, "demo", viewOf(simulator.world.designs.factoryFloor));
  const door = output(page, "Dock door");
  await expect(door).toContainText("CLOSED");
  await door.click();
  await expect(door).toBeChecked();
  reply.release();
  await expect(page.getByText("Dock door: A truck stands in the gate")).toBeVisible();
  await expect(door).not.toBeChecked();
});

test("without a server the kept design opens and says so; before that it switches nothing", async ({
  page,
  simulator,
}) => {
  const { factoryFloor, roomClimate } = simulator.world.designs;
  await openAs(page, "demo", viewOf(factoryFloor));
  // The zone is chosen before the reload because the checks after it look for the freezer's fan
  // without choosing again: the view has to reopen in this zone.
  await zones(page).filter({ hasText: "Cold store" }).click();
  await expect(page.getByText("3 d ago").first()).toBeVisible();

  const server = { fail: () => undefined as void };
  const failed = new Promise<void>((resolve) => (server.fail = resolve));
  // The design request hangs until `fail` is called, which gives time to see the switch disabled
  // while it is unknown whether the server will answer. `fallback` then hands the request on to
  // whatever else handles it.
  await page.route("**/api/dashboard/*", (route) => failed.then(() => route.fallback()));
  await page.reload();
  await expect(output(page, "Freezer fan")).toBeDisabled();
  // The cloud goes down before the held request is let go. In the other order the request could
  // still succeed, and "Last known" would not appear.
  simulator.trouble.cloudDown(true);
  server.fail();
  await expect(page.getByText("Last known")).toBeVisible();

  // This design was not opened earlier in the test, so there is no kept copy to show and the load
  // error appears instead.
  await page.goto(viewOf(roomClimate));
  await expect(page.getByText("The design did not load.")).toBeVisible();
  await page.goto(viewOf(factoryFloor));
  await expect(page.getByText("Last known")).toBeVisible();
  await expect(output(page, "Freezer fan")).toBeEnabled();
  simulator.trouble.cloudDown(false);
  // It loads again by itself once the app hears that the cloud is back, and at once when people return to it.
  await comeBack(page);
  await expect(page.getByText("Last known")).toBeHidden();
});

test("zones come and go with the time of day and the role; who may only look switches nothing", async ({
  page,
  simulator,
}) => {
  const { factoryFloor } = simulator.world.designs;
  // Gives local time as HH:MM and runs over midnight by itself: at 23:50, 60 minutes ahead is
  // "00:50".
  const inMinutes = (minutes: number) => new Date(Date.now() + minutes * 60_000).toTimeString().slice(0, 5);
  const stored = JSON.stringify(factoryFloor.configuration);
  // The lazy match ends at the first closing brace, and without a global flag only the first
  // schedule in the text is replaced. The zone then starts in about five minutes, whatever the
  // time of the test run.
  const soon = stored.replace(
    /"sched":\{.*?\}/,
    `"sched":{"from":"${inMinutes(5)}","to":"${inMinutes(60)}"}`,
  );
  factoryFloor.configuration = JSON.parse(soon);
  // Installed before the page opens, so that the timers the page starts are under the test's
  // control.
  await page.clock.install();
  await openAs(page, "viewer", viewOf(factoryFloor));
  // A list of patterns must match in number as well as in order, so this also proves that the
  // third zone is absent.
  await expect(zones(page)).toHaveText([/Packing hall/, /Cold store/]);
  await expect(output(page, "Hall lights")).toBeDisabled();
  await expect(page.getByText("You can see these, but not switch them.")).toBeVisible();
  await expect(page.getByRole("button", { name: "Controls" })).toBeHidden();
  // Means six minutes, not six hours. Opened at 10:00:40, the zone starts at 10:05 and the clock
  // lands just after 10:06:40, inside the window that ends at 11:00.
  await page.clock.fastForward("06:00");
  await expect(zones(page)).toHaveText([/Packing hall/, /Cold store/, /Night shift/]);
});

test("a tile leads to a zone, a search to a tile, and the controls stand together", async ({
  page,
  simulator,
}) => {
  await openAs(page, "admin", viewOf(simulator.world.designs.factoryFloor));
  await tile(page, "zHall-7").getByRole("link").click();
  await expect(output(page, "Freezer fan")).toBeVisible();

  await option(page, "Find a widget");
  // The word isn't part of the title "Daylight", so the search has to look at more than titles.
  await page.getByRole("searchbox").fill("lux");
  await page.getByRole("dialog").getByText("Daylight").click();
  await expect(tile(page, "zHall-11")).toBeInViewport();

  await page.getByRole("button", { name: "Controls" }).click();
  const pump = page.getByRole("dialog").getByRole("switch", { name: "Boiler pump" });
  await pump.scrollIntoViewIfNeeded();
  // Either state will do, since the test doesn't set the pump beforehand.
  await expect(pump).toContainText(/HEATING|Off/);
  // The freezer's fan was on in its last report.
  await expect(page.getByRole("dialog").getByLabel(/^Offline, /)).toBeVisible();
  await expectAccessible(page);
});

test("a design is viewed as another of its devices, and as no other", async ({ page, simulator }) => {
  const { designs, devices } = simulator.world;
  // The names are unpacked by position, so the order of the list decides which variable holds
  // which device.
  const [office, chill, pump] = ["KT1-4002", "KT1-4001", "KS1-2001"].map((name) => devices.named(name)!);
  office!.measure("temperature", 21.5);
  chill!.measure("temperature", 4.5);
  const temperature = tile(page, "zRoom-1");
  // Asks for a device that the design can't be viewed as. The view has to fall back to the
  // office's 21.5 rather than follow the address.
  await openAs(page, "demo", `${viewOf(designs.roomClimate)}?as=${pump!.record.id}`);
  await expect(temperature).toContainText("21.5 °C");

  await option(page, "View as another device");
  await expect(page.getByRole("dialog").getByText("Chill room climate")).toBeVisible();
  // An absent text passes this check at once, so the line before it first waits until the list has
  // been filled.
  await expect(page.getByRole("dialog").getByText("Boiler pump")).toBeHidden();
  await page.getByRole("dialog").getByText("Chill room climate").click();
  await expect(temperature).toContainText("4.5 °C");
  await expect(page.getByRole("banner")).toContainText("Chill room climate");

  // Takes the viewed device away from the customer while it is on screen.
  chill!.record.customerId = "";
  // The wait is set up before people come back, or a quick answer could be missed. The body and a
  // short pause follow because the banner already reads as expected: checked too early, it would
  // pass before the page had used the new list.
  const listed = page.waitForResponse(/brand\/api\/devices\?/);
  await comeBack(page);
  await (await listed).finished();
  await page.waitForTimeout(300);
  await expect(page.getByRole("banner")).toContainText("Chill room climate");
  await temperature.click();
  await expect(page.getByText("Not found")).toBeVisible();
  // Losing the device must not quietly bring back the office's reading, which was the fallback at
  // the start.
  await expect(page.getByText("21.5")).toBeHidden();
  await page.goBack();
  await expect(page.getByRole("banner")).toContainText("Chill room climate");
});

test("under a finger a control stays, and does it for the device that people look at, whatever colleagues do", async ({
  page,
  simulator,
}) => {
  const { designs, devices, dashboards } = simulator.world;
  const [line, pump, office, chill] = ["KC8-1001", "KS1-2001", "KT1-4002", "KT1-4001"].map((name) =>
    devices.named(name)!,
  );
  // Builds a design with one slider per device id, stacked two rows apart: the first is `w0`, "Fan
  // 0" at row 0, the second `w1`, "Fan 1" at row 2. The bindings differ only in the device.
  const design = (...ids: string[]) => {
    const bind = { channel: "dac1", rpc: "setDac", index: 1 };
    const widgets = ids.map((deviceId, y) => ({
      id: `w${y}`,
      type: "dimmer",
      x: 0,
      y: 2 * y,
      w: 12,
      h: 2,
      style: { label: `Fan ${y}` },
      bind: { ...bind, deviceId },
    }));
    return { kestrin: { kind: "custom", layouts: [{ groups: [{ id: "z", name: "All", widgets }] }] } };
  };
  const fans = designs.add("Fans", design(pump!.record.id));
  await openAs(page, "demo", `${viewOf(fans)}?as=${chill!.record.id}`);
  await expect(page.getByRole("banner")).toContainText("Chill room climate");
  // The design gains a second device while it is open. "Fan 1" exists only in the new version, so
  // seeing it proves that the page has taken the change.
  fans.configuration = design(pump!.record.id, office!.record.id);
  await comeBack(page);
  await expect(page.getByRole("slider", { name: "Fan 1" })).toBeVisible();
  await option(page, "View as another device");
  await page.getByRole("dialog").getByText("Packing line").click();
  const fan = page.getByRole("slider", { name: "Fan 0" });
  await expect(fan).toHaveAttribute("aria-valuenow", "60");

  const finger = await fingerOn(page, fan);
  // The finger stays down after this move, so the gesture is still open while the dashboard
  // disappears beneath it.
  await finger.move(-60, 0);
  dashboards.all.delete(fans.id);
  // Registered before the return to the page, and awaited before the finger lifts. The slider thus
  // has to outlive the news that its dashboard is gone.
  const answered = page.waitForResponse(`**/api/dashboard/${fans.id}`);
  await comeBack(page, 200_000);
  await answered;
  await finger.lift();
  await expect(page.getByText("Not found")).toBeVisible();
  // The first slider is bound to the pump, but the view was switched to the packing line, so the
  // command must arrive there and the pump's log must stay empty.
  await expect.poll(() => line!.received.at(-1)?.method).toBe("setDac");
  expect(pump!.received).toEqual([]);
});

test("a pause holds the readings, and full screen takes the bar away", async ({ page, simulator }) => {
  const office = simulator.world.devices.named("KT1-4002")!;
  office.measure("temperature", 21.5);
  let heard = "";
  // Collects the text of incoming frames. It is attached before the page opens so that the socket
  // is caught from its start.
  page.on("websocket", (socket) => socket.on("framereceived", ({ payload }) => (heard += String(payload))));
  const temperature = tile(page, "zRoom-1");
  await openAs(page, "demo", viewOf(simulator.world.designs.roomClimate));
  await expect(temperature).toContainText("21.5");
  await option(page, "Pause");
  await expect(page.getByText("Live readings are paused")).toBeVisible();
  office.measure("temperature", 30.5);
  // Proves that the new reading has reached the browser. Without this, the tile could still show
  // 21.5 merely because nothing had come yet, and the pause would go untested.
  await expect.poll(() => heard).toContain('"30.5"');

  await option(page, "Fullscreen");
  await expect(page.getByRole("banner")).toBeHidden();
  await expect(temperature).toContainText("21.5");
  // The bar is hidden in full screen, so the button has to be found in the main area. No new
  // measurement follows: the 30.5 held back during the pause must appear.
  await page.getByRole("main").getByRole("button", { name: "Resume" }).click();
  await expect(temperature).toContainText("30.5 °C");
  await page.getByRole("button", { name: "Leave full screen" }).click();
  await expect(page.getByRole("banner")).toBeVisible();
});

test("a broken design opens with what is readable, and one that is too new elsewhere", async ({
  page,
  simulator,
}) => {
  // Listening starts before the design opens, so that requests made while it loads are counted
  // too.
  const asked: string[] = [];
  page.on("request", (request) => asked.push(request.url()));
  await openAs(page, "demo", viewOf(simulator.world.designs.damaged));
  await expect(tile(page, "w1")).toContainText(/Still readable.*°C/);
  // The markup in the design has to come out as literal text in the title.
  await expect(page.getByTitle("<img src=x onerror=alert(1)>")).toBeVisible();
  await zones(page).last().click();
  await expect(page.getByText("This zone has no widgets yet.")).toBeVisible();
  expect(asked.filter((url) => url.includes("elsewhere.example"))).toEqual([]);

  await page.goto(viewOf(simulator.world.designs.tooNew));
  await expect(page.getByText("This design is newer than this app")).toBeVisible();
  // A design too new for this view is handed to the other one, and `own=1` in the address records
  // that.
  await expect(page).toHaveURL(/\/dashboardView\/.*own=1/);
});

test("a dashboard changes between its views, and one without a design opens as the platform's", async ({
  page,
  simulator,
}) => {
  const { designs, dashboards } = simulator.world;
  await openAs(page, "demo", viewOf(designs.factoryFloor));
  await option(page, "Open as own design");
  await expect(
    page.frameLocator("main iframe").getByText(`/dashboards/${designs.factoryFloor.id}`),
  ).toBeVisible();
  await expect(page.getByRole("button", { name: "Edit on this phone" })).toBeVisible();
  await page.getByRole("button", { name: "Open in the app view" }).click();
  await expect(output(page, "Dock door")).toBeVisible();

  // The dashboard is stored as "Energy", but the heading must take the name from the address, with
  // `%20` read as a space.
  await page.goto(`/dashboardView/${dashboards.named("Energy")!.id}?name=My%20meters`);
  await expect(page.getByText("This dashboard has none yet")).toBeVisible();
  await expect(page.frameLocator("main iframe").getByText("Signed in as")).toBeVisible();
  await expect(page.getByRole("heading", { name: "My meters" })).toBeVisible();
});

test("a tile far below catches up when people scroll to it, and rolls its figure there", async ({
  page,
  simulator,
}) => {
  // The roll is looked for below, so the page must not be asked to reduce motion.
  await page.emulateMedia({ reducedMotion: "no-preference" });
  const office = simulator.world.devices.named("KT1-4002")!;
  office.measure("temperature", 21.5);
  const bind = { deviceId: office.record.id, channel: "temperature", source: "timeseries" };
  // A hundred tiles of three rows each put `w99` at row 297, far below the first screen. Twelve of
  // them, 0, 9, 18 and so on up to 99, are bound to the sensor, which includes both tiles compared
  // below.
  const widgets = Array.from({ length: 100 }, (_, y) => ({
    id: `w${y}`,
    type: "value",
    x: 0,
    y: 3 * y,
    w: 12,
    h: 3,
    // If all of them changed, the page would be too busy to animate.
    bind: y % 9 === 0 ? bind : {},
  }));
  const layouts = [{ groups: [{ id: "zAll", name: "All", widgets }] }];
  await openAs(
    page,
    "demo",
    viewOf(simulator.world.designs.add("Long", { kestrin: { kind: "custom", layouts } })),
  );
  const [first, last] = [tile(page, "w0"), tile(page, "w99")];
  await expect(last).toHaveAttribute("data-out-of-view");
  await expect(last).toContainText("21.5");
  office.measure("temperature", 31.6);
  // The first tile shows that the reading has arrived; only then does the old figure in the last
  // one mean that it was held back.
  await expect(first).toContainText("31.6");
  await expect(last).toContainText("21.5");

  await last.scrollIntoViewIfNeeded();
  await expect(last).toContainText("31.6");
  await expect(last).not.toHaveAttribute("data-out-of-view");
  // The animation may be over between two checks from outside.
  const seen = await last.evaluateHandle((box) => {
    // This object lives in the page, and `seen` is a handle to it. `||=` keeps `began` true once a
    // roll was noticed, even if the mark is gone by the next look.
    const roll = { began: false };
    const look = () => (roll.began ||= box.querySelector("[data-before]") !== null);
    new MutationObserver(look).observe(box, { subtree: true, childList: true, attributes: true });
    return roll;
  });
  // A figure that has just changed takes the next value without an animation, and the sensor also sends reports of its
  // own.
  let value = 40.5;
  // Each try sends a new figure, 41.5 first and then 42.5, because repeating the old one would
  // change nothing. A failed check inside starts another try after 700 ms, and `value` keeps the
  // last figure for the checks that follow.
  await expect(async () => {
    office.measure("temperature", ++value);
    await expect(last).toContainText(String(value));
    expect(await seen.jsonValue()).toEqual({ began: true });
  }).toPass({ intervals: [700] });
  // The roll has to clean up after itself: no earlier figure may stay visible beside the final
  // one.
  await expect(last.locator("[data-before]:visible")).toHaveCount(0);
  await expect(last).toContainText(String(value));
});
