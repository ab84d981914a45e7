/*
 * Checks how a crashed view recovers: on a timer in wall mode, otherwise by the button that is
 * drawn in its place.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { createStore } from "zustand/vanilla";
import { showWith } from "@/core/context/testing";
import { RetryBoundary } from "./RetryBoundary";

test.each([
  [true, "by itself"],
  [false, "when people ask"],
])("with wall mode %s, a view that crashed comes back %s", async (wallMode) => {
  vi.spyOn(console, "error").mockReturnValue();
  // Only intervals are faked, so timeouts go on in real time.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  onTestFinished(() => void vi.useRealTimers());
  // React doesn't know this variable: changing it draws nothing, so the view returns only through
  // a retry.
  let isBroken = true;
  const Pressure = () => {
    if (isBroken) throw new Error("No pressure");
    return "2.4 bar";
  };
  showWith(
    { kiosk: { config: createStore(() => ({ wallMode })) } },
    <RetryBoundary renderInstead={(retry) => <button onClick={retry}>Try again</button>}>
      <Pressure />
    </RetryBoundary>,
  );
  const again = page.getByRole("button");
  await expect.element(again).toBeVisible();
  // The view is still broken, so even if a retry happens here, the button must be there
  // afterwards.
  vi.advanceTimersByTime(60_000);
  await expect.element(again).toBeVisible();
  isBroken = false;
  if (!wallMode) await again.click();
  // On a busy machine the timer starts only after the view is drawn.
  await vi.waitFor(() => {
    vi.advanceTimersByTime(60_000);
    expect(page.getByText("2.4 bar").query()).toBeVisible();
  });
});
