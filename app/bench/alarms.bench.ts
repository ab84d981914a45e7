import { startSimulator } from "@kestrin/simulator";
import { report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { scrollList } from "./tools/scrollList";

const simulator = await startSimulator();
const { alarms, devices } = simulator.world;
const { record } = devices.named("KS1-2001")!;
// In a maintenance window, or each would fill six inboxes.
const raise = (type: string, at?: number) =>
  alarms.raise("DEVICE", record, { type, severity: "CRITICAL", window: "Load test", at });
for (let number = 1; number <= 10_000; number++) raise(`Fault ${number}`, Date.now() - number * 60_000);

const { address, browser, close } = await openBuiltApp(simulator.url);
const isPage = (number: number) => new RegExp(`alarms/list.*page=${number}&`);

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openAsAdministrator(page, `${address}alarms`);
  await page.locator("article").first().waitFor();

  const reading = setInterval(() => void page.mouse.wheel(0, 3000), 60);
  await page.waitForResponse(isPage(19)).finally(() => clearInterval(reading));
  await page.waitForTimeout(1000);
  await page.evaluate(() => scrollTo(0, 0));
  const devtools = await slowedDown(page);
  await scrollList(page, devtools, "article", "list of 10,000 alarms");

  // A new alarm on top moves every row of every page.
  raise("One more");
  await page.waitForTimeout(1000);
  const refreshed = page.waitForResponse(isPage(19));
  const tasks = await page.evaluateHandle(() => {
    const long: number[] = [];
    new PerformanceObserver((list) =>
      long.push(...list.getEntries().map(({ duration }) => duration)),
    ).observe({
      type: "longtask",
    });
    document.dispatchEvent(new Event("visibilitychange", { bubbles: true }));
    return long;
  });
  await refreshed;
  await page.getByText("10006 active").waitFor();
  await page.waitForTimeout(500);
  const long = await tasks.jsonValue();
  report("quiet refresh of 20 pages of alarms: tasks over 50 ms", long.length, "tasks", 0);
  report("quiet refresh of 20 pages of alarms: longest of those", Math.max(0, ...long), "ms", 50);
} finally {
  await close();
  await simulator.stop();
}
