/*
 * Runs the child lock in a browser, from the stored settings and PIN to the sheet that asks. The
 * answer is a promise that stays pending while the sheet is open, so the tests start it, act on
 * the page and only then await it. The last test leaves the lock aside and checks how settings are
 * kept.
 */
import { openDB } from "idb";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { OverlayHost } from "@/config/themes";
import { show } from "@/utils/testing/show";
import { AccountData } from "../account/AccountData";
import { inMemory, OvSecureStorage } from "../storage/OvSecureStorage";
import { passesChildLock } from "./childLock";
import { pinForTests } from "./testing";
import { KioskService } from "./KioskService";

/**
 * Settings and PIN share one storage, and a test may hand in its own to start from what is already
 * stored.
 */
const start = (storage = new OvSecureStorage(inMemory())) => {
  show(<OverlayHost />);
  const overlay = { showErrorNotification: vi.fn<() => void>() };
  return { storage, overlay, kiosk: new KioskService({ storage, overlay }), kioskPin: pinForTests(storage) };
};

test("a wall display asks for its PIN, a phone in the hand doesn't", async () => {
  const services = start();
  const { kiosk, kioskPin } = services;
  await kioskPin.set("2580");
  // Without stored settings the defaults hold, with wallMode off, so a PIN alone asks for nothing.
  expect(await passesChildLock(services)).toBe(true);

  await kiosk.update({ ...kiosk.config.getState(), wallMode: true });
  const answer = passesChildLock(services);
  const field = page.getByLabelText("Enter PIN");
  await field.fill("1234");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Wrong PIN")).toBeVisible();
  // A first wrong try costs no wait, so the right PIN counts at once.
  await field.fill("2580");
  await userEvent.keyboard("{Enter}");
  expect(await answer).toBe(true);

  const left = passesChildLock(services);
  await expect.element(field).toBeVisible();
  // Escape closes the sheet without a value, which is taken as a no.
  await userEvent.keyboard("{Escape}");
  expect(await left).toBe(false);
});

test.each(["ks_kiosk_pin", "ks_kiosk_config", "kestrin_account"])(
  "a flipped bit in %s opens no lock",
  async (key) => {
    const before = await OvSecureStorage.createAppStorage();
    await new AccountData(before).belongsTo("dana");
    await before.setItem("ks_kiosk_config", JSON.stringify({ wallMode: true }));
    await pinForTests(before).set("2580");
    const database = await openDB("kestrin");
    // The cases share this database, so each one empties it for the next.
    onTestFinished(() => database.clear("securedStorage").then(() => database.close()));
    const sealed = (await database.get("securedStorage", key)) as { data: ArrayBuffer };
    // The array is a view of the same buffer, so the flipped bit is in the sealed entry itself
    // when it is put back.
    new Uint8Array(sealed.data)[0]! ^= 1;
    await database.put("securedStorage", sealed, key);

    // For a damaged PIN, the presence of its entry is enough to ask. Damaged settings count as
    // those of a possible wall display.
    const services = start(await OvSecureStorage.createAppStorage());
    await services.kiosk.init();
    await new AccountData(services.storage).belongsTo("dana");
    const answer = passesChildLock(services);
    await expect.element(page.getByLabelText("Enter PIN")).toBeVisible();
    await userEvent.keyboard("{Escape}");
    expect(await answer).toBe(false);
  },
);

test("a setting holds at once, outlives the app, and people hear when it wasn't kept", async () => {
  const { storage, overlay, kiosk } = start();
  await kiosk.update({ ...kiosk.config.getState(), saverStyle: "minimal" });
  // This service has to find the style in the storage, as it shares no state with the first one.
  const next = new KioskService({ storage, overlay });
  await next.init();
  expect(next.config.getState()).toMatchObject({ saverStyle: "minimal", screensaverMinutes: 3 });

  // Only writing fails from here on: the new style still holds in memory.
  vi.spyOn(storage, "setItem").mockRejectedValue(new Error("disk full"));
  await next.update({ ...next.config.getState(), saverStyle: "black" });
  expect(next.config.getState().saverStyle).toBe("black");
  expect(overlay.showErrorNotification).toHaveBeenCalledExactlyOnceWith("The settings were not kept");
});
