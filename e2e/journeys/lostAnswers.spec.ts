/*
 * Checks how the app behaves when a change is carried out but its answer is lost, or when the
 * change never arrives at all. The app can't tell the two apart, so the tests arm one loss just
 * before a press, then repeat, correct or take back the change, and look in the simulated world or
 * on the page for duplicates, leftovers and damage to older entries. The table near the end makes
 * one test for each kind of thing that can be stopped, and checks that the app's own retries don't
 * undo what somebody else does afterwards.
 */
import type { World } from "@kestrin/simulator";
import type { Locator, Page } from "@playwright/test";
import { expect, loseAnswer, openAs, test } from "../journey";
import { goWithin } from "../walk/visit";

/**
 * Tested against the raw request body, so it relies on JSON without a space after the colon.
 * Two-way calls with other methods go through untouched.
 */
const commands = /"method":"(devices\.control|lock|irrf|zigbee)"/;
/**
 * `first()` allows a name that occurs more than once, where Playwright would otherwise refuse to
 * choose. The click lands 20 pixels from the top left corner and not in the middle. `exact` has no
 * effect when the name is a regular expression.
 */
const press = (within: Page | Locator, name: string | RegExp) =>
  within
    .getByRole("button", { name, exact: true })
    .first()
    .click({ position: { x: 20, y: 20 } });

/** The next change at this address never arrives. */
const loseRequest = async (page: Page, address: string) => {
  // Belongs to one call of `loseRequest`, so each call loses exactly one change. Reads pass and
  // don't use it up, and `fallback` hands the request on to routes that were registered earlier.
  let isLost = false;
  await page.route(address, (route) => {
    if (isLost || route.request().method() === "GET") return route.fallback();
    isLost = true;
    return route.abort();
  });
};

test("what was done, and whose answer is lost, isn't told as a no", async ({ page, simulator }) => {
  const { panels, devices } = simulator.world;
  const panel = `/panels/${panels.hub.id}`;
  const board = `/devices/device/${devices.named("KC8-1001")!.record.id}`;
  await openAs(page, "demo", "/more");
  await page.route(/rpc\/twoway/, async (route) => {
    if (!commands.test(route.request().postData() ?? "")) return route.fallback();
    // Carries the command out for real before the page is told that the connection failed.
    // Everything before `/api/` is replaced by the simulator's own address, so `/brand/api/x`
    // becomes `/api/x` there. Aborting without this step would test a lost request instead of a
    // lost answer.
    await route.fetch({ url: simulator.url + /\/api\/.*/.exec(route.request().url())![0] });
    return route.abort();
  });
  // Each row holds the name expected in the message, the page to open and the buttons to press in
  // turn, of which the last gives the command. The names differ from row to row, so a message left
  // over from the row before can't satisfy the check.
  for (const [who, address, ...buttons] of [
    ["Entrance panel", panel, "Lock"],
    ["Packing line", `${panel}/home`, /Packing line/, "Start of shift"],
    ["Store door", `${board}/zigbee`, "Store door", "Unlock"],
    ["IR 1", `${board}/remote`, "IR 1"],
  ] as const) {
    await goWithin(page, address);
    for (const name of buttons) await press(page, name);
    await expect(page.getByText(`No answer from ${who}. It may have been done all the same.`)).toBeVisible();
  }
});

