/*
 * Opens the zones of the simulator's `everyTile` design, first to see that all tiles draw in each
 * size and colour scheme, then to work the controls and follow what the device receives. Test
 * names come from a simulator that runs only while the file loads; each test then uses the one
 * from its fixture. Gestures are split into mouse down, move and up, so that a test can look at
 * the device while the button is still held.
 */
import type { Locator, Page } from "@playwright/test";
import { startSimulator, type World } from "@kestrin/simulator";
import { expect, expectAccessible, openAs, test } from "../journey";

interface Zone {
  name: string;
  widgets: { id: string }[];
}

const zonesOf = ({ designs }: World) =>
  (designs.everyTile.configuration as { kestrin: { layouts: [{ groups: Zone[] }] } }).kestrin.layouts[0]
    .groups;

const openZone = async (page: Page, { designs }: World, name: string) => {
  await openAs(page, "demo", `/appView/${designs.everyTile.id}`);
  await page.getByRole("group", { name: "Zones" }).getByRole("button", { name }).click();
};

/**
 * Hovering first scrolls the element into view and puts the mouse on its middle. The box is
 * measured after that, so the numbers fit the final position, and the caller can press at once.
 */
const middleOf = async (element: Locator) => {
  await element.hover();
  const { x, y, width, height } = (await element.boundingBox())!;
  return { x: x + width / 2, y: y + height / 2, width };
};

// Tests get their names before any simulator runs for them, so the zones are read from a short-lived one.
const sample = await startSimulator();
const zones = zonesOf(sample.world);
await sample.stop();

// High enough that every tile is in view. The accessibility check takes long, so each size and each colour scheme gets
// it once.
const looks = [
  { width: 1180, colorScheme: "light", isChecked: true },
  { width: 1180, colorScheme: "dark", isChecked: false },
  { width: 390, colorScheme: "dark", isChecked: true },
  { width: 390, colorScheme: "light", isChecked: false },
] as const;

for (const { name, widgets } of zones)
  test(`every tile of the zone ${name} draws, light and dark, on tablet and phone`, async ({
    page,
    simulator,
  }) => {
    // Collected from before the page opens until all looks are done, so an error while switching
    // size or colours counts as well.
    const crashes: Error[] = [];
    const tiles = page.locator("[data-widget]");
    page.on("pageerror", (error) => crashes.push(error));
    await openZone(page, simulator.world, name);

    for (const { width, colorScheme, isChecked } of looks)
      await test.step(`${colorScheme}, ${width} wide`, async () => {
        await page.setViewportSize({ width, height: 3000 });
        await page.emulateMedia({ colorScheme });
        await expect(page.locator(`[data-widget="${widgets[0]?.id}"]`)).toBeVisible();
        await expect(tiles).toHaveCount(widgets.length);
        // The right edge of the widest-reaching tile must be within the window: at 390, a tile
        // that ends at 391 fails. It is polled because the layout needs a moment after the size
        // changes.
        await expect
          .poll(() =>
            tiles.evaluateAll((all) => Math.max(...all.map((tile) => tile.getBoundingClientRect().right))),
          )
          .toBeLessThanOrEqual(width);
        // Waits until no tile is still loading. Only then does the next check mean anything, as a
        // tile that is yet to come can't have failed.
        await expect(page.locator("[data-tile-coming]")).toHaveCount(0);
        await expect(tiles.filter({ hasText: "Something went wrong" })).toHaveCount(0);
        if (isChecked) await expectAccessible(page);
      });
    expect(crashes).toEqual([]);
  });

test("a dimmer is dragged and a button held, and the device follows", async ({ page, simulator }) => {
  const line = simulator.world.devices.named("KC8-1001")!;
  const sent = () => line.received.map(({ method, params }) => [method, params["value"]]);
  await openZone(page, simulator.world, "Controls");

  const dimmer = page.getByRole("slider", { name: "Hall dimmer" });
  await expect(dimmer).toHaveAttribute("aria-valuenow", "60");
  const { x, y, width } = await middleOf(dimmer);
  await page.mouse.down();
  // The drag starts in the middle and goes left by 0.4 of the width, so 60 becomes 20. The pointer
  // ends at a tenth of the width: the dimmer counts from where the drag began, not from where the
  // finger is.
  await page.mouse.move(x - 0.4 * width, y, { steps: 4 });
  await expect(dimmer).toHaveAttribute("aria-valuenow", "20");
  // While the finger is down only the picture changes. Letting go sends one command with the final
  // value, not one for each step.
  expect(sent()).toEqual([]);
  await page.mouse.up();
  await expect.poll(sent).toEqual([["setDac", 20]]);

  await page.getByRole("button", { name: "Horn" }).hover();
  await page.mouse.down();
  await expect.poll(() => sent().at(-1)).toEqual(["setOutput", 1]);
  await expect(page.getByRole("button", { name: "Horn" })).toHaveAttribute("aria-pressed", "true");
  // The page closes while the finger is still down.
  await page.getByRole("button", { name: "Back" }).dispatchEvent("click");
  // "Back" gets a bare click event because the mouse is busy holding the horn. It is never
  // released here, so the "off" has to come from the page as it goes away.
  await expect.poll(() => sent().at(-1)).toEqual(["setOutput", 0]);
});

