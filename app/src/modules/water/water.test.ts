/*
 * Tests the water module's logic without a page: reading and storing sensors, levels, the device's
 * sensor table, the forecast of days and the scan. Most cases build a sensor with `readTank` or
 * `readFlow` from a few fields and let the defaults fill the rest, so the expected numbers depend
 * on those defaults. Where a client is needed, a small fake offers just the calls that are used.
 */
import { OrvantaError, type OrvantaClient } from "@kestrin/client";
import { expect, test } from "vitest";
import { daysToEmpty } from "./history/levels";
import { fetchReadings, fillOf, flowOf } from "./live/Readings";
import { looseOf, readCandidates, scanForSensors } from "./scan/scanForSensors";
import { isMislinked, readSlots } from "./scan/sensorTable";
import { levelAt, mirroredForm, readEntries, readFlow, readTank, storedForm } from "./sensors/Sensor";
import { levelState } from "./waterLooks";
import { daysText } from "./waterWording";

const channel = { deviceId: "d", sensorIndex: 2 };

test("a mistyped field takes its default, and an entry that names no channel is skipped", () => {
  // A label of 7 and a capacity of "big" have the wrong type and give way to "Tank" and 1000. The
  // last five entries drop out: four have a key that isn't a device and a whole number, and the
  // value of "d:4" is no object.
  const stored = {
    "d:0": { label: 7, capacityL: "big" },
    "d:1": { label: "a" },
    d: {},
    "d:1:2": {},
    "d:x": {},
    ":3": {},
    "d:4": 1,
  };
  // "a" comes before "Tank" because the sorting ignores case; by character code the capital would
  // be first.
  expect(readEntries(stored, readTank)).toMatchObject([
    { label: "a" },
    { label: "Tank", capacityL: 1000, sensorIndex: 0 },
  ]);
});

test("the settings keep a tank as typed; the backend gets millimetres and outputs from 0", () => {
  const entry = {
    label: "Roof",
    unit: 1,
    emptyDist: 150.5,
    fullDist: 20,
    capacityL: 800,
    lowPct: 12.5,
    highPct: 90.4,
    pumpDeviceId: "d",
    pumpOutput: 3,
    autoOn: 0,
    autoOff: 85,
  };
  const tank = readTank(channel, entry);
  expect(storedForm(tank)).toEqual(entry);
  // The unit is centimetres, so 150.5 becomes 1505. The percentages are rounded, 12.5 to 13 and
  // 90.4 to 90. The pump is on the sensor's own device "d", which is sent as null, output 3
  // becomes index 2, and an `autoOn` of 0 becomes null. Comparing text also fixes the order of the
  // fields.
  expect(JSON.stringify(mirroredForm(tank))).toBe(
    '{"deviceName":null,"kind":"tank","unit":1,"name":"Roof","capacityL":800,"emptyMm":1505,"fullMm":200,"lowPct":13,"highPct":90,"pumpDeviceId":null,"pumpOutputIndex":2,"autoOnPct":null,"autoOffPct":85}',
  );
  expect(JSON.stringify(mirroredForm(readFlow(channel, { pumpDeviceId: "other", pumpOutput: 1 })))).toBe(
    '{"deviceName":null,"kind":"flow","unit":0,"name":"Flow","pumpDeviceId":"other","pumpOutputIndex":0}',
  );
});

// The fourth row has the distances reversed, and the two minus signs cancel out: -650 / -1300 is
// 50 percent. Equal distances give 0 instead of a division by zero. The last two rows meet the
// default limits of 20 and 90 exactly, which count as low and high.
test.each([
  [1500, 200, 850, 50, "fine"],
  [1500, 200, 1600, 0, "low"],
  [1500, 200, 150, 100, "high"],
  [200, 1500, 850, 50, "fine"],
  [500, 500, 100, 0, "low"],
  [1000, 0, 800, 20, "low"],
  [1000, 0, 100, 90, "high"],
])("empty at %d and full at %d, %d is %d percent: %s", (emptyDist, fullDist, reading, level, state) => {
  const tank = readTank(channel, { emptyDist, fullDist });
  expect([levelAt(tank, reading), levelState(tank, level)]).toEqual([level, state]);
});

const slots = (table: unknown[]) => readSlots({ rows: table })!;

test("the scan takes enabled water sensors, and an odd row spoils no other", () => {
  const table = [
    { enable: 0, type: 5 },
    { enable: 1, type: "5" },
    null,
    { enable: 1, type: 6, unit: 1 },
    { enable: 1, type: 7 },
    // The device itself counts from 1.
    { enable: 1, type: 8, id: 6, name: "Inlet" },
  ];
  // Row 0 is disabled, row 1 has its type as text, row 2 is null and type 7 is not taken. The
  // unnamed sensor at index 3 is called "Sensor 4", counted from 1, and id 6 gives index 5.
  expect(readCandidates({ deviceId: "d", deviceName: "Cellar" }, slots(table))).toMatchObject([
    { kind: "tank", sensorIndex: 3, label: "Sensor 4", unit: 1, deviceName: "Cellar" },
    { kind: "flow", sensorIndex: 5, label: "Inlet" },
  ]);
  // The tank already uses output 2, so only output 1 is left as loose.
  const outputs = [1, 2].map((output) => ({ deviceId: "d", deviceName: "Cellar", output }));
  expect(looseOf(outputs, [readTank(channel, { pumpDeviceId: "d", pumpOutput: 2 })])).toMatchObject([
    { output: 1 },
  ]);
});

