/*
 * Types three searches into the picker of 10,000 devices and reports the median and slowest time
 * to follow a key, and the rows in the page.
 */
import { median, report } from "./tools/browser";
import { keepNames } from "./tools/builtApp";
import { onSlowPage } from "./tools/slowPage";
import { timeKeys } from "./tools/timeKeys";

const { times, rows } = await onSlowPage("picker.page.tsx", async (page) => {
  // Must come before timeKeys, whose functions may call this helper once they run in the page.
  await page.evaluate(keepNames);
  await page.evaluate(`import("/page.js").then((page) => page.show())`);
  await page.getByText("Borewell pump 1", { exact: true }).waitFor();
  await page.getByRole("searchbox").click();
  return timeKeys(page, "dialog", ["tank", "ks-2345", "pump"]);
});
report("picker of 10,000 devices, a key is followed in (median)", median(times), "ms", 100);
report("picker of 10,000 devices, a key is followed in (slowest)", Math.max(...times), "ms", 100);
report("picker of 10,000 devices, rows in the page", rows, "rows", 100);
