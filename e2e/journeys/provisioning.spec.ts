/*
 * Drives the app in a browser against a simulator to add a new device by three roads: the
 * Bluetooth list, a scanned code with the device's hotspot, and a link that carries its details.
 * Small helpers do the steps that several journeys share, and leaveUnclaimed brings a device to
 * the point where it has been given the Wi-Fi password but has no owner yet. The tests also read
 * and change the simulator's world, such as its radios, to check what the page doesn't show.
 * Trouble on the line has to be set before the step that should meet it.
 */
import { HOME_NETWORK, NEW_DEVICE, NEW_DEVICE_CODES, type RunningSimulator } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { expect, expectAccessible, openAs, test } from "../journey";
import { holdBeforeCamera } from "../qrCode";

const press = (page: Page, name: string) => page.getByRole("button", { name }).click();

/**
 * The code has to be in front of the camera before the button starts the scan.
 */
const scan = async (page: Page, text: string) => {
  await holdBeforeCamera(page, text);
  await press(page, "Scan QR code");
};

/**
 * Submits with the Enter key, so it serves the PIN and the Wi-Fi password alike, whatever their
 * buttons are called. The label is matched exactly, since getByLabel otherwise takes a label that
 * merely contains the text.
 */
const enter = async (page: Page, label: string, secret: string) => {
  await page.getByLabel(label, { exact: true }).fill(secret);
  await page.keyboard.press("Enter");
};

/**
 * Needs the list of networks on the screen, and returns as soon as the right password is sent, so
 * the caller has to check the outcome. The field must be empty after "Try again": fill would
 * silently replace old text, and only this check notices it.
 */
const joinAfterWrongPassword = async (page: Page) => {
  await press(page, HOME_NETWORK.ssid);
  await enter(page, "Wi-Fi password", "not the one");
  await expect(page.getByText("The network did not accept this password.")).toBeVisible();
  await expectAccessible(page);
  await press(page, "Try again");
  await expect(page.getByLabel("Wi-Fi password", { exact: true })).toHaveValue("");
  await enter(page, "Wi-Fi password", HOME_NETWORK.password);
};

test("a device from the Bluetooth list gets onto the Wi-Fi, and its label works once", async ({
  page,
  simulator,
}) => {
  // Triples the time limit, for a journey that goes through a wrong PIN, a wrong password and two
  // claims by label.
  test.slow();
  const { radios, devices, clock } = simulator.world;
  await openAs(page, "demo", "/devices");
  await press(page, "Add device");
  await page.getByRole("tab", { name: "Bluetooth" }).click();
  await expect(page.getByText("Devices found: 1")).toBeVisible();
  await press(page, NEW_DEVICE.name);

  // A refused PIN must leave the form usable, as the right one goes into the same field without
  // choosing the device again.
  await enter(page, "PIN", "000000");
  await expect(page.getByText("The device did not accept that PIN.")).toBeVisible();
  await enter(page, "PIN", NEW_DEVICE.pop);
  await expect(page.getByRole("button", { name: "Pilot station" })).toBeVisible();
  await expectAccessible(page);
  await joinAfterWrongPassword(page);
  await expect(page.getByText(`${NEW_DEVICE.name} is on "Harbour Office" now.`)).toBeVisible();
  // Read once and without polling, so the Bluetooth link must already be gone when the message
  // shows.
  expect(radios.isLinked).toBe(false);

  clock.advance(5000);
  await scan(page, NEW_DEVICE_CODES.label);
  await page.getByLabel("Name (optional)").fill("Gate light");
  // Only the first PUT fails, so the device is claimed but keeps the name KS1-2004. The trouble is
  // then used up, and "Save" gets the new name through.
  simulator.trouble.requests({ path: "/brand/api/devices/", method: "PUT", status: 500, times: 1 });
  await press(page, "Add device");
  await expect(page.getByText("“KS1-2004” is in your company now. Rename failed")).toBeVisible();
  await press(page, "Save");
  await expect(page.getByText("“Gate light” is in your company now.")).toBeVisible();
  expect(devices.named(NEW_DEVICE.deviceName)?.record.label).toBe("Gate light");

  await page.goBack();
  await page.getByRole("tab", { name: "QR code" }).click();
  await scan(page, NEW_DEVICE_CODES.label);
  await press(page, "Add device");
  await expect(page.getByText("This device is already in your company.")).toBeVisible();
});

