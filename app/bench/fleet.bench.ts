/*
 * Measures how busy the fleet map keeps the page while 200 vehicles move on it. Vehicles made here
 * replace the simulator's trackers before the app opens, and 40 reloads then give them a past.
 * Once a long trip is on the map too, the page is slowed and two figures are taken: the longest
 * task of a reload, as the median of five, and the script time for one step of a drag.
 */
import { startSimulator } from "@kestrin/simulator";
import { median, report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { longestTask } from "./tools/longestTask";

const simulator = await startSimulator();
const { devices } = simulator.world;
for (const { id } of simulator.world.fleet.trackers.all()) devices.all.delete(id);

/** Each circles a place of its own, too far from the next to share a marker with it. */
for (let number = 0; number < 200; number++) {
  // In radians: a full circle takes about 21 minutes, and ten seconds turn it by 0.05. Adding the
  // number starts neighbours at different points.
  const angle = (time: number) => time / 200_000 + number;
  // A grid of 14 columns: number 15 falls in row 1, column 1, so its centre is 20.539, 78.859.
  // With a radius of 0.002, neighbouring circles stay 0.005 degrees apart.
  const [lat, lng] = [20.53 + 0.009 * Math.floor(number / 14), 78.85 + 0.009 * (number % 14)];
  const signals = new Map<string, { at: (time: number) => number }>([
    ["latitude", { at: (time) => Number((lat + 0.002 * Math.cos(angle(time))).toFixed(6)) }],
    ["longitude", { at: (time) => Number((lng + 0.002 * Math.sin(angle(time))).toFixed(6)) }],
    ["heading", { at: (time) => Math.round((angle(time) * 180) / Math.PI + 90) % 360 }],
    ["speed", { at: (time) => 30 + (Math.floor(time / 10_000) % 9) }],
    ["gps_fix", { at: () => 1 }],
  ]);
  const board = { info: () => ({ vehicle: 1 }), signals, answer: () => ({}), take: () => undefined };
  devices.add({
    name: `Van ${100 + number}`,
    label: "",
    type: "KESTRIN-G2",
    isMobile: true,
    build: () => board,
  });
}

const { address, browser, close } = await openBuiltApp(simulator.url);

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openAsAdministrator(page, `${address}fleet`);
  await page.getByRole("button", { name: "Map", exact: true }).click();
  const refresh = await page.getByRole("button", { name: "Refresh" }).elementHandle();
  const reload = async () => {
    simulator.clock.advance(10_000);
    // Listening starts before the click, or a quick answer could be missed.
    const answered = page.waitForResponse("**/entitiesQuery/find");
    await refresh.evaluate((button: HTMLElement) => button.click());
    await answered;
  };
  for (let count = 0; count < 40; count++) {
    await reload();
    await page.waitForTimeout(400);
  }
  await page.getByRole("article", { name: "Van 100" }).getByRole("button").last().click();
  await page.getByRole("menuitem", { name: "Trip (24 hours)" }).click();
  await page.getByText("5000 points").waitFor();
  await page.getByRole("button", { name: "Show all" }).click();
  const devtools = await slowedDown(page);

  const longest: number[] = [];
  // The three seconds after the answer let the drawing that follows it count as well.
  for (let count = 0; count < 5; count++)
    longest.push(await longestTask(page, () => reload().then(() => page.waitForTimeout(3000))));
  const what = "200 moving vehicles with full trails and a trip of 5,000 points";
  report(`${what}: the longest task of a reload (median)`, median(longest), "ms", 50);

  // Without a graphics card the map is drawn in software, so frames say nothing: the script's share counts.
  await devtools.send("Performance.enable", { timeDomain: "threadTicks" });
  // A running total in seconds, hence the difference of two readings and the factor 1000.
  const scriptTime = async () =>
    (await devtools.send("Performance.getMetrics")).metrics.find(({ name }) => name === "ScriptDuration")!
      .value;
  const moves = 40;
  await page.mouse.move(100, 300);
  await page.mouse.down();
  const before = await scriptTime();
  await page.mouse.move(300, 400, { steps: moves });
  report(
    `${what}: script for a move of the finger`,
    (1000 * ((await scriptTime()) - before)) / moves,
    "ms",
    16,
  );
} finally {
  await close();
  await simulator.stop();
}
