/*
 * Measures the app as a wall display against a simulator with 100 devices: first how much of the
 * panel is drawn at rest and after a tap on a switch, then how smoothly each of two savers comes
 * up and runs. The scripts added to the page count React's drawings and catch the saver's timer;
 * they must be added before the first navigation, and run again in each document that is opened.
 * Simulator and browser are shared by all measurements and closed at the end, whatever fails.
 */
import { startSimulator } from "@kestrin/simulator";
import type { CDPSession, Page } from "playwright";
import { report } from "./tools/browser";
import { keepNames, openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { countDrawings, workSoFar } from "./tools/liveTiles";
import { longestTask } from "./tools/longestTask";

const simulator = await startSimulator({ devices: 100 });
const { address, browser, close } = await openBuiltApp(simulator.url);

/** How many tiles change in the page while `work` goes on. */
const tilesChangedBy = async (page: Page, work: () => Promise<unknown>) => {
  // The set stays in the page and only a handle to it comes back. A tile that changes many times
  // counts once, and tiles that are added later are not watched.
  const changed = await page.evaluateHandle(() => {
    const tiles = new Set<Element>();
    for (const tile of document.querySelectorAll("main li[aria-label]"))
      new MutationObserver(() => tiles.add(tile)).observe(tile, {
        subtree: true,
        attributes: true,
        childList: true,
        characterData: true,
      });
    return tiles;
  });
  await work();
  return changed.evaluate((tiles) => tiles.size);
};

const watchPanel = async (page: Page, devtools: CDPSession) => {
  const what = `panel of ${await page.locator("main li[aria-label]").count()} tiles`;
  const drawnBy = async (work: () => Promise<unknown>) => {
    // The counters run on from the opening of the document, so only the difference belongs to
    // `work`.
    const before = await workSoFar(page, devtools);
    const tiles = await tilesChangedBy(page, work);
    return { tiles, components: (await workSoFar(page, devtools)).components - before.components };
  };
  // New readings would draw their own tiles meanwhile.
  simulator.trouble.frames("silent");
  // Gives frames that were already under way the time to be drawn before counting begins.
  await page.waitForTimeout(1000);
  const resting = await drawnBy(() => page.waitForTimeout(2600));
  report(`${what}: components drawn in a pulse`, resting.components, "components", 0);
  const switched = await drawnBy(async () => {
    await page.getByRole("switch", { name: "Boiler pump" }).click();
    await page.waitForTimeout(2000);
  });
  report(`${what}: a switch changes`, switched.tiles, "tiles", 1);
  report(`${what}: from the tap to its outcome it draws`, switched.components, "components", "");
  simulator.trouble.clear();
};

/**
 * Frames a second over three seconds: 180 callbacks give 60. The callback that finds the time over
 * is not counted.
 */
const countFrames = () =>
  new Promise<number>((done) => {
    const start = performance.now();
    let frames = 0;
    const next = () =>
      performance.now() - start < 3000 ? (frames++, requestAnimationFrame(next)) : done(frames / 3);
    next();
  });

try {
  const page = await browser.newPage({ viewport: { width: 1280, height: 800 } });
  await page.addInitScript(keepNames);
  await page.addInitScript(countDrawings);
  // The saver's three minutes pass when the bench says so. A false clock would count false frames.
  await page.addInitScript(() => {
    const real = window.setTimeout.bind(window);
    const setTimeout = (run: () => void, after?: number) => {
      // Keeps the callback of a timer of exactly three minutes as `window.dim`, a later one
      // replacing the earlier. The real timer is started all the same, and its id returned, so
      // that the app can still clear it.
      if (after === 180_000) Object.assign(window, { dim: run });
      return real(run, after);
    };
    Object.assign(window, { setTimeout });
  });
  await openAsAdministrator(page, `${address}settings/wallDisplay`);
  await page.getByRole("switch", { name: "Wall display mode" }).check();

  for (const style of ["Aurora", "Starfield"]) {
    await page.goto(`${address}settings/wallDisplay`);
    await page.getByText(style, { exact: true }).click();
    await page.waitForTimeout(500);
    // A full navigation makes a new document, in which the drawing counts start at zero and `dim`
    // is set anew.
    await page.goto(`${address}home`);
    await page.getByRole("switch", { name: "Boiler pump" }).waitFor();
    await page.waitForTimeout(8000);
    const devtools = await slowedDown(page);
    // `workSoFar` reads the browser's metrics, which are gathered only once this is enabled.
    await devtools.send("Performance.enable");
    // Has to come before `dim()`, so that the saver's drawings are not counted as the panel's. It
    // is done in the first round only.
    if (style === "Aurora") await watchPanel(page, devtools);
    const coming = await longestTask(page, async () => {
      // Given as a string, since `dim` exists only in the page. If no three-minute timer has been
      // started there, this throws and ends the bench.
      await page.evaluate("dim()");
      await page.waitForTimeout(1500);
    });
    report(`saver ${style}: the longest task as it comes up`, coming, "ms", 50);
    const running = await longestTask(page, () => page.waitForTimeout(4000));
    report(`saver ${style}: the longest task while it runs`, running, "ms", 50);
    report(
      `saver ${style}: frames a second, drawn in software`,
      await page.evaluate(countFrames),
      "frames",
      "60",
    );
    // A rate of 1 is full speed, so the next style is chosen and loaded without throttling.
    await devtools.send("Emulation.setCPUThrottlingRate", { rate: 1 });
  }
} finally {
  await close();
  await simulator.stop();
}
