/*
 * Drives the app in a browser against a simulated world and checks that devices can still be
 * controlled over the local network when the cloud is away. In the outage tests, the app first
 * signs in and stores what it needs about the local network, then the cloud is cut, and then the
 * page is used. The order matters, because an app that had stored nothing yet would have no local
 * road to take. The results are read on both sides: from the page, and from the device's signals
 * and its `received` list, where `road` tells which way a command came.
 */
import type { RunningSimulator } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { readDeviceStorage } from "../deviceStorage";
import { installByCode, keepPackage } from "../firmware";
import { expect, expectAccessible, gate, learned, openAs, press, test } from "../journey";

const banner = (page: Page) => page.getByRole("button", { name: "No connection to the cloud" });

const startWithoutCloud = async (page: Page, simulator: RunningSimulator) => {
  // The last thing that the app stores about the local network.
  await expect.poll(() => readDeviceStorage(page)).toContain("lan_channels");
  simulator.trouble.cloudDown(true);
  // Loading the page again makes the app start with the cloud already gone, so that it has to work
  // from what it stored and not from what is still in memory.
  await page.goto("/devices");
};

const openPackingLine = async (page: Page) => {
  await banner(page).click();
  await page.getByRole("button", { name: "Packing line Reachable" }).click();
};

test("after a start without the cloud the banner leads to a device, which obeys", async ({
  page,
  simulator,
}) => {
  const device = simulator.world.devices.named("KC8-1001")!;
  // Reads the signal at the simulator's own time. A key that the device doesn't have gives
  // undefined, so a poll on it fails with a plain mismatch instead of throwing.
  const valueOf = (key: string) => device.signals.get(key)?.at(simulator.clock.now());
  await openAs(page, "demo", "/devices");
  await expect(banner(page)).toBeHidden();
  await startWithoutCloud(page, simulator);
  await expect(banner(page)).toContainText(/Control \d+ devices on this Wi-Fi/);
  await expect(page.getByRole("button", { name: "On this Wi-Fi", exact: true })).toBeVisible();
  await expectAccessible(page);
  await openPackingLine(page);

  await page.getByRole("switch", { name: "Horn" }).click();
  await expect.poll(() => valueOf("do6")).toBe(1);
  await page.getByRole("slider", { name: "Dimmer" }).fill("35");
  await expect.poll(() => valueOf("dac1")).toBe(35);
  await page.getByRole("button", { name: "Run: Start of shift" }).click();
  await expect(page.getByRole("switch", { name: "Conveyor" })).toBeChecked();
  // Horn, dimmer and scene add up to three commands on the local road. The filter leaves out
  // whatever came another way.
  await expect.poll(() => device.received.filter(({ road }) => road === "local")).toHaveLength(3);
  await expectAccessible(page);
});

test("without the cloud a device is switched, takes a kept package and shows its new version", async ({
  page,
  simulator,
}) => {
  const device = simulator.world.devices.named("KC8-1001")!;
  // Playwright's clock has to be in place before the app loads, or the app would hold on to the
  // real timers. Time still runs by itself until a test moves it.
  await page.clock.install();
  await openAs(page, "admin");
  await keepPackage(page);
  await startWithoutCloud(page, simulator);
  await openPackingLine(page);
  await page.getByRole("switch", { name: "Horn" }).click();
  // An array given to `toMatchObject` must also agree in length, so this says that the horn's
  // command is the only thing the device has received so far.
  await expect.poll(() => device.received).toMatchObject([{ method: "setOutput", road: "local" }]);
  await expect(page.getByText("v2.4.1")).toBeVisible();

  await press(page, "Update firmware");
  await installByCode(page, simulator, device);
  await press(page, "Done");
  await expect(page).toHaveURL(`/localDevices/${device.record.id}`);
  await expect(page.getByText("v2.5.0", { exact: true })).toBeVisible();
});

test("an output that asks first does so without the cloud; a device that goes keeps its last state", async ({
  page,
  simulator,
}) => {
  const device = simulator.world.devices.named("KC8-1001")!;
  // Set before the app signs in, while the cloud can still deliver it. The question asked later,
  // without the cloud, then depends on the app having kept `confirm`.
  simulator.world.channelNames.set(device.record.id, [{ key: "do7", name: "Gate 2", confirm: true }]);
  await openAs(page, "demo", "/devices");
  await startWithoutCloud(page, simulator);
  await openPackingLine(page);
  await page.getByRole("switch", { name: "Gate 2" }).click();
  await page
    .getByRole("alertdialog", { name: "Turn on Gate 2?" })
    .getByRole("button", { name: "Cancel" })
    .click();
  expect(device.received.filter(({ road }) => road === "local")).toEqual([]);

  // Reads go on while the command waits, and don't reset its switch.
  const command = gate();
  // Holds the horn's request open until `command.open()` is called and then aborts it. That gives
  // the test a stretch in which the command is neither done nor failed.
  await page.route(
    (url) => url.href.includes("ext_control"),
    (route) => command.opened.then(() => route.abort()),
  );
  const horn = page.getByRole("switch", { name: "Horn" });
  await horn.click();
  const header = page.getByText("Controlled directly, without the cloud");
  // Takes the header's text as it is now and waits until it differs, the sign that another read
  // has come in. Without this wait the check of the switch could pass before a read had any chance
  // to reset it.
  await expect(header).not.toHaveText(await header.innerText());
  await expect(horn).toBeChecked();
  command.open();
  await expect(page.getByText(/^No answer from Packing line/)).toBeVisible();
  await expect(horn).not.toBeChecked();

  device.disconnect();
  await expect(page.getByText("Is the phone on the same Wi-Fi?")).toBeVisible();
  await expect(horn).toBeDisabled();
});

