import type { CDPSession, Page } from "playwright";
import { report } from "./browser";
import { keepNames } from "./builtApp";

/**
 * Counts what React draws, the way its developer tools do: a component that was drawn in a commit carries the
 * flag 1 and is another object than in the commit before.
 */
export const countDrawings = () => {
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

/** What React has drawn, and the seconds of script, style and layout (`busy`) and of all tasks. Needs `countDrawings` and "Performance.enable". */
export const workSoFar = async (page: Page, devtools: CDPSession) => {
  const { metrics } = await devtools.send("Performance.getMetrics");
  const busy = metrics
    .filter(({ name }) => ["ScriptDuration", "RecalcStyleDuration", "LayoutDuration"].includes(name))
    .reduce((sum, { value }) => sum + value, 0);
  const drawn = await page.evaluate(() => ({
    ...(window as unknown as { drawn: { commits: number; components: number; longTasks: number } }).drawn,
  }));
  return { ...drawn, busy, tasks: metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN };
};

/** Two rounds, since each sensor reports every six seconds: those in view cost the most. */
const seconds = 12;
/** Readings are handed to the views ten times a second, whether or not a view then draws. */
const batchEvery = 100;

/** To be called before a page opens. Its result watches what the readings of some seconds cost, and reports that. */
export const watchLiveTiles = async (page: Page, { hasAims = true } = {}) => {
  const aim = (limit: string | number) => (hasAims ? limit : "");
  let readings = 0;
  await page.addInitScript(keepNames);
  await page.addInitScript(countDrawings);
  page.on("websocket", (socket) => socket.on("framereceived", () => readings++));

  return async (devtools: CDPSession, shown: string, componentsOfATile = 1) => {
    const look = async () => ({ ...(await workSoFar(page, devtools)), readings, time: performance.now() });
    // The thread's own clock stands still while other programs have the processor.
    await devtools.send("Performance.enable", { timeDomain: "threadTicks" });
    const before = await look();
    await page.waitForTimeout(seconds * 1000);
    const after = await look();
    const changed = (name: keyof typeof after) => after[name] - before[name];
    const ofABatch = (name: "busy" | "tasks") => (changed(name) * 1000) / (changed("time") / batchEvery);
    report(`${shown}: changes`, (1000 * changed("readings")) / changed("time"), "a second", "");
    report(`${shown}: all the main thread does for a batch`, ofABatch("tasks"), "ms", aim("under 8"));
    report(`${shown}: of that script, style and layout`, ofABatch("busy"), "ms", aim("under 8"));
    report(`${shown}: tasks over 50 ms`, changed("longTasks"), "tasks", 0);
    report(
      `${shown}: components drawn for each change`,
      changed("components") / changed("readings"),
      "components",
      aim(componentsOfATile),
    );
  };
};
