import { expect, test } from "vitest";
import { comfortLevel, defaultThresholds, fromWire, toWire } from "./comfort";
import { pooled } from "./fetchTrends";
import { readZones, writeZones } from "./zones";

test.each([
  [{ lux: 3 }, {}, 0],
  [{ temperature: 30, co2: 1000, pm25: 35 }, {}, 0],
  [{ temperature: 31 }, {}, 1],
  [{ co2: 1400 }, {}, 1],
  [{ pm25: 40 }, {}, 1],
  [{ pm25: 60 }, {}, 2],
  [{ temperature: 12, co2: 1500 }, {}, 2],
  [{ co2: 1428 }, { co2: { max: 2000 } }, 0],
  [{ co2: 1429 }, { co2: { max: 2000 } }, 1],
  [{ co2: 5000 }, { co2: {} }, 1],
])("%j with the limits %j has level %d", (values, limits, level) => {
  expect(comfortLevel({ values }, { ...defaultThresholds, ...limits })).toBe(level);
});

test("limits travel in the website's form, with those that only it uses", () => {
  const limits = fromWire({ temp: { max: "28" }, co2: {}, pm25: "low", noise: { min: 0 } });
  expect(JSON.stringify(toWire(limits))).toBe(
    '{"temp":{"max":28},"co2":{"max":1400},"pm25":{"max":55},"noise":{"min":0}}',
  );
  expect(toWire({ co2: { max: undefined } })).toEqual({});
});

test("a save keeps unknown devices and what is no zone", () => {
  const stored = { Empty: null, Hall: ["gone", 7], odd: "text", Old: [] };
  const zones = new Map(readZones(stored));
  zones.delete("Old");
  expect(writeZones(stored, zones)).toEqual({ Empty: [], Hall: ["gone", "7"], odd: "text" });
});

test("a location weighs as much as it has readings", () => {
  const locations = [
    { means: [[20, undefined]], counts: [[60, 0]] },
    { means: [[30, undefined]], counts: [[1, 0]] },
  ];
  expect(pooled(locations, 0, 0)).toBeCloseTo(20.16, 2);
  expect(pooled(locations, 0, 1)).toBeUndefined();
});
