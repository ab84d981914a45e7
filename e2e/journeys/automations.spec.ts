/*
 * Drives the automation pages in a browser and checks both sides: what the page shows and what the
 * simulator's world holds afterwards. The helpers build a form step by step: begin opens it,
 * pickDevice and addOutput fill it, save sends it, and card, open and remove work on the list.
 * Tests change the world or queue a failing reply first and act then, because the page has to meet
 * that state. The simulator's clock moves readings and time windows, while page.clock moves the
 * browser's timers.
 */
import type { Page } from "@playwright/test";
import { button, expect, expectAccessible, openAs, test } from "../journey";

// The browser gets the zone that clockFace writes in, so a time typed into the form means the same
// to page and test on any machine.
test.use({ timezoneId: "Asia/Kolkata" });

const save = (page: Page) => button(page, "Save automation").click();
const card = (page: Page, name: string) => page.getByRole("article").filter({ has: button(page, name) });

/** Next to the buttons on the card. */
const open = (page: Page, name: string) => button(page, name).click({ position: { x: 90, y: 24 } });

/**
 * The card's Delete opens a dialog with a second Delete, so the second click is limited to the
 * dialog. Nothing here waits for the removal; callers check the result.
 */
const remove = async (page: Page, name: string) => {
  await card(page, name).getByRole("button", { name: "Delete" }).click();
  await page.locator("dialog").getByRole("button", { name: "Delete" }).click();
};

const pickDevice = async (page: Page, name: string) => {
  await page.getByText("Choose a device", { exact: true }).last().click();
  await page.getByRole("dialog", { name: "Choose a device" }).getByRole("button", { name }).click();
};

const begin = async (page: Page, name: string, kind: string) => {
  await button(page, "New automation").click();
  await page.getByLabel("Name").fill(name);
  await page.getByRole("radio", { name: kind }).check();
};

/**
 * Works for the first output of an automation, since it waits for "Output 1: On". That wait also
 * keeps callers from saving before the output has joined the form.
 */
const addOutput = async (page: Page, device: string) => {
  await button(page, "Add").click();
  await pickDevice(page, device);
  await page.getByRole("dialog").getByRole("button", { name: "Add", exact: true }).click();
  await expect(page.getByText("Output 1: On")).toBeInViewport();
};

/**
 * Gives hours and minutes in 24-hour form with the seconds cut off: a time of 0 becomes 05:30, as
 * the zone is five and a half hours ahead of UTC.
 */
const clockFace = (time: number) =>
  new Date(time).toLocaleTimeString("en-GB", { timeZone: "Asia/Kolkata", timeStyle: "short" });

test("a reading within a time window switches the board that counts from 0", async ({ page, simulator }) => {
  const { automations, clock, devices } = simulator.world;
  await openAs(page, "admin", "/automations");
  await begin(page, "Air the dock", "Device");
  await pickDevice(page, "High rack climate");
  await button(page, "Reading").click();
  await page.getByRole("dialog").getByText("temperature", { exact: true }).click();
  // Typed with a decimal comma; the saved card must show 30.5.
  await page.getByLabel("Value").fill("30,5");
  await button(page, "Add a condition").click();
  await page.getByRole("menuitem", { name: "Time window" }).click();
  // The window reaches an hour to each side of the simulator's time, not the machine's. At 23:30
  // it runs from 22:30 to 00:30, across midnight.
  await page.getByLabel("Between").fill(clockFace(clock.now() - 3_600_000));
  await page.getByLabel("and", { exact: true }).fill(clockFace(clock.now() + 3_600_000));
  await addOutput(page, "Dock controller");
  await expectAccessible(page);
  // Two quick clicks must make one automation, which the count below checks.
  await button(page, "Save automation").dblclick();
  await expect(card(page, "Air the dock")).toContainText("When temperature > 30.5");
  expect(
    [...automations.all.values()].filter(({ definition }) => definition.name === "Air the dock"),
  ).toHaveLength(1);

  // 31 goes over the limit of 30.5, and the fall to 20 lets the next call cross it again.
  const warmUp = () => {
    devices.named("KT1-4003")!.measure("temperature", 31);
    clock.advance(20_000);
    devices.named("KT1-4003")!.measure("temperature", 20);
  };
  warmUp();
  // The window ends no later than 60 minutes after the time it was made from, so 62 minutes on,
  // the second warm-up falls outside it.
  clock.advance(62 * 60_000);
  warmUp();
  // Matching an array also fixes its length: one command means that the second warm-up sent
  // nothing. What the page calls output 1 is index 0 on this board.
  expect(devices.named("KC8-1002")!.received).toMatchObject([
    { method: "setRelay", params: { index: 0, value: 1 } },
  ]);

  await button(page, "Runs of Air the dock").click();
  const history = page.getByRole("dialog");
  await history.getByRole("button", { name: "Skipped" }).click();
  await expect(history).toContainText("Its conditions did not hold, so nothing ran");
  await history.getByRole("button", { name: "Done" }).click();
  await expect(history).toContainText("Its conditions held");
  await expect(history).toContainText(/Dock controller: output \d on/);
  await page.keyboard.press("Escape");

  await open(page, "Air the dock");
  await expect(page.getByText("Output 1: On")).toBeVisible();
});

