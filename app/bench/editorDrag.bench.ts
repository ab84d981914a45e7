/*
 * Measures what dragging costs in the dashboard editor with 100 live tiles: first moving one, then
 * sizing it by its corner. drag() presses, makes 60 steps with a drawn frame after each, rests as
 * long as the steps took and lets go. The work totals read between these stages give the cost of a
 * step, of the readings and of the release.
 */
import { startSimulator } from "@kestrin/simulator";
import { report } from "./tools/browser";
import { keepNames, openAsAdministrator, openBuiltApp, slowedDown } from "./tools/builtApp";
import { countDrawings, workSoFar } from "./tools/liveTiles";

const [tiles, steps, row] = [100, 60, 64];
const simulator = await startSimulator({ devices: tiles });
const { address, browser, close } = await openBuiltApp(simulator.url);

const { designs } = simulator.world;
/**
 * A copy, as the splice below would otherwise shorten the simulator's own design. It cuts from
 * index 100 on and leaves the first 100 tiles.
 */
const configuration = structuredClone(designs.crowded.configuration) as {
  kestrin: { layouts: { groups: { widgets: unknown[] }[] }[] };
};
configuration.kestrin.layouts[0]?.groups[0]?.widgets.splice(tiles);
const { id } = designs.add("A hundred tiles", configuration);

try {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await page.addInitScript(keepNames);
  await page.addInitScript(countDrawings);
  await openAsAdministrator(page, `${address}appView/${id}/edit`);
  // Waits until a hundredth tile shows a fresh reading, so that first loads don't fall into the
  // drag.
  await page
    .locator("[data-face]", { hasText: "just now" })
    .nth(tiles - 1)
    .waitFor({ state: "attached" });
  const tile = page.locator("button[data-tile]").nth(2);
  await tile.click();
  const devtools = await slowedDown(page);
  await devtools.send("Performance.enable");
  const drawnFrame = () =>
    page.evaluate(() => new Promise((done) => requestAnimationFrame(() => setTimeout(done))));

  // Every step goes into other cells. Readings come meanwhile; what they cost is measured with the finger at rest.
  // The outline, the dots and one tile with its parts are under twenty components; all tiles would be hundreds.
  const drag = async (what: string, grip: typeof tile) => {
    await grip.hover();
    const { x = 0, y = 0, width = 0, height = 0 } = (await grip.boundingBox()) ?? {};
    await page.mouse.down();
    const [before, began] = [await workSoFar(page, devtools), Date.now()];
    for (let step = 1; step <= steps; step++) {
      // From the middle of the grip, step 1 goes 30 right, step 2 goes 60 right and 64 down, step
      // 3 goes 90 right, step 4 only 64 down. So no two steps in a row end at the same place.
      await page.mouse.move(x + width / 2 + (step % 4) * 30, y + height / 2 + (1 - (step % 2)) * row);
      await drawnFrame();
    }
    const after = await workSoFar(page, devtools);
    // Rests as long as the drag lasted, with the button still pressed, so about as many readings
    // arrive.
    await page.waitForTimeout(Date.now() - began);
    const rested = await workSoFar(page, devtools);
    await page.mouse.up();
    await drawnFrame();
    const dropped = await workSoFar(page, devtools);
    const name = `editor, ${what} one of ${tiles} live tiles`;
    // With 0.9 s of work over 60 steps, a step takes 15 ms; if the rest took 0.3 s, 5 of them are
    // the readings'.
    const step = ((after.busy - before.busy) * 1000) / steps;
    const readings = ((rested.busy - after.busy) * 1000) / steps;
    report(`${name}: script, style and layout of a step, with the readings`, step, "ms", "under 16");
    report(`${name}: the same without the readings' share`, step - readings, "ms", "");
    report(
      `${name}: components drawn a step`,
      (after.components - before.components) / steps,
      "components",
      "under 20",
    );
    report(`${name}: letting go`, (dropped.busy - rested.busy) * 1000, "ms", "");
    await page.waitForTimeout(1000);
  };
  await drag("moving", tile);
  await drag("sizing", page.locator('[data-handle="se"]'));
} finally {
  await close();
  await simulator.stop();
}
