/*
 * Runs the whole panel in a browser against services whose requests fail at first, to check that a
 * failed load offers a retry and isn't taken for an empty Home. Each test opens the panel, waits
 * for the retry button, calls recover and then retries.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showWith } from "@/core/context/testing";
import { defaultKiosk } from "@/utils/services/kiosk/KioskConfig";
import { inMemory, OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";
import { WallHomePanel } from "./WallHomePanel";

/** Opens Home for a user without devices and scenes, whose servers fail until `recover`. */
const open = (stored: Record<string, string>) => {
  // get and recover share this flag through the closure, so a retry before recover would fail
  // again.
  let isDown = true;
  // The backend and the entity query share this function, so one flag takes both down and one
  // answer has to suit both.
  const get = async () => {
    if (isDown) throw new Error("down");
    return { devices: [], total: 0, groups: [{ id: "1", name: "Lights" }] };
  };
  const services = {
    backend: { get },
    client: { getEntityQueryService: () => ({ findEntityDataByQuery: get }) },
    storage: new OvSecureStorage(inMemory(stored)),
    favourites: { load: async () => undefined, deviceIds: [] },
    offlineCache: { get: async () => undefined, put: async () => undefined },
    cloudStatus: { reportFailure: () => undefined },
    kiosk: { config: createStore(() => defaultKiosk) },
    login: { state: createStore(() => ({ user: { authority: "TENANT_ADMIN" } })) },
    entitlements: { current: createStore(() => undefined) },
  };
  showWith(services, <WallHomePanel />);
  return { recover: () => (isDown = false) };
};

const retry = page.getByRole("button", { name: "Try again" });
const hint = page.getByText("Long-press to add widgets");

test("Home can't be arranged before its devices are known, or it would be kept without them", async () => {
  const { recover } = open({});
  await expect.element(retry).toBeVisible();
  // Waiting for the retry button first matters: before the failure is on screen, the hint would be
  // missing anyway.
  expect(hint.query()).toBeNull();
  recover();
  await retry.click();
  await expect.element(hint).toBeVisible();
});

test("a Home whose only tile could not be loaded doesn't look empty", async () => {
  // The stored key names the group with id 1, which get returns only after recover.
  const { recover } = open({ ks_home_layout: '["group:1"]' });
  await expect.element(retry).toBeVisible();
  expect(hint.query()).toBeNull();
  recover();
  await retry.click();
  await expect.element(page.getByRole("listitem", { name: "Lights" })).toBeVisible();
});
