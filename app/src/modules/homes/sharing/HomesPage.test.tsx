/*
 * Shows the whole homes page in a browser, with small objects in place of its services, and checks
 * what the user sees. Each test hands `open` a backend whose replies set the scene, then finds the
 * cards by the names of their homes.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showWith } from "@/core/context/testing";
import { HomesPage } from "./HomesPage";

/**
 * `isLocked` makes the device both a wall display and one with a PIN set.
 */
const open = (backend: object, isLocked = false) => {
  const login = { state: createStore(() => ({})) };
  const kiosk = { isSurelyNoWall: () => false, mayBeWall: async () => isLocked };
  const kioskPin = { isSet: async () => isLocked };
  // Whichever device is asked about, its first output has this name and wants a confirmation.
  const marked = [{ key: "do1", name: "Drain valve", confirm: true }];
  const channelNames = { load: async ([id]: string[]) => new Map([[id, marked]]) };
  showWith({ backend, login, kiosk, kioskPin, channelNames }, <HomesPage />);
};

test("a home whose devices can't be read says so, and can't be saved without them", async () => {
  const owned = [{ id: "flat", name: "Flat", deviceIds: "[broken" }];
  open({ get: async () => ({ owned }) });
  const flat = page.getByRole("article", { name: "Flat" });
  await expect.element(flat).toHaveTextContent("Devices could not be loaded");
  await expect.element(flat.getByRole("button", { name: "Edit" })).toBeDisabled();
});

test("a device that two homes share asks first where it is marked, and shows its new state in both", async () => {
  const devices = [{ id: "pump", name: "Pump" }];
  // Both homes hold the same device id, so both cards show one and the same output.
  const homes = ["Lodge", "Barn"].map((name) => ({ id: name, name, devices }));
  let level = 0;
  const backend = {
    // One object answers both lists, as each reads only its own key.
    get: async (path: string) => (path.includes("/state") ? { data: { do1: level } } : { homes, owned: [] }),
    async post(_: string, { params }: { params: { value: number } }) {
      // Later reads of the state return what was switched last.
      level = params.value;
      return { ok: true };
    },
  };
  open(backend);
  const output = (home: string) =>
    page.getByRole("article", { name: home }).getByRole("button", { name: "Out 1" });
  // Seeing "false" first proves that the later "true" is a change. The click is in the other
  // home's card.
  await expect.element(output("Barn")).toHaveAttribute("aria-pressed", "false");
  await output("Lodge").click();
  await page.getByRole("alertdialog", { name: "Turn on Drain valve?" }).getByText("Yes").click();
  await expect.element(output("Barn")).toHaveAttribute("aria-pressed", "true");
});

test.each([
  ["in the hand", false, 1],
  ["on a wall with a child lock", true, 0],
])("a device %s shows the code of an invitation (%s)", async (_, isLocked, shown) => {
  const members = [{ id: "m1", email: "kim@flat.example", status: "PENDING", inviteCode: "K7P2XM" }];
  open({ get: async () => ({ owned: [{ id: "flat", name: "Flat", deviceIds: "[]", members }] }) }, isLocked);
  // Waits until the member is shown. Otherwise a count of 0 could merely mean that the page hadn't
  // loaded.
  await expect.element(page.getByText("kim@flat.example")).toBeVisible();
  await expect.poll(() => page.getByText("K7P2XM").elements().length).toBe(shown);
});
