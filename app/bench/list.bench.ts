/*
 * Scrolls through a list of 10,000 entries and reports dropped frames and the most rows present at
 * once.
 */
import { report } from "./tools/browser";
import type { Scrolled } from "./list.page";
import { onSlowPage } from "./tools/slowPage";

const { frames, dropped, rows } = await onSlowPage("list.page.tsx", async (page) => {
  await page.evaluate(`import("/page.js").then((page) => page.show())`);
  await page.getByText("Company 0", { exact: true }).waitFor();
  return page.evaluate<Scrolled>(`import("/page.js").then((page) => page.scrollThrough())`);
});
// The total includes the missed frames: 3 dropped of 60 make 5 %.
report("list of 10,000 entries, frames dropped while scrolling", (100 * dropped) / frames, "%", 5);
report("list of 10,000 entries, rows in the page", rows, "rows", 100);
