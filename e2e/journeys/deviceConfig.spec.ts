/*
 * Edits a controller's settings on its configuration pages and compares what the form shows with
 * what the simulated device was sent. The shared steps open a page, find a card and save; `sentTo`
 * then lists the calls that reached the device. Several tests disconnect the device or have a
 * request refused between the edit and the save, so the order of these steps is what they test.
 * Together they cover edits that are kept, refused, invalid or not permitted.
 */
import {
  card,
  configPath,
  controllerOf,
  openConfig,
  pick,
  save,
  saveButton,
  sentTo,
} from "../deviceConfig/steps";
import { expect, test } from "../journey";

const rpc = "/api/plugins/rpc";

test("of two outputs in one interlock group, switching one on turns the other off", async ({
  page,
  simulator,
}) => {
  await openConfig(page, controllerOf(simulator));
  await page.getByRole("button", { name: /^Outputs/ }).click();
  // Both outputs join the group before the one save, so the rule is already on the device when the
  // switches are used.
  for (const title of ["Output 6", "Output 8"])
    await pick(card(page, title).getByLabel("Interlock group"), "Group 2");
  await save(page);

  await page.goto(`/devices/device/${controllerOf(simulator).record.id}`);
  const output = (name: string) => page.getByRole("switch", { name });
  await output("Horn").click();
  await expect(page.getByText("Done")).toBeVisible();
  await expect(output("Horn")).toBeChecked();
  // Nobody touches the first switch here; it has to go off because the other one of its group went
  // on.
  await output("Spare").click();
  await expect(output("Horn")).not.toBeChecked();
  await expect(output("Spare")).toBeChecked();
});

test("a change for a device that dropped off is kept, and arrives when it is back", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator);
  await openConfig(page, device, "inputs");
  await card(page, "Input 1").getByText("Invert (active-low)").click();
  // The device goes away after the form was read and edited, so only the save meets the lost
  // connection.
  device.disconnect();

  await saveButton(page).click();
  // Declining the offer counts as a failed save. The edit stays in the form, and the next click on
  // save brings the offer again.
  await page.getByRole("button", { name: "Don't save" }).click();
  await expect(page.getByText("Save failed. Is the device offline?")).toBeVisible();

  await saveButton(page).click();
  await page.getByRole("button", { name: "Keep and send when it's back" }).click();
  await expect(page.getByText("Kept: sent the moment the device reconnects.")).toBeVisible();
  await expect(saveButton(page)).not.toHaveAttribute("aria-busy");
  // A kept change is neither saved nor failed, so neither message may show, and nothing has
  // reached the device yet.
  await expect(page.getByText(/Saved to the device|Save failed/)).toHaveCount(0);
  expect(sentTo(device)).toEqual([]);

  device.connect();
  // After the reload the form is filled from the device again, so a checked switch means that the
  // change arrived there and wasn't just left over in the page.
  await page.reload();
  await expect(card(page, "Input 1").getByRole("switch", { name: /^Invert/ })).toBeChecked();
});

test("a refused read shows no form; a refused save keeps the edits, and leaving them asks", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator);
  // The refusal is in the body of an answer with status 200, so the page has to look at `status`
  // there. With `times: 1` the next request goes through again.
  const refuseOnce = (body: object) => simulator.trouble.requests({ path: rpc, times: 1, status: 200, body });
  await openConfig(page, device);
  // The refusal carries a row of data, which must not be taken for settings and shown as a form.
  refuseOnce({ status: "error", data: [{ id: 1 }] });
  await page.getByRole("button", { name: /^Outputs/ }).click();
  await expect(page.getByRole("alert")).toContainText("could not be read");
  await expect(saveButton(page)).toHaveCount(0);
  await page.getByRole("button", { name: "Try again" }).click();

  const name = card(page, "Output 1").getByLabel("Name");
  await name.fill("Belt");
  refuseOnce({ status: "error", msg: "Flash is busy" });
  await save(page, "Flash is busy");
  // Outputs are never changed later without people seeing it, so there is no offer to store the change.
  device.disconnect();
  await save(page, "Save failed. Is the device offline?");
  device.connect();
  await expect(name).toHaveValue("Belt");

  await page.getByRole("button", { name: "Back" }).click();
  await page.getByRole("button", { name: "Discard" }).click();
  // The next page shows nothing of this one.
  device.disconnect();
  // Offline, this read fails, so a field still visible would be a remnant of the form that was
  // just discarded.
  await page.getByRole("button", { name: /^Outputs/ }).click();
  await expect(page.getByRole("alert")).toContainText("could not be read");
  await expect(name).toHaveCount(0);
});

