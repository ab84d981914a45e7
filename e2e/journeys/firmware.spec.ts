/*
 * Covers firmware updates by two ways: from the phone straight to a device on the local network,
 * and through the cloud. Local journeys choose or keep a package, sign in at the device, install
 * it and compare the image that arrived byte by byte. Cloud journeys look at the command the
 * device received, the package assigned to it and the notifications that follow. The browser's
 * clock is installed before each test, so that restarts and long waits can be skipped.
 */
import { randomFillSync } from "node:crypto";
import { ACCOUNTS, DEMO_PASSWORD, firmwareImage } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import {
  chooseFile,
  installByCode,
  keepPackage,
  openLocalUpdate,
  passRestart,
  signInAtDevice,
} from "../firmware";
import { expect, expectAccessible, openAs, press, signIn, test } from "../journey";

const told = (page: Page, text: string | RegExp) => expect(page.getByText(text)).toBeVisible();

test.beforeEach(({ page }) => page.clock.install());

test("a kept package is installed after a start without the cloud", async ({ page, simulator }) => {
  const { devices, firmware } = simulator.world;
  const device = devices.named("KC8-1001")!;
  await openAs(page, "admin");
  // The package has to be kept while the cloud still answers, since the next step takes the cloud
  // away.
  await keepPackage(page);
  simulator.trouble.cloudDown();
  await openLocalUpdate(page, devices.network.pairingOf(device)!.ip);
  await expect(page.getByRole("radio", { name: "KESTRIN v2.5.0" })).toBeChecked();
  await expectAccessible(page);
  await installByCode(page, simulator, device);
  expect(firmware.imageOn(device)?.equals(firmwareImage("2.5.0", "KESTRIN-C8"))).toBe(true);
  // The update must not leave a session open on the device. Signing out may take a moment, so it
  // is polled.
  await expect.poll(() => firmware.sessionsOn(device).signedIn).toBe(0);
  await press(page, "Done");
  await expect(page).toHaveURL("/ota");
});

test("each thing that goes wrong in a local update gets its sentence", async ({ page, simulator }) => {
  const { devices, firmware } = simulator.world;
  const device = devices.named("KC8-1001")!;
  // The simulator's own settings for this device: changes made to the object further down take
  // effect on the next attempt.
  const condition = firmware.conditionOf(device);
  // Random bytes fill the image from offset 2048 to its end at 4 MiB. The start stays as made, so
  // the file still counts as firmware v2.6.0, but for a KESTRIN-S1 and not for this KESTRIN-C8.
  const image = randomFillSync(firmwareImage("2.6.0", "KESTRIN-S1", 4 * 1024 * 1024), 2048);
  await openAs(page, "admin");
  await openLocalUpdate(page, devices.network.pairingOf(device)!.ip, device.record.id);
  await told(page, "No firmware is kept on this phone yet.");
  await chooseFile(page, Buffer.from("Dear diary"));
  await told(page, "That file is not ESP32 firmware.");
  await expect(page.getByRole("button", { name: "Sign in" })).toBeDisabled();
  await chooseFile(page, image);
  await signInAtDevice(page, "guess");
  await told(page, "Wrong user name or password.");

  await signInAtDevice(page);
  // The space in the code is allowed. The code is well formed but wrong, so the device counts one
  // failed try.
  await page.getByLabel("8-digit code").fill("1234 5678");
  await press(page, "Use code");
  await told(page, "That code is not right. Wrong codes so far: 1");
  await press(page, "Get a code");
  await told(page, "KESTRIN-C8 is not named in this file");
  await expect(page.getByRole("button", { name: "Install v2.6.0" })).toBeDisabled();
  // The file names another type of device, so Install stays disabled until this is checked.
  await page.getByLabel("Install anyway").check();

  condition.cutOff = "before";
  await press(page, "Install v2.6.0");
  await told(page, "The firmware did not install: No connection.");

  // This time the connection breaks after the image has arrived, and the device then returns to
  // its old version.
  Object.assign(condition, { cutOff: "after", rollsBack: true });
  await press(page, "Try again");
  await press(page, "Install v2.6.0");
  await told(page, "The device is restarting");
  await expect(page.getByRole("button", { name: "Back" })).toHaveCount(0);
  // The page has no Back button during the restart, and the browser's own way back must not leave
  // it either. The URL is checked further down.
  await page.evaluate(() => history.back());
  await passRestart(page, simulator);
  await told(page, "The device came back on v2.4.1; it did not keep the new firmware.");
  await expect(page).toHaveURL("/localUpdate");
  // The whole image did arrive, so the old version comes from the device going back and not from a
  // broken transfer.
  expect(firmware.imageOn(device)?.equals(image)).toBe(true);
});

