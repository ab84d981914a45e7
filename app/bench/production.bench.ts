/*
 * Measures the longest task when a day of samples for ten machines reaches the production page.
 * The machines are saved in the administrator's settings before sign-in, and the samples are held
 * back until the page has come to rest.
 */
import { startSimulator } from "@kestrin/simulator";
import { report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { longestTask } from "./tools/longestTask";

const simulator = await startSimulator();
const { devices, people, userSettings } = simulator.world;
const kestrinProductionMachines = Array.from({ length: 10 }, (_, at) => ({
  name: `Machine ${at + 1}`,
  deviceId: devices.named("KC8-1001")?.record.id,
  runKey: "capper_run",
  countKey: "capper_parts",
  rejectKey: "capper_rejects",
}));
userSettings.set(people.demo.admin.id, { kestrinProductionMachines });
const { address, browser, close } = await openBuiltApp(simulator.url);

try {
  // Where it is past eleven at night, the day's samples are nearly all there.
  const ahead = ((23 - new Date().getUTCHours() + 11) % 24) - 11;
  // The signs of these zones are reversed: at 18 UTC ahead is 5, and Etc/GMT-5 is five hours
  // ahead, so it is 23 there. At 3 UTC ahead is -4, which gives Etc/GMT+4.
  const timezoneId = `Etc/GMT${ahead > 0 ? "-" : "+"}${Math.abs(ahead)}`;
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, timezoneId });
  let release!: () => void;
  const held = new Promise<void>((resolve) => (release = resolve));
  // Requests wait on one promise, so a single release lets them all go on, and later ones pass at
  // once.
  await page.route("**/values/timeseries?*", (route) => held.then(() => route.continue()));
  await openAsAdministrator(page, `${address}production`);
  await page.getByText("Machine 10").waitFor();
  await slowedDown(page);
  const longest = await longestTask(page, async () => {
    release();
    await page.evaluate(async () => {
      while (document.querySelectorAll("article dl").length < 10)
        await new Promise((again) => setTimeout(again, 200));
    });
  });
  report("a day of ten machines, the longest task", longest, "ms", 50);
} finally {
  await close();
  await simulator.stop();
}
