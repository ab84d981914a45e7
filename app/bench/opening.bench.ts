import { startSimulator } from "@kestrin/simulator";
import type { Page } from "playwright";
import { asWithoutDebugger, median, report } from "./tools/browser";
import { keepNames, openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";

const runs = 3;

const simulator = await startSimulator();
const device = `devices/device/${simulator.world.devices.named("KC8-1001")!.record.id}`;
const { address, browser, close } = await openBuiltApp(simulator.url, asWithoutDebugger);

const named = (page: Page, name: string) =>
  page.getByRole("link", { name }).or(page.getByRole("button", { name })).first();

/** From which page, and by a tap on what, in which menu. Those with the most code are among them. */
const openings: Record<string, readonly [from: string, tap: string, menu?: string]> = {
  alarms: ["home", "Alarms"],
  devices: ["home", "Devices"],
  "a dashboard": ["home", "Factory floor"],
  "the dashboard editor": [`appView/${simulator.world.designs.workshop.id}`, "Edit on this phone", "Options"],
  "a device's controls": ["devices", "Packing line"],
  "a device's set-up": [`${device}/config`, "Rules"],
  "quick controls": ["more", "Quick controls"],
  places: ["more", "Places"],
  fleet: ["services", "Fleet"],
  energy: ["services", "Energy"],
  "the automation editor": ["automations", "New automation"],
};

/** Runs in the page. The frame is the new page's heading, painted, over its content or its placeholders. */
const tapToFrame = async (target: HTMLElement) => {
  const heading = () => [...document.querySelectorAll("h1")].map(({ textContent }) => textContent).join();
  const before = { path: location.pathname, heading: heading() };
  const start = performance.now();
  target.click();
  do await new Promise(requestAnimationFrame);
  while (location.pathname === before.path || heading() === before.heading || !heading());
  return scheduler.postTask(() => performance.now() - start, { priority: "user-blocking" });
};

try {
  const phone = await browser.newContext({ viewport: { width: 390, height: 844 }, hasTouch: true });
  const first = await phone.newPage();
  await openAsAdministrator(first, address);
  await first.close();

  for (const [name, [from, tap, menu]] of Object.entries(openings)) {
    const times: number[] = [];
    for (let run = 0; run < runs; run++) {
      // A new start of the app, without the browser's cache: nothing of the page has run or been compiled.
      const page = await phone.newPage();
      await (await phone.newCDPSession(page)).send("Network.setCacheDisabled", { cacheDisabled: true });
      await page.addInitScript(keepNames);
      await page.goto(address + from);
      if (menu) await named(page, menu).click();
      const target = await named(page, tap).elementHandle();
      await slowedDown(page);
      times.push(await target.evaluate(tapToFrame));
      await page.close();
    }
    report(`first opening, from the tap to the frame: ${name}`, median(times), "ms", 300);
  }
} finally {
  await close();
  await simulator.stop();
}