test.each([
  ["Roof", 0, false],
  ["My own name", 1, false],
  ["Roof", 1, true],
  ["Garden", 2, true],
  ["Garden", 3, true],
  ["Well", 3, true],
  ["Well", 5, false],
])("a tank called %s, linked to row %d, is mislinked: %s", (label, sensorIndex, expected) => {
  // A name that is in no row proves nothing, so "My own name" passes. "Well" stands in the fourth
  // place, but its id 6 puts it at index 5, so a link to 3 is wrong.
  const table = [
    { type: 5, name: "Roof" },
    { type: 6, name: "Garden" },
    { type: 8, name: "Inlet" },
    { type: 5, name: "Well", id: 6 },
  ];
  expect(isMislinked(readTank({ deviceId: "d", sensorIndex }, { label }), slots(table))).toBe(expected);
});

test.each([
  ["1", [2, 4], [1, 3]],
  ["0", [0, 3], [0, 3]],
])("a device that counts from %s may leave out the slots that nobody uses", (_, ids, places) => {
  // Ids 2 and 4 must land on indexes 1 and 3, while ids 0 and 3 stay as they are. The candidates
  // found must then pass the check for wrong links against the same table.
  const table = slots(ids.map((id) => ({ id, enable: 1, type: 5, name: `Tank ${id}` })));
  const found = readCandidates({ deviceId: "d", deviceName: "Cellar" }, table);
  expect(found.map(({ sensorIndex }) => sensorIndex)).toEqual(places);
  expect(found.filter((tank) => isMislinked(tank, table))).toEqual([]);
});

test.each([
  [{ 0: 80, 5: 70, 16: 60 }, 60, "12"],
  [{ 2: 80, 5: 70, 26: 60 }, 20, "6.0"],
  [{ 0: 80, 5: 70, 16: 60 }, 2, "<1"],
  [{ 0: 80, 16: 60 }, 60, "—"],
  [{ 0: 60, 5: 20, 16: 60 }, 60, "—"],
  [{ 0: 80, 5: 70, 16: 60 }, undefined, "—"],
])("a week of %j at %s percent lasts %s days", (levels, now, days) => {
  // `Array.from` fills the places without a level with undefined. With 28 places to a week each
  // stands for six hours, so 80 to 60 over 16 places is 20 percent in four days, or 5 a day, and
  // 60 percent lasts 12 days.
  expect(daysText(daysToEmpty(Array.from({ ...levels, length: 28 }), now))).toBe(days);
});

test("what can't be read keeps its last value and its time", async () => {
  const reading = (latest: Record<string, unknown>) =>
    ({
      getAttributeService: () => ({
        getLatestTimeseries: async (_: unknown, [key = ""]: string[]) =>
          key in latest ? [{ key, ts: 5, value: latest[key] }] : Promise.reject(new Error("no answer")),
      }),
    }) as unknown as OrvantaClient;
  const [tank, flow] = [readTank(channel, {}), readFlow({ ...channel, sensorIndex: 0 }, { unit: 1 })];
  // The key counts from 1, so index 2 is read as "sensor3" and index 0 as "sensor1". The text
  // "850" is accepted as a number, and 2500 thousandths of a litre become 2.5.
  const first = await fetchReadings(reading({ sensor3: "850", sensor1: 2500 }), [tank, flow]);
  // Now the tank's value is no number and the flow meter's request is rejected. Both must fall
  // back to `first`, including its time of 5.
  const next = await fetchReadings(reading({ sensor3: "n/a" }), [tank, flow], first);
  expect([fillOf(tank, next), flowOf(flow, next)]).toEqual([
    { levelPct: 50, litres: 500, at: 5 },
    { flowLpm: 2.5, at: 5 },
  ]);
  expect(next.failure).toBeDefined();
});

test.each([
  ["a device that is away", new OrvantaError("Timeout", { status: 504 }), false],
  ["a platform that refuses", new OrvantaError("No", { status: 403 }), true],
])("a scan passes over %s, and knows whether it missed something", async (_, error, missed) => {
  const client = {
    getEntityQueryService: () => ({
      findEntityDataByQuery: async () => ({ data: [{ entityId: { id: "d" }, latest: {} }], hasNext: false }),
    }),
    getDeviceService: () => ({ handleTwoWayDeviceRPCRequest: () => Promise.reject(error) }),
  } as unknown as OrvantaClient;
  // The scan resolves in both cases and hands the error over as `failure`, which `useScan` throws
  // only when there are no candidates.
  const found = await scanForSensors(client, [], new AbortController().signal);
  expect(found).toEqual({ candidates: [], outputs: [], failure: missed ? error : undefined });
});
