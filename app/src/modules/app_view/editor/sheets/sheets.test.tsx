/*
 * Drives the sheets in a real browser page and checks what they do to the editor's working copy.
 * openEditor builds a small dashboard and a backend with fixed replies; a test then opens a sheet,
 * finds controls by role and name as people do, and reads the result from the editor. Changes
 * reach the editor without a save, so an expectation can follow a click directly, or polls where a
 * picker closes first. Open layers live in a store that the tests share.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { overlayStore } from "@/config/themes/overlay/overlayStore";
import { showWith } from "@/core/context/testing";
import type { DashboardRight } from "@/utils/permissions";
import { AppEditor } from "../state/AppEditor";
import { showDashboardSheet, showTileSheet, showZoneSheet } from "./showSheets";

// A sheet that a test leaves open would otherwise still lie over the page in the next one, and its
// buttons would be found too.
afterEach(() => overlayStore.setState({ layers: [] }));

const replies: Record<string, unknown> = {
  "/api/estate/outline": { places: [{ id: "p", name: "Harbour", areas: [{ id: "a", name: "Hall" }] }] },
  "/api/devices": {
    devices: [
      { id: "d1", name: "Air sensor", profile: "Sensor", can: [] },
      { id: "d2", name: "Pump", profile: "Relay", can: ["out"] },
    ],
  },
};

/**
 * Zone z1 holds the tile "w", and z2 is empty, so that there is a zone to move past. The given
 * tile is spread last and may replace the default position and size, and more adds to the design
 * beside its layouts.
 */
const openEditor = (
  tile: object,
  { more = {}, rights }: { more?: object; rights?: DashboardRight[] } = {},
) => {
  const zones = [
    { id: "z1", name: "Hall", widgets: [{ id: "w", x: 0, y: 0, w: 2, h: 2, ...tile }] },
    { id: "z2" },
  ];
  const kestrin = { kind: "custom", layouts: [{ groups: zones }], ...more };
  // Everything is allowed unless a test lists the rights.
  const may = (right: DashboardRight) => rights?.includes(right) ?? true;
  const editor = new AppEditor({ dashboardId: "d", title: "Plant", configuration: { kestrin }, may });
  // The query is cut off before the lookup, so "/api/devices?siteId=p" gets the same reply as
  // "/api/devices". A test that cares about the query has to look at the recorded calls.
  const get = vi.fn<(path: string) => Promise<unknown>>(async (path) => replies[path.split("?")[0]]);
  const keys = vi.fn<(device: { id: string }) => Promise<string[]>>(async () => ["relay3", "relay2"]);
  showWith({ backend: { get }, client: { getAttributeService: () => ({ getTimeseriesKeys: keys }) } });
  return { editor, get, keys };
};

const button = (name: string | RegExp) => page.getByRole("button", { name });
const field = (name: string) => page.getByRole("textbox", { name, exact: true });
const toggle = (name: string) => page.getByRole("switch", { name, exact: true });

// The tile starts with the command that belongs to relay2, so picking relay3 moves the index from
// 2 to 3. The binding stores the variable, "var:Room", but the keys must be asked of the device
// behind it, d2, and not of d1, which was bound before. Only Pump can do "out", so Air sensor is
// listed under the other devices.
test("the command follows the reading that is picked through a variable", async () => {
  const more = { variables: [{ name: "Room", deviceId: "d2" }] };
  const bind = { deviceId: "d1", channel: "relay2", rpc: "setOutput", index: 2 };
  const { editor, keys } = openEditor({ type: "switch", bind }, { more });
  showTileSheet(editor, "w");
  await button(/^Device/).click();
  await expect
    .element(page.getByRole("dialog", { name: "Device" }))
    .toHaveTextContent(/Pump.*Other devices.*Air sensor/);
  await button("Variable: Room").click();
  await button(/^Reading/).click();
  await button("relay3").click();
  await expect.element(field("Output")).toHaveValue("3");
  expect(keys.mock.lastCall?.[0].id).toBe("d2");
  expect(editor.tile("w")?.["bind"]).toEqual({
    ...bind,
    deviceId: "var:Room",
    deviceName: "Room",
    channel: "relay3",
    index: 3,
  });
});

// The value is kept as the text "0", and must not be dropped for being zero.
test("a push button has one value for on, the one that it sends", async () => {
  const { editor } = openEditor({ type: "pushbutton", bind: { deviceId: "d2" } });
  showTileSheet(editor, "w");
  await field("On value").fill("0");
  expect(editor.tile("w")).toMatchObject({ opts: { onValue: "0" } });
});

test("a doorbell, which always sends 1, shows no other value", async () => {
  showTileSheet(openEditor({ type: "doorbell", bind: { deviceId: "d2" } }).editor, "w");
  // Waiting for a field that must be there comes first: the check for an absent one would also
  // pass before the sheet is drawn.
  await expect.element(field("Command")).toBeVisible();
  await expect.element(field("On value")).not.toBeInTheDocument();
});

