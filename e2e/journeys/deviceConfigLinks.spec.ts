/*
 * Tests the configuration pages that deal with more than plain fields: linked devices, lights
 * found by a scan, the Matter bridge, keyword tables and passwords. Most tests let a request fail
 * once and then repeat it, to see that the page tells the reason and loses no edit. Results are
 * read from the simulated device, through its stored settings or the calls it received, and not
 * just from the page. The simulator's clock is moved by hand where a restart has to pass.
 */
import { ACCOUNTS, type Device } from "@kestrin/simulator";
import { card, configPath, controllerOf, openConfig, save, saveButton, sentTo } from "../deviceConfig/steps";
import { expect, expectAccessible, press, test } from "../journey";

/** Makes the device refuse the next call. */
const refuseOnce = (simulator: Parameters<typeof controllerOf>[0], msg: string) =>
  simulator.trouble.requests({
    path: "/api/plugins/rpc/twoway",
    times: 1,
    status: 200,
    body: { status: "error", msg },
  });

const slotsIn = (device: Device, section: string) =>
  (device.settings(section) as { devices: object[] }).devices;

test("a linked device's token is sent once and never shown; a refusal is told, and the edits stay", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator);
  // The simulator gives the other device's address and token, so the test can look for the token
  // in the page and expect it in the call.
  const { ip, token } = simulator.world.devices.network.pairingOf(controllerOf(simulator, "KT1-4001"))!;
  await openConfig(page, device, "linked");
  await press(page, "Link a device");
  const sheet = page.getByRole("dialog");
  await expect(sheet).toContainText("Boiler pump");
  await expect(sheet).not.toContainText("Packing line");
  await expectAccessible(page);
  await press(page, /Chill room climate/);
  await expect(page.getByText("Chill room climate is in slot 2. Press Save.")).toBeVisible();
  await expect(card(page, "#2")).toContainText("Token filled in");
  expect(await page.content()).not.toContain(token);

  refuseOnce(simulator, "The flash is busy");
  // The refused save must leave the filled slot and its token in the form, as the second save
  // sends them without any new input.
  await save(page, "The flash is busy");
  await save(page, "Saved; control now goes straight");
  await expect(card(page, "#2")).toContainText("Token stored on the device");
  // The name is cut to 15 characters: `Chill room climate` becomes `Chill room clim`.
  const linked = { id: 2, name: "Chill room clim", ip, port: 80, enable: 1 };
  // One call is expected although save was pressed twice, because the refusal was answered before
  // the device was reached.
  expect(sentTo(device)).toMatchObject([{ data: { devices: [{ id: 1 }, { ...linked, token }] } }]);

  await press(page, "Link a device");
  await expect(sheet.getByText("linked")).toBeVisible();
  await expect(sheet.getByRole("button", { name: /Chill room climate/ })).toHaveCount(0);
  await page.keyboard.press("Escape");
  await card(page, "#1").getByRole("button", { name: "Delete" }).click();
  await saveButton(page).click();
  // Slot 2 keeps its number after slot 1 is deleted, and the device reports `has_token` in place
  // of the token.
  await expect.poll(() => slotsIn(device, "extdev")).toEqual([{ ...linked, has_token: 1 }]);
  // The second save doesn't mention the token at all, yet the device still has it, so leaving it
  // out must not erase it.
  expect(JSON.stringify(sentTo(device)[1])).not.toContain("token");
});

test("a scan that fails says so; the next one finds a light, which takes the free slot", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator, "KC8-1002");
  await openConfig(page, device, "wled", "admin");
  await card(page, "WLED 1").getByRole("button", { name: "Delete" }).click();
  // Set after the page was read, so that the one refusal meets the scan.
  refuseOnce(simulator, "Wi-Fi is off");
  await press(page, "Scan the network");
  const sheet = page.getByRole("dialog");
  await expect(sheet.getByRole("alert")).toContainText("Wi-Fi is off");
  await press(page, "Try again");
  // One of the two stored lights was deleted above, though not yet saved, so the scan may mark
  // just the remaining one as added.
  await expect(sheet.getByText("added")).toHaveCount(1);
  await press(page, /Shelf light/);
  await save(page);
  // The new light gets id 3, not the 1 that was just deleted, and the other light keeps its id 2.
  expect(slotsIn(device, "wled")).toMatchObject([
    { id: 2, name: "Ramp edge" },
    { id: 3, name: "Shelf light", host: "192.168.1.77", enable: 1 },
  ]);
});