// `runBeforeUnload` makes closing run the page's leave handlers. The second row leaves by
// navigation, where the tab lives on but the app doesn't.
for (const [how, leave] of [
  ["closed", (page: Page) => page.close({ runBeforeUnload: true })],
  ["left for another site", (page: Page) => page.goto("about:blank")],
] as const)
  test(`a held button lets go when the browser's tab is ${how}`, async ({ page, simulator }) => {
    const last = () => simulator.world.devices.named("KC8-1001")!.received.at(-1)?.params["value"];
    await openZone(page, simulator.world, "Controls");
    await page.getByRole("button", { name: "Horn" }).hover();
    await page.mouse.down();
    await expect.poll(last).toBe(1);
    await leave(page);
    // Asked of the device, as there is no app left to look at. The request has to outlive the page
    // that sent it.
    await expect.poll(last).toBe(0);
  });

test("a blind travels, and a thermostat and a mode are set", async ({ page, simulator }) => {
  const line = simulator.world.devices.named("KC8-1001")!;
  // Returns a function, so that polling reads the signal anew each time.
  const reported = (key: string) => () => line.signals.get(key)?.at(simulator.world.clock.now());
  const tile = (hasText: string) => page.locator("[data-widget]", { hasText });
  await openZone(page, simulator.world, "Controls");

  await tile("Heating mode").getByRole("button", { name: "Eco" }).click();
  await expect.poll(reported("mode")).toBe("eco");
  await expect(tile("Loading bay")).toContainText("21.5°");
  // One step up from the 21.5 shown above gives the 22 that the device must report.
  await tile("Loading bay").getByRole("button", { name: "+ 0.5" }).click();
  await expect.poll(reported("setpoint")).toBe(22);
  await expect(tile("Bay heating")).toContainText("22 °C");

  await tile("Bay blind").getByRole("button", { name: "Open" }).dblclick();
  await expect.poll(() => line.received.at(-1)?.method).toBe("setBlind");
  // The simulator's clock jumps ahead instead of the test waiting for the blind to travel all the
  // way.
  simulator.world.clock.advance(10_000);
  await expect(tile("Bay blind").getByRole("slider")).toHaveValue("100");
  // The double click pressed "Open" twice, yet the device may have received only one command.
  expect(line.received.filter(({ method }) => method === "setBlind")).toHaveLength(1);
});

test("a wrong PIN shows the device's answer and is kept nowhere", async ({ page, simulator }) => {
  // Long and unusual, so that finding these digits anywhere means the PIN was kept and not that a
  // number happens to match.
  const wrong = "90817263";
  const logged: string[] = [];
  page.on("console", (message) => logged.push(message.text()));
  await openZone(page, simulator.world, "Controls");
  const unlock = async (pin: string) => {
    await page.getByRole("button", { name: "Unlock" }).click();
    const field = page.getByRole("dialog").getByLabel("PIN");
    await expect(field).toHaveValue("");
    await field.fill(pin);
    await field.press("Enter");
    // Counts the elements instead of asking whether one is visible: a dialog that is merely hidden
    // would still hold the field with the PIN.
    await expect(page.locator("dialog")).toHaveCount(0);
  };

  await unlock(wrong);
  await expect(page.getByText("Wrong PIN")).toBeVisible();
  // Covers cookies, local storage and IndexedDB. Session storage isn't part of it and is read
  // separately below.
  const stored = await page.context().storageState({ indexedDB: true });
  const session = await page.evaluate(() => JSON.stringify(sessionStorage));
  expect(JSON.stringify([stored, session, logged, await page.content()])).not.toContain(wrong);

  await unlock("4711");
  await expect(page.getByText("Unlocked for 10 seconds")).toBeVisible();
});
