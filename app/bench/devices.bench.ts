/*
 * Measures the administrator's device list in two worlds. With 10,000 devices it is scrolled, its
 * filter and room chips are tapped and a jump to the middle is timed; then the simulator gives way
 * to one with 300 devices, where live tiles are followed on a very tall screen. Each part opens a
 * page of its own and closes it before the next begins.
 */
import { startSimulator } from "@kestrin/simulator";
import type { Page } from "playwright";
import { report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { watchLiveTiles } from "./tools/liveTiles";
import { scrollList } from "./tools/scrollList";

let simulator = await startSimulator({ devices: 10_000, readingsPerSecond: 1000 });
const { port } = simulator;
const { address, browser, close } = await openBuiltApp(simulator.url);

/** The device list of the administrator, who sees every device, on a phone's processor. */
const openList = async (page: Page) => {
  await openAsAdministrator(page, `${address}devices`);
  await page.getByText(/total · /).waitFor();
  return slowedDown(page);
};

const scrollLongList = async () => {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const devtools = await openList(page);
  await scrollList(page, devtools, "[data-presence]", "list of 10,000 devices, 40 rows a second");
  await page.close();
};

/** From a tap on a chip until the frame that shows its answer has been drawn. */
const timeTap = async (label: string) => {
  // Runs in the page, so it can use only its argument and the page's globals. Only the start of
  // the text is compared, which leaves room for more after the label.
  const chip = [...document.querySelectorAll("button")].find((one) => one.textContent.startsWith(label));
  if (!chip) throw new Error(`There is no chip "${label}"`);
  const start = performance.now();
  chip.click();
  await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
  // A tap that isn't answered by this frame throws, and no time is reported for it.
  if (chip.ariaPressed !== "true") throw new Error(`"${label}" has not answered`);
  return performance.now() - start;
};

const filterLongList = async () => {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openList(page);
  // Each row ends with the chip that shows everything again, so the rooms are tapped on an
  // unfiltered list.
  const taps = {
    filter: ["Offline", "Online", "With alarms", "All devices"],
    room: ["Offices", "Packing hall", "All rooms"],
  };
  for (const [kind, labels] of Object.entries(taps)) {
    const times: number[] = [];
    for (const label of labels) {
      times.push(await page.evaluate(timeTap, label));
      await page.waitForTimeout(1000);
    }
    report(`list of 10,000 devices: the slowest ${kind} chip answers in`, Math.max(...times), "ms", 100);
  }

  const start = performance.now();
  await page.evaluate(() => scrollTo(0, document.body.scrollHeight / 2));
  // While this row is still in the page, the temperatures waited for next could be those of the
  // rows shown before the jump.
  await page.getByRole("button", { name: "Boiler pump", exact: true }).waitFor({ state: "detached" });
  await page.getByTitle("Temperature").nth(10).waitFor();
  report(
    "list of 10,000 devices: rows half way down have their readings in",
    performance.now() - start,
    "ms",
    "",
  );
  await page.close();
};

const followLiveTiles = async () => {
  const page = await browser.newPage({ viewport: { width: 1280, height: 8400 } });
  const measure = await watchLiveTiles(page);
  // Arguments are evaluated from left to right, so the list is open before its tiles are counted.
  await measure(await openList(page), `${await page.locator("[data-presence]").count()} live tiles`);
  await page.close();
};

try {
  await scrollLongList();
  await filterLongList();
  await simulator.stop();
  // On the same port, which is in the address the app was built with.
  simulator = await startSimulator({ port, devices: 300, readingsPerSecond: 50 });
  await followLiveTiles();
} finally {
  await close();
  await simulator.stop();
}