test("what is new, lost its answer and is corrected then, is there once, as corrected", async ({
  page,
  simulator,
}) => {
  const vehicle = simulator.world.fleet.trackers.named("Truck 1 Chilled").id;
  await openAs(page, "demo", "/more");
  // `call` is the part of the address whose next answer gets lost. It must be armed after the
  // sheet is open and filled, right before the save that it is meant for.
  for (const [address, opener, save, call] of [
    ["/homes", "New", "Create home", "/api/homes"],
    ["/fleet/drivers", "Add a driver", "Save", "/api/fleet/drivers"],
    [`/fleet/vehicle/${vehicle}/reminders`, "Add a reminder", "Add", "/api/fleet/reminders"],
    ["/alarmEscalation", "New policy", "Save", "/policies"],
    ["/maintenancePlans", "New plan", "Create plan", "/plans"],
    ["/devices", "New group", "Save", "/groups"],
  ] as const) {
    await goWithin(page, address);
    await press(page, opener);
    const sheet = page.getByRole("dialog");
    await sheet.getByRole("textbox").first().fill("Nort");
    await loseAnswer(page, simulator, call);
    await press(page, save);
    await expect(sheet.getByRole("alert")).toBeVisible();
    // By now the world already holds "Nort", though the app only saw a failure. The second save
    // has to change that entry and not add a second one.
    await sheet.getByRole("textbox").first().fill("North");
    await press(page, save);
    // The second argument of `expect` is shown on failure, and tells which row of the table went
    // wrong.
    await expect(sheet, address).toBeHidden();
    await expect(page.getByText("North", { exact: true }), address).toBeVisible();
    // `exact` is needed, since a loose search for "Nort" would also find "North".
    await expect(page.getByText("Nort", { exact: true }), address).toHaveCount(0);
  }
});

test("a correction after a lost answer touches nothing that was there before", async ({
  page,
  simulator,
}) => {
  const { automations, devices } = simulator.world;
  const sheet = page.getByRole("dialog");
  await openAs(page, "demo", "/insights");
  await page.getByRole("tab", { name: "Reports" }).click();
  const report = async (to: string) => {
    // After a lost answer the sheet is still open, and the correction must be made in that same
    // sheet. Only a finished report needs a new one.
    if (await sheet.isHidden()) await press(page, "Schedule a report");
    await sheet.getByLabel("Send to").fill(`${to}@works.example`);
    await press(page, "Create");
  };
  await report("ana");
  await expect(sheet).toBeHidden();
  await loseAnswer(page, simulator, "/api/reports");
  await report("bem");
  await expect(sheet.getByRole("alert")).toBeVisible();
  await report("ben");
  // The array stands for exactly two entries in this order. "bem" must have been replaced by
  // "ben", while "ana", finished before the loss, must still be there.
  await expect(page.getByText(/^To \w+@works/)).toHaveText([/ana@/, /ben@/]);

  await goWithin(page, "/marketplace");
  const template = page.getByRole("article", { name: "Lights off at bedtime" });
  const install = async (device: string) => {
    if (await sheet.isHidden()) await press(template, "Install");
    await sheet.getByLabel("Device").click();
    // The choice of a device opens a second dialog above the sheet, so `last()` is the picker. The
    // count of 1 afterwards waits until it has gone, before "Install" is pressed in the sheet.
    await sheet.last().getByText(device, { exact: true }).click();
    await expect(sheet).toHaveCount(1);
    await press(sheet, "Install");
  };
  await install("Reception light");
  await expect(sheet).toBeHidden();
  await loseAnswer(page, simulator, "/install");
  await install("Boiler pump");
  await expect(sheet.getByRole("alert")).toBeVisible();
  await install("Packing line");
  await expect(sheet).toBeHidden();
  // Searches the actions of all automations for the devices' ids. The first installation must
  // remain, the lost one for the boiler pump must be gone, and its correction must be there: true,
  // false, true.
  const installed = JSON.stringify([...automations.all.values()].map(({ definition }) => definition.actions));
  const has = (name: string) => installed.includes(devices.named(name)!.record.id);
  expect(["KL1-3001", "KS1-2001", "KC8-1001"].map(has)).toEqual([true, false, true]);

  // Another driver has the same name.
  await goWithin(page, "/fleet/drivers");
  await press(page, "Add a driver");
  await sheet.getByRole("textbox").first().fill("Meera Nair");
  // Here the request itself is lost, so nothing was stored. If the app took the older driver of
  // the same name for its own lost entry, the second save would add nobody and the count would
  // stay at 1.
  await loseRequest(page, "**/fleet/drivers");
  await press(sheet, "Save");
  await expect(sheet.getByRole("alert")).toBeVisible();
  await press(sheet, "Save");
  await expect(sheet).toBeHidden();
  await expect(page.getByText("Meera Nair", { exact: true })).toHaveCount(2);
});

