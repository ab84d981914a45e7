import { describe, expect, it } from "vitest";
import { actionWords, AutoNames, exactDuration, roughDuration } from "./actionWords";
import { Automation } from "./Automation";
import { actionSummary, triggerSummary } from "./automationWording";

describe("reading an automation", () => {
  it("takes its parts as JSON text too, and broken text as empty", () => {
    const json = {
      enabled: "true",
      trigger: '{"time":"06:30"}',
      actions: '[{"type":"delay"}]',
      conditions: "[",
      flow: "{}",
    };
    expect(Automation.fromJson(json)).toMatchObject({
      name: "Automation",
      kind: "schedule",
      enabled: false,
      trigger: { time: "06:30" },
      actions: [{ type: "delay" }],
      conditions: [],
      flow: undefined,
    });
  });

  it("doesn't guess a cooldown", () => {
    expect(() => Automation.fromJson({ cooldownSec: "300" })).toThrow("not a number");
  });
});

it.each([
  ["schedule", { time: "06:30", days: [1, 3, 7] }, "06:30 · Mon, Wed, Sun"],
  ["schedule", {}, "--:-- · Every day"],
  ["timer", { fireAt: new Date(2026, 2, 5, 7, 5).toISOString() }, "Once at Mar 5 07:05"],
  ["timer", { fireAt: "soon" }, "Timer"],
  ["device", { key: "do1", op: "==", value: 0 }, "When do1 == 0"],
  ["device", { key: "temperature", op: "changed" }, "When temperature changed"],
  ["presence", { event: "lastLeave" }, "When the last person leaves"],
  ["security", {}, "When the alarm goes off"],
  ["webhook", {}, "webhook"],
  ["schedule", { time: "06:30" }, "06:30 (America/New York) · Every day", "America/New_York"],
  ["schedule", { time: "06:30" }, "06:30 · Every day", "Nowhere"],
])("a %s trigger %j reads %s", (kind, trigger, words, tz?: string) => {
  expect(triggerSummary({ kind, trigger, tz })).toBe(words);
});

it("counts the steps of a flow at every depth", () => {
  const flow = '{"steps": [{"type": "if", "then": [{}, {"steps": [{}]}], "else": [{}]}, {"type": "stop"}]}';
  expect(actionSummary(Automation.fromJson({ flow }))).toBe("6 steps");
  expect(actionSummary(Automation.fromJson({ flow: { steps: {} }, actions: [{}] }))).toBe("1 action");
});

it.each([
  [
    { type: "device", deviceId: 7, method: "setRelay", params: { index: 0, value: true } },
    "Pump: output 0 on",
  ],
  [{ type: "device", deviceId: "gone" }, "?: output 1 off"],
  [{ type: "device", deviceId: "7", method: "SetDac2", params: { value: 40 } }, "Pump: set to 40%"],
  [{ type: "delay", seconds: 5400 }, "Wait 90 min"],
  [{ type: "security", mode: "night" }, "Arm ?: Night"],
  [{ type: "security", mode: "off" }, "Disarm ?"],
])("the action %j reads %s", (action, words) => {
  expect(actionWords(action, new AutoNames({ devices: new Map([["7", "Pump"]]), unnamed: "?" }))).toBe(words);
});

it("says durations exactly or roughly", () => {
  expect([0, 90, 120, 7200].map(exactDuration)).toEqual(["0 s", "90 s", "2 min", "2 h"]);
  expect([59, 90, 3599, 5400].map(roughDuration)).toEqual(["59 s", "2 min", "60 min", "2 h"]);
});
