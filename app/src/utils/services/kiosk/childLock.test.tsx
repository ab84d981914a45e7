import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { OverlayHost } from "@/config/themes";
import { show } from "@/utils/testing/show";
import { inMemory, OvSecureStorage } from "../storage/OvSecureStorage";
import { passesChildLock } from "./childLock";
import { KioskPin } from "./KioskPin";
import { KioskService } from "./KioskService";

const start = () => {
  show(<OverlayHost />);
  const storage = new OvSecureStorage(inMemory());
  const overlay = { showErrorNotification: vi.fn<() => void>() };
  return { storage, overlay, kiosk: new KioskService({ storage, overlay }), kioskPin: new KioskPin(storage) };
};

test("a wall display asks for its PIN, a phone in the hand doesn't", async () => {
  const services = start();
  const { kiosk, kioskPin } = services;
  await kioskPin.set("2580");
  expect(await passesChildLock(services)).toBe(true);

  await kiosk.update({ ...kiosk.config.getState(), wallMode: true });
  const answer = passesChildLock(services);
  const field = page.getByLabelText("Enter PIN");
  await field.fill("1234");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Wrong PIN")).toBeVisible();
  await field.fill("2580");
  await userEvent.keyboard("{Enter}");
  expect(await answer).toBe(true);

  const left = passesChildLock(services);
  await expect.element(field).toBeVisible();
  await userEvent.keyboard("{Escape}");
  expect(await left).toBe(false);
});

test("a setting holds at once, outlives the app, and people hear when it wasn't kept", async () => {
  const { storage, overlay, kiosk } = start();
  await kiosk.update({ ...kiosk.config.getState(), saverStyle: "minimal" });
  const next = new KioskService({ storage, overlay });
  await next.init();
  expect(next.config.getState()).toMatchObject({ saverStyle: "minimal", screensaverMinutes: 3 });

  vi.spyOn(storage, "setItem").mockRejectedValue(new Error("disk full"));
  await next.update({ ...next.config.getState(), saverStyle: "black" });
  expect(next.config.getState().saverStyle).toBe("black");
  expect(overlay.showErrorNotification).toHaveBeenCalledExactlyOnceWith("The settings were not kept");
});
