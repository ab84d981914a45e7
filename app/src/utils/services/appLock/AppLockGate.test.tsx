/*
 * Renders the gate around a small page in a browser and checks when the lock covers it, who gets
 * past it, and what becomes of things that open behind it. `open` builds the lock on in-memory
 * storage and a fake device lock, and awaits `init` before rendering, because the stored setting
 * decides the first screen. Tests then change the returned `phone` midway, and simulate time away
 * with visibility events and faked clocks, which they put back afterwards.
 */
import { flushSync } from "react-dom";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { OverlayHost, showAlertDialog, showErrorNotification } from "@/config/themes";
import { overlayStore } from "@/config/themes/overlay/overlayStore";
import { show } from "@/utils/testing/show";
import { pinForTests } from "../kiosk/testing";
import { KioskService } from "../kiosk/KioskService";
import { inMemory, OvSecureStorage } from "../storage/OvSecureStorage";
import { AppLockGate } from "./AppLockGate";
import { AppLockService } from "./AppLockService";

/**
 * A string is what the store holds, an Error makes reading it fail, and nothing means an empty
 * store. `marked` sets the mark outside the store on its own, as if the store had been lost.
 */
const open = async ({ stored, marked = false }: { stored?: string | Error; marked?: boolean } = {}) => {
  const storage = new OvSecureStorage(inMemory(typeof stored === "string" ? { ks_app_lock: stored } : {}));
  if (stored instanceof Error) vi.spyOn(storage, "getItem").mockRejectedValue(stored);
  const marks = new Map(marked ? [["ks_app_lock", "on"]] : []);
  // The fake device lock reads this object at each call, so a test can turn a stranger into the
  // owner, or take the phone's lock away, while the gate is on screen.
  const phone = { isOwner: false, hasLock: true };
  const lock = new AppLockService({
    storage,
    marks: {
      getItem: (key) => marks.get(key) ?? null,
      setItem: (key, value) => void marks.set(key, value),
      removeItem: (key) => void marks.delete(key),
    },
    deviceLock: {
      isSupported: async () => phone.hasLock,
      biometrics: async () => [],
      authenticate: async () => {
        if (!phone.isOwner) throw new Error("not recognised");
      },
    },
    hidePreview: async () => undefined,
  });
  await lock.init();
  const signOut = vi.fn<() => Promise<void>>(async () => undefined);
  const wall = new OvSecureStorage(inMemory());
  const childLock = {
    kiosk: new KioskService({ storage: wall, overlay: { showErrorNotification } }),
    kioskPin: pinForTests(wall),
  };
  show(
    <AppLockGate lock={lock} childLock={childLock} isSignedIn signOut={signOut}>
      <p>Boiler room</p>
      <OverlayHost />
    </AppLockGate>,
  );
  return { lock, phone, signOut, ...childLock };
};

const content = page.getByText("Boiler room");
const lockScreen = page.getByRole("dialog", { name: "KESTRIN is locked" });
const unlock = page.getByRole("button", { name: "Unlock" });

/**
 * The event carries no state, so both getters are stubbed before it is sent. The stubs stay until
 * `vi.restoreAllMocks()`.
 */
const turnScreen = (state: "hidden" | "visible") => {
  vi.spyOn(document, "visibilityState", "get").mockReturnValue(state);
  vi.spyOn(document, "hidden", "get").mockReturnValue(state === "hidden");
  document.dispatchEvent(new Event("visibilitychange"));
};

// Only "off", or an empty store without a mark, leaves the app open. "{" isn't "off", so `enabled`
// becomes true; with nothing stored, `enabled` takes the value of the mark.
test.each([
  ["on", { stored: "on" }, true],
  ["off", { stored: "off" }, false],
  ["never chosen", {}, false],
  ["unreadable", { stored: new Error("key store busy") }, true],
  ["of an unknown form", { stored: "{" }, true],
  ["lost with the store", { marked: true }, true],
])("a setting that is %s: locked %s", async (_, setting, isLocked) => {
  await open(setting);
  // The pages stay mounted under the lock, so finding the text says nothing about locking; the
  // computed visibility does.
  await expect.element(content).toBeInTheDocument();
  await expect.poll(() => lockScreen.elements().length).toBe(isLocked ? 1 : 0);
  expect(getComputedStyle(content.element()).visibility).toBe(isLocked ? "hidden" : "visible");
});

