import { readFileSync } from "node:fs";
import { gzipSync } from "node:zlib";
import { startSimulator } from "@kestrin/simulator";
import type { BrowserContext } from "playwright";
import { asWithoutDebugger, median, report } from "./tools/browser";
import { keepNames, openAs, openBuiltApp } from "./tools/builtApp";

const runs = 7;
const phone = { viewport: { width: 390, height: 844 }, hasTouch: true };

const simulator = await startSimulator();
const { address, outDir, browser, close } = await openBuiltApp(simulator.url, asWithoutDebugger);

interface Start {
  /** When each part was first on screen, in milliseconds from the start of the page. */
  readonly shown: Record<string, number>;
  /** Scripts that had been asked for by then. */
  readonly scripts: readonly string[];
}

/** Runs in the page. What the splash screen covers isn't shown yet. */
const watch = (parts: Record<string, string>) => {
  const shown: Record<string, number> = {};
  const look = () => {
    const there = Object.entries(parts).filter(
      ([, selector]) => document.querySelector(selector) && !document.querySelector("#splash"),
    );
    const isAll = there.length === Object.keys(parts).length;
    if (!isAll) requestAnimationFrame(look);
    // Once the frame is painted. The time that a frame is given lies before all the work that it waited for.
    const note = () => {
      for (const [name] of there) shown[name] ??= performance.now();
      if (isAll) console.info("shown", shown);
    };
    if (there.length > 0) void scheduler.postTask(note, { priority: "user-blocking" });
  };
  requestAnimationFrame(look);
};

/** Opens the app as after a tap on its icon: nothing of it is in memory. */
const start = async (context: BrowserContext, parts: Record<string, string>): Promise<Start> => {
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send("Network.setCacheDisabled", { cacheDisabled: true });
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  await page.addInitScript(keepNames);
  await page.addInitScript(watch, parts);
  // To ask the page meanwhile would load the driver's own script into it, in the middle of the start.
  const [told] = await Promise.all([
    page.waitForEvent("console", (message) => message.text().startsWith("shown")),
    page.goto(address),
  ]);
  const shown = (await told.args()[1]?.jsonValue()) as Start["shown"];
  const scripts = await page.evaluate(
    (end) =>
      performance
        .getEntriesByType("resource")
        .filter(({ name, startTime }) => startTime < end && name.endsWith(".js"))
        .map(({ name }) => new URL(name).pathname),
    Math.max(...Object.values(shown)),
  );
  await page.close();
  return { shown, scripts };
};

const several = async (context: BrowserContext, parts: Record<string, string>) => {
  const starts: Start[] = [];
  for (let run = 0; run < runs; run++) starts.push(await start(context, parts));
  return starts;
};

const timeOf = (starts: readonly Start[], part: string) =>
  Math.round(median(starts.map(({ shown }) => shown[part] ?? Number.NaN)));

const printTime = (name: string, starts: readonly Start[], part: string, aim: number) =>
  report(name, timeOf(starts, part), "ms", aim);

const printScripts = (name: string, starts: readonly Start[]) => {
  const size = (path: string) => gzipSync(readFileSync(outDir + path)).length;
  const sizes = starts.map(({ scripts }) => scripts.reduce((sum, path) => sum + size(path), 0) / 1000);
  report(name, Math.round(median(sizes)), "kB", 200);
};

try {
  const stranger = await browser.newContext(phone);
  const signIn = await several(stranger, { form: "input[type=password]" });
  printScripts("start, script before the sign-in page, compressed", signIn);
  printTime("start, sign-in page", signIn, "form", 1000);

  const inTamil = await browser.newContext({ ...phone, locale: "ta-IN" });
  const [english, tamil]: [Start[], Start[]] = [[], []];
  // In turns, so that both meet the same machine.
  for (let run = 0; run < runs; run++) {
    english.push(await start(stranger, { form: "input[type=password]" }));
    tamil.push(await start(inTamil, { form: "html[lang=ta] input[type=password]" }));
  }
  report(
    "start in Tamil, later than in English by",
    timeOf(tamil, "form") - timeOf(english, "form"),
    "ms",
    150,
  );

  const user = await browser.newContext(phone);
  const page = await user.newPage();
  await openAs("demo", page, address);
  await page.locator("[data-dashboard]").first().waitFor();
  await page.close();

  const parts = { shell: "nav", dashboards: "[data-dashboard]" };
  // What shows this early can't be the server's answer.
  simulator.trouble.requests({ delay: 5000 });
  const home = await several(user, parts);
  printScripts("start, script before the home page, compressed", home);
  printTime("start, first paint of the shell", home, "shell", 800);
  printTime("start, usable with cached data", home, "dashboards", 1200);

  simulator.trouble.clear();
  simulator.trouble.requests({ drop: true });
  printTime("start without network, usable with cached data", await several(user, parts), "dashboards", 1200);
} finally {
  await close();
  await simulator.stop();
}
