/*
 * Measures two things on a list of 10,000 alarms: scrolling through it, and refreshing it quietly
 * when somebody comes back to the app. The alarms are raised before the app is built and opened,
 * then the mouse wheel reads on until page 19 has come, so both measurements begin with twenty
 * pages loaded. The page is slowed down only after that long read.
 */
import { startSimulator } from "@kestrin/simulator";
import { report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { longestTask } from "./tools/longestTask";
import { scrollList } from "./tools/scrollList";

const simulator = await startSimulator();
const { alarms, devices } = simulator.world;
const { record } = devices.named("KS1-2001")!;
// In a maintenance window, or each would fill six inboxes.
const raise = (type: string, at?: number) =>
  alarms.raise("DEVICE", record, { type, severity: "CRITICAL", window: "Load test", at });
for (let number = 1; number <= 10_000; number++) raise(`Fault ${number}`, Date.now() - number * 60_000);

const { address, browser, close } = await openBuiltApp(simulator.url);
/**
 * Pages count from 0, so 19 is the twentieth. The "&" ends the number: without it page 1 would
 * match page=19 as well.
 */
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

  // A new alarm on top moves every row of every page. Who was away for less than half a minute loads nothing anew.
  raise("One more");
  await page.waitForTimeout(30_000);
  const longest = await longestTask(page, async () => {
    // Listened for before the event is sent, or a quick answer could pass unseen.
    const refreshed = page.waitForResponse(isPage(19));
    await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange", { bubbles: true })));
    await refreshed;
    await page.getByText("10006 active").waitFor();
    await page.waitForTimeout(500);
  });
  report("quiet refresh of 20 pages of alarms: the longest task", longest, "ms", 50);
} finally {
  await close();
  await simulator.stop();
}
