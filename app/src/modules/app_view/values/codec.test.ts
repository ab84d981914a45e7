/*
 * Holds, mostly as tables of input and result, how values pass between a device and the screen:
 * texts become readings, readings are judged on or off and transformed, and what people choose
 * becomes the params of a command, with its first display and the wording of the reply.
 */
import { describe, expect, test } from "vitest";
import { bindingOf } from "../testing";
import { appOutputOf, boolSendValue, fromWire, isOn, outValue, readText } from "./codec";
import { buildPayload, optimisticValue } from "./payload";
import { replyMessage } from "./reply";
import { transformed } from "./transform";
import { zigbeeCommand } from "./zigbee";

/**
 * Without a `valueType`, this `rpc` makes `valueTypeOf` say "bool", so 1 is on and 2 is not. With
 * "setDac" or no `rpc` it says "float", and any number above 0 is on.
 */
const output = { rpc: "setOutput" };

// A text becomes a number only if the number prints as the same text: 1.10 would print as "1.1"
// and 007 as "7", so both stay texts. "[boot] ready" starts like JSON but can't be parsed, so it
// stays, too.
test.each([
  ["21.5", 21.5],
  ["true", true],
  ['{"a":[1]}', { a: [1] }],
  ["[boot] ready", "[boot] ready"],
  ["007", "007"],
  ["1.10", "1.10"],
  ["89014103211118510720", "89014103211118510720"],
  ["", ""],
  ["-nan", undefined],
  ["inf", undefined],
  ["null", undefined],
])("the reading %j is %j", (text, value) => expect(fromWire(text)).toEqual(value));

// A `truthy` list replaces the usual words, so "on" no longer counts once only "Running" does.
// Transforms run first: 0 through "not" is on, but a missing reading stays off.
test.each([
  [output, " OPEN ", true],
  [output, 1, true],
  [output, 2, false],
  [output, undefined, false],
  [{ ...output, truthy: ["Running"] }, "running", true],
  [{ ...output, truthy: ["Running"] }, "on", false],
  [{ rpc: "setDac" }, "40", true],
  [{}, "open", true],
  [{}, "ERR", false],
  [output, "1.0", true],
  [{}, true, true],
  [{ ...output, transform: [{ op: "not" }] }, 0, true],
  [{ ...output, transform: [{ op: "not" }] }, undefined, false],
])("with %j, %j is on: %s", (bind, value, on) => expect(isOn(bindingOf(bind), value)).toBe(on));

// A path finds only a value's own fields, so "constructor" gives nothing. Halves round away from
// zero, from -2.25 to -2.3, and steps that aren't known are skipped.
test.each([
  [[{ op: "path", arg: "rooms[1].t" }], '{"rooms":[{},{"t":4}]}', 4],
  [[{ op: "path", arg: "constructor" }], {}, undefined],
  [[{ op: "number" }, { op: "round", arg: 1 }], " -2.25 ", -2.3],
  [[{ op: "upper" }, { op: "eval" }, 7], "ok", "OK"],
])("%j makes of %j: %j", (transform, value, made) => {
  expect(transformed(bindingOf({ transform }), value)).toEqual(made);
});

test("JSON is shown indented, where it is any", () => {
  const json = bindingOf({ valueType: "json" });
  expect([readText(json, '{"a":1}'), readText(json, "{a"), readText(json, null)]).toEqual([
    '{\n  "a": 1\n}',
    "{a",
    "",
  ]);
});

// Each side falls back by itself, so "ON" for on leaves false for off. A 0 counts as set, because
// `??` passes over only null and undefined.
test.each([
  [{ rpc: "setDac" }, [100, 0]],
  [{ ...output, onValue: "ON" }, ["ON", false]],
  [{ ...output, onValue: 0, offValue: 1 }, [0, 1]],
])("%j switches with %j", (bind, values) => {
  expect([true, false].map((on) => boolSendValue(bindingOf(bind), on))).toEqual(values);
});

test.each([
  ["enum", "3", "3"],
  ["int", "-2.5", -3],
  ["float", "abc", 0],
  ["bool", "yes", true],
  [undefined, "2.5", 2.5],
  [undefined, "eco", "eco"],
])("as %s, %j is sent as %j", (valueType, text, value) => {
  expect(outValue(bindingOf({ valueType }), text)).toBe(value);
});

