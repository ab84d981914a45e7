/*
 * Renders an age in a real browser and moves a fake clock past the minute.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { agoText } from "./format";
import { serverNow } from "./serverTime";
import { show } from "./testing/show";
import { useNow } from "./useNow";

const Age = ({ of }: { of: number }) => agoText(of, useNow());

test("what is a minute old is no longer from just now, whenever the page was opened", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "Date"] });
  onTestFinished(() => void vi.useRealTimers());
  show(<Age of={serverNow() + 5000} />);
  await expect.element(page.getByText("just now")).toBeVisible();
  // Ticks come every ten seconds: the one at 70 s sees an age of 65 s, whereas one at 60 s would
  // still see 55.
  vi.advanceTimersByTime(75_000);
  await expect.element(page.getByText("1 min ago")).toBeVisible();
});
