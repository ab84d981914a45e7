/*
 * Works a device's control page against simulated devices and compares two sides: what the page
 * shows and which commands the device received. The received list records the method, its
 * parameters and the road taken, so a test can tell the cloud from the local network. Failures are
 * staged through simulator.trouble or by intercepting requests in the page. Commands arrive some
 * time after a click, so most checks on them poll. Waits for loaded values matter too, since a
 * staged failure could otherwise hit a read.
 */
import type { Page } from "@playwright/test";
import { comeBack, expect, expectAccessible, learned, openAs, test } from "../journey";

/**
 * Derived from the test function: the third argument is the test's body, and its first parameter
 * holds the fixtures. The type thus follows the fixtures without being exported.
 */
type Simulator = Parameters<Parameters<typeof test>[2]>[0]["simulator"];

/**
 * The device has to exist when this is called, as its id goes into the address right away.
 */
const deviceNamed = ({ world }: Simulator, name: string) => {
  const device = world.devices.named(name)!;
  return {
    device,
    address: `/devices/device/${device.record.id}/control`,
    // Reads the list anew on each call, so it can be polled and shows commands that arrived after
    // the lookup.
    sent: (wanted: string) =>
      device.received.filter(({ method }) => method === wanted).map(({ params }) => params),
  };
};
/**
 * A plain string matches any part of the name regardless of case. Tests therefore pass an anchored
 * pattern where a longer name could match as well.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });
const toggle = (page: Page, name: string) => page.getByRole("switch", { name });
const rpc = "/api/plugins/rpc";

test("a marked output asks, switches locally without the cloud, and goes back without both", async ({
  page,
  simulator,
}) => {
  const { device, address } = deviceNamed(simulator, "KC8-1001");
  await openAs(page, "demo", address);
  // Has to happen while the cloud still answers, because the later steps reach the device without
  // it.
  await learned(page, device.record.id);
  await button(page, /^Name the outputs/).click();
  const sheet = page.getByRole("dialog");
  await sheet.getByLabel("Output 6").fill(" Horn ");
  // nth counts from zero, so 5 is the switch of output 6. It is the mark that makes the output ask
  // before it switches.
  await sheet.getByRole("switch").nth(5).check();
  await button(page, /^Save$/).click();
  await expect(page.getByText("Names saved")).toBeVisible();

  const horn = toggle(page, "Horn");
  // The pattern fits "Turn on" and "Turn off" alike. Waiting for the question to go lets the next
  // turn begin with a fresh one.
  const turn = async (answer = "Yes") => {
    await horn.click();
    await page
      .getByRole("alertdialog", { name: /^Turn o.* Horn\?/ })
      .getByRole("button", { name: answer })
      .click();
    await expect(page.getByRole("alertdialog")).toBeHidden();
  };
  // Pairs of whether the command came locally and what it carried, with reads and other methods
  // left out.
  const switched = () =>
    device.received
      .filter(({ method }) => method === "setOutput")
      .map(({ road, params }) => [road === "local", params]);
  // Cancelled first: the list below then holds exactly one command, so the cancelled turn sent
  // none.
  await turn("Cancel");
  await turn();
  await expect.poll(switched).toEqual([[false, { index: 6, value: 1 }]]);

  // From here the cloud fails, and the same switch has to reach the device over the local network.
  // The horn was on, so this turn sends value 0.
  simulator.trouble.cloudDown(true);
  const notice = page.getByText("controlling over the local network");
  await turn();
  await expect(notice).toBeVisible();
  await expect(horn).not.toBeChecked();
  expect(switched()[1]).toEqual([true, { index: 6, value: 0 }]);
  // The notice has to be gone before the next turn, or its old showing could be taken for a new
  // one.
  await expect(notice).toBeHidden();
  await turn();
  await expect.poll(switched).toHaveLength(3);
  // Nothing may still be in progress when the notice is counted. The count is taken once and does
  // not wait, so an earlier look could miss a late notice.
  await expect(page.locator("[aria-busy=true]")).toHaveCount(0);
  expect(await notice.count()).toBe(0);

  // With a changed token the device no longer accepts the local road either, and the cloud is
  // still down. The horn was on, so it must go back to on.
  simulator.world.devices.network.changeToken(device);
  await turn();
  await expect(page.getByText("No answer from Horn yet. It is sent again for a minute.")).toBeVisible();
  await expect(horn).toBeChecked();
});

test("a drag over the wheel is one command, and the light has that colour", async ({ page, simulator }) => {
  const { address, sent } = deviceNamed(simulator, "KL1-3001");
  await page.clock.install();
  await openAs(page, "demo", address);
  await button(page, /^Reception$/).click();
  await expect(button(page, "2 Evening")).toBeVisible();
  await expectAccessible(page);
  const wheel = page.getByRole("slider", { name: "Colour" });
  // Brings the wheel into view and the pointer to its centre before the box is measured; scrolling
  // afterwards would make the coordinates wrong.
  await wheel.hover();
  const { x, y, width } = (await wheel.boundingBox())!;
  // Stops the page's timers during the drag, so the twelve moves all happen at one moment of its
  // clock.
  await page.clock.pauseAt(Date.now() + 10_000);
  await page.mouse.down();
  // Ends left of the wheel at half its height, which is 180° and, beyond the rim, full saturation:
  // red 0, green 255, blue 255. After the reload the slider reads the same as "180°, 100%".
  await page.mouse.move(x - 30, y + width / 2, { steps: 12 });
  await page.mouse.up();
  await page.clock.resume();
  await expect.poll(() => sent("setWled")).toEqual([{ id: 1, on: 1, r: 0, g: 255, b: 255 }]);

  await button(page, "30 min").click();
  // The second command carries only the light's id and the 30, so it does not send the colour
  // again.
  await expect.poll(() => sent("setWled")[1]).toEqual({ id: 1, nl: 30 });

  await page.reload();
  await expect(page.getByText("On · 63%")).toBeVisible();
  await button(page, /^Reception$/).click();
  await expect(wheel).toHaveAttribute("aria-valuetext", "180°, 100%");
  await button(page, "2 Evening").click();
  await expect(page.getByRole("slider", { name: "Brightness" })).toHaveValue("35");
});

test("a light is lit only while its controller is there", async ({ page, simulator }) => {
  const { device, address } = deviceNamed(simulator, "KL1-3001");
  await openAs(page, "demo", address);
  const light = toggle(page, "Reception");
  await light.click();
  await expect(page.getByText("On · 63%", { exact: true })).toBeVisible();
  // The last known state remains as text with its age, but the switch must not look lit while
  // nobody can confirm it.
  device.disconnect();
  await expect(page.getByText("On · 63% · just now")).toBeVisible();
  await expect(light).not.toBeChecked();
  await expect(page.getByText("1 control · offline")).toBeVisible();
  device.connect();
  // Lit again without another click: the state returns with the connection.
  await expect(light).toBeChecked();
});

test("a device that was offline has its controls soon after it is back", async ({ page, simulator }) => {
  const { device, address } = deviceNamed(simulator, "KL1-3001");
  device.disconnect();
  // Installed before the page opens, so that the timers set while the device is away can be moved
  // forward below.
  await page.clock.install();
  await openAs(page, "demo", address);
  await expect(page.getByText("The device is offline")).toBeVisible();
  device.connect();
  // Brings the next look at the device forward instead of waiting twenty real seconds.
  await page.clock.fastForward(20_000);
  await expect(toggle(page, "Reception")).toBeVisible({ timeout: 15_000 });
});

test("who may only look can change nothing", async ({ page, simulator }) => {
  await openAs(page, "viewer", deviceNamed(simulator, "KC8-1001").address);
  await expect(page.getByText("You can see these, but not switch them.")).toBeVisible();
  // Shows that the controls are drawn; an empty page would also have no enabled inputs.
  await expect(toggle(page, "Auto-update firmware")).toBeVisible();
  await expect(page.locator("main input:enabled")).toHaveCount(0);
  await expect(button(page, "Reset: Counter 1")).toBeDisabled();
  await expect(button(page, /^(Reboot device|Name the outputs)/)).toHaveCount(0);

  await page.goto(deviceNamed(simulator, "KL1-3001").address);
  await expect(toggle(page, "Reception")).toBeDisabled();
  // Anchored, so it means the button that opens the light's details. A viewer sees the switch,
  // disabled, but gets no way in.
  await expect(button(page, /^Reception$/)).toHaveCount(0);
});

test("what a device refuses goes back, and is not tried on this Wi-Fi", async ({ page, simulator }) => {
  const { device, address } = deviceNamed(simulator, "KC8-1001");
  await openAs(page, "demo", address);
  const dimmer = page.getByRole("slider", { name: "Dimmer 1" });
  const counters = page.getByRole("region", { name: "Counters" });
  // The waits here matter: each refusal below is used up by the next command request, and a read
  // still under way would take it.
  await expect(dimmer).toHaveValue("60");
  await expect(counters).not.toContainText("…");
  await expect(toggle(page, "Auto-update firmware")).toBeChecked();
  const refusing = async (msg: string, act: () => Promise<void>) => {
    // The request itself succeeds with status 200 and only the body reports an error. It applies
    // once, so whatever the page reads afterwards is answered normally.
    simulator.trouble.requests({ path: rpc, status: 200, body: { status: "error", msg }, times: 1 });
    await act();
    await expect(page.getByText(`Packing line: ${msg}`)).toBeVisible();
  };

  await refusing("Too bright", () => dimmer.fill("90"));
  // The refused 90 must not remain; the slider returns to the 60 it had before.
  await expect(dimmer).toHaveValue("60");
  await refusing("Sealed", () => button(page, "Reset: Counter 2").click());
  await expect(counters).toContainText("7,920");
  await refusing("Pinned", () => toggle(page, "Auto-update firmware").click());
  await expect(toggle(page, "Auto-update firmware")).toBeChecked();
  await button(page, /^Reboot device/).click();
  await refusing("Updating", () =>
    page.getByRole("alertdialog").getByRole("button", { name: "Reboot" }).click(),
  );
  // A refusal is an answer, so the cloud road worked and there is no reason to try the local one.
  expect(device.received.filter(({ road }) => road === "local")).toEqual([]);
});

test("values and names that did not come are unknown: outputs ask, and no sheet wipes the names", async ({
  page,
  simulator,
}) => {
  const { address } = deviceNamed(simulator, "KC8-1001");
  const { received } = simulator.world.devices.named("KC8-1001")!;
  // The newest command that changes something, or undefined if there was none. Reads do not count,
  // as their methods do not start with "set".
  const lastSent = () => received.findLast(({ method }) => method.startsWith("set"));
  simulator.trouble.requests({ path: "/brand/api/devices/channels", status: 400 });
  // Otherwise a device's last report would serve as its answer.
  simulator.trouble.frames("silent");
  // Only the reads of outputs and of the first dimmer fail. Other requests pass on to the next
  // handler, and a missing body counts as an empty text.
  await page.route(/plugins\/rpc/, (route) =>
    /getAllOutputs|getDac1/.test(route.request().postData() ?? "") ? route.abort() : route.fallback(),
  );
  await openAs(page, "demo", address);
  await expect(toggle(page, "Output 1")).toHaveAccessibleDescription("Unknown");
  await expect(page.getByRole("region", { name: "Dimmers" })).toContainText("Dimmer 1Unknown");
  // An output that may be on can be turned off, but a slider doesn't step from an unknown value.
  await toggle(page, "Output 1").click();
  await expect(page.getByText("Turn off Output 1?")).toBeVisible();
  await button(page, "Cancel").click();
  const dimmer = page.getByRole("slider", { name: "Dimmer 1" });
  // A step needs a value to start from. With none known, the key must not send a made-up one.
  await dimmer.press("ArrowRight");
  expect(lastSent()).toBeUndefined();
  // A click picks a place on the track, so it needs no earlier value; 3 pixels from the left edge
  // gives 0.
  await dimmer.click({ position: { x: 3, y: 10 } });
  await expect.poll(lastSent).toMatchObject({ method: "setDac", params: { index: 1, value: 0 } });
  await button(page, /^Name the outputs/).click();
  await expect(page.getByText("The names could not be loaded")).toBeVisible();

  simulator.trouble.clear();
  // A channel that the names sheet does not list. It must survive a save made there.
  const unshown = { key: "ai1", name: "Pressure", confirm: false };
  await page.route(/devices\/channels/, (route) => {
    // The answer is keyed by device, so the id is taken from the query of the request being
    // answered.
    const id = new URL(route.request().url()).searchParams.get("ids")!;
    return route.fulfill({ json: { channels: { [id]: [unshown] } } });
  });
  await page.getByRole("dialog").getByRole("button", { name: "Try again" }).click();
  await expect(page.getByRole("dialog").getByRole("textbox").first()).toBeVisible();
  const saved = page.waitForRequest((request) => request.method() === "PUT");
  await button(page, /^Save$/).click();
  // The whole list is replaced by a save, so the entry that was not shown has to be sent back
  // unchanged.
  expect((await saved).postDataJSON()).toEqual({ channels: [unshown] });
});

test("a device that is away has its tags and its waiting settings", async ({ page, simulator }) => {
  const { device, address } = deviceNamed(simulator, "KS1-2002");
  // Lives outside the handler, so a successful cancellation below empties what the next GET
  // returns.
  let waiting = [{ id: "c1", section: "mqtt", status: "pending", createdAt: "2025-03-05T12:00:00Z" }];
  // Read at the time of each request: changing it to 200 turns the next cancellation from a
  // refusal into a success.
  let status = 400;
  await page.route(/settings\/changes/, (route) => {
    if (route.request().method() === "GET") return route.fulfill({ json: { waiting } });
    if (status === 200) waiting = [];
    return route.fulfill({ status, json: {} });
  });
  // Commands that wait for this device's answer time out, as it is away.
  simulator.trouble.requests({ path: `${rpc}/twoway/${device.record.id}`, status: 504 });
  await openAs(page, "demo", address);
  await expect(page.getByText("The device is offline")).toBeVisible();

  await button(page, /^1 setting waiting/).click();
  await button(page, "Cancel it").click();
  await expect(page.getByText("Not cancelled")).toBeVisible();
  status = 200;
  await button(page, "Cancel it").click();
  await expect(page.locator("dialog")).toHaveCount(0);

  await button(page, /^Tags/).click();
  // " roof " is the first tag again once spaces and case are ignored, so three entries leave two:
  // Roof and Garage.
  for (const tag of ["Roof", " roof ", "Garage"]) {
    await page.getByLabel("Add a tag").fill(tag);
    await page.keyboard.press("Enter");
  }
  await button(page, /^Save$/).click();
  await expect(button(page, /^Tags.*Roof, Garage$/)).toBeVisible();
});

test("a device that was deleted meanwhile no longer shows what it was like", async ({ page, simulator }) => {
  const { device, address } = deviceNamed(simulator, "KS1-2001");
  await openAs(page, "demo", address);
  await expect(toggle(page, "Output 1")).toBeChecked();
  // Removed in the world only; the page learns of it when somebody comes back to it.
  simulator.world.devices.all.delete(device.record.id);
  await comeBack(page);
  await expect(page.getByText("That is no longer there.")).toBeVisible();
  // The message alone is not enough: the switch, the online mark and the reboot button from before
  // must all be gone.
  await expect(toggle(page, "Output 1")).toHaveCount(0);
  await expect(page.getByText(/\bonline\b/i)).toHaveCount(0);
  await expect(button(page, /^Reboot device/)).toHaveCount(0);
});

test("beside the list of a tablet, the page and the list follow each other", async ({ page }) => {
  // Wide enough for the list and the device's page to stand side by side.
  await page.setViewportSize({ width: 1180, height: 820 });
  await openAs(page, "demo", "/devices");
  await button(page, /^Yard lights$|^Boiler pump$/)
    .first()
    .click();
  const output = page.getByRole("region", { name: "Outputs" }).getByRole("switch");
  const listed = page
    .getByRole("main")
    .getByRole("switch", { name: /Boiler pump/ })
    .first();
  await expect(output).toBeChecked();
  // Switched once from each side, so both directions of the update are covered.
  await listed.click();
  await expect(output).not.toBeChecked();
  await output.click();
  await expect(listed).toBeChecked();
});

test("without the cloud the page says so, and leads to this Wi-Fi", async ({ page, simulator }) => {
  const { device, address } = deviceNamed(simulator, "KS1-2001");
  await openAs(page, "demo", address);
  // Done before the cloud goes down, since the local page can only be offered for a device this
  // browser already knows.
  await learned(page, device.record.id);
  await expect(toggle(page, "Output 1")).toBeChecked();
  simulator.trouble.cloudDown(true);
  await page.reload();
  await expect(page.getByText("The cloud can’t be reached right now")).toBeVisible();
  // The name is still there after a reload without the cloud, so it comes from what the browser
  // kept.
  await expect(page.getByRole("heading", { level: 1 })).toHaveText("Boiler pump");
  await button(page, "Control it on this Wi-Fi").click();
  await expect(page).toHaveURL(`/localDevices/${device.record.id}`);
});

test("a wall panel leads to its console", async ({ page, simulator }) => {
  const { device, address } = deviceNamed(simulator, "KQ1-7001");
  await openAs(page, "demo", address);
  await button(page, /^Open the panel/).click();
  // The panel's name travels in the address, with its space written as %20.
  await expect(page).toHaveURL(`/panels/${device.record.id}?name=Entrance%20panel`);
});

test("a sensor, which has no channels, shows what it measures", async ({ page, simulator }) => {
  await openAs(page, "demo", deviceNamed(simulator, "KT1-4001").address);
  // There is nothing to switch here, so the readings have to stand in for the channels.
  await expect(page.getByRole("region", { name: "Live readings" })).toContainText("Humidity");
});
