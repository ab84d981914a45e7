/*
 * Uses fake time to check how long one right PIN lets requests through and what makes the lock ask
 * again. Each test builds its own lock, because the answer and the number of running requests live
 * in its closure.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { followTouch } from "@/config/themes/taps/touch";
import { createRequestLock } from "./requestLock";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const lock = () => {
  const passes = vi.fn<() => Promise<boolean>>(async () => true);
  const hold = createRequestLock(passes);
  return { passes, send: (takes = 0) => hold(() => new Promise((done) => setTimeout(done, takes))) };
};
const pass = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);

test("what one tap sends is asked for once, however long the server takes", async () => {
  const { passes, send } = lock();
  void send();
  void send(20_000);
  await pass(22_000);
  // The long request ended at 20 s and renewed the time, so this one comes 2 s later and passes.
  // It renews the time again at 22 s; by 29 s, 7 s have gone, more than the 5 s that count.
  void send();
  await pass(2000);
  expect(passes).toHaveBeenCalledOnce();
  await pass(5000);
  void send();
  expect(passes).toHaveBeenCalledTimes(2);
});

test("while the server takes long, the next one at the wall is asked", async () => {
  const wall = new EventTarget();
  vi.stubGlobal("window", wall);
  followTouch();
  const { passes, send } = lock();
  void send(60_000);
  await pass(6000);
  // Without this touch the running request would keep the answer valid, even after 6 s.
  wall.dispatchEvent(new Event("pointerdown"));
  void send();
  expect(passes).toHaveBeenCalledTimes(2);
});

test("a question that could not be shown, or was answered wrongly, is asked again", async () => {
  const { passes, send } = lock();
  passes.mockRejectedValueOnce(new Error("The question was not loaded")).mockResolvedValueOnce(false);
  await expect(send()).rejects.toThrow("not loaded");
  await expect(send()).rejects.toThrow("PIN");
  void send();
  expect(passes).toHaveBeenCalledTimes(3);
});
