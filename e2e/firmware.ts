import { DEMO_PASSWORD, type Device, type RunningSimulator } from "@kestrin/simulator";
import { expect, type Page } from "@playwright/test";
import { press } from "./journey";

/** Stores the platform's first package on the phone, version 2.5.0 for the controllers. */
export const keepPackage = async (page: Page) => {
  await page.goto("/ota");
  await press(page, "Keep on this phone");
  await expect(page.getByText("v2.5.0 is kept on this phone")).toBeVisible();
};

/** The way a page of the app opens it: with the device in the history's state. */
export const openLocalUpdate = async (page: Page, address: string, deviceId?: string) => {
  const target = { name: "Packing line", addresses: [`http://${address}:80`], deviceId };
  await page.evaluate((usr) => {
    const below = history.state as { idx: number };
    history.pushState({ usr, key: "update", idx: below.idx + 1 }, "", "/localUpdate");
  }, target);
  await page.reload();
};

export const chooseFile = async (page: Page, buffer: Buffer) => {
  const chooser = page.waitForEvent("filechooser");
  await press(page, "Choose a file");
  await (await chooser).setFiles({ name: "firmware.bin", mimeType: "application/octet-stream", buffer });
};

export const signInAtDevice = async (page: Page, password = DEMO_PASSWORD) => {
  await page.getByLabel("Password", { exact: true }).fill(password);
  await press(page, "Sign in");
};

/** Moves the clocks of the device and the page past the restart. Needs `page.clock.install()`. */
export const passRestart = async (page: Page, simulator: RunningSimulator) => {
  await expect(page.getByText("The device is restarting")).toBeVisible();
  simulator.clock.advance(9000);
  await page.clock.fastForward(9000);
};

/** From the page of the local update, with 2.5.0 stored on the phone, to its end. */
export const installByCode = async (page: Page, simulator: RunningSimulator, device: Device) => {
  await signInAtDevice(page);
  await expect(page.getByText("Waiting for approval")).toBeVisible();
  await page.getByLabel("8-digit code").fill(simulator.world.firmware.codeFor(device) ?? "");
  await press(page, "Use code");
  await press(page, "Install v2.5.0");
  await passRestart(page, simulator);
  await expect(page.getByText("Updated. The device runs v2.5.0.")).toBeVisible();
};
