import { startSimulator } from "@kestrin/simulator";
import type { Page } from "playwright";
import { report } from "./browser";
import { keepNames, openAsAdministrator, openBuiltApp, slowedDown } from "./builtApp";
import { watchLiveTiles } from "./liveTiles";

const [tiles, changesPerSecond] = [300, 50];
const simulator = await startSimulator({ devices: tiles, readingsPerSecond: changesPerSecond });
// Every reading differs in what its tile shows, which those of a real room seldom do.
for (const { signals } of simulator.world.devices.all.values())
  (signals as Map<string, unknown>).set("temperature", { at: (time: number) => (time % 997) / 10 });
const { address, browser, close } = await openBuiltApp(simulator.url);

const openDashboard = async (page: Page) => {
  await openAsAdministrator(page, `${address}appView/${simulator.world.designs.crowded.id}`);
  await page
    .locator("[data-widget]", { hasText: "just now" })
    .nth(tiles - 1)
    .waitFor({ state: "attached" });
};

const followReadings = async (screen: string, viewport: { width: number; height: number }) => {
  const page = await browser.newPage({ viewport });
  const measure = await watchLiveTiles(page);
  await openDashboard(page);
  // A tile is four components: its kind, its frame, its figure and its sparkline.
  await measure(await slowedDown(page), `dashboard of ${tiles} tiles ${screen}`, 4);
  await page.close();
};

interface Hurried {
  /** Each sensor reports so many times, and every report is drawn. Gives the last value. */
  reportRounds: (rounds: number) => Promise<string>;
}

/** Repeats the frames of the server with new values, as fast as the page draws them. */
const hurryReadings = () => {
  const sensors = new Map<number, WebSocket>();
  window.WebSocket = class extends WebSocket {
    constructor(url: string | URL) {
      super(url);
      this.addEventListener("message", ({ data, isTrusted }) => {
        const frame = isTrusted ? JSON.parse(data as string) : undefined;
        if (frame?.data?.temperature) sensors.set(frame.subscriptionId, this);
      });
    }
  };

  // Drawings keep a tenth of a second apart by this clock.
  let skipped = 0;
  const now = performance.now.bind(performance);
  performance.now = () => now() + skipped;

  let round = 0;
  const reportRounds: Hurried["reportRounds"] = async (rounds) => {
    let value = "";
    for (const last = round + rounds; round < last; round++) {
      skipped += 100;
      value = `${round % 997}.5`;
      const data = { temperature: [[Date.now() + 60_000, value]] };
      for (const [subscriptionId, socket] of sensors)
        socket.dispatchEvent(new MessageEvent("message", { data: JSON.stringify({ subscriptionId, data }) }));
      await new Promise((resolve) => setTimeout(resolve));
    }
    return value;
  };
  Object.assign(window, { reportRounds });
};

const leaveOpen = async (hours: number) => {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(keepNames);
  await page.addInitScript(hurryReadings);
  await openDashboard(page);
  const devtools = await page.context().newCDPSession(page);

  const memoryAfter = async (seconds: number) => {
    const rounds = (seconds * changesPerSecond) / tiles;
    const value = await page.evaluate((count) => (window as unknown as Hurried).reportRounds(count), rounds);
    await page
      .locator("[data-widget]", { hasText: value })
      .nth(tiles - 1)
      .waitFor({ state: "attached" });
    await devtools.send("HeapProfiler.collectGarbage");
    const { usedSize, embedderHeapUsedSize } = await devtools.send("Runtime.getHeapUsage");
    return usedSize + embedderHeapUsedSize;
  };
  // The first minutes compile the code that all later ones run.
  const before = await memoryAfter(600);
  const after = await memoryAfter(hours * 3600);
  const what = `dashboard of ${tiles} tiles, ${hours} hours of readings: memory grows by`;
  report(what, 100 * (after / before - 1), "%", "under 10");
};

try {
  await followReadings("on a phone", { width: 390, height: 844 });
  await followReadings("all in view", { width: 1280, height: 7200 });
  await leaveOpen(8);
} finally {
  await close();
  await simulator.stop();
}
