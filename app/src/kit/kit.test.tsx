/*
 * Renders the whole kit page in a real browser and checks it twice: with axe in each theme, then
 * for text that follows the root font size without making the page wider than the window. Both
 * tests wait for the heading before they look at the document.
 */
import axe from "axe-core";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { show } from "@/utils/testing/show";
import { KitPage } from "./KitPage";

test.each(["light", "dark"])("every piece can be read, named and reached in the %s theme", async (theme) => {
  show(<KitPage />);
  await expect.element(page.getByRole("heading", { name: "Kit" })).toBeVisible();
  if (theme === "dark") await page.getByRole("button", { name: "Dark", exact: true }).click();
  // Running fades would let axe measure passing colours. Endless animations are left out, since
  // their `finished` promise would not resolve and the test would hang.
  await Promise.all(
    document
      .getAnimations()
      // Animations that are tied to scrolling never end.
      .filter((motion) => motion.timeline === document.timeline)
      .filter((motion) => motion.effect?.getComputedTiming().endTime !== Infinity)
      .map((motion) => motion.finished),
  );
  const { violations } = await axe.run(document.body, { resultTypes: ["violations"] });
  // One string for each failing node, so that the comparison with an empty list prints what to
  // mend.
  const faults = violations.flatMap(({ id, nodes }) =>
    nodes.map(({ html, failureSummary }) => `${id}: ${html}\n${failureSummary}`),
  );
  expect(faults).toEqual([]);
});

test("every text grows with the size that people set, and none needs scrolling sideways", async () => {
  show(<KitPage />);
  await expect.element(page.getByRole("heading", { name: "Kit" })).toBeVisible();
  const texts = [...document.querySelectorAll<HTMLElement>("main *:not(svg, svg *, style)")].filter(
    (element) => [...element.childNodes].some((node) => node instanceof Text && node.data.trim()),
  );
  const size = (element: HTMLElement) => Number.parseFloat(getComputedStyle(element).fontSize);
  const before = texts.map(size);
  document.documentElement.style.fontSize = "200%";
  try {
    // The factor leaves room for rounding: text of 16px must reach 31.84px, not exactly 32px.
    const still = texts.filter((element, index) => size(element) < before[index]! * 1.99);
    expect(still.map((element) => element.outerHTML)).toEqual([]);
    expect(document.documentElement.scrollWidth).toBeLessThanOrEqual(window.innerWidth);
  } finally {
    // Runs even when an expectation fails, so the doubled size doesn't leak into later tests.
    document.documentElement.style.fontSize = "";
  }
});