test("kept firmware goes with a sign-out, and can be removed before", async ({ page }) => {
  await openAs(page, "admin");
  await keepPackage(page);
  await page.goto("/more");
  await press(page, "Log out");
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  await signIn(page, ACCOUNTS.admin.email, DEMO_PASSWORD);
  // The sign-in has to be finished before the next page is opened, or leaving early could
  // interrupt it.
  await expect(page).not.toHaveURL(/login/);
  await openLocalUpdate(page, "192.168.1.20");
  await told(page, "No firmware is kept on this phone yet.");

  // From here on, removal is checked without a sign-out.
  await chooseFile(page, firmwareImage("2.6.0", "KESTRIN-S1"));
  await press(page, "Keep on this phone");
  await press(page, "Remove from this phone");
  await told(page, "No firmware is kept on this phone yet.");
});

/** Headless Chromium shows no notifications. This class records the newest title of each. */
const keepNotifications = () => {
  const titles: Record<string, string> = {};
  class Kept extends EventTarget {
    /**
     * The app finds the permission already given.
     */
    static permission = "granted";
    constructor(title: string, { tag }: { tag: string }) {
      super();
      // A later notification with the same tag overwrites the earlier title, just as it would
      // replace it on a phone.
      titles[tag] = title;
    }
  }
  Object.assign(globalThis, { Notification: Kept, titles });
};

/**
 * Stops at the question before sending, so that a test can read the warning and cancel. sendTo
 * goes on and confirms.
 */
const offerTo = async (page: Page, name: string) => {
  await page.getByRole("button", { name: /^Target device/ }).click();
  await page.getByRole("dialog").getByText(name, { exact: true }).click();
  await press(page, "Send update");
};

const sendTo = async (page: Page, name: string) => {
  await offerTo(page, name);
  await press(page, "Send");
};

test("a cloud update is followed after its page is left", async ({ page, simulator }) => {
  const { devices } = simulator.world;
  const [answering, silent] = [devices.named("KC8-1001")!, devices.named("KC8-1002")!];
  const [one, other] = [answering.record.label, silent.record.label];
  // Evaluated in the page on each call, so a poll sees titles that were added meanwhile.
  const titles = () => page.evaluate("Object.values(titles).sort()");
  // This device reports success for the command but installs nothing, so no new version ever
  // follows.
  silent.fit(() => ({ commands: { ota: () => ({ status: "success" }) } }));
  await page.addInitScript(keepNotifications);
  await openAs(page, "admin", "/ota");
  await sendTo(page, one);
  await told(page, `Update sent to “${one}”.`);
  // One 504 stands for a device that can't be reached. The package must stay assigned all the
  // same.
  simulator.trouble.requests({ path: "/api/plugins/rpc/oneway", status: 504, times: 1 });
  await sendTo(page, other);
  await told(page, `“${other}” is away. The package stays assigned to it`);
  await expectAccessible(page);
  // The command carries a download address with the device's own access token, so the device
  // fetches the package itself.
  const url = `http://localhost:4600/api/v1/${answering.record.accessToken}/firmware?title=KESTRIN-C8&version=2.5.0`;
  expect(answering.received.at(-1)).toMatchObject({ method: "ota", params: { url } });
  expect(answering.record.firmwareId).toMatchObject({ entityType: "OTA_PACKAGE" });

  // Leaves by a link within the app. A full page load would run the init script again and empty
  // the recorded titles.
  await page.getByRole("navigation").getByText("Devices").click();
  await expect(page).toHaveURL("/devices");
  // Time for the first device to install and report, then for the page to ask again.
  simulator.clock.advance(30_000);
  await page.clock.fastForward(12_000);
  // Other titles may be there as well, so only these two are required.
  await expect.poll(titles).toEqual(expect.arrayContaining([`${one} is updated`, `Updating ${other}`]));
  // Six more minutes without a report turn the second update from running into overdue.
  simulator.clock.advance(360_000);
  await page.clock.fastForward(360_000);
  await expect.poll(titles).toContain(`${other} has not reported the update yet`);
});

test("a device of another type, or without credentials, is assigned nothing", async ({ page, simulator }) => {
  const { record } = simulator.world.devices.named("KC8-1001")!;
  const { record: pump } = simulator.world.devices.named("KS1-2001")!;
  // The credentials are needed for the download address, so without them the update must fail
  // before anything is assigned.
  simulator.trouble.requests({ path: `/api/device/${record.id}/credentials`, status: 404, errorCode: 32 });
  await openAs(page, "admin", "/ota");
  await offerTo(page, pump.label);
  await told(page, /^“KESTRIN-C8 v2.5.0” is made for another type of device/);
  await press(page, "Cancel");
  // The record is the simulator's own, so an assignment made before the question was answered
  // would show here.
  expect(pump.firmwareId).toBeUndefined();

  await sendTo(page, record.label);
  await told(page, "Could not send it: No device credentials were found");
  // Sending was confirmed this time, and still the failure must leave no package assigned.
  expect(record.firmwareId).toBeUndefined();
});