test("what is lost on its way is added at the next press, though something older has its name", async ({
  page,
  simulator,
}) => {
  const { dashboards, homes, automations } = simulator.world;
  const sheet = page.getByRole("dialog");
  // Serves collections whose entries have a `title` as well as those with a `name`; the title goes
  // first where both exist.
  const count = (all: ReadonlyMap<unknown, { title?: string; name?: string }>, wanted: string) =>
    [...all.values()].filter(({ title, name }) => (title ?? name) === wanted).length;
  await openAs(page, "demo", "/homes");
  await press(page, "New");
  await sheet.getByRole("textbox").first().fill("Harbour house");
  await loseRequest(page, "**/api/homes");
  await press(sheet, "Create home");
  await expect(sheet.getByRole("alert")).toBeVisible();
  await press(sheet, "Create home");
  await expect(sheet).toBeHidden();
  expect(count(homes.all, "Harbour house")).toBe(2);

  await goWithin(page, "/dashboards");
  // The first round taps once and succeeds, which leaves one copy. In the second, the first tap is
  // lost (0 + 1 < 2, so "No connection") and the next one succeeds (1 + 1 = 2, so "Duplicated").
  // The count must then be 2: the older copy may not pass for the lost one.
  for (const copies of [1, 2]) {
    if (copies > 1) await loseRequest(page, "**/api/dashboards");
    for (let taps = 0; taps < copies; taps++) {
      await press(page, "More options: Energy");
      await page.getByText("Duplicate", { exact: true }).click();
      await expect(
        page.getByText(taps + 1 < copies ? /^No connection/ : "Duplicated “Energy”"),
      ).toBeVisible();
      // Keeps the taps more than a second apart, so that each counts as a press of its own.
      await page.waitForTimeout(1300);
    }
    expect(count(dashboards.all, "Energy (copy)")).toBe(copies);
  }

  // What is described anew takes the place of the first draft, also if that has arrived.
  await goWithin(page, "/automations");
  await press(page, "Describe it");
  // Armed once, before the loop, so only the save of the 9 o'clock draft loses its answer; the one
  // for 10 o'clock goes through.
  await loseAnswer(page, simulator, "/api/automations");
  for (const hour of [9, 10]) {
    await sheet.getByRole("textbox").fill(`Turn Reception light on at ${hour} am`);
    await press(page, /^Draft/);
    await press(page, "Save it");
    if (hour === 9) await expect(sheet.getByRole("alert")).toBeVisible();
  }
  await expect(sheet).toBeHidden();
  const drafted = [...automations.all.values()].filter(({ definition }) =>
    /Reception light on at/.test(definition.name),
  );
  // One entry, and it is the later draft. A leftover from 9 o'clock would make the array too long.
  expect(drafted.map(({ definition }) => definition.name)).toEqual([expect.stringContaining("10")]);
});

test("what is sent to support or about privacy isn't taken for an earlier one", async ({
  page,
  simulator,
}) => {
  const { tickets, people } = simulator.world;
  // The first press is lost on its way and the second must get through as something new, even
  // where an older entry looks the same.
  const send = async (path: string) => {
    await loseRequest(page, path);
    await press(page, /^Send/);
    await expect(page.getByRole("alert")).toContainText("No connection");
    await press(page, /^Send/);
  };
  await openAs(page, "demo", "/support");
  const [answered] = tickets.of(people.demo.demo);
  tickets.answer(answered!.id, "Is it better now?");
  await press(page, "New ticket");
  // The same subject as an existing ticket, on purpose: an app that compares subjects would think
  // that the lost ticket had arrived.
  await page.getByLabel("Subject").fill(answered!.subject);
  await page.getByLabel("What happened?").fill("It is another sensor now.");
  await send("**/support/tickets");
  await expect(page.getByRole("button", { name: answered!.subject })).toHaveCount(2);

  await goWithin(page, "/privacy");
  const details = page.getByLabel(/^Details/);
  await details.fill("The readings of my flat");
  await press(page, /^Send/);
  // The emptied field shows that the first request has been sent. Typing the next one earlier
  // could mix the two.
  await expect(details).toHaveValue("");
  await details.fill("My invoices");
  await send("**/privacy/requests");
  await expect(page.getByText(/^PR-\d+/)).toHaveCount(3);
});

