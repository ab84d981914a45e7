/*
 * Checks the way from a hub's raw JSON to the words on the screen, and how devices and search
 * results are grouped. The samples pass through the same readers as real replies, so a change in
 * parsing can fail a test about wording.
 */
import { expect, test } from "vitest";
import { foundFrom, groupFound, kindWord } from "./found";
import { devicesByRoom, hubDevicesFrom, hubLiveFrom } from "./HubHome";
import { channelLabel, hubReading, statusOf } from "./hubWording";

/**
 * The numeric id 1 becomes the key "1". The sample is spread last, so a case can override
 * `online`.
 */
const liveOf = (json: object) => hubLiveFrom([{ id: 1, online: true, ...json }]).get("1");
const channelOf = (json: object) => liveOf({ channels: [json] })!.channels[0]!;

// These cases fix the rounding: 20.96 becomes 21 without a decimal, and -3.25 becomes -3.3, away
// from zero. A second value of 0 is left out for a sensor. The text "1" is not taken as a number,
// so that channel reads 0.
test.each([
  [{ kind: "sensor", v: 21.46, v2: 0 }, "Sensor 1", "21.5"],
  [{ kind: "sensor", v: 20.96, v2: 48, name: "Hall" }, "Hall", "21 · 48%"],
  [{ kind: "energy", v: 1234.4, v2: 12.04 }, "Energy 1", "1234 W · 12 kWh"],
  [{ kind: "adc", idx: 1, v: -3.25, unit: "V" }, "Analog input 2", "-3.3 V"],
  [{ kind: "input", v: 0 }, "Input 1", "Off"],
  [{ kind: "zigbee", idx: 3, v: "1" }, "Zigbee 3", "0"],
])("the channel %j is %s and reads %s", (json, label, reading) => {
  expect([channelLabel(channelOf(json)), hubReading(channelOf(json))]).toEqual([label, reading]);
});

const output = (v: number) => ({ kind: "output", v });

// The text "true" doesn't count as online. One output says "On", while two outputs say how many
// are on. The effect "Solid" is not named.
test.each([
  ["kestrin", { online: "true" }, "Not answering the panel"],
  ["kestrin", { channels: [{ kind: "input", v: 1 }] }, "Connected"],
  ["kestrin", { channels: [output(1)] }, "On"],
  ["kestrin", { channels: [output(1), output(0)] }, "1 on"],
  ["wled", {}, "Off"],
  ["wled", { wled: { on: true, bri: 128, fxName: "Rainbow" } }, "50% · Rainbow"],
  ["wled", { wled: { on: true, bri: 128, fxName: "Solid" } }, "50%"],
])("a %s device with %j says %s", (kind, live, status) => {
  expect(statusOf(hubDevicesFrom([{ kind }])[0]!, liveOf(live))).toBe(status);
});

test("a device in an unknown room is in none, and the panel is nowhere", () => {
  // The bare 7 is dropped as no device, and a plan made of texts is read as undefined.
  const devices = hubDevicesFrom([
    { id: "a", room: "gone", plan: ["1", "1"] },
    7,
    { kind: "panel", room: "hall" },
  ]);
  // Spreading the map gives pairs in order, so this also checks that the rooms come before the
  // devices without one. The hall stays empty although the panel names it.
  expect([...devicesByRoom(devices, [{ id: "hall", name: "" }])]).toMatchObject([
    ["hall", []],
    [undefined, [{ id: "a", plan: undefined }]],
  ]);
});

// The first kind of the input ends up last, because the order of the groups decides.
test("what was found comes in groups, an unknown kind among the web pages", () => {
  const found = foundFrom(["kestrin-setup", "serial", "toaster", "zwave-stick"].map((kind) => ({ kind })));
  expect(
    groupFound(found).map(({ group, items }) => [group, ...items.map(({ kind }) => kindWord(kind))]),
  ).toEqual([
    ["web", "toaster"],
    ["usb", "Serial adapter", "Z-Wave stick"],
    ["bluetooth", "KESTRIN, not set up"],
  ]);
});
