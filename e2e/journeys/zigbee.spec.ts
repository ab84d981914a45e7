/*
 * Checks the Zigbee page of a simulated gateway, and the Matter code of another device, from both
 * ends: what the page shows and what the device received or holds. Apart from the Matter test,
 * each starts with `openGateway`, whose `sent` lists the commands that arrived and whose `holds`
 * polls the gateway's own state. `simulator.trouble` delays or fails requests, and `world.clock`
 * is moved on to let a new device join without a real wait. Trouble stays until it is cleared, so
 * a confirmed state has to be reached before `silence` is called.
 */
import { readFileSync } from "node:fs";
import type { Page } from "@playwright/test";
import { prepareZXingModule, readBarcodes } from "zxing-wasm/reader";
import { button, expect, expectAccessible, openAs, test } from "../journey";
import type { RunningSimulator } from "@kestrin/simulator";

const tile = (page: Page, name: string) => page.getByRole("article", { name });
const openSheet = (page: Page, name: string) => button(page, name).click({ position: { x: 30, y: 30 } });
/**
 * Waits until no dialog is left in the page, so that the next click can't land on a sheet that is
 * still closing.
 */
const closeSheet = async (page: Page) => {
  await page.keyboard.press("Escape");
  await expect(page.locator("dialog")).toHaveCount(0);
};

const openGateway = async (page: Page, simulator: RunningSimulator) => {
  const gateway = simulator.world.devices.named("KC8-1001")!;
  await openAs(page, "demo", `/devices/device/${gateway.record.id}/zigbee`);
  return {
    id: gateway.record.id,
    // Filters the gateway's log anew at each call, so it can be polled. It holds everything since
    // the start of the test, in order of arrival, so counts include earlier steps.
    sent: () => gateway.received.filter(({ method }) => method === "zigbee").map(({ params }) => params),
    /** Waits until the gateway reports this state of a device. */
    holds: (state: Record<string, unknown>) =>
      expect
        .poll(
          async () =>
            ((await gateway.call("getConfig", { section: "zigbee" }, 1000)) as { devices: unknown }).devices,
        )
        .toContainEqual(expect.objectContaining(state)),
  };
};

/** The platform's answer when a device stays silent, without the wait for it. */
const silence = (simulator: RunningSimulator) =>
  simulator.trouble.requests({ path: "/api/plugins/rpc", status: 408, times: Infinity });

test("a device that was switched by mistake is switched back before the gateway has answered", async ({
  page,
  simulator,
}) => {
  const gateway = await openGateway(page, simulator);
  // Two seconds leave room for the second click while the first command is still unanswered.
  simulator.trouble.requests({ path: "/api/plugins/rpc", delay: 2000 });
  const power = button(page, "Power").first();
  await power.click();
  await power.click();
  // The lamp starts switched on: the first click sends 0, the second 1. Had the page ignored the
  // second click or still taken the lamp to be on, this list would differ.
  await expect.poll(() => gateway.sent().map(({ cmd }) => cmd)).toEqual([0, 1]);
});

test("a lamp is paired, and nobody else joins; it is dimmed and renamed, and a silent gateway is told of", async ({
  page,
  simulator,
}) => {
  const gateway = await openGateway(page, simulator);
  await expect(page.getByText("11 devices · channel 15")).toBeVisible();
  await button(page, "Add device").click();
  await expect(page.getByText("Searching…")).toBeVisible();
  simulator.world.clock.advance(4000);
  await expect(page.getByText("✓ Found 1 new device")).toBeVisible();
  // Loses just the first `permit_close`. The flag is set before the abort, so the repeated request
  // passes through to the gateway.
  let isLost = false;
  await page.route("**/rpc/twoway/*", async (route) => {
    if (isLost || !route.request().postData()?.includes("permit_close")) return route.fallback();
    isLost = true;
    return route.abort();
  });
  await button(page, "Done").click();
  await expect(page.getByText("No answer from Zigbee yet. It is sent again for a minute.")).toBeVisible();
  // The aborted request never got to the gateway, so one `permit_close` here proves that the page
  // sent it again.
  await expect
    .poll(gateway.sent)
    .toEqual([{ action: "permit_join", seconds: 120 }, { action: "permit_close" }]);

  await openSheet(page, "Dimmable bulb E14");
  const slider = page.getByRole("slider", { name: "Brightness" });
  // Takes hold near the slider's left end and drags to its middle. Half of the 254 steps is level
  // 127.
  await slider.hover({ position: { x: 20, y: 22 } });
  const { x, y, width } = (await slider.boundingBox())!;
  await page.mouse.down();
  await page.mouse.move(x + width / 2, y + 22, { steps: 5 });
  await page.mouse.up();
  await gateway.holds({ id: 11, level: 127 });
  // Two commands came from pairing, so the drag added only one, although the pointer moved in five
  // steps.
  expect(gateway.sent()).toHaveLength(3);
  await expectAccessible(page);
  await closeSheet(page);

  const rename = async (from: string, to: string) => {
    await tile(page, from).getByRole("button", { name: "More options" }).click();
    await button(page, "Rename").click();
    await page.getByRole("textbox", { name: "Name" }).fill(to);
    await button(page, "Save").click();
  };
  await rename("Dimmable bulb E14", "Desk lamp");
  await expect(page.getByText("Renamed.")).toBeVisible();
  await gateway.holds({ id: 11, name: "Desk lamp" });

  // The first rename has to be through before the gateway falls silent, or the second would look
  // for a tile that isn't there yet.
  await expect(tile(page, "Desk lamp")).toBeVisible();
  silence(simulator);
  await rename("Desk lamp", "Bench lamp");
  await expect(page.getByRole("dialog").getByText("Gateway not responding")).toBeVisible();
  // What was typed survives the failure, so it can be sent again.
  await expect(page.getByRole("textbox", { name: "Name" })).toHaveValue("Bench lamp");
});

