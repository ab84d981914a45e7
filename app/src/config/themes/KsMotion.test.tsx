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

test("figures count up and cards rise into place", async () => {
  show(view);
  await expect.poll(() => document.getAnimations().length).toBe(2);
  expect(document.body.textContent).not.toContain("42%");
  await expect.element(page.getByText("42%")).toBeVisible();
});

test("nothing moves when people ask for stillness", async () => {
  await ask("reduce");
  onTestFinished(async () => {
    await ask("no-preference");
  });
  show(view);
  await expect.poll(() => document.body.textContent).toContain("42%");
  expect(document.getAnimations()).toEqual([]);
  expect(getComputedStyle(document.documentElement).getPropertyValue("--ks-motion")).toBe("0");
});
