/*
 * Tries every millisecond for 50 ms would call `claim` repeatedly, so a single call shows that
 * `HeldBack` ends the loop at once.
 */
import { expect, test, vi } from "vitest";
import { HeldBack } from "@/utils/services/kiosk/HeldBack";
import { claimPatiently } from "./claimPatiently";

test("whoever leaves a wall's question for the PIN unanswered isn't asked again", async () => {
  const claim = vi.fn<() => Promise<unknown>>().mockRejectedValue(new HeldBack());
  const claiming = claimPatiently(claim, { claimEvery: 1, claimFor: 50 }, new AbortController().signal);
  await expect(claiming).rejects.toThrow(HeldBack);
  expect(claim).toHaveBeenCalledOnce();
});
