import { ACCOUNTS, DEMO_PASSWORD, startSimulator } from "@kestrin/simulator";
import type { Page } from "playwright";
import { report } from "./browser";
import { openBuiltApp } from "./builtApp";

let simulator = await startSimulator({ devices: 10_000, readingsPerSecond: 1000 });
const { port } = simulator;
const { address, browser, close } = await openBuiltApp(simulator.url);

/** The device list of the administrator, who sees every device, on a phone's processor. */
const openList = async (
  viewport: { width: number; height: number },
  prepare?: (page: Page) => Promise<unknown>,
) => {
  const page = await browser.newPage({ viewport });
  // What tsx wraps around functions that are sent to the page.
  await page.addInitScript("globalThis.__name = (named) => named");
  await prepare?.(page);
  await page.goto(`${address}login`);
  await page.getByLabel("Email").fill(ACCOUNTS.admin.email);
  await page.getByLabel("Password", { exact: true }).fill(DEMO_PASSWORD);
  await page.keyboard.press("Enter");
  await page.waitForURL(/home/);
  await page.goto(`${address}devices`);
  await page.locator("[data-presence]").first().waitFor();
  await page.waitForTimeout(2000);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  return { page, devtools };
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
  const { page, devtools } = await openList({ width: 390, height: 844 });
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

/**
 * Counts what React draws, the way its developer tools do: a component that was drawn in a commit carries the
 * flag 1 and is another object than in the commit before.
 */
const countDrawings = () => {
  interface Fiber {
    tag: number;
    flags: number;
    child: Fiber | null;
    sibling: Fiber | null;
    alternate: Fiber | null;
  }
  const drawn = { commits: 0, components: 0, longTasks: 0 };
  const count = (now: Fiber, before: Fiber | null) => {
    if (now.tag === 0 && now.flags & 1) drawn.components++;
    if (now.child === before?.child) return;
    for (let child = now.child; child; child = child.sibling) count(child, child.alternate);
  };
  const hook = {
    supportsFiber: true,
    inject: () => 1,
    onCommitFiberUnmount: () => undefined,
    onCommitFiberRoot: (_: number, { current }: { current: Fiber }) => {
      drawn.commits++;
      count(current, current.alternate);
    },
  };
  Object.assign(window, { __REACT_DEVTOOLS_GLOBAL_HOOK__: hook, drawn });
  new PerformanceObserver((list) => (drawn.longTasks += list.getEntries().length)).observe({
    type: "longtask",
  });
};

const followLiveTiles = async () => {
  const seconds = 10;
  let readings = 0;
  const { page, devtools } = await openList({ width: 1280, height: 8400 }, async (page) => {
    await page.addInitScript(countDrawings);
    page.on("websocket", (socket) => socket.on("framereceived", () => readings++));
  });
  const look = async () => {
    const { metrics } = await devtools.send("Performance.getMetrics");
    const busy = metrics
      .filter(({ name }) => ["ScriptDuration", "RecalcStyleDuration", "LayoutDuration"].includes(name))
      .reduce((sum, { value }) => sum + value, 0);
    const drawn = await page.evaluate(() => ({
      ...(window as unknown as { drawn: { commits: number; components: number; longTasks: number } }).drawn,
    }));
    return { ...drawn, readings, busy };
  };
  await devtools.send("Performance.enable");
  const tiles = await page.locator("[data-presence]").count();
  const before = await look();
  await page.waitForTimeout(seconds * 1000);
  const after = await look();
  const changed = (name: keyof typeof after) => after[name] - before[name];
  const what = `${tiles} live tiles, ${Math.round(changed("readings") / seconds)} changes a second`;
  report(
    `${what}: script, style and layout of a batch`,
    (changed("busy") * 1000) / changed("commits"),
    "ms",
    "under 8",
  );
  report(`${what}: tasks over 50 ms`, changed("longTasks"), "tasks", 0);
  report(
    `${what}: components drawn for each change`,
    changed("components") / changed("readings"),
    "components",
    1,
  );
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