// Both lists fail at first. Only the device list is repaired, so the reading has to be typed while
// its list is still failing. The spaces around " level " don't reach the stored channel.
test("lists that fail say so, and a reading can still be typed", async () => {
  const more = { devicesFrom: { siteId: "p" } };
  const { editor, get, keys } = openEditor({ type: "value", bind: { deviceId: "d1" } }, { more });
  get.mockRejectedValue(new Error("Down"));
  keys.mockRejectedValue(new Error("Down"));
  showTileSheet(editor, "w");
  await button(/^Device/).click();
  await expect.element(button("Try again")).toBeVisible();
  // Takes the rejection away and brings back the fixed replies, so that the next try finds Pump.
  get.mockReset();
  await button("Try again").click();
  await button("Pump").click();
  await button(/^Reading/).click();
  await expect.element(button("Try again")).toBeVisible();
  await page.getByRole("searchbox", { name: "Reading" }).fill(" level ");
  await button("Use level").click();
  await expect
    .poll(() => editor.tile("w")?.["bind"])
    .toEqual({ deviceId: "d2", deviceName: "Pump", channel: "level" });
});

// Entering the field must not count as a change. "1,50" is stored as 1.5 while the field goes on
// showing what was typed. Showing times is on by default and wrapping is off, so each is stored
// when switched and disappears when switched back. "x" is no number, so the hours are removed as
// well and the options end up empty.
test("only what differs from the default is stored, and what is being typed stays", async () => {
  const { editor } = openEditor({ type: "log" });
  showTileSheet(editor, "w");
  await field("Hours shown").click();
  expect(editor.now.isUnsaved).toBe(false);
  await userEvent.keyboard("1,50");
  await expect.element(field("Hours shown")).toHaveValue("1,50");
  await toggle("Show times").click();
  await toggle("Wrap long lines").click();
  expect(editor.tile("w")?.["opts"]).toEqual({ hours: 1.5, showTs: false, wrap: true });
  await field("Hours shown").fill("x");
  await toggle("Show times").click();
  await toggle("Wrap long lines").click();
  expect(editor.tile("w")?.["opts"]).toEqual({});
});

// With just the right to edit, a locked tile can still be renamed, but the lock, the width and the
// dashboard's name stay closed. Opening both sheets must leave the design unchanged.
test("the right to edit neither unlocks, sizes, removes nor renames", async () => {
  const { editor } = openEditor({ type: "value", opts: { locked: true } }, { rights: ["edit"] });
  showTileSheet(editor, "w");
  await expect.element(toggle("Lock")).toBeDisabled();
  await expect.element(button("Full width")).toBeDisabled();
  await expect.element(button("Remove")).not.toBeInTheDocument();
  await expect.element(field("Name")).toBeEnabled();
  showDashboardSheet(editor);
  await expect.element(field("Dashboard name")).toBeDisabled();
  expect(editor.now.isUnsaved).toBe(false);
});

// z1 is the first zone, so it can't move left. After moving right it is at index 1, and the time
// and the name typed then must still go to z1, not to the zone that took its place. Clearing the
// name removes it from the zone instead of storing "".
test("the zone sheet stays with its zone while that moves, and nothing lies over its title", async () => {
  const { editor } = openEditor({ type: "value" });
  editor.offerUndo("Removed");
  await expect.element(page.getByText("Removed")).toBeVisible();
  showZoneSheet(editor);
  await expect.element(button("Move left")).toBeDisabled();
  await expect.element(page.getByText("Removed")).not.toBeInTheDocument();
  await button("Move right").click();
  await page.getByLabelText("From", { exact: true }).fill("06:30");
  await field("Zone name").fill("");
  expect(editor.now.zones[1]).toEqual({ id: "z1", sched: { from: "06:30" }, widgets: expect.any(Array) });
  await button("Remove zone").click();
  // Needs the exact name, since "Remove" alone would also match "Remove zone".
  await page.getByRole("button", { name: "Remove", exact: true }).click();
  await expect.poll(() => editor.now.zones).toEqual([{ id: "z2" }]);
});

// The steps build on each other: the place decides which devices are loaded, the profile Relay
// then covers Pump, whose own box is disabled, and the variable may only point to an assigned
// device, so Air sensor isn't offered. Enter accepts the suggested name "var1". The expected
// design has no rowH, although it began with 80 and "64.0" was typed.
test("a dashboard is given a place, devices and a variable", async () => {
  const { editor, get } = openEditor({ type: "value" }, { more: { rowH: 80 } });
  showDashboardSheet(editor);
  await field("Row height (px)").fill("64.0");
  await page.getByRole("combobox", { name: "Place" }).click();
  await page.getByRole("option", { name: "Harbour" }).click();
  await expect.poll(() => get.mock.lastCall?.[0]).toContain("siteId=p");
  await button(/^Relay/).click();
  await expect.element(page.getByRole("checkbox", { name: "Pump" })).toBeDisabled();
  await button("Add variable").click();
  await expect.element(field("Name")).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await expect.element(button("Pump")).toBeVisible();
  await expect.element(button("Air sensor")).not.toBeInTheDocument();
  await button("Pump").click();
  await expect
    .poll(() => editor.now.design)
    .toEqual({
      kind: "custom",
      layouts: expect.any(Array),
      devicesFrom: { siteId: "p", areaId: null },
      assigned: { profiles: ["Relay"] },
      variables: [{ name: "var1", deviceId: "d2", deviceName: "Pump" }],
    });
});

test("an export that fails says so", async () => {
  const { editor } = openEditor({ type: "value" });
  // Throws once only, so later calls reach the browser's own function again. The reason has to
  // appear in the message that people see.
  vi.spyOn(URL, "createObjectURL").mockImplementationOnce(() => {
    throw new Error("No room");
  });
  showDashboardSheet(editor);
  await button("Export").click();
  await expect.element(page.getByText("Could not export it: No room").first()).toBeVisible();
});