// The pattern is anchored and minds the case, so a channel needs a lower-case word, then digits
// and nothing after them.
test("channels that name an output", () => {
  expect(["relay2", "DO2", "do", "do2x"].map((key) => appOutputOf(key)?.index)).toEqual([
    2,
    undefined,
    undefined,
    undefined,
  ]);
});

describe("the params of a command", () => {
  // Pasted into a JSON template without quoting, this text would add a second param. It has to
  // arrive whole, as one string.
  const attack = '1, "unlock": true';
  test.each([
    [" ", true, { index: null, value: true }],
    ['{"pin": {{index}}, "to": {{value:int}}}', "2.5", { pin: 1, to: 3 }],
    ['{"on": {{value:bool}}, "say": "{{value}}"}', 1, { on: true, say: "1" }],
    ['{"a": {{value}}, "b": {{value2}}}', "x", { a: "x", b: null }],
    ['{"code": {{value}}}', attack, { code: attack }],
    ['{"say": "\\"Hi\\" {{value}}!"}', '", "unlock": "\\', { say: '"Hi" ", "unlock": "\\!' }],
    ['{"say": {{value}}}', "{{index}} $&", { say: "{{index}} $&" }],
    ["{{value}}", '{"unlock":true}', '{"unlock":true}'],
    ["SET {{value}}", "eco", "SET eco"],
    ["0{{value}}", 7, 7],
  ])("%s with %j", (payloadTemplate, value, params) => {
    expect(buildPayload(bindingOf({ payloadTemplate }), value)).toEqual(params);
  });

  // Once the index is set aside, a single plain value can be shown before the device answers. Two,
  // such as `r` and `g`, can't.
  test.each([
    [{ index: 1, value: false }, false],
    [{ index: 1, level: 40 }, 40],
    [{ r: 1, g: 2 }, undefined],
    [{ value: null }, undefined],
    [[1], undefined],
    ["eco", "eco"],
  ])("%j shows %j at once", (params, value) => expect(optimisticValue(params)).toBe(value));
});

test.each([
  [undefined, "Done"],
  [0, "0"],
  [{ status: "success", msg: " ", reason: "Open for 10 s" }, "Open for 10 s"],
  [{ status: "success" }, "Done"],
])("the reply %j reads as it should", (reply, text) => expect(replyMessage(reply)).toBe(text));

describe("a command for a Zigbee gateway", () => {
  // A level of 50 percent is 127 of 254. A colour temperature of 2700 K is 1,000,000 / 2700, about
  // 370, or 0x0172, sent low byte first as "7201". A setpoint goes out in hundredths: 21.5 is
  // 2150, or 0x0866, hence "6608", and -1 is -100, hence "9cff" in two's complement.
  test.each([
    ["zb3_onoff2", true, { kind: "onoff", ep: 2, cmd: 1 }],
    ["zb3_state", "off", { kind: "onoff", ep: 1, cmd: 0 }],
    ["zb3_level", 50, { kind: "level", level: 127 }],
    ["zb3_hue", 360, { kind: "color", hue: 254, sat: 254 }],
    ["zb3_cct", 2700, { kind: "zclcmd", cluster: 768, cmd: 10, data: "72010000" }],
    ["zb3_setpoint", 21.5, { kind: "zclwrite", cluster: 513, attr: 18, type: 41, data: "6608" }],
    ["zb3_setpoint", -1, { data: "9cff" }],
    ["zb3_cover", 1, { kind: "cover", cmd: 0 }],
    ["zb3_cover", 0, { kind: "cover", cmd: 1 }],
    ["zb3_cover", "stop", { kind: "cover", cmd: 2 }],
    ["zb3_lock", true, { kind: "zclcmd", cluster: 257, cmd: 0, data: "" }],
  ])("%s to %j", (channel, value, params) => {
    // Only the fields that a row names are compared, so the row for -1 can give `data` alone.
    expect(zigbeeCommand(bindingOf({ channel, index: 3 }), value)?.params).toMatchObject({
      action: "control",
      id: 3,
      ...params,
    });
  });

  // Each row lacks something that the command needs: an index, a number, a temperature above 0, or
  // any value at all. No command is made then, instead of one with a default.
  test.each([
    [{ channel: "zb_onoff" }, true],
    [{ channel: "zb_level", index: 3 }, "bright"],
    [{ channel: "zb_cct", index: 3 }, 0],
    [{ channel: "zb_lock", index: 3 }, undefined],
  ])("is not guessed for %j and %j", (bind, value) =>
    expect(zigbeeCommand(bindingOf(bind), value)).toBeUndefined(),
  );
});
