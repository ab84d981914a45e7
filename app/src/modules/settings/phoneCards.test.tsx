/*
 * Renders the notifications card and the app lock page in a browser with small fake services,
 * works them by button, key and switch, and checks what the user then sees. `open` joins the
 * services that both tests share with those of one test.
 */
import type { ReactNode } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showWith } from "@/core/context/testing";
import { AppLockService } from "@/utils/services/appLock/AppLockService";
import type { PushStatus } from "@/utils/services/notifications/PushStatus";
import { inMemory, OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";
import { AppLockSettingsPage } from "./AppLockSettingsPage";
import { PhoneNotificationsCard } from "./delivery/PhoneNotificationsCard";

// What only a phone has, and no journey in a browser reaches.

const open = (view: ReactNode, own: object) => {
  // `own` is spread last, so a test can also replace a shared service.
  const services = {
    login: { state: createStore(() => ({})) },
    kiosk: { mayBeWall: async () => false },
    ...own,
  };
  showWith(services, view);
};

test("the card leads from forbidden messages to a registered phone", async () => {
  // `allowed` is left out, so the card is empty at first. Its refresh on mount sets `allowed` to
  // false, and that brings up the first button.
  const status = createStore<PushStatus>(() => ({ registered: false, serverReady: false }));
  const notifications = {
    status,
    messages: Promise.resolve({
      // Each fake call moves the store one step: forbidden, then allowed but not registered, then
      // on. `turnOn` leaves `registered` false, which is why "Try again" must follow.
      refresh: async () => status.setState({ allowed: false }),
      turnOn: async () => status.setState({ allowed: true }),
    }),
    init: async () => status.setState({ registered: true, serverReady: true }),
  };
  open(<PhoneNotificationsCard />, { notifications });
  await page.getByRole("button", { name: "Turn on" }).click();
  const next = page.getByRole("button", { name: "Try again" });
  await expect.element(next).toBeVisible();
  // A tap so soon in the same place would count as the second half of the first.
  next.element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Notifications are on for this phone")).toBeVisible();
});

test("the app lock turns on only for a finger that is recognised", async () => {
  // Rejects the first call and fulfils later ones, so the same switch meets a failure and then a
  // success.
  const authenticate = vi.fn(async () => {}).mockRejectedValueOnce(new Error("Another finger"));
  // The service itself is real and writes to storage in memory; what it needs from the phone is
  // faked.
  const appLock = new AppLockService({
    storage: new OvSecureStorage(inMemory()),
    deviceLock: {
      isSupported: async () => true,
      biometrics: async () => ["fingerprint", "strong"],
      authenticate,
    },
    marks: { getItem: () => null, setItem() {}, removeItem() {} },
    hidePreview: async () => {},
  });
  open(<AppLockSettingsPage />, { appLock });
  await expect.element(page.getByText("Ask for fingerprint to open KESTRIN")).toBeVisible();
  await page.getByRole("switch").click();
  await expect.element(page.getByText("so the app lock stays off")).toBeVisible();
  // The failed attempt must leave the switch off, besides showing the message.
  await expect.element(page.getByRole("switch")).not.toBeChecked();
  await page.getByRole("switch").click();
  await expect.element(page.getByRole("switch")).toBeChecked();
});
