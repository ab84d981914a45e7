/*
 * Checks when AppReview asks for a rating, with a faked date and a pause that the test triggers
 * itself.
 */
import { afterEach, expect, test, vi } from "vitest";
import { OvLogger } from "../logger/OvLogger";
import { inMemory, OvSecureStorage } from "../storage/OvSecureStorage";
import { AppReview } from "./AppReview";

afterEach(() => void vi.useRealTimers());

const day = 86_400_000;
const pass = (days: number) => void vi.setSystemTime(Date.now() + days * day);

test("asks people who use the app with success, once they pause, and not again for months", async () => {
  vi.useFakeTimers({ toFake: ["Date"] });
  const storage = new OvSecureStorage(inMemory());
  const askForReview = vi.fn<() => Promise<void>>(async () => undefined);
  let isWallMode = false;
  let pause = () => {};
  // Each call is a new start of the app on the same storage, so the counts add up across calls.
  const use = async (controls: number) => {
    const review = new AppReview({
      storage,
      askForReview,
      logger: new OvLogger(),
      isWallMode: () => isWallMode,
      whenIdle: (callback) => void (pause = callback),
    });
    await review.init();
    for (let i = 0; i < controls; i++) await review.controlSucceeded();
    pause();
    pause = () => {};
    return askForReview.mock.calls.length;
  };

  // 25 controls are enough, but the first start was not yet 7 days ago.
  expect(await use(25)).toBe(0);
  pass(7);
  isWallMode = true;
  expect(await use(1)).toBe(0);
  isWallMode = false;
  expect(await use(1)).toBe(1);
  pass(89);
  // Asking has set the count back to 0. Now 30 controls suffice, but 89 days are one too few.
  expect(await use(30)).toBe(1);
  pass(1);
  expect(await use(1)).toBe(2);
});
