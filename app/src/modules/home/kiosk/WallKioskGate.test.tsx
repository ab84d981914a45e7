/*
 * Tests in a real browser what the gate does when nobody touches the display, and what counts as a
 * touch. Each test builds its own kiosk service and PIN on storage in memory, renders the gate,
 * and then moves the faked timers on by whole minutes.
 */
import { flushSync } from "react-dom";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { showWith } from "@/core/context/testing";
import { passesChildLock } from "@/utils/services/kiosk/childLock";
import { pinForTests } from "@/utils/services/kiosk/testing";
import { KioskService } from "@/utils/services/kiosk/KioskService";
import { inMemory, OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";
import { WallKioskGate } from "./WallKioskGate";

/** Flushed, so that React has rendered what the time brings. */
const minutes = (count: number) => flushSync(() => void vi.advanceTimersByTime(count * 60_000));

// `Date` stays real, so the clock stands almost still while the minutes jump. The first test needs
// the two apart.
beforeEach(
  () => void vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval"] }),
);
afterEach(() => void vi.useRealTimers());

test.each(["without a clock", "with a dark screen"])("an open lock shuts, also %s", async (how) => {
  const storage = new OvSecureStorage(inMemory());
  const kiosk = new KioskService({ storage, overlay: { showErrorNotification: () => undefined } });
  const kioskPin = pinForTests(storage);
  // With the screensaver off, the lock falls back on the default minutes, here more than two and
  // at most three. The return to Home is off as well, because it would shut the lock too.
  await Promise.all([kioskPin.set("2580"), kiosk.update({ autoReturnMinutes: 0, screensaverMinutes: 0 })]);
  showWith(
    { kiosk, kioskPin },
    <>
      <p>Settings</p>
      <WallKioskGate />
    </>,
  );
  // The gate has to be mounted, with its timers running, before the time moves.
  await expect.element(page.getByText("Settings")).toBeVisible();
  kioskPin.open();
  minutes(2);
  expect(kioskPin.isOpen.getState()).toBe(true);
  if (how === "without a clock") minutes(1);
  else {
    // The real function is kept, because the mock would otherwise call itself. An hour then passes
    // without any timer firing, and the touch must notice that before it starts a new idle time.
    const { now } = Date;
    vi.spyOn(Date, "now").mockImplementation(() => now() + 3_600_000);
    document.body.dispatchEvent(new Event("pointerdown", { bubbles: true }));
  }
  // Nothing is awaited here: the lock has to shut in the same turn as the timer or the touch.
  expect(kioskPin.isOpen.getState()).toBe(false);
  vi.restoreAllMocks();
});

test("a question that was left open goes: the next one must not give the PIN for it", async () => {
  const storage = new OvSecureStorage(inMemory());
  const kiosk = new KioskService({ storage, overlay: { showErrorNotification: () => undefined } });
  const kioskPin = pinForTests(storage);
  await Promise.all([kioskPin.set("2580"), kiosk.update({ wallMode: true, autoReturnMinutes: 0 })]);
  showWith({ kiosk, kioskPin }, <WallKioskGate />);
  // Not awaited yet, because it settles only once the question has gone.
  const passes = passesChildLock({ kiosk, kioskPin });
  await expect.element(page.getByLabelText("Enter PIN")).toBeVisible();
  minutes(3);
  expect(await passes).toBe(false);
});

test("a touch in the frame of a web dashboard keeps the clock away like any other", async () => {
  const storage = new OvSecureStorage(inMemory());
  const kiosk = new KioskService({ storage, overlay: { showErrorNotification: () => undefined } });
  await kiosk.update({ autoReturnMinutes: 0, screensaverMinutes: 3 });
  showWith(
    { kiosk, kioskPin: pinForTests(storage) },
    <>
      <iframe title="Dashboard" sandbox="allow-scripts" srcDoc="<p>Pressure</p>" />
      <WallKioskGate />
    </>,
  );
  const saver = page.getByRole("dialog");
  const dashboard = page.frameLocator(page.getByTitle("Dashboard"));
  await expect.element(page.getByTitle("Dashboard")).toBeVisible();

  // The click on the saver starts the idle time again. Two and two minutes make four, so the saver
  // would be back if the click in the frame didn't count.
  minutes(3);
  await saver.click();
  minutes(2);
  await dashboard.getByText("Pressure").click();
  // Hardly any real time passes here, so the browser still reports the click as recent when the
  // gate's interval looks.
  minutes(2);
  expect(saver.query()).toBeNull();
});
