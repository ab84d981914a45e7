import type { Locator, Page } from "@playwright/test";

/** A touch by way of the browser, which itself decides whether it scrolls. */
export const fingerOn = async (page: Page, thing: Locator) => {
  const devtools = await page.context().newCDPSession(page);
  const { x, y, width, height } = (await thing.boundingBox())!;
  const at = { x: x + width / 2, y: y + height / 2 };
  await devtools.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [at] });
  return {
    at,
    async move(dx: number, dy: number) {
      for (let step = 0; step < 4; step++) {
        Object.assign(at, { x: at.x + dx / 4, y: at.y + dy / 4 });
        await devtools.send("Input.dispatchTouchEvent", { type: "touchMove", touchPoints: [at] });
      }
    },
    async lift() {
      await devtools.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
    },
  };
};

/** Milliseconds. A second tap on a switch that comes sooner counts as one with the first. */
export const doubleTap = 400;

/** Taps twice in one place, so many milliseconds apart, also where the page is too busy to answer the first tap. */
export const tapTwice = async (page: Page, thing: Locator, pace: number) => {
  await thing.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await thing.boundingBox())!;
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  const first = tap();
  await page.waitForTimeout(pace);
  await Promise.all([first, tap()]);
};
