/*
 * Measures the longest task of the plant page with 2,000 tags, first when one value changes and
 * then while a search is typed. The plant is grown before the page opens, and the page is slowed
 * once all tags are counted.
 */
import { startSimulator } from "@kestrin/simulator";
import { report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { longestTask } from "./tools/longestTask";

const simulator = await startSimulator();
const { panels, plants } = simulator.world;
plants.harbour().growTo(2000);
const { address, browser, close } = await openBuiltApp(simulator.url);

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openAsAdministrator(page, `${address}panels/${panels.hub.id}/plant`);
  await page.getByText("2000 tags").waitFor();
  // The keys typed further down go to whatever has the focus.
  await page.getByRole("searchbox").focus();
  await slowedDown(page);

  const refresh = await longestTask(page, async () => {
    plants.harbour().measure("boiler.temp", 12.3);
    await page.getByText("12.3", { exact: true }).waitFor();
  });
  report("a refresh of 2,000 tags, the longest task", refresh, "ms", 50);

  const typing = await longestTask(page, async () => {
    // A quarter of a second between keys gives each one time to be handled before the next.
    await page.keyboard.type("probe 19", { delay: 250 });
    await page.getByText("110 tags").waitFor();
  });
  report("a search in 2,000 tags, the longest task of eight keys", typing, "ms", 50);
} finally {
  await close();
  await simulator.stop();
}
