/*
 * Mounts tiles in a real browser and checks what people see and what reaches the device. Tests
 * bind widgets to channel `level` of device `d`, push readings through `live.put("d:level", …)`
 * and wait for the tiles to come before they look. Commands end in the mock `call`, so its
 * arguments show what would be sent. The later tests lay tiles out at fixed sizes and measure
 * them, which needs a browser's real layout.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { kindRows } from "../kinds/catalogue";
import { isControlTile } from "../kinds/kindGroups";
import { widgetOf } from "../testing";
import { showTiles } from "./testing";

const bind = { deviceId: "d", deviceName: "Pump", channel: "level", rpc: "set", index: 1 };
const tile = () => document.querySelector<HTMLElement>("[data-widget]");
/**
 * Without a tile the expression is null, not true, so an empty page keeps the poll waiting.
 */
const allHaveCome = () =>
  expect.poll(() => tile() && !document.querySelector("[data-tile-coming]")).toBe(true);

/**
 * An undefined `value` puts no reading at all, so the tile stays as it is before its device has
 * reported.
 */
const showTile = async (kind: string, value: unknown, opts: object = {}, more: object = {}) => {
  const shown = showTiles([widgetOf(kind, { bind: { ...bind, ...more }, opts })]);
  if (value !== undefined) shown.live.put("d:level", value, 0);
  await allHaveCome();
  return shown;
};

const lit = () => tile()!.querySelector<HTMLElement>("[data-light]")!;
/**
 * Names and colours the device's raw 2. `turned` adds a "not" on top, and its rows still expect
 * the label "Jammed".
 */
const jammed = { stateMap: { 2: { label: "Jammed", color: "#123456" } } };
const turned = { ...jammed, transform: [{ op: "not" }] };

// Limits count as reached when equal: gas at 5 with `warn: 5` is lit softly. A missing reading
// raises no alarm, so thermo without a value stays at "none" despite `alarmLo`. The number 112_233
// gives #112233 because its decimal digits are taken as the colour's digits; a conversion to base
// 16 would give #01b669.
test.each([
  ["gas", 5, {}, {}, "Pump5 ppm", "none", "#f59e0b"],
  ["gas", 5, { unit: "", warn: 5 }, {}, "Pump5", "soft", "#ffb020"],
  ["thermo", 5, { unit: "", alarmLo: 6 }, {}, "Pump5 °C", "soft", "#ff5a65"],
  ["thermo", undefined, { alarmLo: 6 }, {}, "Pump—", "none", "#f97316"],
  ["thermo", 2, {}, jammed, "PumpJammed", "none", "#123456"],
  ["thermo", 2, {}, turned, "PumpJammed", "none", "#f97316"],
  ["gauge", 90, { warn: 60, invert: true, unit: "%" }, {}, "Pump90%", "none", "#22c58b"],
  ["gauge", 51, { alarmHi: 50 }, {}, "Pump51", "soft", "#ff5a65"],
  ["estop", true, {}, {}, "PumpTRIPPED", "full", "#ef4444"],
  ["contact", false, {}, {}, "PumpCLOSED", "none", "#16a34a"],
  ["smoke", "smoke", {}, { rpc: undefined }, "PumpSMOKE!", "full", "#ef4444"],
  ["smoke", "clear", {}, { rpc: undefined }, "PumpCLEAR", "none", "#16a34a"],
  ["smoke", "ERR", {}, { rpc: undefined }, "PumpERR", "none", "#16a34a"],
  ["contact", 2, {}, turned, "PumpJammed", "none", "#123456"],
  ["contact", "open", {}, turned, "PumpCLOSED", "none", "#16a34a"],
  ["contact", "open", {}, { truthy: ["closed"] }, "PumpCLOSED", "none", "#16a34a"],
  ["lock", false, {}, {}, "PumpUNLOCKED", "none", "#22c58b"],
  ["lock", "locked", {}, {}, "PumpLOCKED", "full", "#22c58b"],
  ["tv", "standby", {}, {}, "Pumpstandby", "none", "#6366f1"],
  ["rgblight", 112_233, {}, {}, "PumpOn", "full", "#112233"],
  ["rgblight", "#000000", {}, {}, "PumpOff", "none", "#000000"],
  ["dimmer", undefined, {}, {}, "Pump—Pump—", "none", "#f5a524"],
  ["doorbell", true, {}, {}, "PumpRinging", "full", "#f59e0b"],
])("%s at %s with %j and %j reads %s", async (kind, value, opts, more, text, light, tint) => {
  await showTile(kind, value, opts, more);
  // Text, light and tint are read in one poll, so they must be right at the same moment.
  await expect
    .poll(() => [tile()?.textContent, lit().dataset["light"], lit().style.getPropertyValue("--tint")])
    .toEqual([text, light, tint]);
});

test("an area is green only once its sensor has said something", async () => {
  const { live } = await showTile("area", undefined, { unit: "ppm", warn: 50 }, { scale: 0.1 });
  const state = () => tile()!.querySelector("p")!.style.getPropertyValue("--state");
  expect([tile()!.textContent, state()]).toEqual(["— ", "#94a3b8"]);
  // With the scale 0.1 the raw 7 is 0.7, far below the warning at 50, hence green and not amber.
  live.put("d:level", 7, 1);
  await expect.poll(state).toBe("#16a34a");
  expect(tile()!.textContent).toBe("0.7 ppm");
});

