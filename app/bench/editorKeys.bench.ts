/*
 * Types into three sheets of the dashboard editor while the design carries 3 MB of pictures, to
 * see whether keys stay quick and whether the editor keeps further copies. The pictures go into a
 * copy of a design, which is added before the app opens. type() times 30 keys in one field;
 * memory() reads the heap after a collection, once before the first sheet and once after the last.
 */
import { randomBytes } from "node:crypto";
import { startSimulator } from "@kestrin/simulator";
import { median, report } from "./tools/browser";
import { openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";

const simulator = await startSimulator();
const { address, browser, close } = await openBuiltApp(simulator.url);

/** A megabyte that nothing can shorten, in a picture that can be drawn. */
const picture = () => {
  // 375,000 random bytes are 750,000 hex digits, and base64 makes a million characters of them.
  // Hex has no hyphen, so nothing can end the XML comment early.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg"><!--${randomBytes(375_000).toString("hex")}--></svg>`;
  return `data:image/svg+xml;base64,${btoa(svg)}`;
};

const { designs } = simulator.world;
const configuration = structuredClone(designs.workshop.configuration) as {
  kestrin: { bg?: string; layouts: { groups: { bg?: string }[] }[] };
};
const { kestrin } = configuration;
// One for the dashboard and one each for its first two groups. Each is made anew, so no two have
// the same content.
for (const owner of [kestrin, ...kestrin.layouts[0]!.groups.slice(0, 2)]) owner.bg = picture();
const { id } = designs.add("Three pictures", configuration);

/** From the next key to the frame that shows it. */
const timeNextKey = `void (window.time = new Promise((resolve) => document.addEventListener("keydown",
  ({ timeStamp }) => requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - timeStamp))),
  { once: true, capture: true })))`;

try {
  // Without touch in the context, tap() would throw.
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
  await openAsAdministrator(page, `${address}appView/${id}/edit`);
  // With a regular expression exact is ignored, so /^Bench light/ also finds a button whose name
  // goes on.
  const press = (name: string | RegExp) => page.getByRole("button", { name, exact: true }).tap();
  await page.getByRole("button", { name: "Zone", exact: true }).waitFor();
  const devtools = await slowedDown(page);
  const memory = async () => {
    await devtools.send("HeapProfiler.collectGarbage");
    return (await devtools.send("Runtime.getHeapUsage")).usedSize;
  };

  const type = async (sheet: string, field: string) => {
    await page.getByRole("textbox", { name: field, exact: true }).tap();
    const times: number[] = [];
    for (let key = 0; key < 30; key++) {
      // The void in the expression keeps evaluate from waiting for a key that hasn't been pressed
      // yet. Evaluating "time" after the press then waits for the result.
      await page.evaluate(timeNextKey);
      await page.keyboard.press("a");
      times.push(await page.evaluate<number>("time"));
      // As quickly as people type.
      await page.waitForTimeout(120);
    }
    report(
      `editor with 3 MB of pictures, a key in the ${sheet} sheet (median)`,
      median(times),
      "ms",
      "under 50",
    );
    await press("Done");
  };

  const before = await memory();
  await press("Zone");
  await type("zone", "Zone name");
  await press("Dashboard settings");
  await type("dashboard", "Dashboard name");
  await press(/^Bench light/);
  await press("Settings");
  await type("tile", "Name");
  // A moment after the last change the draft is written, and let go.
  await page.waitForTimeout(4000);
  // One more copy of the pictures would be 3 MB, and one for each step 240.
  report(
    "editor with 3 MB of pictures, 80 steps of undo and the sheets hold",
    ((await memory()) - before) / 1e6,
    "MB",
    "under 3",
  );
} finally {
  await close();
  await simulator.stop();
}
