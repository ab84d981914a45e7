import type { Page } from "playwright";
import { keepNames } from "./builtApp";

interface Hurried {
  reportRounds: (rounds: number, perRound: number) => Promise<string>;
}

/** Repeats the frames of the server for a key with new values, as fast as the page draws them. */
const hurry = (key: string) => {
  const sources = new Map<number, WebSocket>();
  window.WebSocket = class extends WebSocket {
    constructor(url: string | URL) {
      super(url);
      this.addEventListener("message", ({ data, isTrusted }) => {
        const frame = isTrusted ? JSON.parse(data as string) : undefined;
        if (frame?.data?.[key]) sources.set(frame.subscriptionId, this);
      });
    }
  };

  // Drawings keep a tenth of a second apart by this clock.
  let skipped = 0;
  const now = performance.now.bind(performance);
  performance.now = () => now() + skipped;

  // What is read anew every half minute must come round many times, too.
  const repeat = window.setInterval.bind(window);
  Object.assign(window, {
    setInterval: (run: () => void, ms = 0) => repeat(run, ms >= 30_000 ? ms / 10 : ms),
  });

  let [reports, ts] = [0, 0];
  const reportRounds: Hurried["reportRounds"] = async (rounds, perRound) => {
    let value = "";
    for (let round = 0; round < rounds; round++) {
      skipped += 100;
      for (const last = reports + perRound; reports < last; reports++) {
        value = `${reports % 997}.5`;
        ts = Math.max(ts + 1, Date.now() + 60_000);
        const data = { [key]: [[ts, value]] };
        for (const [subscriptionId, socket] of sources)
          socket.dispatchEvent(
            new MessageEvent("message", { data: JSON.stringify({ subscriptionId, data }) }),
          );
      }
      await new Promise((resolve) => setTimeout(resolve));
    }
    return value;
  };
  Object.assign(window, { reportRounds });
};

/**
 * To be called before a page opens. Its result has every device report a key for so many drawings, waits until
 * `shown` has found the last value, and gives the bytes that the page holds then.
 */
export const hurryReadings = async (page: Page, key: string, shown: (value: string) => Promise<void>) => {
  await page.addInitScript(keepNames);
  await page.addInitScript(hurry, key);
  const devtools = await page.context().newCDPSession(page);
  return async (rounds: number, perRound = 1) => {
    const asked = [rounds, perRound] as const;
    await shown(await page.evaluate((given) => (window as unknown as Hurried).reportRounds(...given), asked));
    // The least of several looks: one may fall on an answer that is just being read.
    let least = Infinity;
    for (let look = 0; look < 4; look++) {
      await page.waitForTimeout(700);
      await devtools.send("HeapProfiler.collectGarbage");
      const { usedSize, embedderHeapUsedSize } = await devtools.send("Runtime.getHeapUsage");
      least = Math.min(least, usedSize + embedderHeapUsedSize);
    }
    return least;
  };
};
