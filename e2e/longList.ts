import { expect, type Page } from "@playwright/test";

/** Scrolls down a list that loads page by page, until so many pixels have passed. */
export const readOn = (page: Page, pixels: number) =>
  expect
    .poll(() => page.evaluate(() => (scrollBy(0, 700), scrollY)), { intervals: [60] })
    .toBeGreaterThan(pixels);

/**
 * Records the row that is being read once the list has stopped moving, and returns the check that it is still there.
 */
export const notePlace = async (page: Page, rows: string) => {
  const look = () =>
    page.evaluate(async (selector) => {
      for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
      const coming = document
        .getAnimations()
        .filter(
          ({ timeline, effect }) =>
            timeline === document.timeline && effect?.getComputedTiming().endTime !== Infinity,
        );
      await Promise.allSettled(coming.map(({ finished }) => finished));
      const row = [...document.querySelectorAll(selector)].find(
        (one) => one.getBoundingClientRect().top > 300,
      );
      return { text: row?.textContent ?? "", top: row?.getBoundingClientRect().top ?? Infinity };
    }, rows);
  await expect.poll(async () => (await look()).top).toBeLessThan(500);
  const { text, top } = await look();
  return { text, expectKept: () => expect.poll(look).toEqual({ text, top: expect.closeTo(top, -1) }) };
};
