/*
 * Checks which automations are suggested for a set of devices, judged by their names, and which
 * devices existing automations already use. The suggestions are compared as finished sentences, so
 * order and wording count too.
 */
import { expect, it } from "vitest";
import { Automation } from "../Automation";
import { AutomationIdea, devicesUsed, ideasFor } from "./AutomationIdea";

/**
 * Each name doubles as the id, so the other two lists can refer to devices by name.
 */
const ideas = (names: string[], unusual: string[] = [], used: string[] = []) =>
  ideasFor(
    names.map((name) => ({ id: name, name, active: true })),
    new Set(unusual),
    new Set(used),
  ).map(AutomationIdea.sentence);

it("pairs the first pump with the first tank, and uses each device once", () => {
  expect(ideas(["Water Tank", "Borewell Motor", "Tank pump room"])).toEqual([
    "Start Borewell Motor when Water Tank is below 20% and stop it at 90%",
    "Turn Tank pump room off at 11 pm every night",
  ]);
});

// Porch light comes last in the list but first in the result. Geyser is unusual too, yet is left
// out because it is used.
it("puts unusual use first, and leaves out what an automation uses", () => {
  expect(ideas(["Gate", "Geyser", "Porch light"], ["Porch light", "Geyser"], ["Geyser"])).toEqual([
    "Turn Porch light off at 11 pm every night",
    "Tell me when Gate opens at night",
  ]);
});

// "gateway" must not count as "Gate", while capitals, a plural and a digit at the end don't
// prevent a match.
it("goes by whole words, and stops at four", () => {
  expect(ideas(["Packing line", "Sealed gateway"])).toEqual([]);
  expect(ideas(["1", "2", "3", "4", "5", "6"].map((number) => `LAMPS${number}`))).toHaveLength(4);
});

// The flow is stored as JSON text. The deviceId 7 is a number and must not be counted.
it("finds a device deep inside a flow", () => {
  const flow = '{"steps": [{"then": [{"action": {"deviceId": "deep"}}, {"deviceId": 7}]}]}';
  expect(devicesUsed([Automation.fromJson({ flow, trigger: { deviceId: "top" } })])).toEqual(
    new Set(["top", "deep"]),
  );
});