test("only the owner gets in, even when dialogs and toasts open behind the lock", async () => {
  const { phone, signOut } = await open({ stored: "on" });
  await expect.element(unlock).toBeEnabled();
  // Not awaited, as it is answered by the click on OK at the end. Opening it changes `modals`,
  // which makes the lock screen close and reopen to stay on top.
  void showAlertDialog({ title: "Pump 3 failed", message: "", confirmText: "OK" });
  showErrorNotification("Tank 2 is empty");
  for (const secret of ["Pump 3 failed", "Tank 2 is empty"]) {
    await expect.element(page.getByText(secret)).toBeInTheDocument();
    await expect.element(page.getByText(secret)).not.toBeVisible();
  }
  await unlock.click();
  await expect.element(content).not.toBeVisible();
  await page.getByRole("button", { name: "Log out" }).click();
  await expect.poll(() => signOut).toHaveBeenCalledOnce();

  phone.isOwner = true;
  await unlock.click();
  await expect.element(lockScreen).not.toBeInTheDocument();
  await expect.element(content).toBeVisible();
  await page.getByRole("button", { name: "OK" }).click();
});

test("a notice that comes on a dark screen or behind the lock is still there for whoever unlocks", async () => {
  const { lock, phone } = await open({ stored: "on" });
  await expect.element(lockScreen).toBeVisible();
  // `Date` stays real: the minute on a hidden screen passes for the notice's timers but not for
  // the lock, which would otherwise shut again at 30 seconds.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval"] });
  try {
    flushSync(() => showErrorNotification("The pump runs on"));
    vi.advanceTimersByTime(60_000);
    // The lock also asks by itself, on a busy machine only now.
    await lock.unlock();
    // The question before this was asked of a stranger and has ended, so the next `unlock` starts
    // a new one instead of sharing that refusal.
    phone.isOwner = true;
    await lock.unlock();
    turnScreen("hidden");
    vi.advanceTimersByTime(60_000);
    turnScreen("visible");
    vi.advanceTimersByTime(5000);
    const isOpen = () => overlayStore.getState().notices.at(-1)?.open;
    expect(isOpen()).toBe(true);
    // The notice gets its time anew once it can be seen: still open after 5 seconds, closed after
    // 6.
    vi.advanceTimersByTime(1000);
    expect(isOpen()).toBe(false);
  } finally {
    vi.useRealTimers();
    vi.restoreAllMocks();
  }
});

test("on a phone that has lost its own lock, Unlock says what to do", async () => {
  const { phone } = await open({ stored: "on" });
  const advice = lockScreen.getByText("Set up a screen lock on this phone first.");
  await unlock.click();
  await expect.element(advice).not.toBeInTheDocument();
  phone.hasLock = false;
  await unlock.click();
  await expect.element(advice).toBeVisible();
  Object.assign(phone, { hasLock: true, isOwner: true });
  await unlock.click();
  await expect.element(lockScreen).not.toBeInTheDocument();
});

test("a wall display with a child lock is left only with its PIN", async () => {
  const { kiosk, kioskPin, signOut } = await open({ stored: "on" });
  await Promise.all([kiosk.update({ wallMode: true }), kioskPin.set("2580")]);
  // Looked up again at each use: first it is the lock screen's own button, then the one of the PIN
  // question, since the own button reads Cancel while a question is open.
  const logOut = lockScreen.getByRole("button", { name: "Log out" });
  const answer = async (pin: string) => {
    await lockScreen.getByLabelText(/PIN/).fill(pin);
    await logOut.click();
  };
  await logOut.click();
  await answer("1111");
  await expect.element(lockScreen.getByText("Wrong PIN")).toBeVisible();
  expect(signOut).not.toHaveBeenCalled();
  await answer("2580");
  await expect.poll(() => signOut).toHaveBeenCalledOnce();
});

test("asks again after 30 seconds in the background, not before", async () => {
  const { lock, phone } = await open();
  phone.isOwner = true;
  expect(await lock.setEnabled(true)).toBe(true);
  phone.isOwner = false;
  await expect.element(content).toBeVisible();
  const acts = vi.fn<() => void>();
  vi.useFakeTimers({ toFake: ["Date"] });
  const leaveFor = (seconds: number) => {
    turnScreen("hidden");
    vi.setSystemTime(Date.now() + seconds * 1000);
    turnScreen("visible");
  };
  try {
    leaveFor(29);
    expect(lock.state.getState().locked).toBe(false);
    // A tag or a link that brings the app back is handled before the app notices its return.
    turnScreen("hidden");
    // Exactly the limit counts as long: 30,000 >= 30,000. `isShut` is therefore true before the
    // return is noticed, and `whenUnlocked` has to wait although `locked` is still false.
    vi.setSystemTime(Date.now() + 30_000);
    void lock.whenUnlocked().then(acts);
    turnScreen("visible");
  } finally {
    vi.useRealTimers();
    vi.restoreAllMocks();
  }
  await expect.element(lockScreen).toBeVisible();
  // Turning the lock off needs the owner as well. The refused question leaves the stored setting
  // and the state as they were.
  expect(await lock.setEnabled(false)).toBe(false);
  expect(lock.state.getState().enabled).toBe(true);
  expect(acts).not.toHaveBeenCalled();
  phone.isOwner = true;
  await unlock.click();
  await expect.poll(() => acts).toHaveBeenCalledOnce();
});