test("a failed save keeps the input, and a new name changes nothing else", async ({ page, simulator }) => {
  // Kept as an object, because a lookup by the old name would miss it after the rename.
  const automation = simulator.world.automations.named("Lock up after the last one")!;
  const before = automation.definition;
  await openAs(page, "demo", "/smart/automations");
  await open(page, before.name);
  await expect(page.getByText("1 more cannot be changed here")).toBeVisible();
  await page.getByLabel("Name").fill("Lock up");

  // One request fails, so the second save goes through.
  simulator.trouble.requests({ path: "/brand/api/automations/", method: "PUT", status: 500, times: 1 });
  await save(page);
  await expect(page.getByText("The server had a problem")).toBeVisible();
  await expect(page.getByLabel("Name")).toHaveValue("Lock up");

  await save(page);
  await expect(card(page, "Lock up")).toBeVisible();
  // Compares the whole definition, so the part that the form cannot change must survive the save
  // untouched.
  expect(automation.definition).toEqual({ ...before, name: "Lock up" });
});

test("at the plan's limit a delete makes room; a switch that fails goes back", async ({
  page,
  simulator,
}) => {
  const { automations, plan } = simulator.world;
  plan.setLimit("automations", automations.all.size);
  await openAs(page, "demo", "/automations");
  await expect(page.getByText("9 of 9 used")).toBeVisible();
  await button(page, "New automation").click();
  await expect(page.getByText("Your plan allows up to 9 automations")).toBeVisible();

  simulator.trouble.requests({ path: "/brand/api/automations/", method: "POST", status: 400, times: 1 });
  const morning = page.getByRole("switch", { name: "Morning shift" });
  await morning.click();
  await expect(page.getByText("Couldn't update")).toBeVisible();
  await expect(morning).not.toBeChecked();

  // Turned on by mistake, with a slow connection.
  simulator.trouble.requests({ path: "/brand/api/automations/", method: "POST", delay: 1000, times: 1 });
  // Listening starts before the clicks, or a reply could slip by unseen.
  const isOn = page.waitForResponse((reply) => reply.request().postData() === '{"enabled":true}');
  await morning.click();
  await morning.click();
  // The switch was off at the start as well, so without this wait the poll could pass before the
  // delayed request to turn it on was answered.
  await isOn;
  await expect.poll(() => automations.named("Morning shift")?.enabled).toBe(false);
  await expect(morning).not.toBeChecked();
  await open(page, "Morning shift");
  await expect(page.getByText("Switched off")).toBeVisible();
  // Saving an automation that is off must not turn it on.
  await save(page);
  await expect(morning).not.toBeChecked();

  await open(page, "Rinse cycle");
  await expect(page.getByRole("dialog")).toContainText("Built in the Automation Studio");
  await page.keyboard.press("Escape");

  await remove(page, "Morning shift");
  await expect(page.getByText("8 of 9 used")).toBeVisible();
  await button(page, "New automation").click();
  await save(page);
  await expect(page.getByText("Give it a name")).toBeVisible();
  await page.getByLabel("Name").fill("Night shift");
  await expect(page.getByText("Give it a name")).toBeHidden();
});

