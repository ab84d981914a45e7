/*
 * Drives the PIN gate through one sitting in which each step builds on the state the last one
 * left. The PIN entered on the first page also opens the second, shutting the lock covers page and
 * dialog without losing typed text, and drawing something without the gate closes the lock.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showSheet } from "@/config/themes";
import { showWith } from "@/core/context/testing";
import { pinForTests } from "@/utils/services/kiosk/testing";
import { KioskService } from "@/utils/services/kiosk/KioskService";
import { inMemory, OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";
import { BehindChildLock } from "./BehindChildLock";

test("settings stay open from page to page, and shut once their owner has gone", async () => {
  const storage = new OvSecureStorage(inMemory());
  const kiosk = new KioskService({ storage, overlay: { showErrorNotification: () => undefined } });
  const kioskPin = pinForTests(storage);
  // Must be done before the first draw: the gate reads `isSurelyNoWall` into state once, when it
  // mounts.
  await Promise.all([kiosk.update({ wallMode: true }), kioskPin.set("2580")]);
  const login = { state: createStore(() => ({ userLoaded: true, tokenScope: "CUSTOMER_USER" })) };
  // The key makes every name a fresh mount, as a change of page would, so the old gate's cleanup
  // runs before the new gate's effect.
  const settings = (name: string) => (
    <BehindChildLock key={name}>
      <h1>{name}</h1>
      <input aria-label="Note" />
    </BehindChildLock>
  );
  const question = page.getByLabelText("Enter PIN");

  const draw = showWith({ kiosk, kioskPin, login }, settings("Members"));
  await question.fill("2580");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Members")).toBeVisible();
  draw(settings("Keys"));
  await expect.element(page.getByText("Keys")).toBeVisible();
  expect(kioskPin.isOpen.getState()).toBe(true);

  const invited = vi.fn<() => void>();
  const sheet = page.getByRole("dialog", { name: "Invite" });
  const address = sheet.getByLabelText("E-mail");
  await page.getByLabelText("Note").fill("half");
  // Not awaited, because the next steps need the sheet while it is open.
  void showSheet(() => <input aria-label="E-mail" />, "Invite").then(invited);
  await address.fill("new@");
  await kioskPin.shut();
  await expect.element(sheet).not.toBeInTheDocument();
  // The page is only hidden, by `Activity`, and so keeps its input's text, whereas the sheet has
  // left the document.
  await expect.element(page.getByText("Keys")).not.toBeVisible();
  await question.fill("2580");
  await userEvent.keyboard("{Enter}");
  await expect.element(address).toHaveValue("new@");
  await userEvent.keyboard("{Escape}");
  await expect.poll(() => invited.mock.calls.length).toBe(1);
  await expect.element(page.getByLabelText("Note")).toHaveValue("half");
  draw("Home");
  await expect.poll(() => kioskPin.isOpen.getState()).toBe(false);
});
