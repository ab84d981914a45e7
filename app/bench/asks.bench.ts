/*
 * Counts the calls, kilobytes and frames the app causes over a stretch of time, and reports them
 * against limits. Each row gets a new page through asked(), with a clock of its own and a minute
 * to settle; untouched() adds a beginning, clears the counters and lets the minutes pass. The rows
 * share one simulator variable, which is restarted twice with fewer devices, so their order
 * matters: a row meets the world that was started last before it.
 */
import { startSimulator } from "@kestrin/simulator";
import type { Page } from "playwright";
import { report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp } from "./tools/builtApp";
import { countAsks, type Counted } from "./tools/countedAsks";

// What the app asks of the servers: counted and not timed, so that a busy machine changes no figure.
// `ROWS=fleet npm run bench asks` counts only the rows whose name holds that word.

let simulator = await startSimulator({ devices: 10_000, readingsPerSecond: 100 });
const { port } = simulator;
const { address, browser, close } = await openBuiltApp(simulator.url);
const isWanted = (name: string) => name.includes(process.env["ROWS"] ?? "");

/** For somebody who has been signed in for a minute. */
const asked = async (name: string, count: (counted: Counted, page: Page) => Promise<void>) => {
  if (!isWanted(name)) return;
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  // Installed before the app loads, so its timers and dates come from this clock from the start.
  await page.clock.install();
  await openAsAdministrator(page, `${address}settings/wallDisplay`);
  // The variable is read here, at the row's turn: after a restart it holds another simulator, and
  // that is the one to count.
  const counted = await countAsks(page, simulator);
  await counted.pass(60);
  await count(counted, page);
  await page.close();
};

/** As a tap does: the app runs already. */
const open = async (page: Page, counted: Counted, path: string) => {
  // pushState changes the address without any event, so the popstate is sent by hand. Loading the
  // address instead would start the app anew and count its start.
  await page.evaluate((to) => {
    history.pushState({}, "", to);
    dispatchEvent(new PopStateEvent("popstate", { state: {} }));
  }, `/${path}`);
  await counted.pass(60);
};

interface Limits {
  readonly calls?: string;
  readonly kilobytes?: string;
  readonly frames?: string | number;
}

/** What goes on by itself once a page has stood open for a minute. */
const untouched = async (
  name: string,
  minutes: number,
  limits: Limits,
  begin: (counted: Counted, page: Page) => Promise<void>,
) =>
  asked(name, async (counted, page) => {
    await begin(counted, page);
    // What the beginning cost is dropped here, so only the minutes after it count.
    counted.forget();
    await counted.pass(minutes * 60);
    const { calls, kilobytes, frames } = counted.soFar(name);
    const what = `${name}, ${minutes} minutes untouched`;
    if (limits.calls) report(`${what}: asks`, calls, "calls", limits.calls);
    if (limits.kilobytes) report(`${what}: data`, kilobytes, "kB", limits.kilobytes);
    // Compared with undefined, as 0 is a real limit: the app in the background may draw no frame.
    if (limits.frames !== undefined) report(`${what}: frames`, frames, "frames", limits.frames);
  });

try {
  await untouched(
    "wall's home, 10,028 devices",
    5,
    { calls: "under 30", kilobytes: "under 300" },
    async (counted, page) => {
      await page.getByRole("switch", { name: "Wall display mode" }).check();
      await open(page, counted, "home");
    },
  );
  await untouched(
    "fleet, 10,028 devices",
    5,
    { calls: "under 60", kilobytes: "under 500" },
    (counted, page) => open(page, counted, "fleet"),
  );
  await untouched("device list, 10,028 devices", 15, { kilobytes: "under 3000" }, (counted, page) =>
    open(page, counted, "devices"),
  );
  await untouched("alarms, 8 pages read", 10, { calls: "under 60" }, async (counted, page) => {
    await open(page, counted, "alarms");
    await page.getByRole("button", { name: "All", exact: true }).click();
    const hasRead = () => page.evaluate(() => scrollBy(0, 20_000));
    // Seven scrolls follow the page that opening has loaded, which makes eight. The 2.5 seconds
    // give each page time to arrive before the next scroll.
    for (let read = 1; read < 8; read++) await hasRead().then(() => counted.pass(2.5));
  });
  for (const path of ["automations", "aiVoice"])
    await asked(`first opening of ${path}, 10,028 devices`, async (counted, page) => {
      // Forgetting comes before the opening here, the reverse of untouched(), because the opening
      // itself is measured.
      counted.forget();
      await open(page, counted, path);
      const { kilobytes } = counted.soFar(path);
      report(`first opening of ${path}, 10,028 devices: data`, kilobytes, "kB", "under 100");
    });

  await simulator.stop();
  // The same port again, as the app was built with this address and one build serves all rows.
  simulator = await startSimulator({ port });
  for (let number = 1; number <= 300; number++) {
    // A constant power of 1000 and an energy that agrees with it: 3,600,000 ms later it is higher
    // by 1, as 1000 W for an hour are 1 kWh.
    const signals = new Map([
      ["addon1_power", { at: () => 1000 }],
      ["addon1_energy", { at: (time: number) => time / 3_600_000 }],
      ["temperature", { at: () => 21 }],
    ]);
    const board = { info: () => ({ energy: 1 }), signals, answer: () => ({}), take: () => undefined };
    simulator.world.devices.add({
      name: `Meter ${number}`,
      label: "",
      type: "KESTRIN-T0",
      place: { site: "Harbour plant", room: "Offices" },
      build: () => board,
    });
  }
  // The meters are read four times a minute.
  await untouched("energy, 300 meters", 5, { calls: "under 100", kilobytes: "under 4000" }, (counted, page) =>
    open(page, counted, "energy"),
  );
  await untouched(
    "environment, 300 sensors",
    5,
    { calls: "under 30", kilobytes: "under 1000" },
    (counted, page) => open(page, counted, "environment"),
  );

  await simulator.stop();
  simulator = await startSimulator({ port });
  await untouched("device list, 28 devices", 60, { kilobytes: "under 500" }, (counted, page) =>
    open(page, counted, "devices"),
  );
  const { id } = simulator.world.designs.factoryFloor;
  await untouched("dashboard", 10, { frames: "under 250" }, (counted, page) =>
    open(page, counted, `appView/${id}`),
  );
  await untouched("app in the background", 59, { frames: 0 }, async (counted, page) => {
    await open(page, counted, `appView/${id}`);
    await page.evaluate(() => {
      // Own properties on document hide the getters of its prototype. Defining them fires nothing,
      // so the event follows by hand.
      Object.defineProperties(document, { visibilityState: { value: "hidden" }, hidden: { value: true } });
      document.dispatchEvent(new Event("visibilitychange", { bubbles: true }));
    });
    await counted.pass(60);
  });
  await asked("cold start, signed in", async (counted, page) => {
    await open(page, counted, "home");
    const hour = 3_600_000;
    // Both clocks move by the same hour, so the servers and the page go on agreeing about the
    // time.
    simulator.clock.advance(hour);
    await page.clock.fastForward(hour);
    await counted.pass(5);
    counted.forget();
    await page.goto(address);
    await counted.pass(50);
    report("cold start, signed in: asks", counted.soFar("start").calls, "calls", 15);
  });
} finally {
  await close();
  await simulator.stop();
}
