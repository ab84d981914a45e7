/*
 * Checks the energy history at two levels. The first tests give toHistory hand-made samples and
 * compare its buckets, sums and peak. The later ones run fetchHistory through a signed-in app on a
 * simulated platform, where askUse makes a device's counter follow a function of the hours since
 * the start. They compare the use of each day with what the counter really rose, and count the
 * requests.
 */
import { expect, test, vi } from "vitest";
import { brandForTests } from "@/utils/services/brand/testing";
import { evenBounds, rangeBounds } from "@/widgets/trends/buckets";
import { fetchHistory } from "./fetchHistory";
import { toHistory, type Sample } from "./History";

const hour = 3_600_000;

// Months count from 0, so 11 is December. The running hour or day has a bucket too: 13:20 gives 14
// hours, and midnight sharp still gives one.
test.each([
  ["today", new Date(2025, 11, 16, 0, 0), 1, "00:00", "00:00"],
  ["today", new Date(2025, 11, 16, 13, 20), 14, "00:00", "13:00"],
  ["d7", new Date(2025, 11, 16, 13, 20), 7, "10/12", "16/12"],
  ["d30", new Date(2025, 11, 30, 13, 20), 30, "1/12", "30/12"],
] as const)("%s at %s has %i buckets from %s to %s", (range, now, ...wanted) => {
  const { labels } = toHistory(rangeBounds(range, now.getTime()), []);
  expect([labels.length, labels[0], labels.at(-1)]).toEqual(wanted);
});

test("meters add up, and use is the sum of the rises, also across a reset", () => {
  const hourly = (...values: number[]) => values.map((value, at): Sample => [at * hour, value]);
  const history = toHistory(evenBounds(0, 4 * hour, hour, false), [
    { power: hourly(300, 200), counter: hourly(100, 101, 0.5, 1.5) },
    { power: hourly(1000), counter: hourly(7) },
  ]);
  // The fall from 101 to 0.5 counts as 0, which leaves two rises of 1 kWh. Samples came in all
  // four hours, so the average is 2000 Wh / 4 h = 500 W.
  expect(history).toMatchObject({
    power: [1300, 200, undefined, undefined],
    energy: [0, 1, 0, 1],
    peak: 1300,
    total: 2,
    average: 500,
  });
});

test("the peak of several days is that of their highest hour", () => {
  const bounds = evenBounds(0, 48 * hour, 24 * hour, true);
  const power = [1000, 3000, 200].map((watts, at): Sample => [at * hour, watts]);
  const history = toHistory(bounds, [
    { power, counter: [] },
    { power, counter: [] },
  ]);
  // Each meter's mean over its three hours is 1400 W, which makes 2800 for the day. The peak adds
  // the meters within the second hour instead: 3000 + 3000.
  expect(history).toMatchObject({ power: [2800, undefined], peak: 6000 });
});

// In the first row 102 is compared with the 101 from before the zeros, so the rise is 1 and not
// 102. In the second the value before 0 was negative, so 0 is taken as a real reading and the step
// to 1 counts as 1.
test.each([
  ["reads 0 for a while goes on from where it stood", [100, 101, 0, 0, 102, 103], [0, 1, 0, 0, 1, 1]],
  ["has given more than it took passes 0", [-2, -1, 0, 1, 2, 1], [0, 1, 1, 1, 1, 0]],
])("a counter that %s", (_, readings, used) => {
  const counter = readings.map((value, at): Sample => [at * hour, value]);
  const { energy } = toHistory(evenBounds(0, 6 * hour, hour, false), [{ power: [], counter }]);
  expect(energy).toEqual(used);
});

const brand = brandForTests();

/** What a meter used each day, by its counter at so many hours from the start, and how often the platform was asked. */
const askUse = async (
  at: (hour: number) => number,
  hours: number,
  newest?: { energy: number; heardAt: number },
) => {
  const { client, signIn } = brand.startApp();
  await signIn();
  const device = brand.simulator.world.devices.named("KM3-5001")!;
  // Far enough back that even the 48 hours end in the past.
  const start = Date.now() - 100 * hour;
  const end = start + hours * hour;
  device.fit(() => ({ signals: { addon5_energy: { at: (time) => at((time - start) / hour) } } }));
  // Unless `newest` says otherwise, the meter was last heard at the very end of the range, with
  // the counter's value there.
  const read = { energy: at(hours), heardAt: end, ...newest };
  // The slot must match the 5 in `addon5_energy`, because fetchHistory builds its keys from it.
  const meter = { id: "", deviceId: device.record.id, name: "", slot: 5, ...read };
  const asked = vi.spyOn(client.getAttributeService(), "getTimeseries");
  const { energy } = await fetchHistory(client, [meter], evenBounds(start, end, 24 * hour, true));
  return { used: energy.map((used) => used.toFixed(1)), asked: asked.mock.calls.length };
};

// In hours from the start of the range, whose steps are four hours long.
test.each([
  ["in the first step", 1, 48],
  ["in the last step", 47, 48],
  ["between two steps", 24, 48],
  ["in the only step", 1, 3],
])("the platform's sums give what single readings do, with a reset %s", async (_, resetAfter, hours) => {
  // One kilowatt, day and night.
  const counter = (time: number) => (time < resetAfter ? 5000 : 0) + time - resetAfter;
  // The counter rises by 1 kWh an hour on both sides of the reset. With one after 47 hours it
  // climbs from 4953 to 5000 and then from 0 to 1, which is still 48 kWh in all.
  const used = hours === 48 ? ["24.0", "24.0"] : ["3.0"];
  expect(await askUse(counter, hours)).toMatchObject({ used });
  // From before the reset, as on an earlier visit, or dated ahead.
  expect(await askUse(counter, hours, { energy: 5000, heardAt: 0 })).toMatchObject({ used });
});

// Every step's lowest value is below that of the step before, so neighbouring steps look alike to
// counterOf and aren't doubtful. Single readings are needed only where the falling begins.
test("one that counts back uses nothing, and isn't read reading by reading", async () => {
  const { used, asked } = await askUse((time) => 5000 - time, 48);
  expect(used).toEqual(["0.0", "0.0"]);
  expect(asked).toBeLessThan(6);
});
