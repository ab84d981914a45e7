/*
 * Checks the effectiveness calculation with small tables of readings over part of a day. Each case
 * gives the current hour, the readings and only those results that matter to it.
 */
import { expect, it } from "vitest";
import { readMachines } from "./Machine";
import { computeOee } from "./oee";

const hour = 3_600_000;
/**
 * The first entry has no device and is filtered out, so the machine under test is the second. It
 * keeps the default keys do1 and counter1 and the planned 480 minutes.
 */
const [machine] = readMachines([
  { name: "No device" },
  { deviceId: "d", name: 5, rejectKey: "bad", idealRatePerMin: 12 },
]);

/** Readings by key and hour, handed over newest first as the platform does. */
const oeeAt = (now: number, readings: Record<string, Record<number, number | string | boolean>>) => {
  // Hours as object keys come out in ascending order, hence the reversal below.
  const entries = Object.entries(readings).flatMap(([key, byHour]) =>
    Object.entries(byHour).map(([at, value]) => ({ key, ts: Number(at) * hour, value })),
  );
  return computeOee(machine!, entries.toReversed(), 0, now * hour);
};

// The first run lasts from 9 to 10 and from 11 to 11.5, which makes 90 minutes. With 600 parts in
// an hour at 12 a minute, performance is 600 / 720, and 60 rejects leave a quality of 0.9. The
// reset counter gives 200 + 30 + 70 = 300, while the small step back to 1190 adds nothing: 200 +
// 50 = 250.
it.each([
  [
    "a run that goes on",
    11.5,
    { do1: { 8: 0, 9: 1, 10: "0", 11: 1 } },
    { running: true, availability: 90 / 480, quality: 1 },
  ],
  ["a day shorter than the plan", 2, { do1: { 0: 1 } }, { availability: 1, performance: 0 }],
  [
    "parts and rejects",
    12,
    { do1: { 9: 1, 10: 0 }, counter1: { 9: 1000, 10: 1600 }, bad: { 9: 5, 10: 65 } },
    { running: false, produced: 600, performance: 600 / 720, quality: 0.9 },
  ],
  ["a counter that was reset", 12, { counter1: { 8: 1000, 9: 1200, 10: 30, 11: 100 } }, { produced: 300 }],
  [
    "a counter that was put right",
    12,
    { counter1: { 8: 1000, 9: 1200, 10: 1190, 11: 1240 } },
    { produced: 250 },
  ],
  ["no number at all", 12, { do1: { 8: true, 9: "" } }, { running: false, quality: 0 }],
])("works out %s", (_, now, readings, expected) => expect(oeeAt(now, readings)).toMatchObject(expected));
