import type { RunningSimulator } from "@kestrin/simulator";
import type { Page } from "playwright";

export type Counted = Awaited<ReturnType<typeof countAsks>>;

/** Counts what a page asks of the servers, and what they tell it. */
export const countAsks = async (page: Page, { clock }: Pick<RunningSimulator, "clock">) => {
  const devtools = await page.context().newCDPSession(page);
  const underWay = new Map<string, string>();
  const paths = new Map<string, { calls: number; bytes: number }>();
  let frames = 0;
  const add = (path: string, calls: number, bytes: number) => {
    const before = paths.get(path) ?? { calls: 0, bytes: 0 };
    paths.set(path, { calls: before.calls + calls, bytes: before.bytes + bytes });
  };

  devtools.on("Network.requestWillBeSent", ({ requestId, request }) => {
    const [, path] = /\/forward\/https?\/[^/]+([^?]*)/.exec(request.url) ?? [];
    if (path === undefined) return;
    underWay.set(requestId, path);
    add(path, 1, request.postData?.length ?? 0);
  });
  devtools.on("Network.loadingFinished", ({ requestId, encodedDataLength }) => {
    const path = underWay.get(requestId);
    if (path) add(path, 0, encodedDataLength);
    underWay.delete(requestId);
  });
  devtools.on("Network.loadingFailed", ({ requestId }) => void underWay.delete(requestId));
  devtools.on("Network.webSocketFrameReceived", () => frames++);
  devtools.on("Network.webSocketFrameSent", () => frames++);
  await devtools.send("Network.enable");

  // Of a page that was left, nobody hears how its questions ended.
  devtools.on("Page.frameNavigated", () => underWay.clear());
  await devtools.send("Page.enable");

  /** Answers often lead to further questions, once the page has read them. */
  const settle = async () => {
    for (let calm = 0; calm < 3; calm++) {
      await page.waitForTimeout(10);
      await page.evaluate(() => undefined);
      if (underWay.size > 0) calm = -1;
    }
  };

  return {
    /** Lets time go by for the page and the servers alike, and each answer come in its own time. */
    async pass(seconds: number) {
      // Shorter than the app waits for a sign of life: no answer comes before a step has ended.
      const step = 2.5;
      // For what a page that was just opened asks at first.
      await page.waitForTimeout(1000);
      await settle();
      for (let passed = 0; passed < seconds; passed += step) {
        clock.advance(step * 1000);
        await page.clock.runFor(step * 1000);
        await settle();
      }
    },
    forget() {
      frames = 0;
      paths.clear();
    },
    /** With `PATHS=1`, it also prints what was asked. */
    soFar(name: string) {
      const asked = [...paths].map(([path, counted]) => ({ path, ...counted }));
      if (process.env["PATHS"]) console.error(name, asked.toSorted((a, b) => b.bytes - a.bytes).slice(0, 30));
      const sumOf = (what: "calls" | "bytes") => asked.reduce((sum, one) => sum + one[what], 0);
      return { calls: sumOf("calls"), kilobytes: sumOf("bytes") / 1000, frames };
    },
  };
};