test("a Matter bridge: its map stays open when it fails, and unpairing restarts the device", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator, "KC8-1002");
  await openConfig(page, device, "homekit", "admin");
  await expect(card(page, "Matter")).toContainText("Commissioned");
  await expect(page.getByLabel("Setup code")).toHaveCount(0);

  refuseOnce(simulator, "Still starting");
  await press(page, "Outputs");
  const sheet = page.getByRole("dialog");
  await expect(sheet.getByRole("alert")).toContainText("Still starting");
  await press(page, "Try again");
  // `exact` is needed because labels match by substring: "Use Outputs 2" would be found, too.
  await sheet.getByLabel("Outputs 2", { exact: true }).fill("Bay lamp");
  await sheet.getByRole("switch", { name: "Use Outputs 1" }).click();
  await expectAccessible(page);
  refuseOnce(simulator, "Too many accessories");
  await press(page, "Save map");
  await expect(sheet).toContainText("Too many accessories");
  await press(page, "Save map");
  await expect(sheet).toHaveCount(0);
  // The device also gets other calls of this method, so the last `map_set` is looked up. The rows
  // are keyed from 0 while the ids count from 1: key 1 holds id 2.
  expect(sentTo(device, "homekit").findLast(({ action }) => action === "map_set")).toMatchObject({
    table: "output",
    rows: { 0: { id: 1, enable: 0 }, 1: { id: 2, enable: 1, name: "Bay lamp" } },
  });

  // Used for the refusal and for the success, since both must show their message and leave no
  // dialog open.
  const unpair = async (said: string) => {
    await press(page, "Remove from fabrics and restart");
    await press(page, "Unpair");
    await expect(page.getByText(said)).toBeVisible();
    await expect(page.locator("dialog")).toHaveCount(0);
  };
  refuseOnce(simulator, "Not now");
  await unpair("Not now");
  await unpair("Unpairing; the device is restarting…");
  // Two simulated seconds after the unpairing the device is still restarting, so the reload finds
  // it offline. Ten more bring it back, and "Try again" can read it.
  simulator.world.clock.advance(2000);
  await page.reload();
  await expect(page.getByRole("alert")).toContainText("offline");
  simulator.world.clock.advance(10_000);
  await press(page, "Try again");
  await expect(card(page, "Matter")).toContainText("Ready to pair");
});

test("each keyword table needs its own right, and a table that can't be read shows no rows", async ({
  page,
  simulator,
}) => {
  const user = simulator.world.people.byEmail(ACCOUNTS.electrician.email)!;
  // The rights are changed before the page is opened, and they replace the account's earlier
  // sections with these two.
  Object.assign(user.additionalInfo["kestrinPermissions"]!, {
    deviceSections: { sms_notify: true, call: true },
  });
  const device = controllerOf(simulator);
  await openConfig(page, device, "keywords", "electrician");
  await page.getByLabel("SMS alerts #1").fill("OPEN");
  await expect(page.getByRole("button", { name: "SMS control" })).toHaveCount(0);
  // The table of the other right isn't read in advance; its first read happens below, when the
  // device is already gone.
  expect(sentTo(device, "getConfig")).toEqual([{ section: "sms_notify" }]);

  device.disconnect();
  await press(page, "Call DTMF");
  await expect(page.getByRole("alert")).toContainText("offline");
  // The rows of the SMS table must not stay on the screen under the heading of a table that failed
  // to load.
  await expect(page.getByRole("textbox")).toHaveCount(0);
  await expect(saveButton(page)).toHaveCount(0);
});

test("a password reaches no storage, no log and no address, also when its save fails", async ({
  page,
  simulator,
}) => {
  // Both listeners are attached before the page opens, so its first requests and messages are
  // recorded, too.
  const traces: string[] = [];
  page.on("console", (message) => traces.push(message.text()));
  page.on("request", (request) => traces.push(request.url()));
  const device = controllerOf(simulator);
  await openConfig(page, device, "protocols");
  await page.getByLabel("API secret", { exact: true }).fill("very-secret");
  // It is saved although its card is folded away.
  await page.getByRole("switch", { name: "Turn on the HTTP API" }).click();
  simulator.trouble.requests({ path: "/api/plugins/rpc/twoway", times: 1, status: 500 });
  await saveButton(page).click();
  await expect(page.getByRole("alert")).toBeVisible();
  await save(page);
  // The password arrives complete with the second save, without being typed again after the
  // failure.
  expect(device.settings("protocol_general")).toMatchObject({ http_enable: 0, http_secret: "very-secret" });

  // Leaves the form before the storage is read, so anything written on leaving is caught as well.
  await page.goto(configPath(device));
  traces.push(JSON.stringify(await page.context().storageState({ indexedDB: true })));
  expect(traces.join()).not.toMatch(/very-secret|broker-KC8/);
});