// The minus in "− 1" is the sign that `StepButton` writes, not a hyphen, and the exact match of
// names depends on it.
test.each([
  ["counter", 7, {}, "Reset", 0],
  ["scene", undefined, { onValue: "evening" }, "Pump", "evening"],
  ["cover", undefined, {}, "Open", 1],
  ["cover", undefined, {}, "Close", 0],
  ["cover", undefined, { stopValue: "halt" }, "Stop", "halt"],
  ["thermostat", 21.3, { step: 0.1 }, "+ 0.1", 21.4],
  ["stepper", 0, {}, "− 1", -1],
])("%s at %s with %j: %s sends %s, and a refusal is told", async (kind, now, opts, name, value) => {
  const { call } = await showTile(kind, now, opts);
  // Set before the click, so that the command is already answered with a refusal.
  call.mockResolvedValue({ status: "error", msg: "Not now" });
  await page.getByRole("button", { name, exact: true }).click();
  await expect.element(page.getByText("Pump: Not now")).toBeVisible();
  // Comparing the whole list also proves that one click sends one command.
  expect(call.mock.calls.map(([, body]) => body)).toEqual([
    { method: "set", params: { index: 1, value }, timeout: 6000 },
  ]);
});

test("no control sends or asks anything for somebody who may not", async () => {
  const opts = { options: [{ value: "eco" }], positionChannel: "level", momentary: true, requirePin: false };
  // Goes through the whole catalogue, so a new control kind is covered without a change here. A
  // counter is let in by name, because its Reset button sends too.
  const widgets = [...kindRows.keys()]
    .map((kind) => widgetOf(kind, { id: kind, bind, opts }))
    .filter((widget) => isControlTile(widget) || widget.type === "counter");
  const { call, live } = showTiles(widgets, { control: false });
  live.put("d:level", 20, 1);
  await allHaveCome();
  const controls = [...document.querySelectorAll<HTMLElement>("button, input, [role=slider]")];
  // Without controls, the next check would pass on an empty list.
  expect(controls.length).toBeGreaterThan(widgets.length);
  expect(controls.filter((one) => !one.matches(":disabled, [aria-disabled=true]"))).toEqual([]);
  // A button that is only `aria-disabled` still receives clicks, so this shows that no handler
  // acts on them.
  for (const control of controls) control.click();
  // Gives a dialog one frame to open before its absence is checked.
  await new Promise(requestAnimationFrame);
  expect(document.querySelector("dialog[open]")).toBeNull();
  expect(call).not.toHaveBeenCalled();
});

test.each([
  ["select", 172, 128],
  ["select", 360, 128],
  ["cover", 114, 192],
  ["cover", 150, 192],
  ["cover", 280, 64],
  ["thermostat", 114, 128],
  ["thermostat", 280, 64],
  ["secureaction", 280, 64],
  ["textinput", 280, 64],
])("each button of a %s of %d by %d has 44 pixels for a finger", async (kind, width, height) => {
  const options = ["Off", "Eco", "Auto", "Boost"].map((value) => ({ value }));
  const opts = { options, positionChannel: "level", stopValue: "stop" };
  showTiles([widgetOf(kind, { bind, opts })], { size: { width, height } }).live.put("d:level", 40, 1);
  await allHaveCome();
  const missed = () =>
    [...document.querySelectorAll("button")].filter((button) => {
      const box = button.getBoundingClientRect();
      const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
      // The topmost element at a point must be the button or something inside it. A neighbour that
      // covers the button counts as a miss, and so does a point outside the window.
      const isHit = (right: number, down: number) =>
        button.contains(document.elementFromPoint(x + right, y + down));
      // A button of 44 pixels reaches 22 from its centre, so 21 is just inside its edge. Corners
      // aren't probed, which lets round buttons pass.
      return [-21, 21].some((away) => !isHit(away, 0) || !isHit(0, away));
    });
  await expect.poll(() => missed().map((button) => button.title || button.textContent)).toEqual([]);
});

test.each([
  ["table", 172, 128],
  ["table", 280, 192],
  ["area", 114, 128],
  ["area", 172, 64],
])("a %s of %d by %d shows each digit of a long number", async (kind, width, height) => {
  const opts = {
    unit: "kWh",
    rows: [{ ...bind, label: "Energy since the start", unit: "kWh", max: 99_999_999 }],
  };
  const { live } = showTiles([widgetOf(kind, { bind, opts })], { size: { width, height } });
  live.put("d:level", 12_345_678.9, 1);
  await allHaveCome();
  // Matches with or without a separator between the groups of digits.
  const figure = page.getByText(/5.?678\.9/).last();
  await expect.element(figure).toBeVisible();
  // A range measures the text itself, which can be wider than the element that holds it.
  const digits = document.createRange();
  digits.selectNodeContents(figure.element().firstChild!);
  const cell = figure.element().parentElement!.getBoundingClientRect();
  expect(digits.getBoundingClientRect().right).toBeLessThanOrEqual(cell.right);
  expect(digits.getBoundingClientRect().left).toBeGreaterThanOrEqual(cell.left);
});