test.describe("where the phone is", () => {
  const plant = { latitude: 20.5937, longitude: 78.9629 };
  const away = { ...plant, latitude: 20.62 };
  test.use({ geolocation: away });

  /** Counts the open position streams, because a test can't wait for something that isn't sent. */
  const streams = (page: Page) => page.evaluate<number>("window.streams.size");
  // Wraps the two geolocation calls before the page's own scripts run, afresh at each page load. A
  // new id goes to the end of the set, so at(-1) hands back the id just opened. The calls are
  // bound because browsers refuse them without their geolocation object.
  test.beforeEach(({ page }) =>
    page.addInitScript(`{
      const { geolocation } = navigator;
      const [watch, clear] = [geolocation.watchPosition, geolocation.clearWatch].map((call) => call.bind(geolocation));
      window.streams = new Set();
      geolocation.watchPosition = (...wish) => [...streams.add(watch(...wish))].at(-1);
      geolocation.clearWatch = (id) => (streams.delete(id), clear(id));
    }`),
  );

  test("coming into an area runs its automation, until that is deleted", async ({
    page,
    context,
    simulator,
  }) => {
    const { devices, positions } = simulator.world;
    await context.grantPermissions(["geolocation"]);
    await page.clock.install();
    await openAs(page, "demo", "/automations");
    await begin(page, "Warm welcome", "Location");
    await button(page, "Use my location").click();
    await expect(page.getByLabel("Latitude")).toHaveValue("20.62000");
    // The area lies at the plant while the phone stays away, so saving doesn't already count as
    // arriving.
    await page.getByLabel("Latitude").fill(String(plant.latitude));
    await addOutput(page, "Boiler pump");
    expect(await streams(page)).toBe(0);
    // The first report comes from outside the area and must be in before the phone moves; coming
    // in needs an outside to come from.
    const reportsBefore = positions.reports.length;
    await save(page);
    await expect.poll(() => positions.reports.length).toBeGreaterThan(reportsBefore);

    await page.clock.fastForward(31_000);
    await context.setGeolocation(plant);
    await expect
      .poll(() => devices.named("KS1-2001")!.received)
      .toMatchObject([{ params: { index: 1, value: 1 } }]);
    expect(await streams(page)).toBe(1);

    await remove(page, "Warm welcome");
    await expect.poll(() => streams(page)).toBe(0);
  });

  test("a new phone offers to tell; without permission nothing is sent, and the list says what can't run", async ({
    page,
    simulator,
  }) => {
    Object.assign(simulator.world.homes.named("Harbour house")!, { spot: undefined });
    simulator.world.automations.named("Fresh air when I arrive")!.enabled = true;
    await openAs(page, "demo", "/automations");
    await expect(page.getByText("Should this phone tell where you are?")).toBeVisible();
    await expect(card(page, "Lock up after the last one")).toContainText("so phones cannot tell who is home");
    const arrival = card(page, "Fresh air when I arrive");
    await expect(arrival).toContainText("This phone doesn't tell where you are");
    // The note depends on the automation being on: it goes with the switch and returns with it.
    await arrival.getByRole("switch").click();
    await expect(arrival).not.toContainText("This phone");
    await arrival.getByRole("switch").click();
    await expect(arrival).toContainText("This phone doesn't tell where you are");
    await begin(page, "Nowhere", "Location");
    await button(page, "Use my location").click();
    await expect(page.getByText("Location permission was not given")).toBeVisible();
    await expect(page.getByLabel("Latitude")).toHaveValue("");
    expect([await streams(page), simulator.world.positions.reports]).toEqual([0, []]);
  });
});
