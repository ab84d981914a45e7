/*
 * Checks that a company's pages stay quick and short with 2,000 devices. It times the opening of
 * the data page, counts its rows, looks for the longest task while two polls arrive, then counts
 * the rows offered when a device is moved to a site. The counts can stay under 100 only if the
 * page holds just a part of the list.
 */
import { startSimulator } from "@kestrin/simulator";
import { report } from "./tools/browser";
import { openAs, openBuiltApp, slowedDown } from "./tools/builtApp";
import { longestTask } from "./tools/longestTask";

const simulator = await startSimulator({ devices: 2000, readingsPerSecond: 1 });
const { devices, people } = simulator.world;
// Puts every device under the one company, so that its pages have to deal with all of them.
for (const { record } of devices.all.values()) record.customerId = people.company.customerId;
const { address, browser, close } = await openBuiltApp(simulator.url);

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const button = (name: RegExp) => page.getByRole("button", { name });
  await openAs("demo", page, `${address}company`);
  await button(/^Data/).waitFor();
  await slowedDown(page);

  // Timed within the page, so the driver's round trips don't count. It ends at the first frame
  // that finds the text in the body.
  const opening = await button(/^Data/).evaluate(async (row: HTMLElement) => {
    const start = performance.now();
    row.click();
    while (!document.body.textContent.includes("Packing line")) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  });
  report("data page with 2,000 devices: opens in", opening, "ms", 500);
  report(
    "data page with 2,000 devices: rows in the page",
    await button(/Kept for/).count(),
    "rows",
    "under 100",
  );

  await button(/Measure now/).click();
  await page.waitForTimeout(6000);
  const longest = await longestTask(page, async () => {
    for (let poll = 0; poll < 2; poll++) await page.waitForResponse(/company\/data$/);
    // This second lets the work that follows the last answer fall into the measurement.
    await page.waitForTimeout(1000);
  });
  report("two polls of it: the longest task", longest, "ms", 50);

  await page.goto(`${address}company/sites`);
  await button(/^Hill warehouse/).click();
  await button(/^Move a device here/).click();
  await button(/In Harbour plant/)
    .first()
    .waitFor();
  report(
    "moving one of 2,000 devices: rows in the page",
    await button(/In Harbour plant/).count(),
    "rows",
    "under 100",
  );
} finally {
  await close();
  await simulator.stop();
}
