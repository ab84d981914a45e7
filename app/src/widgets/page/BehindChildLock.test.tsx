import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showWith } from "@/core/context/testing";
import { KioskPin } from "@/utils/services/kiosk/KioskPin";
import { KioskService } from "@/utils/services/kiosk/KioskService";
import { inMemory, OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";
import { BehindChildLock } from "./BehindChildLock";

test("settings stay open from page to page, and shut once their owner has gone", async () => {
  const storage = new OvSecureStorage(inMemory());
  const kiosk = new KioskService({ storage, overlay: { showErrorNotification: () => undefined } });
  const kioskPin = new KioskPin(storage);
  await Promise.all([kiosk.update({ wallMode: true }), kioskPin.set("2580")]);
  const login = { state: createStore(() => ({ userLoaded: true, tokenScope: "CUSTOMER_USER" })) };
  const settings = (name: string) => <BehindChildLock key={name}>{name}</BehindChildLock>;
  const question = page.getByLabelText("Enter PIN");

  const draw = showWith({ kiosk, kioskPin, login }, settings("Members"));
  await question.fill("2580");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Members")).toBeVisible();
  draw(settings("Keys"));
  await expect.element(page.getByText("Keys")).toBeVisible();
  expect(kioskPin.isOpen.getState()).toBe(true);

  await kioskPin.shut();
  await expect.element(question).toBeVisible();
  await expect.element(page.getByText("Keys")).not.toBeInTheDocument();
  kioskPin.open();
  await expect.element(page.getByText("Keys")).toBeVisible();
  draw("Home");
  await expect.poll(() => kioskPin.isOpen.getState()).toBe(false);
});
