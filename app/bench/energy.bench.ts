/*
 * Measures two heavy jobs: showing 30 days for ten meters, and exporting a PDF of 5,000 rows. A
 * tenth meter is added before the app opens, and the energy page must show its count and its
 * hourly chart before the tap is timed. For both jobs the longest task tells how long the page
 * could not answer. The export starts a worker, whose end closes the measurement.
 */
import { startSimulator } from "@kestrin/simulator";
import { report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { longestTask } from "./tools/longestTask";

const simulator = await startSimulator();
// The demo company has nine meters.
simulator.world.devices.named("KM3-5001")?.fit(({ since }) => ({
  signals: {
    addon4_power: { at: () => 1000 },
    addon4_energy: { at: (time) => 9000 + (time - since) / 3_600_000 },
  },
}));
const { address, browser, close } = await openBuiltApp(simulator.url);

/** Runs in the page. Gives the time from the tap on "30 days" until its bars are drawn. */
const showMonth = async () => {
  // Taken in the page, so the trip from the test to the browser doesn't count.
  const start = performance.now();
  [...document.querySelectorAll("button")].find(({ textContent }) => textContent === "30 days")?.click();
  while (!document.querySelector('[aria-label^="Energy per day"] canvas'))
    await new Promise(requestAnimationFrame);
  return performance.now() - start;
};

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openAsAdministrator(page, `${address}energy`);
  await page.getByText("9 / 10").waitFor();
  await page.getByRole("img", { name: /^Energy per hour/ }).scrollIntoViewIfNeeded();
  await slowedDown(page);
  // The report sits inside the measured step, so the duration and the longest task come from the
  // same tap.
  const longest = await longestTask(page, async () =>
    report("30 days of ten meters, until the charts show", await page.evaluate(showMonth), "ms", 2000),
  );
  report("30 days of ten meters, the longest task", longest, "ms", 50);

  await page.goto(`${address}dataExport`);
  // The engine tidies up after a load, and that is none of the export's work.
  await page.getByRole("button", { name: "Export PDF" }).waitFor();
  await page.waitForTimeout(3000);
  // Waited for before the click, or a worker that starts at once could be missed.
  const started = page.waitForEvent("worker");
  await page.getByRole("button", { name: "Export PDF" }).click();
  const worker = await started;
  const drawing = await longestTask(page, () => worker.waitForEvent("close", { timeout: 60_000 }));
  await page.getByText("Exported PDF: 5000 rows").waitFor();
  report("while a PDF of 5,000 rows is drawn, the page's longest task", drawing, "ms", 16);
} finally {
  await close();
  await simulator.stop();
}
