import { startSimulator } from "@kestrin/simulator";
import type { Page } from "playwright";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./builtApp";
import { watchLiveTiles } from "./liveTiles";
import { scrollList } from "./scrollList";

let simulator = await startSimulator({ devices: 10_000, readingsPerSecond: 1000 });
const { port } = simulator;
const { address, browser, close } = await openBuiltApp(simulator.url);

/** The device list of the administrator, who sees every device, on a phone's processor. */
const openList = async (page: Page) => {
  await openAsAdministrator(page, `${address}devices`);
  await page.locator("[data-presence]").first().waitFor();
  return slowedDown(page);
};

const scrollLongList = async () => {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const devtools = await openList(page);
  await scrollList(page, devtools, "[data-presence]", "list of 10,000 devices, 40 rows a second");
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
