/*
 * Checks that a tag held to the phone ends in a command at the simulated device: through the
 * cloud, over the Wi-Fi when the cloud is down, or later from a queue when the device didn't
 * answer. Tests that need a reader fit it before the app is opened, and call startReading before
 * they hold a tag whose action is to run. The outcome is read from the messages on the page and
 * from the device itself, by its signal do6 or its list of received commands.
 */
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { readDeviceStorage } from "../deviceStorage";
import { button, comeBack, expect, learned, openAs, signIn, test } from "../journey";
import { fitNfcReader, readTag, tagWith } from "../nfcReader";
import { goWithin } from "../walk/visit";

/**
 * Needs the NFC actions page to be open. The stop button is awaited because a tag held before the
 * reading has begun could go unnoticed.
 */
const startReading = async (page: Page) => {
  await button(page, "Turn on background NFC").click();
  await expect(button(page, "Stop NFC")).toBeVisible();
};

/**
 * The index is pasted in as text, so a caller decides how it is spelt. "6.0" stands in the tag as
 * 6.0, which JSON.parse reads as the same number as 6 but JSON.stringify would never write.
 */
const hornOn = (deviceId: string, index = "6") =>
  tagWith(`{"deviceId":"${deviceId}","method":"setOutput","params":{"index":${index},"value":1}}`);

test("a tag that was written switches its output, on any page", async ({ page, simulator }) => {
  const device = simulator.world.devices.named("KC8-1001")!;
  const { id } = device.record;
  const reader = await fitNfcReader(page);
  await openAs(page, "demo", `/devices/device/${id}/nfc`);
  await page.getByRole("radio", { name: "Horn → toggle" }).check();
  await button(page, "Write to the tag").click();
  await expect(button(page, "Hold the tag to the phone…")).toBeDisabled();
  // The tag is blank, and the write started above is waiting for it. What was written is in
  // reader.tag afterwards.
  await reader.hold([]);
  await expect(page.getByText("Tapping this tag now runs “Horn → toggle” on Packing line.")).toBeVisible();
  // The payload is compared as a string, so the order of its keys and the lack of spaces count
  // too.
  expect(readTag(reader.tag)).toEqual({
    type: "application/vnd.kestrin.action",
    payload: `{"v":1,"app":"kestrin","deviceId":"${id}","name":"Packing line","label":"Horn → toggle","method":"toggleOutput","params":{"index":6}}`,
  });

  await page.goto("/more");
  await page.getByText("NFC actions").click();
  await startReading(page);
  // Leaves the NFC page before the tag is held, for the reading has to outlive the page on which
  // it was started.
  await page.goBack();
  await reader.hold(reader.tag);
  await expect(page.getByText("Done: “Horn → toggle” on Packing line")).toBeVisible();
  expect(device.signals.get("do6")?.at(simulator.clock.now())).toBe(1);
});

test("a forged tag sends nothing, and a tap that found no device runs at the next return", async ({
  page,
  simulator,
}) => {
  const device = simulator.world.devices.named("KC8-1001")!;
  const reader = await fitNfcReader(page);
  await openAs(page, "demo", "/nfcActions");
  await startReading(page);
  await reader.hold(hornOn(device.record.id, "6.0"));
  await expect(page.getByText("This tag asks for something a tag cannot do")).toBeVisible();
  expect(device.received).toEqual([]);

  device.disconnect();
  await reader.hold(hornOn(device.record.id));
  await expect(page.getByText("Packing line did not answer. It is tried again")).toBeVisible();
  // Must come before the return to the app, which is what sets off the next attempt.
  device.connect();
  await comeBack(page);
  await expect(page.getByText("A tag that could not run earlier has now run.")).toBeVisible();
  // The array has to match in length too: the forged tag and the failed tap left nothing here, and
  // the queued one ran once.
  expect(device.received).toMatchObject([{ method: "setOutput", params: { index: 6, value: 1 } }]);
});

test("without the cloud a tag switches its output on the Wi-Fi", async ({ page, simulator }) => {
  const device = simulator.world.devices.named("KC8-1001")!;
  const reader = await fitNfcReader(page);
  await openAs(page, "demo", `/devices/device/${device.record.id}/control`);
  await learned(page, device.record.id);
  await goWithin(page, "/nfcActions");
  await startReading(page);
  simulator.trouble.cloudDown();
  const toggle = { method: "toggleOutput", params: { index: 6 }, deviceId: device.record.id };
  // The order matters: the first tag sets the output to 1, so the toggle after it has to bring 0.
  // A toggle that did nothing would leave 1.
  for (const [tag, value] of [
    [hornOn(device.record.id), 1],
    [tagWith(JSON.stringify(toggle)), 0],
  ] as const) {
    await reader.hold(tag);
    await expect.poll(() => device.signals.get("do6")?.at(simulator.clock.now())).toBe(value);
  }
});

test("a browser without NFC says so", async ({ page }) => {
  await openAs(page, "demo", "/nfcActions");
  await expect(page.getByText("NFC unavailable")).toBeVisible();
  await expect(button(page, "Turn on background NFC")).toBeDisabled();
});

test("signing out ends the reading and empties the queue", async ({ page, simulator }) => {
  const device = simulator.world.devices.named("KC8-1001")!;
  const reader = await fitNfcReader(page);
  await openAs(page, "demo", "/more");
  await page.getByText("NFC actions").click();
  await startReading(page);
  // Makes the tap fail, so that something is waiting in the queue. Without it the look into the
  // storage after signing out would prove nothing.
  device.disconnect();
  await reader.hold(hornOn(device.record.id));
  await expect(page.getByText("It is tried again")).toBeVisible();
  await page.goBack();
  await button(page, "Log out").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  await expect(page.getByLabel("Email")).toBeVisible();
  expect(await readDeviceStorage(page)).not.toMatch(/kestrin_nfc_queue|kestrin_lan_endpoints|lan_channels/);

  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await page.getByRole("link", { name: "More" }).click();
  await page.getByText("NFC actions").click();
  await expect(page.getByText("NFC is off.")).toBeVisible();
});
