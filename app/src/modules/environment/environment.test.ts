/*
 * Checks how limits are judged and stored, how zones are stored, how means are pooled and how rows
 * become locations. No server is involved: most cases pass plain objects, and the last one gives
 * `fetchLocations` a client whose query returns fixed rows. The storage tests read and write in
 * one go, because what counts is that a record survives the round trip.
 */
import { expect, test } from "vitest";
import { airOf, comfortLevel, defaultThresholds, fromWire, toWire } from "./comfort";
import { pooled } from "./fetchTrends";
import { fetchLocations } from "./Location";
import { readZones, writeZones } from "./zones";

// A value equal to its limit is still within it, hence 1400 is fair and not poor. With a limit of
// 2000, fair begins above 2000 * 1000 / 1400 = 1428.6, which lies between 1428 and 1429. A band
// without a maximum can't make the air poor, but the warning then falls back on the default, so
// 5000 is fair.
test.each([
  [{ lux: 3 }, {}, -1],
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

test("air that nobody measures any more is neither good nor poor", () => {
  const at = (hoursAgo: number, co2: number) => ({
    id: "",
    name: "",
    values: { co2 },
    at: Date.now() - hoursAgo * 3_600_000,
  });
  // A report from two hours ago is no longer live. The first list is left with nothing to judge,
  // and in the second the 5000 is ignored while 1100 lies between 1000 and 1400.
  const levels = [[at(2, 400)], [at(2, 5000), at(0, 1100)]].map((all) => airOf(all, defaultThresholds));
  expect(levels).toEqual([-1, 1]);
});

test("limits travel in the website's form, and leave alone what only it uses", () => {
  // A limit stored as text comes back as a number, and bands without a usable limit get their
  // defaults. `noise` is copied from the stored record, not from the parsed bands, which would
  // lose its unit.
  const stored = { temp: { max: "28" }, co2: {}, pm25: "low", noise: { min: 0, unit: "dB" } };
  expect(JSON.stringify(toWire(stored, fromWire(stored)))).toBe(
    '{"temp":{"max":28},"co2":{"max":1400},"pm25":{"max":55},"noise":{"min":0,"unit":"dB"}}',
  );
});

test("a limit that was taken away stays away", () => {
  // Empty bands are stored with a minimum of -273 and 0, so reading them finds a limit and doesn't
  // restore the default.
  const cleared = { ...defaultThresholds, temperature: {}, co2: { max: undefined } };
  const read = fromWire(toWire({ co2: { max: 900 } }, cleared));
  const levels = [{ temperature: -40 }, { co2: 5000 }].map((values) => comfortLevel({ values }, read));
  expect(levels).toEqual([0, 1]);
});

test("a save keeps unknown devices and what is no zone", () => {
  // Null counts as a zone without devices, whereas text is no zone and passes through untouched.
  const stored = { Empty: null, Hall: ["gone", 7], odd: "text", Old: [] };
  const zones = new Map(readZones(stored));
  zones.delete("Old");
  expect(writeZones(stored, zones)).toEqual({ Empty: [], Hall: ["gone", "7"], odd: "text" });
});

test("a location weighs as much as it has readings", () => {
  // (20 * 60 + 30 * 1) / 61 = 20.16; a plain mean of the two would be 25.
  const locations = [
    { means: [[20, undefined]], counts: [[60, 0]] },
    { means: [[30, undefined]], counts: [[1, 0]] },
  ];
  expect(pooled(locations, 0, 0)).toBeCloseTo(20.16, 2);
  expect(pooled(locations, 0, 1)).toBeUndefined();
});

test("one list gives the readings of all, and a device without any is no location", async () => {
  const row = (id: string, latest: object) => ({
    entityId: { id },
    latest: { TIME_SERIES: latest, ENTITY_FIELD: { name: { ts: 0, value: id } } },
  });
  const data = [
    row("attic", { co2: { ts: 4, value: "900" }, lux: { ts: 5, value: "3" }, voc: { ts: 0, value: "" } }),
    row("cellar", { temperature: { ts: 6, value: "nan" } }),
    row("pump", { pressure: { ts: 6, value: "high" } }),
  ];
  const query = { findEntityDataByQuery: async () => ({ data, hasNext: false }) };
  expect(await fetchLocations({ getEntityQueryService: () => query } as never)).toEqual([
    { id: "attic", name: "attic", values: { co2: 900, lux: 3 }, at: 5 },
    // A sensor that has come loose still belongs to the location.
    { id: "cellar", name: "cellar", values: { temperature: undefined }, at: 6 },
  ]);
});
