/*
 * Steps that the tests of the set-up pages share: find a device, open its page, change and save
 * something, and read what reached the device.
 */
import type { AccountName, Device, RunningSimulator } from "@kestrin/simulator";
import { expect, type Locator, type Page } from "@playwright/test";
import { openAs } from "../journey";

export const controllerOf = ({ world }: RunningSimulator, name = "KC8-1001"): Device =>
  world.devices.named(name)!;

export const configPath = ({ record }: Device, name?: string) =>
  `/devices/device/${record.id}/config${name ? `/${name}` : ""}`;

export const openConfig = (page: Page, device: Device, name?: string, who: AccountName = "demo") =>
  openAs(page, who, configPath(device, name));

/** The card with this title, such as "Output 3". */
export const card = (page: Page, title: string) => page.getByRole("group", { name: title, exact: true });

/**
 * Matches any name that begins with "Save", but only within the main part of the page.
 */
export const saveButton = (page: Page) => page.getByRole("main").getByRole("button", { name: /^Save/ });

export const pick = async (list: Locator, option: string) => {
  await list.click();
  // Looked for on the whole page, because an opened list needn't lie inside the element that was
  // clicked.
  await list.page().getByRole("option", { name: option, exact: true }).click();
};

/**
 * Fits both "Saved" at the beginning and "Protocol settings saved."
 */
export const save = async (page: Page, done: string | RegExp = /^Saved|saved\./) => {
  await saveButton(page).click();
  await expect(page.getByText(done).first()).toBeVisible();
};

/** The parameters of the calls of one method that reached a device. */
export const sentTo = (device: Device, method = "setConfig") =>
  device.received
    .filter(({ method: sent, params }) => sent === method && params["action"] !== "get")
    .map(({ params }) => params);