test("an unknown code can be replaced by the entry shown for it, and a wrong number can't hide", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator);
  // Writes the codes on the device directly, past the form, which offers no entry for type 9.
  device.callLocally("setConfig", { section: "sensor", data: [{ type: 9 }, { type: 1, unit: 5 }] });
  await openConfig(page, device, "sensors");
  // The list already shows "None" for the unknown code. Picking that same entry must still count
  // as a change, so that 0 is sent in place of 9.
  await pick(card(page, "Sensor 1").getByLabel("Type"), "None");
  const second = card(page, "Sensor 2");
  await expect(second.getByLabel("Unit")).toHaveText("°F");

  const raw = second.getByLabel("Raw, low end");
  await second.getByText("Two-point calibration").click();
  await raw.fill("4-");
  // Folds the calibration away with the half-typed `4-` in it. Saving must open it again and put
  // the focus on the wrong field.
  await second.getByText("Two-point calibration").click();
  await saveButton(page).click();
  await expect(raw).toBeFocused();
  // A decimal comma is accepted: `4,5` is sent as the number 4.5.
  await raw.fill("4,5");
  await save(page);
  // `slice(1)` skips the test's own setup call. Exactly one call may be left, so the save with
  // `4-` sent nothing. The unit goes back as the 5 that was read, although it is shown as °F.
  expect(sentTo(device).slice(1)).toMatchObject([{ data: [{ type: 0 }, { unit: 5, min_raw: 4.5 }] }]);
});

test("the account with two sections sees two entries, and another page's address is refused", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator);
  await openConfig(page, device, undefined, "electrician");
  await expect(page.getByRole("main").getByRole("button")).toHaveText([/^Outputs/, /^Counters/]);
  await page.getByRole("button", { name: /^Counters/ }).click();
  await card(page, "Counter 1").getByRole("button", { name: "Reset" }).click();
  await card(page, "Counter 2").getByLabel("Value").fill("-5");
  await save(page);
  // A reset is sent as a set to 0, and a negative value is allowed. Counters that weren't changed
  // cause no call.
  expect(sentTo(device, "setCounter")).toEqual([
    { id: 1, value: 0 },
    { id: 2, value: -5 },
  ]);

  for (const name of ["inputs", "network"]) {
    await page.goto(configPath(device, name));
    await expect(page.locator("[data-refused]")).toBeVisible();
  }
  // A refused page must not even ask the device for its section. The set ignores how often the
  // permitted section was read.
  expect(new Set(sentTo(device, "getConfig").map(({ section }) => section))).toEqual(new Set(["counters"]));
});

test("a count can't be kept for a device that is away: the page says so, and the next save sets it", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator);
  await openConfig(page, device, "counters");
  await card(page, "Counter 1").getByRole("button", { name: "Reset" }).click();
  device.disconnect();
  await saveButton(page).click();
  await page.getByRole("button", { name: "Keep and send when it's back" }).click();
  await expect(page.getByText("A count can only be set while the device is online")).toBeVisible();
  await expect(page.getByText(/Saved to the device|Save failed/)).toHaveCount(0);

  device.connect();
  // The reset isn't pressed again: the edit outlived the refused keeping, and this save sends it
  // once.
  await save(page);
  expect(sentTo(device, "setCounter")).toEqual([{ id: 1, value: 0 }]);
});

test("a pin that was emptied and then went with its type is sent as read, also by a second save", async ({
  page,
  simulator,
}) => {
  const device = controllerOf(simulator);
  await openConfig(page, device, "sensors");
  const sensor = card(page, "Sensor 1");
  // The new type takes the pin's field away, so the empty text can't be corrected any more. The
  // value read from the device, 4, has to be sent in its place.
  await sensor.getByLabel("GPIO pin").fill("");
  await pick(sensor.getByLabel("Type"), "AHT20 (I2C)");
  await save(page);
  await saveButton(page).click();
  // Waits for the second call itself, because both saves have to be compared below.
  await expect.poll(() => sentTo(device)).toHaveLength(2);
  for (const call of sentTo(device)) expect(call).toHaveProperty("data.0.gpio", 4);
});
