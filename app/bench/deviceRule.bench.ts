/*
 * Measures how long a very long rule takes to open, and what a key costs in two of its fields. The
 * device is given 512 sensors and 512 counters, and the rule is saved on it before the app opens.
 * Opening is timed by the page's clock, keys by the busy time of its thread. The same keys in a
 * bare input give the browser's own share, which is subtracted at the end.
 */
import { startSimulator } from "@kestrin/simulator";
import type { Locator } from "playwright";
import { median, report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";

const simulator = await startSimulator();
const device = simulator.world.devices.named("KC8-1001")!;
const names = Array.from({ length: 512 }, (_, at) => `Channel ${at + 1}`);
const sources = { sensor_num: 512, sensor_names: names, counter_num: 512, counter_names: names };
device.fit(() => ({ sections: { ifttt_source: { read: () => ({ sources }), write: () => undefined } } }));
/**
 * The index runs 0, 60, 120 and so on to 420, so the eight items name channels spread over the
 * 512.
 */
const eight = (item: object) => Array.from({ length: 8 }, (_, at) => ({ ...item, index: at * 60 }));
const actions = eight({ type: 28, mode: 0, value: 5 });
device.callLocally("setConfig", {
  section: "ifttt_rule",
  data: {
    id: 1,
    name: "Long",
    if_items: eight({ type: 5, triggle: 2 }),
    then_items: actions,
    else_items: actions,
  },
});

const { address, browser, close } = await openBuiltApp(simulator.url);

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await openAsAdministrator(page, `${address}devices/device/${device.record.id}/config/rules`);
  const rule = page.getByRole("button", { name: "Long", exact: true });
  await rule.waitFor();
  const devtools = await slowedDown(page);

  const opening = await rule.evaluate(async (button: HTMLElement) => {
    const start = performance.now();
    button.click();
    // Eight conditions, and eight actions each for "then" and "else", make the 24.
    while (document.querySelectorAll("section > fieldset").length < 24)
      await new Promise(requestAnimationFrame);
    await new Promise((painted) => setTimeout(painted));
    return performance.now() - start;
  });
  report("a rule of 24 items with 512 channels opens in", opening, "ms", 500);

  // The worst case: every item shows its fields.
  await page.evaluate(() => {
    for (const line of document.querySelectorAll<HTMLElement>("section [aria-expanded=false]")) line.click();
  });
  // The thread's own clock stands still while other programs have the processor.
  await devtools.send("Performance.enable", { timeDomain: "threadTicks" });
  // TaskDuration is a running total in seconds, so a key's share is the difference of two
  // readings; times 1000 gives milliseconds.
  const busyTime = async () =>
    1000 *
    (await devtools.send("Performance.getMetrics")).metrics.find(({ name }) => name === "TaskDuration")!
      .value;
  /** All that the page's thread does for a key, as a median. */
  const timeKeys = async (field: Locator) => {
    await field.click();
    await page.waitForTimeout(1000);
    const times: number[] = [];
    // Typing and deleting by turns keeps the text from growing. 21 is odd, so one value lies in
    // the middle.
    for (let key = 0; key < 21; key++) {
      const before = await busyTime();
      await page.keyboard.press(key % 2 === 0 ? "7" : "Backspace");
      // These 60 ms let work that follows the key, such as a drawing, fall before the second
      // reading.
      await page.waitForTimeout(60);
      times.push((await busyTime()) - before);
    }
    return median(times);
  };
  const fields = {
    "its name": await timeKeys(page.getByLabel("Name")),
    "a threshold": await timeKeys(page.getByLabel("Threshold").first()),
  };

  // What the browser itself spends on a key, which no app can save.
  await page.evaluate(() =>
    document.body.insertAdjacentHTML(
      "afterbegin",
      '<input id="bare" style="position:fixed;top:40%;z-index:99">',
    ),
  );
  const bare = await timeKeys(page.locator("#bare"));
  report("a key in a bare field outside the app", bare, "ms", "");
  for (const [what, time] of Object.entries(fields)) {
    report(`that rule, all work for a key in ${what}`, time, "ms", "");
    // With 20 ms in the rule's field and 6 in the bare one, the app adds 14.
    report(`that rule, what the app adds to a key in ${what}`, time - bare, "ms", "under 16");
  }
} finally {
  await close();
  await simulator.stop();
}
