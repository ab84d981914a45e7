import { startSimulator } from "@kestrin/simulator";
import type { Page } from "playwright";
import { report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { hurryReadings } from "./tools/hurriedReadings";
import { watchLiveTiles } from "./tools/liveTiles";
import { addMixedTiles } from "./tools/mixedTiles";

const [tiles, changesPerSecond] = [300, 50];
const simulator = await startSimulator({ devices: tiles, readingsPerSecond: changesPerSecond });
// Every reading differs in what its tile shows, which those of a real room seldom do.
for (const { signals } of simulator.world.devices.all.values())
  (signals as Map<string, unknown>).set("temperature", { at: (time: number) => (time % 997) / 10 });
const { address, browser, close } = await openBuiltApp(simulator.url);

const mixed = addMixedTiles(simulator, tiles);
const phone = { width: 390, height: 844 };

const tileAt = (page: Page, place: number) => page.locator("[data-widget]").nth(place);

const openMixed = async (page: Page) => {
  await openAsAdministrator(page, `${address}appView/${mixed.id}`);
  await tileAt(page, tiles - 1).waitFor({ state: "attached" });
  await page.waitForLoadState("networkidle");
};

const followMixed = async (screen: string, viewport: typeof phone) => {
  const page = await browser.newPage({ viewport });
  const measure = await watchLiveTiles(page);
  await openMixed(page);
  // A tile is its kind, its frame, and a few pieces of the kit.
  await measure(await slowedDown(page), `dashboard of ${tiles} tiles of ${mixed.kinds} kinds ${screen}`, 8);
  await page.close();
};

const leaveOpen = async (hours: number) => {
  const page = await browser.newPage({ viewport: phone });
  const memoryAfter = await hurryReadings(page, "temperature", (value) =>
    tileAt(page, 0).filter({ hasText: value }).waitFor(),
  );
  await openMixed(page);
  // Each device reports so many times between two drawings.
  const perRound = 6;
  const after = (seconds: number) => memoryAfter((seconds * changesPerSecond) / tiles / perRound, perRound);
  // The first minutes compile the code that all later ones run, and read each history a second time.
  await after(360);
  const before = await after(360);
  const grown = (await after(hours * 3600)) / before - 1;
  const what = `dashboard of ${tiles} mixed tiles on a phone, ${hours} hours of readings: memory grows by`;
  report(what, 100 * grown, "%", "under 10");
};

try {
  await followMixed("on a phone", phone);
  await followMixed("on a tablet", { width: 1180, height: 820 });
  await followMixed("all in view", { width: 1280, height: 10_600 });
  await leaveOpen(8);
} finally {
  await close();
  await simulator.stop();
}