test("a scanned device is set up over its hotspot and claimed, and no secret is left behind", async ({
  page,
  simulator,
}) => {
  test.slow();
  const traces: string[] = [];
  // The listeners are attached before openAs, because they hear nothing that happened earlier.
  page.on("console", (line) => traces.push(line.text()));
  page.on("framenavigated", (frame) => traces.push(frame.url()));
  page.on("request", (request) => traces.push(request.url()));
  await openAs(page, "demo", "/provisioningLanding");
  // The device's own code with a wrong PIN put in, so that the connection is refused and the right
  // PIN has to be typed by hand.
  await scan(page, NEW_DEVICE_CODES.softap.replace(NEW_DEVICE.pop, "000000"));
  await expect(page.getByText(`Connect to Wi-Fi similar to ${NEW_DEVICE.name}`)).toBeVisible();
  await press(page, "Ready");
  await expect(page.getByText("The device did not accept that PIN.")).toBeVisible();
  expect(simulator.world.radios.isOnHotspot).toBe(false);

  await enter(page, "PIN", NEW_DEVICE.pop);
  await joinAfterWrongPassword(page);
  await expect(page.getByText("successfully claimed")).toBeVisible();
  expect(simulator.world.radios.isOnHotspot).toBe(false);
  // JSON.stringify turns both storages into their keys and values, so a secret is found under
  // whatever key it was put. The history state is included, as a page can keep data there without
  // showing it in the address.
  traces.push(await page.evaluate(() => JSON.stringify([history.state, localStorage, sessionStorage])));
  for (const secret of [NEW_DEVICE.pop, NEW_DEVICE.deviceSecretKey, HOME_NETWORK.password])
    expect(traces.join("\n")).not.toContain(secret);

  await press(page, "Return to dashboard");
  await expect(page).toHaveURL("/home");
  await page.getByRole("link", { name: "Devices" }).click();
  await expect(page.getByText(NEW_DEVICE.deviceName).first()).toBeVisible();
});

test("a link's secrets leave the address, and going back asks and lets the hotspot go", async ({
  page,
  simulator,
}) => {
  const { radios } = simulator.world;
  await openAs(page, "demo", "/more");
  // The query holds the fields of NEW_DEVICE, secrets included. The address must shrink to the
  // name alone, while the page still knows enough to list the networks after "Ready".
  await page.goto(`/espSoftApProvisioning?${new URLSearchParams(NEW_DEVICE)}`);
  await expect(page).toHaveURL(`/espSoftApProvisioning?name=${NEW_DEVICE.name}`);
  await press(page, "Ready");
  await expect(page.getByRole("button", { name: HOME_NETWORK.ssid })).toBeVisible();

  await page.getByRole("link", { name: "More" }).click();
  await expect(page.getByText("Exit device provisioning")).toBeVisible();
  // Cancel must keep both the page and the hotspot; only the "Yes" further down lets the hotspot
  // go.
  await press(page, "Cancel");
  await expect(page.getByText("Exit device provisioning")).toBeHidden();
  expect(radios.isOnHotspot).toBe(true);
  await page.getByRole("link", { name: "More" }).click();
  await press(page, "Yes");
  // Polled, since the hotspot may be released a moment after the click.
  await expect.poll(() => radios.isOnHotspot).toBe(false);
});

