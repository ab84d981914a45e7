/*
 * Checks how loosely typed replies from a controller become the values that the control page uses,
 * and what is sent back to it. Each RPC test builds a link with answering, calls the API on it,
 * and looks at the result or at the recorded call.
 */
import { expect, test, vi } from "vitest";
import { BoardApi, valueOf } from "./board/BoardApi";
import { LightApi, switched } from "./lights/LightApi";
import { bytesText, diagnosticLines, uptimeText } from "./tools/diagnostics";

/**
 * Gives the same reply to every call, whatever the method. The vi.fn also records the arguments,
 * which the tests of sending rely on.
 */
const answering = (reply: unknown) => ({ rpc: vi.fn(() => Promise.resolve(reply)) });

// The text "4" counts as 4, 3.6 is rounded to 4, and both -1 and a missing count give 0. An array
// is refused, not read as a board without channels.
test("counts come as numbers or texts, and only in an object", async () => {
  const counts = await BoardApi.counts(answering({ num_outputs: "4", num_inputs: 3.6, num_dac: -1 }));
  expect(counts).toEqual({ output: 4, input: 4, adc: 0, counter: 0, flag: 0, dac: 0 });
  await expect(BoardApi.counts(answering([4]))).rejects.toThrow("no board");
});

test.each([
  ["adc", "12.5", 12.5],
  ["adc", { value: 3 }, undefined],
  ["dac", 140, 100],
  ["dac", -3, 0],
  ["flag", "true", 1],
  ["flag", false, 0],
  ["counter", "junk", undefined],
] as const)("%s that says %o reads %o", (kind, told, value) => {
  expect(valueOf(kind, told)).toBe(value);
});

// The id 4.6 becomes 5, and a name of blanks gives way to the number. Preset 0 is dropped although
// it has a name, since numbers below 1 are no presets.
test("lights and presets without a name are called by their number", async () => {
  const wled = [
    { id: "3", name: " " },
    { id: 4.6, name: "Desk" },
  ];
  expect(await LightApi.list(answering({ wled }))).toEqual([
    { id: 3, name: "Light 3" },
    { id: 5, name: "Desk" },
  ]);
  const presets = [
    { id: 0, name: "x" },
    { id: 4, name: "" },
  ];
  expect(await LightApi.presets(answering({ presets }), 1)).toEqual([{ id: 4, name: "Preset 4" }]);
});

// The -1 for cct is left out, while nl is 0 although the reply lacks it. As bri was never told,
// switching off sends only on: 0.
test("a light's state holds only what it told, and its switch makes up no brightness", async () => {
  const reply = { status: "success", on: 1, r: 255, g: 106, b: 0, cct: -1 };
  const state = await LightApi.state(answering(reply), 1);
  expect(state).toEqual({ on: true, color: { hue: expect.closeTo(25, 0), saturation: 1 }, nl: 0 });
  const link = answering({});
  await LightApi.set(link, 1, switched(false, state));
  expect(link.rpc.mock.calls).toEqual([["setWled", { id: 1, on: 0 }, true]]);
});

// Hue 25 lies between red at 0 and yellow at 60, so green is 255 × 25 / 60 = 106.25, sent as 106.
test.each([
  [25, 1, 255, 106, 0],
  [55, 1, 255, 234, 0],
  [175, 1, 0, 255, 234],
  [215, 1, 0, 106, 255],
  [265, 1, 106, 0, 255],
  [320, 1, 255, 0, 170],
  [0, 0, 255, 255, 255],
])("the hue %d is sent as red, green and blue", async (hue, saturation, r, g, b) => {
  const link = answering({});
  await LightApi.set(link, 2, { on: true, color: { hue, saturation } });
  expect(link.rpc).toHaveBeenCalledWith("setWled", { id: 2, on: 1, r, g, b }, true);
});

// 90,061 seconds are one day, one hour, one minute and one second; from an hour upwards the
// seconds are no longer shown.
test("diagnostics in words", () => {
  expect([1023, 2048, 1_048_575, 1_048_576].map(bytesText)).toEqual(["1023 B", "2 KB", "1024 KB", "1.0 MB"]);
  expect([59, 3600, 86_399, 90_061].map(uptimeText)).toEqual(["0m 59s", "1h 0m", "23h 59m", "1d 1h 1m"]);
  expect(diagnosticLines({ coredump: "1" }).at(-1)).toMatchObject({ value: "Present", warns: true });
});
