/*
 * Scrolls a long list with one synthetic gesture and reports its frame rate, the share of drawings
 * in which rows came too late, and the most rows that stood in the page at once. A watcher planted
 * in the page gathers the last two in `window.seen`, while a browser trace counts the frames. The
 * watcher has to run before the gesture starts, and is read back after it.
 */
import type { CDPSession, Page } from "playwright";
import { report } from "./browser";

/** Whether the rows that stood in the page had reached the lower edge of what people saw before each drawing. */
const watchLowerEdge = (selector: string) => {
  const seen = { drawings: 0, gaps: 0, rows: 0 };
  let reached = Infinity;
  const look = () => {
    const rows = document.querySelectorAll(selector);
    seen.drawings++;
    seen.rows = Math.max(seen.rows, rows.length);
    // `reached` is still the edge that the previous look measured. With 5000 from then, a
    // `scrollY` of 4200 and a height of 844, people see down to 5044: a gap. Infinity keeps the
    // first look from counting.
    if (reached < scrollY + innerHeight) seen.gaps++;
    reached = scrollY + (rows.item(rows.length - 1)?.getBoundingClientRect().bottom ?? 0);
    requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
  Object.assign(window, { seen });
};

/** Flings through a long list, and reports how well it kept up. */
export const scrollList = async (page: Page, devtools: CDPSession, rowSelector: string, what: string) => {
  await page.evaluate(watchLowerEdge, rowSelector);
  const way = 12_000;
  const browser = page.context().browser()!;
  await browser.startTracing(page, { categories: ["disabled-by-default-devtools.timeline.frame"] });
  const start = performance.now();
  // A negative distance scrolls down. 12,000 pixels at 3000 a second take about four seconds.
  await devtools.send("Input.synthesizeScrollGesture", { x: 195, y: 500, yDistance: -way, speed: 3000 });
  const seconds = (performance.now() - start) / 1000;
  const trace = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: { name: string }[] };
  const frames = trace.traceEvents.filter(({ name }) => name === "DrawFrame").length;

  const top = await page.evaluate(() => scrollY);
  // A list that hardly moves would draw smoothly and give fine but worthless figures, so less than
  // 6000 pixels is an error.
  if (top < way / 2) throw new Error(`The list scrolled only ${top} pixels`);
  const { drawings, gaps, rows } = await page.evaluate(
    () => (window as unknown as { seen: { drawings: number; gaps: number; rows: number } }).seen,
  );
  report(`${what}: scrolls at`, frames / seconds, "frames a second", "at least 57");
  report(`${what}: drawn too late for the eye`, (100 * gaps) / drawings, "% of drawings", 0);
  report(`${what}: most rows in the page`, rows, "rows", "under 100");
};