/** The device has the Wi-Fi password, and the claim doesn't get through. */
const leaveUnclaimed = async (page: Page, { trouble }: RunningSimulator) => {
  await openAs(page, "demo", "/more");
  await page.goto(`/espSoftApProvisioning?${new URLSearchParams(NEW_DEVICE)}`);
  await press(page, "Ready");
  await press(page, HOME_NETWORK.ssid);
  // Without times, this trouble lasts until somebody clears it, so later tries to claim are
  // dropped as well.
  trouble.requests({ path: "/brand/api/claim", drop: true });
  // The wait begins before the password is sent, or a quick claim could be over before anybody
  // listens.
  const claiming = page.waitForRequest("**/api/claim");
  await enter(page, "Wi-Fi password", HOME_NETWORK.password);
  await claiming;
  await page.getByRole("link", { name: "More" }).click();
  await press(page, "Yes");
  await expect(page).toHaveURL("/more");
};

test("whoever leaves a bad line for hours gets the device all the same", async ({ page, simulator }) => {
  // The browser's clock is replaced before the app loads, so that the app's timers can be wound
  // forward later.
  await page.clock.install();
  await leaveUnclaimed(page, simulator);
  // A claim that fails during the two hours shows that the app is still trying. The line is
  // repaired only after that.
  const tried = page.waitForEvent("requestfailed", (request) => request.url().endsWith("/api/claim"));
  await page.clock.fastForward("02:00:00");
  await tried;
  simulator.trouble.clear();
  const told = page.getByText(`“${NEW_DEVICE.deviceName}” is in your company now.`);
  // Each round winds the browser on by a minute and gives the message three seconds of real time.
  // The test needn't know when the next try is due.
  await expect(async () => {
    await page.clock.fastForward(60_000);
    await expect(told).toBeVisible({ timeout: 3000 });
  }).toPass();
  expect(simulator.world.devices.named(NEW_DEVICE.deviceName)).toBeDefined();
});

test("whoever signs out before a device is theirs hears of it", async ({ page, simulator }) => {
  // Claims are still being dropped at the sign-out, so the sign-in page has to name the device
  // that was left over.
  await leaveUnclaimed(page, simulator);
  await press(page, "Log out");
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  await expect(page.getByLabel("Email")).toBeVisible();
  await expect(page.getByText(`Not in your company yet: ${NEW_DEVICE.deviceName}`)).toBeVisible();
});

test("a useless code, a missing permission and a browser without radios each get their sentence", async ({
  page,
  simulator,
}) => {
  const { radios } = simulator.world;
  await openAs(page, "demo", "/provisioningLanding");
  // A readable code with the name of a network, but nothing about a device.
  await scan(page, "WIFI:S:Café;;");
  await expect(page.getByText("That QR code could not be read. Try again.")).toBeVisible();

  radios.wifi = "approximate";
  await page.getByRole("tab", { name: "Wi-Fi hotspot" }).click();
  await expect(page.getByText('Set location accuracy to "Precise" for KESTRIN')).toBeVisible();
  radios.wifi = "granted";
  await press(page, "Refresh");
  await press(page, NEW_DEVICE.name);
  // The device stops waiting after it was picked from the list, so the connection fails, and the
  // list is empty after going back.
  simulator.world.newDevice.waiting = false;
  await enter(page, "PIN", NEW_DEVICE.pop);
  await expect(page.getByText(`Could not connect to "${NEW_DEVICE.name}".`)).toBeVisible();
  await press(page, "Back");
  await press(page, "Yes");
  await expect(page.getByText("No KESTRIN hotspots found.")).toBeVisible();

  // Answers the radio calls with a web page instead of data. The app must take this for a missing
  // radio and point to the phone.
  await page.route("**/simulator/radio/**", (route) => route.fulfill({ body: "<!doctype html>" }));
  await page.getByRole("tab", { name: "Bluetooth" }).click();
  await expect(page.getByText("Set the device up with the app on a phone.")).toBeVisible();
});
