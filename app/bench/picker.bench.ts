import { median, report } from "./tools/browser";
import { onSlowPage } from "./tools/slowPage";

/** Typed and taken back again, so that the list both shrinks and grows. */
const words = ["tank", "ks-2345", "pump"];

const { times, rows } = await onSlowPage("picker.page.tsx", async (page) => {
  await page.evaluate(`import("/page.js").then((page) => (window.bench = page).show())`);
  await page.getByText("Borewell pump 1", { exact: true }).waitFor();
  await page.getByRole("searchbox").click();
  const times: number[] = [];
  const press = async (key: string, text: string) => {
    await page.evaluate(`void (window.time = bench.timeNextKey(${JSON.stringify(text)}))`);
    await page.keyboard.press(key);
    times.push(await page.evaluate<number>("time"));
    // As quickly as people type.
    await page.waitForTimeout(120);
  };
  for (const word of words) {
    for (let end = 1; end <= word.length; end++) await press(word[end - 1]!, word.slice(0, end));
    for (let end = word.length - 1; end >= 0; end--) await press("Backspace", word.slice(0, end));
  }
  return { times, rows: await page.locator("dialog button").count() };
});
report("picker of 10,000 devices, a key is followed in (median)", median(times), "ms", 100);
report("picker of 10,000 devices, a key is followed in (slowest)", Math.max(...times), "ms", 100);
report("picker of 10,000 devices, rows in the page", rows, "rows", 100);
