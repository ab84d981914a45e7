import { expect, type Page, type Request } from "@playwright/test";

/** Collects what went wrong in a page since the last check, and offers a way to wait until it has finished loading. */
export const watch = (page: Page, isAwaited: (url: string) => boolean = () => true) => {
  const faults: string[] = [];
  const underWay = new Set<Request>();
  page.on("pageerror", (error) => faults.push(String(error)));
  page.on("console", (message) => {
    // Asking a device in the local network is the only way to find that it isn't there.
    if (message.type() === "error" && !message.location().url.includes("/ext_state?"))
      faults.push(message.text());
  });
  page.on("request", (request) => {
    const url = request.url();
    // Requests of a worker never end if its page is closed.
    if (isAwaited(url) && !/worker-/i.test(url)) underWay.add(request);
  });
  page.on("requestfinished", (request) => underWay.delete(request));
  page.on("requestfailed", (request) => underWay.delete(request));
  page.on("framenavigated", (frame) => frame === page.mainFrame() && underWay.clear());

  return {
    takeFaults: () => faults.splice(0),
    atRest: async () => {
      await expect(page.locator("#splash")).toHaveCount(0);
      const moving = async () => [
        ...((await page.evaluate(isDrawn)) ? [] : ["its own drawing"]),
        ...[...underWay].map((request) => request.url()),
      ];
      await expect.poll(moving, { intervals: [50], message: `${page.url()} comes to rest` }).toEqual([]);
    },
  };
};

/** Runs in the page. Colours that are still fading in would fail the check of contrast. */
const isDrawn = async () => {
  await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
  const isMoving = document
    .getAnimations()
    // Animations that are tied to scrolling never end.
    .filter(({ timeline }) => timeline === document.timeline)
    .some(({ playState, effect }) => playState === "running" && effect?.getTiming().iterations !== Infinity);
  return !isMoving && !document.querySelector("[data-loading]");
};

/** In per cent, for every page opened from now on. */
export const setTextSize = (page: Page, size: number) =>
  page.addInitScript((percent) => {
    const sheet = new CSSStyleSheet();
    sheet.replaceSync(`html { font-size: ${percent}% }`);
    document.adoptedStyleSheets = [sheet];
  }, size);

/**
 * Navigates like a tap, so everything in memory stays. Only with the `place` in the history do people get the question
 * about unsaved changes.
 */
export const goWithin = (page: Page, path: string, place?: number) =>
  page.evaluate(
    ([to, idx]) => {
      history.pushState({ key: crypto.randomUUID(), idx }, "", to);
      dispatchEvent(new PopStateEvent("popstate"));
    },
    [path, place] as const,
  );

export const scrollsSideways = (page: Page) =>
  page.evaluate(() => document.documentElement.scrollWidth > document.documentElement.clientWidth);

/** Buttons and tabs whose label is cut off, or broken within a word. A row with several texts may shorten them. */
export const cutOffLabels = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll("button, [role=tab], [role=radio], nav a")].flatMap((control) => {
      const [label, ...others] = [control, ...control.querySelectorAll("*")]
        .flatMap((part) => [...part.childNodes])
        .filter((node): node is Text => node instanceof Text && /\p{L}/u.test(node.data));
      if (!label || others.length > 0) return [];
      const range = new Range();
      range.selectNode(label);
      const words = range.getBoundingClientRect().width;
      const room = Math.min(
        ...[control, label.parentElement!].map((box) => box.getBoundingClientRect().width),
      );
      const isBroken = [...label.data.matchAll(/[\p{L}\p{M}]+/gu)].some(({ 0: word, index }) => {
        range.setStart(label, index);
        range.setEnd(label, index + word.length);
        return new Set([...range.getClientRects()].map(({ top }) => top)).size > 1;
      });
      // Texts for screen readers only are one pixel wide.
      return room > 1 && (isBroken || words > room + 1) ? [label.data] : [];
    }),
  );
