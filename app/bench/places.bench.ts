import { startSimulator } from "@kestrin/simulator";
import { median, report } from "./tools/browser";
import { openAs, openBuiltApp, slowedDown } from "./tools/builtApp";
import { longestTask } from "./tools/longestTask";

/** Typed and taken back again, so that the tree both shrinks and grows. */
const words = ["sensor 12", "kt0-099", "pump"];

/** Milliseconds from the next key until the tree that it leads to is painted. The rows mark what was looked for. */
const timeNextKey = (text: string) => ({
  time: new Promise<number>((resolve) => {
    const wait = ({ timeStamp }: Event) => {
      const look = () => {
        const marked = document.querySelector("main mark")?.textContent.toLowerCase() ?? "";
        if (marked === text.trim()) setTimeout(() => resolve(performance.now() - timeStamp));
        else requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    };
    document.addEventListener("keydown", wait, { once: true, capture: true });
  }),
});

const simulator = await startSimulator({ devices: 10_000, readingsPerSecond: 1 });
const { address, browser, close } = await openBuiltApp(simulator.url);

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openAs("demo", page, `${address}places`);
  await page.getByRole("searchbox").click();
  await slowedDown(page);

  const times: number[] = [];
  let rows = 0;
  const press = async (key: string, text: string) => {
    const watch = await page.evaluateHandle(timeNextKey, text);
    await page.keyboard.press(key);
    times.push(await watch.evaluate(({ time }) => time));
    rows = Math.max(rows, await page.locator("main section button").count());
    // As quickly as people type.
    await page.waitForTimeout(120);
  };
  const typeAll = async () => {
    for (const word of words) {
      for (let end = 1; end <= word.length; end++) await press(word[end - 1]!, word.slice(0, end));
      for (let end = word.length - 1; end >= 0; end--) await press("Backspace", word.slice(0, end));
    }
  };
  await typeAll();
  report("estate of 10,000 devices, a key is followed in (median)", median(times), "ms", 100);
  report("estate of 10,000 devices, a key is followed in (slowest)", Math.max(...times), "ms", 100);
  report("estate of 10,000 devices, most rows in the page", rows, "rows", 100);
  report("estate of 10,000 devices, longest task of a key", await longestTask(page, typeAll), "ms", 100);
} finally {
  await close();
  await simulator.stop();
}
