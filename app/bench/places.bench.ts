/*
 * Types searches into the places page of an account in an estate of 10,000 devices. The first pass
 * gives the time to follow a key and the number of rows; a second pass of the same words gives the
 * longest task.
 */
import { startSimulator } from "@kestrin/simulator";
import { median, report } from "./tools/browser";
import { openAs, openBuiltApp, slowedDown } from "./tools/builtApp";
import { longestTask } from "./tools/longestTask";
import { timeKeys } from "./tools/timeKeys";

const simulator = await startSimulator({ devices: 10_000, readingsPerSecond: 1 });
const { address, browser, close } = await openBuiltApp(simulator.url);

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openAs("demo", page, `${address}places`);
  await page.getByRole("searchbox").click();
  await slowedDown(page);

  // Shared by both passes, so that their figures rest on the same keys.
  const typeAll = () => timeKeys(page, "main section", ["sensor 12", "kt0-099", "pump"]);
  const { times, rows } = await typeAll();
  report("estate of 10,000 devices, a key is followed in (median)", median(times), "ms", 100);
  report("estate of 10,000 devices, a key is followed in (slowest)", Math.max(...times), "ms", 100);
  report("estate of 10,000 devices, most rows in the page", rows, "rows", 100);
  report("estate of 10,000 devices, longest task of a key", await longestTask(page, typeAll), "ms", 100);
} finally {
  await close();
  await simulator.stop();
}