test("what is set back after a lost answer is stored as it was", async ({ page, simulator }) => {
  const { people, userSettings } = simulator.world;
  const { id } = people.demo.demo;
  // Starts without favourites, so that "deviceId" can appear in the stored setting only through
  // the first tick.
  userSettings.set(id, { kestrinFavourites: [] });
  const sheet = page.getByRole("dialog").last();
  /** The second change takes back the first, of which `sign` is stored. */
  const expectBack = async (setting: string, sign: string, ...changes: (() => Promise<void>)[]) => {
    // Nothing is read yet: the poll runs when a matcher is called, and reads the setting afresh
    // both times it is used below.
    const stored = expect.poll(() => JSON.stringify(userSettings.of(id)[setting]));
    await loseAnswer(page, simulator, "/api/user/settings");
    await changes[0]!();
    await press(sheet, /^Save/);
    await expect(sheet.getByRole("alert")).toBeVisible();
    await stored.toContain(sign);
    // For the app, which saw the first save fail, the old value may look like no change at all. If
    // it skipped this save, `sign` would stay stored and the last check would fail.
    await changes[1]!();
    await press(sheet, /^Save/);
    await stored.not.toContain(sign);
  };
  await openAs(page, "demo", "/quickControls");
  await press(page.getByRole("main"), "Choose devices");
  // One click selects the device and the next one deselects it, so the same function serves as
  // change and as its reversal.
  const tick = () => sheet.getByText("Packing line").click();
  await expectBack("kestrinFavourites", "deviceId", tick, tick);

  await goWithin(page, "/dashboards");
  await press(page, "More options: Energy");
  await page.getByText("Name, cover and tags").click();
  // Gives back a function, so that the field is filled only when `expectBack` gets to that change,
  // and not while the arguments are put together.
  const call = (name: string) => () => sheet.getByLabel("Name").fill(name);
  await expectBack("kestrinDashboards", "Power", call("Power"), call("Energy"));

  await goWithin(page, "/water");
  await press(page, "Rain cistern");
  await press(sheet, "Edit");
  const hold = (litres: string) => () => sheet.getByLabel("Capacity (L)").fill(litres);
  await expectBack("kestrinWaterTanks", '"capacityL":4321', hold("4321"), hold("5000"));
});

/**
 * Unlike `press`, clicks the middle of the button.
 */
const tap = (within: Page | Locator, name: string) =>
  within.getByRole("button", { name, exact: true }).first().click();
const house = (page: Page) => page.getByRole("region", { name: "Harbour house" });
const output = (page: Page) => page.getByRole("listitem", { name: "Dock controller" });
const guard = ({ security, homes }: World) => security.guardOf(homes.named("Harbour house")!);
const dock = ({ devices }: World) => devices.named("KC8-1002")!;
const packing = ({ devices }: World) => devices.named("KC8-1001")!;
const hall = (page: Page) => page.getByRole("main").getByRole("switch", { name: "Hall lights" });
const pump = ({ devices }: World) => devices.named("KS1-2001")!;
const truck = "Truck 1 Chilled";
/**
 * Gives the person's latest batch, or undefined before there is one. That is why `state` reads it
 * with `?.`, while `startAgain`, which runs after a start, may rely on it.
 */
const batch = ({ recipes, people }: World) =>
  recipes.batchesOf({ ...people.demo.demo, userId: people.demo.demo.id }).at(-1);