test("while the cloud is away the list's switch goes over this Wi-Fi, and shows what was switched there", async ({
  page,
  simulator,
}) => {
  const device = simulator.world.devices.named("KS1-2001")!;
  // Puts the pump in a known off state, so that the 1 expected further down can only come from the
  // click.
  await device.call("setOutput", { index: 1, value: 0 }, 1000);
  await openAs(page, "demo", "/devices");
  const pump = page.getByRole("switch", { name: "Boiler pump" });
  await startWithoutCloud(page, simulator);
  await expect(pump).not.toBeChecked();
  await pump.click();
  await expect(page.getByText("controlling over the local network")).toBeVisible();
  // Looks at the last entry alone, so that what the device got during the preparation doesn't
  // matter.
  await expect.poll(() => device.received.at(-1)).toMatchObject({ road: "local", params: { value: 1 } });
  await expect(pump).toBeChecked();
  simulator.trouble.cloudDown(false);
  await device.call("setOutput", { index: 1, value: 0 }, 1000);
  // The value shown after local switching must give way to the cloud's once that is back. The
  // longer timeout leaves the app time to notice the return.
  await expect(pump).not.toBeChecked({ timeout: 30_000 });
});

test("whoever has left the Wi-Fi can still turn off what runs there, and turns on nothing", async ({
  page,
  simulator,
}) => {
  const device = simulator.world.devices.named("KC8-1001")!;
  await device.call("setOutput", { index: 6, value: 1 }, 1000);
  await openAs(page, "demo", "/devices");
  await learned(page, device.record.id);
  await page.goto(`/localDevices/${device.record.id}`);
  const horn = page.getByRole("switch", { name: "Horn" });
  await expect(horn).toBeChecked();
  // Only the local requests fail here, and the cloud stays up. So the command that turns the horn
  // off still has a way to the device, as the poll on `do6` shows.
  await page.route(/ext_(state|control)/, (route) => route.abort());
  await expect(page.getByText("Is the phone on the same Wi-Fi?")).toBeVisible();
  await expect(page.getByRole("switch", { name: "Spare" })).toBeDisabled();
  await horn.click();
  await expect.poll(() => device.signals.get("do6")!.at(simulator.clock.now())).toBe(0);
  // Once it is off, the horn is treated like the output "Spare": turning it on from afar isn't
  // offered.
  await expect(horn).toBeDisabled();
});

test("while the cloud is away a dashboard's tiles go over this Wi-Fi", async ({ page, simulator }) => {
  const { devices, designs } = simulator.world;
  const { received, record } = devices.named("KC8-1001")!;
  await openAs(page, "demo", "/devices");
  await learned(page, record.id);
  await page.goto(`/appView/${designs.everyTile.id}`);
  const zones = page.getByRole("group", { name: "Zones" });
  for (const [zone, role, name, sent] of [
    ["Switches", "switch", "Conveyor", { method: "setOutput", params: { index: 1 } }],
    ["Controls", "slider", "Hall dimmer", { method: "setDac", params: { index: 1, value: 65 } }],
  ] as const) {
    // The round before has left the cloud down. Each round begins with it up, so that the tile is
    // shown in its normal state before the cut.
    simulator.trouble.cloudDown(false);
    await zones.getByRole("button", { name: zone }).click();
    const tile = page.getByRole(role, { name });
    await expect(tile).toBeVisible();
    simulator.trouble.cloudDown(true);
    // The arrow key moves the slider by one step, to the 65 expected in the table. The switch
    // needs the click as well, and its row names no `value`, so either direction would match.
    await tile.press("ArrowRight");
    if (role === "switch") await tile.click();
    await expect.poll(() => received.at(-1)).toMatchObject({ road: "local", ...sent });
  }
});

test("a command that the platform denies isn't given over the Wi-Fi", async ({ page, simulator }) => {
  const device = simulator.world.devices.named("KC8-1001")!;
  await openAs(page, "demo", "/devices");
  // The app must know the local road before the platform refuses. Otherwise the empty list of
  // local commands at the end would prove nothing.
  await expect.poll(() => readDeviceStorage(page)).toContain("lan_channels");
  await page.goto(`/devices/device/${device.record.id}`);
  const horn = page.getByRole("switch", { name: "Horn" });
  await expect(horn).toBeEnabled();
  // A 403 is an answer, unlike a lost connection, so the app may not try the other road: the right
  // is missing, not the network.
  simulator.trouble.requests({ path: "/api/plugins/rpc", status: 403, errorCode: 20, message: "No right" });
  await horn.click();
  await expect(page.getByText("You do not have access to this.")).toBeVisible();
  await expect(horn).not.toBeChecked();
  expect(device.received.filter(({ road }) => road === "local")).toEqual([]);
});

test("who may not control learns no device, and updates none", async ({ page }) => {
  await openAs(page, "viewer", "/localDevices");
  await expect(page.getByText("No devices are ready for this yet")).toBeVisible();
  await expect(page.getByRole("button", { name: "Update a device by its address" })).toBeHidden();
  expect(await readDeviceStorage(page)).not.toContain("kestrin_lan_endpoints");
});

test("an address leads to the update", async ({ page }) => {
  await openAs(page, "demo", "/localDevices");
  await page.getByRole("button", { name: "Update a device by its address" }).click();
  // Pressed with the field still empty, to get the message. The filled address is then submitted
  // with Enter, which covers both ways of sending the form.
  await page.getByRole("button", { name: "Open" }).click();
  await expect(page.getByText("Enter an IP address or a local name.")).toBeVisible();
  await page.getByLabel("Device address").fill("192.168.1.20");
  await page.keyboard.press("Enter");
  await expect(page).toHaveURL("/localUpdate");
});
