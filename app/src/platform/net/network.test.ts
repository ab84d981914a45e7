/*
 * Drives `onOnline` with a stubbed window, connection and clock, and counts its reports while the
 * network flickers, goes and returns after `stop`.
 */
import { expect, test, vi } from "vitest";
import { onOnline } from "./network";

test("another network counts once it stands, and a change of its speed doesn't", () => {
  vi.useFakeTimers();
  const connection = Object.assign(new EventTarget(), { type: "wifi" });
  const [window, navigator] = [new EventTarget(), { onLine: true, connection }];
  vi.stubGlobal("window", window);
  vi.stubGlobal("navigator", navigator);
  const told = vi.fn<() => void>();
  const stop = onOnline(told);
  const become = (type: string) => {
    // The type must change before the event, as the listener compares it at once.
    Object.assign(connection, { type });
    Object.assign(navigator, { onLine: type !== "none" });
    connection.dispatchEvent(new Event("change"));
    if (type !== "none") window.dispatchEvent(new Event("online"));
  };
  connection.dispatchEvent(new Event("change"));
  vi.advanceTimersByTime(1000);
  expect(told).not.toHaveBeenCalled();

  // In a lift.
  for (const type of ["none", "cellular", "none", "cellular"]) become(type);
  // Each switch restarts the 300 ms wait, so four of them leave one timer to fire.
  vi.advanceTimersByTime(1000);
  expect(told).toHaveBeenCalledTimes(1);
  become("none");
  // The timer fires here too, but `onLine` is false by then, so the count stays at 1.
  vi.advanceTimersByTime(1000);
  stop();
  become("wifi");
  vi.advanceTimersByTime(1000);
  expect(told).toHaveBeenCalledTimes(1);
  vi.unstubAllGlobals();
  vi.useRealTimers();
});
