/*
 * Puts the log tile under 200 new lines a second and checks two things, each on a page of its own:
 * how the page keeps up with them, and how much memory grows over ten minutes' worth of lines. In
 * both, the measuring helper gets the page before openLog navigates it.
 */
import { startSimulator } from "@kestrin/simulator";
import type { Page } from "playwright";
import { report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { hurryReadings } from "./tools/hurriedReadings";
import { watchLiveTiles } from "./tools/liveTiles";

const linesPerSecond = 200;
const viewport = { width: 390, height: 844 };
const simulator = await startSimulator();
const { address, browser, close } = await openBuiltApp(simulator.url);

const logIn = (page: Page) => page.getByRole("log", { name: "Log" });

const openLog = async (page: Page) => {
  await openAsAdministrator(page, `${address}appView/${simulator.world.designs.everyTile.id}`);
  await page.getByRole("button", { name: "Texts" }).click();
  // The index counts from zero, so this waits for 301 lines. Attached is enough, as a line may be
  // scrolled out of view.
  await logIn(page).locator("time").nth(300).waitFor({ state: "attached" });
};

const followLines = async () => {
  const page = await browser.newPage({ viewport });
  // Four times the changes that the aims for tiles are set for, and each is a new line to lay out.
  const measure = await watchLiveTiles(page, { hasAims: false });
  await openLog(page);
  const pump = simulator.world.devices.named("KS1-2001");
  // Ten bursts a second of 20 lines each make the 200.
  const timer = setInterval(
    () => pump?.callLocally("console", { value: `burst ${linesPerSecond / 10}` }),
    100,
  );
  // The timer is cleared even when measuring fails, or it would keep sending lines and hold the
  // process open.
  await measure(await slowedDown(page), "log").finally(() => clearInterval(timer));
  await page.close();
};

const leaveOpen = async (minutes: number) => {
  const page = await browser.newPage({ viewport });
  const memoryAfter = await hurryReadings(page, "log", (value) =>
    logIn(page).getByText(`  ${value}`).last().waitFor({ state: "attached" }),
  );
  await openLog(page);
  // The first minute fills the log, and compiles the code that all later ones run.
  const before = await memoryAfter(600, linesPerSecond / 10);
  // 6,000 rounds of 20 lines, 120,000 in all, against 12,000 in the first minute.
  const after = await memoryAfter(minutes * 600, linesPerSecond / 10);
  const what = `log, ${minutes} minutes of ${linesPerSecond} lines a second: memory grows by`;
  report(what, 100 * (after / before - 1), "%", "under 10");
};

try {
  await followLines();
  await leaveOpen(10);
} finally {
  await close();
  await simulator.stop();
}
