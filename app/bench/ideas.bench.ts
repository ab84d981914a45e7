import { startSimulator } from "@kestrin/simulator";
import { report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { longestTask } from "./tools/longestTask";

const simulator = await startSimulator({ devices: 10_000, readingsPerSecond: 100 });
const { address, browser, close } = await openBuiltApp(simulator.url);

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  // The devices are held back until the list stands, so that only what the ideas cost is measured.
  let release!: () => void;
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route(/api(\/|%2F)devices.*status(=|%3D)all/, (route) => released.then(() => route.continue()));
  await openAsAdministrator(page, `${address}automations`);
  await page.getByText("Morning shift").waitFor();
  // The first wait of this kind loads a script of the test tool into the page, which is no work of the app.
  await page.waitForFunction(() => true);
  await slowedDown(page);
  if ((await page.getByText("Ideas for your devices").count()) > 0)
    throw new Error("The ideas came too early");
  const longest = await longestTask(page, () => {
    release();
    // A look for a text would itself be a long task of the page.
    return page.waitForFunction(() => document.querySelector("main section h2"), undefined, { polling: 200 });
  });
  report("ideas among 10,000 devices, the longest task", longest, "ms", 50);
} finally {
  await close();
  await simulator.stop();
}