// `start` and `stop` work through the page, as the user does. `startAgain` acts on the simulated
// world directly, as somebody else would, and `state` reads there whether the thing runs, whatever
// the page shows.
for (const { what, address, start, stop, startAgain, state } of [
  {
    what: "a home",
    address: "/homeSecurity",
    start: (page: Page) => tap(house(page), "Night"),
    stop: (page: Page) => tap(house(page), "Off"),
    startAgain: (world: World) => guard(world).arm("night", null, true),
    state: (world: World) => guard(world).state().mode !== "off",
  },
  {
    what: "an output of a shared home",
    address: "/homes",
    // Start and stop are the same press on the same button, so the stop must not come before the
    // output is really on.
    start: (page: Page) => tap(output(page), "Out 8"),
    stop: (page: Page) => tap(output(page), "Out 8"),
    // `setRelay` counts from 0, so index 7 is `do8`. `setOutput` in the rows below counts from 1,
    // so index 2 is `do2`.
    startAgain: (world: World) => dock(world).callLocally("setRelay", { index: 7, value: 1 }),
    state: (world: World) => dock(world).signals.get("do8")!.at(world.clock.now()) === 1,
  },
  {
    what: "the lights of a dashboard",
    address: "/home",
    async start(page: Page) {
      await press(page, "Factory floor");
      await hall(page).setChecked(true);
    },
    stop: (page: Page) => hall(page).setChecked(false),
    startAgain: (world: World) => packing(world).callLocally("setOutput", { index: 2, value: 1 }),
    state: (world: World) => packing(world).signals.get("do2")!.at(world.clock.now()) === 1,
  },
  {
    what: "a group",
    address: "/devices",
    async start(page: Page) {
      await press(page, "Pumps and fans");
      await tap(page, "All on");
    },
    stop: (page: Page) => tap(page, "All off"),
    startAgain: (world: World) => pump(world).callLocally("setOutput", { index: 1, value: 1 }),
    state: (world: World) => pump(world).signals.get("do1")!.at(world.clock.now()) === 1,
  },
  {
    what: "a batch",
    address: "/recipes",
    start: (page: Page) => tap(page.getByRole("article", { name: "CIP wash cycle" }), "Start"),
    stop: (page: Page) => tap(page, "Hold"),
    startAgain: (world: World) => (batch(world)!.status = "running"),
    state: (world: World) => batch(world)?.status === "running",
  },
  {
    what: "an engine",
    address: "/fleet",
    // The truck's engine already runs in the simulated world, so there is nothing to start.
    start: () => Promise.resolve(),
    stop: async (page: Page) => {
      await press(page, truck);
      await tap(page.getByRole("dialog"), "Stop the engine");
    },
    startAgain: ({ fleet }: World) => fleet.trackers.named(truck).device.callLocally("setCutoff", { on: 0 }),
    state: ({ fleet, clock }: World) => fleet.trackers.named(truck).driving.at(clock.now()).running > 0,
  },
])
  test(`${what} that was stopped, though no answer says so, stays as somebody else sets it then`, async ({
    page,
    simulator: { world, url },
  }) => {
    await openAs(page, "demo", address);
    await start(page);
    await expect.poll(() => state(world)).toBe(true);
    // Closes the local road, so that the stop can only go through the requests that the next route
    // handles.
    await page.route(/ext_control/, (route) => route.abort());
    // The first try is lost on its way, except where there is no second one.
    let tries = Number(what === "an engine");
    await page.route(/\/(control|disarm|hold|twoway\/[^/]+)$/, async (route) => {
      if (tries++ > 0)
        await route.fetch({ url: url + /(\/brand)?\/api\/.*/.exec(route.request().url())![0] });
      return route.abort();
    });
    // Later than the second half of a double tap.
    await page.waitForTimeout(1200);
    await stop(page);
    await expect(page.getByText(/^No answer from /)).toBeVisible();
    // The message alone doesn't tell whether a try got through. Only when the thing has really
    // stopped does starting it again mean anything.
    await expect.poll(() => state(world)).toBe(false);
    await page.waitForTimeout(1000);
    startAgain(world);
    // Leaves time for a late retry of the stop. If the app still sent one, it would undo the other
    // person's start, and the last check would find the thing off.
    await page.waitForTimeout(2500);
    expect(state(world)).toBe(true);
  });
