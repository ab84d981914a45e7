/// <reference types="@vitest/browser-playwright" />
import { expect, onTestFinished, test } from "vitest";
import { cdp, page } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { KsAppearIn } from "./loading/KsAppearIn";
import { KsCountText } from "./loading/KsCountText";
import { KsSkeleton } from "./loading/KsSkeleton";

const ask = (value: "reduce" | "no-preference") =>
  cdp().send("Emulation.setEmulatedMedia", { features: [{ name: "prefers-reduced-motion", value }] });

const view = (
  <>
    <KsAppearIn>
      <KsCountText text="42%" />
    </KsAppearIn>
    <KsSkeleton height={20} />
  </>
);

/**
 * A one-time animation reports 1 and an endless one Infinity; `getAnimations` drops those that
 * have finished without holding their end state.
 */
const rounds = () => document.getAnimations().map(({ effect }) => effect?.getTiming().iterations);

test("figures count up and cards rise into place, and a band sweeps what takes longer", async () => {
  show(view);
  // Polled every 10 ms, to catch the entrance while it still runs.
  await expect.poll(rounds, { interval: 10 }).toContain(1);
  expect(document.body.textContent).not.toContain("42%");
  await expect.element(page.getByText("42%")).toBeVisible();
  await expect.poll(rounds).toEqual([Infinity]);
});

test("nothing moves when people ask for stillness", async () => {
  // Set before rendering, so that the components meet the preference from their first frame.
  await ask("reduce");
  // The emulated preference belongs to the browser page and would outlast this test, even a failed
  // one.
  onTestFinished(async () => {
    await ask("no-preference");
  });
  show(view);
  await expect.poll(() => document.body.textContent).toContain("42%");
  expect(rounds()).toEqual([]);
  // An empty list proves little before the swept element exists, so the animations are counted
  // again once it is there.
  await expect.poll(() => document.querySelector("[data-swept]")).not.toBeNull();
  expect(rounds()).toEqual([]);
  expect(getComputedStyle(document.documentElement).getPropertyValue("--ks-motion")).toBe("0");
});
