import { startSimulator } from "@kestrin/simulator";
import type { Page } from "playwright";
import { report } from "./browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./builtApp";
import { watchLiveTiles } from "./liveTiles";

let simulator = await startSimulator({ devices: 10_000, readingsPerSecond: 1000 });
const { port } = simulator;
const { address, browser, close } = await openBuiltApp(simulator.url);

/** The device list of the administrator, who sees every device, on a phone's processor. */
const openList = async (page: Page) => {
  await openAsAdministrator(page, `${address}devices`);
  await page.locator("[data-presence]").first().waitFor();
  return slowedDown(page);
};

/** Whether the rows that stood in the page had reached the lower edge of what people saw before each drawing. */
const watchLowerEdge = () => {
  const seen = { drawings: 0, gaps: 0, rows: 0 };
  let reached = Infinity;
  const look = () => {
    const rows = document.querySelectorAll("[data-presence]");
    seen.drawings++;
    seen.rows = Math.max(seen.rows, rows.length);
    if (reached < scrollY + innerHeight) seen.gaps++;
    reached = scrollY + (rows.item(rows.length - 1)?.getBoundingClientRect().bottom ?? 0);
    requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
  Object.assign(window, { seen });
};

const scrollLongList = async () => {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const devtools = await openList(page);
  await page.evaluate(watchLowerEdge);
  const way = 12_000;
  await browser.startTracing(page, { categories: ["disabled-by-default-devtools.timeline.frame"] });
  const start = performance.now();
  await devtools.send("Input.synthesizeScrollGesture", { x: 195, y: 500, yDistance: -way, speed: 3000 });
  const seconds = (performance.now() - start) / 1000;
  const trace = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: { name: string }[] };
  const frames = trace.traceEvents.filter(({ name }) => name === "DrawFrame").length;

  const top = await page.evaluate(() => scrollY);
  if (top < way / 2) throw new Error(`The list scrolled only ${top} pixels`);
  const { drawings, gaps, rows } = await page.evaluate(
    () => (window as unknown as { seen: { drawings: number; gaps: number; rows: number } }).seen,
  );
  const what = "list of 10,000 devices, 40 rows a second";
  report(`${what}: scrolls at`, frames / seconds, "frames a second", "at least 57");
  report(`${what}: drawn too late for the eye`, (100 * gaps) / drawings, "% of drawings", 0);
  report(`${what}: most rows in the page`, rows, "rows", "under 100");
  await page.close();
};

const followLiveTiles = async () => {
  const page = await browser.newPage({ viewport: { width: 1280, height: 8400 } });
  const measure = await watchLiveTiles(page);
  await measure(await openList(page), `${await page.locator("[data-presence]").count()} live tiles`);
  await page.close();
};

try {
  await scrollLongList();
  await simulator.stop();
  simulator = await startSimulator({ port, devices: 300, readingsPerSecond: 50 });
  await followLiveTiles();
} finally {
  await close();
  await simulator.stop();
}