test("each kind of control reaches its device", async ({ page, simulator }) => {
  const gateway = await openGateway(page, simulator);
  const slide = (name: string, to: string) => page.getByRole("slider", { name }).fill(to);

  await openSheet(page, "Office lamp");
  // The page's units are converted for the device: hue 180 of 360 degrees becomes 127 of 254, and
  // 2700 kelvin becomes 1,000,000 / 2700, about 370 mireds.
  await slide("Hue", "180");
  await slide("Warm to cool", "2700");
  const power = page.getByRole("switch", { name: "Power" });
  await power.click();
  await gateway.holds({ id: 0, hue: 127, cct: 370, onoff: 0 });

  // The slider has turned it on again since the sheet opened.
  await openSheet(page, "Office lamp");
  await slide("Brightness", "50");
  // Makes sure that the switch has followed the slider. Otherwise the next click could turn the
  // lamp on instead of off.
  await expect(power).toBeChecked();
  await power.click();
  await gateway.holds({ id: 0, level: 127, onoff: 0 });

  // Each case names a device, one action in its open sheet, and the part of its state that must
  // follow. Lists such as `gattr` are compared whole, so an extra entry fails the case. The
  // radiator's setpoint is kept in hundredths: 18.5 becomes 1850.
  const cases: [device: string, act: () => Promise<void>, state: Record<string, unknown>][] = [
    ["Canteen lights", () => page.getByRole("switch", { name: "Gang 3" }).click(), { gangstate: [0, 1, 1] }],
    ["Office blind", () => button(page, "Close").click(), { gattr: [{ c: 258, a: 8, v: 100 }] }],
    ["Office radiator", () => slide("Setpoint", "18.5"), { gattr: [{ c: 513, a: 18, v: 1850 }] }],
    ["Store door", () => button(page, "Unlock").click(), { gattr: [{ c: 257, a: 0, v: 2 }] }],
    ["Hall siren", () => button(page, "Sound").click(), { gattr: [{ c: 1280, a: 2, v: 1 }] }],
    ["Ceiling fan", () => button(page, "Auto").click(), { gattr: [{ c: 514, a: 0, v: 5 }] }],
  ];
  for (const [name, act, state] of cases) {
    await openSheet(page, name);
    await act();
    await gateway.holds({ name, ...state });
    await closeSheet(page);
  }

  await openSheet(page, "Garden valve");
  await button(page, "Tuya datapoint and advanced").click();
  await button(page, "Send DP").click();
  await expect(page.getByText("Enter a DP id")).toBeVisible();
  await page.getByLabel("DP id").fill("5");
  await page.getByRole("textbox", { name: "Value" }).fill("21,5");
  // Counted after the missing id was refused and before the value with a comma is tried. The
  // message has to show first, since an unchanged count would prove nothing while the click is
  // still being handled.
  const before = gateway.sent().length;
  await button(page, "Send DP").click();
  await expect(page.getByText("Enter a whole number")).toBeVisible();
  expect(gateway.sent()).toHaveLength(before);
  await page.getByRole("textbox", { name: "Value" }).fill("300");
  await button(page, "Send DP").click();
  // Other entries may stand beside this one, unlike in the cases above.
  await gateway.holds({ gattr: expect.arrayContaining([{ c: 0xef00, a: 5, v: 300 }]) });

  const sheet = page.getByRole("dialog", { name: "Advanced control" });
  await expect(page.getByText("Tuya DP 5 sent")).toBeVisible();
  await page.getByLabel("Data (hex").fill("01ff");
  await page.keyboard.press("Escape");
  // With unsent text in the form, Escape brings up a question first. Cancelling it keeps the sheet
  // and the text; once the command is sent, Escape closes the sheet directly.
  await button(page, "Cancel").click();
  await expect(page.getByLabel("Data (hex")).toHaveValue("01ff");
  await button(page, "Send command").click();
  await expect(page.getByText("ZCL command sent")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(sheet).toBeHidden();
});

test("what fails is told and put back, and only what worked is confirmed", async ({ page, simulator }) => {
  const gateway = await openGateway(page, simulator);
  await button(page, "Groups, scenes, binding and network").click();
  await button(page, "Store").click();
  await expect(page.getByText("The gateway refused (The device is not in this group)")).toBeVisible();
  await expect(page.getByText("Scene stored")).toHaveCount(0);
  await expectAccessible(page);
  await closeSheet(page);

  await openSheet(page, "Office lamp");
  const slider = page.getByRole("slider", { name: "Brightness" });
  await slider.fill("50");
  // 50 % must be confirmed by the gateway before it falls silent, as this is the value the slider
  // has to return to.
  await gateway.holds({ id: 0, level: 127 });
  silence(simulator);
  await slider.fill("10");
  await expect(slider).toHaveValue("50");
  await closeSheet(page);

  const power = tile(page, "Office lamp").getByRole("button", { name: "Power" });
  // Waits for the failed answer as well as the click. The button should end as it began, so a
  // check made too early would pass before anything had changed.
  await Promise.all([page.waitForResponse(/rpc/), power.click()]);
  await expect(power).toHaveAttribute("aria-pressed", "true");
  await Promise.all([page.waitForResponse(/rpc/), button(page, "Add device").click()]);
  // After the failure the button is usable again, and no pairing dialog has opened.
  await expect(button(page, "Add device")).not.toHaveAttribute("data-muted");
  await expect(page.locator("dialog")).toHaveCount(0);

  simulator.trouble.clear();
  await button(page, "Groups, scenes, binding and network").click();
  await button(page, "Factory reset").click();
  await button(page, "Reset").click();
  await expect(page.getByText("No Zigbee devices yet")).toBeVisible();
});

test("with no status at the start, old devices don't count as found", async ({ page, simulator }) => {
  silence(simulator);
  await openGateway(page, simulator);
  await expect(page.getByText("Make sure the device is online.")).toBeVisible();
  // The page has no list of devices up to here. The eleven that then appear are the baseline, so
  // after one joins it must say 1 found, not 12.
  simulator.trouble.clear();
  await button(page, "Add device").click();
  await expect(page.getByText("11 devices · channel 15")).toBeVisible();
  simulator.world.clock.advance(4000);
  await expect(page.getByText("✓ Found 1 new device")).toBeVisible();
});

test("the Matter code on screen scans to the device's text", async ({ page, simulator }) => {
  const device = simulator.world.devices.named("KC8-1002")!;
  await openAs(page, "admin", `/devices/device/${device.record.id}`);
  await page.getByRole("button", { name: /^Matter pairing/ }).click();
  const sheet = page.getByRole("dialog", { name: "Matter pairing" });
  await expect(sheet.getByText("3497-011-2332")).toBeVisible();
  await expect(sheet.getByText(/^Dock controller is already/)).toBeVisible();
  await expect(sheet.locator("img")).toBeVisible();

  const wasm = readFileSync(new URL(import.meta.resolve("zxing-wasm/reader/zxing_reader.wasm")));
  // Hands the decoder its WebAssembly file from the installed package, so it needn't fetch it. The
  // copy gives a buffer with exactly the file's bytes, whereas a Node `Buffer` may be a view into
  // a larger one.
  prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer } });
  // Reads the code from a picture of the sheet, so size, contrast and margin as drawn count too.
  const [code] = await readBarcodes(await sheet.screenshot());
  expect(code?.text).toMatch(/^MT:[\dA-Z.-]{19}$/);
  // The device is asked itself, so a code that is well formed but belongs to something else fails.
  expect(await device.call("homekit", { action: "get" }, 1000)).toMatchObject({ matter_qr: code?.text });
  await expectAccessible(page);
});
