import { expect, test } from "vitest";
import { brandForTests } from "@/utils/services/brand/testing";
import { evenBounds, rangeBounds } from "@/widgets/trends/buckets";
import { fetchHistory } from "./fetchHistory";
import { toHistory, type Sample } from "./History";

const hour = 3_600_000;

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
  expect(history).toMatchObject({
    power: [1300, 200, undefined, undefined],
    energy: [0, 1, 0, 1],
    peak: 1300,
    total: 2,
    average: 500,
  });
});

const brand = brandForTests();

// In hours from the start of the range, whose steps are four hours long.
test.each([
  ["in the first step", 1, 48],
  ["in the last step", 47, 48],
  ["between two steps", 24, 48],
  ["in the only step", 1, 3],
])("the platform's sums give what single readings do, with a reset %s", async (_, resetAfter, hours) => {
  const { client, signIn } = brand.startApp();
  await signIn();
  const device = brand.simulator.world.devices.named("KM3-5001")!;
  const start = Date.now() - 100 * hour;
  const resetAt = start + resetAfter * hour;
  // One kilowatt, day and night.
  const counter = { at: (time: number) => (time < resetAt ? 5000 : 0) + (time - resetAt) / hour };
  device.fit(() => ({ signals: { addon5_energy: counter } }));
  const end = start + hours * hour;
  const meter = {
    id: "",
    deviceId: device.record.id,
    name: "",
    slot: 5,
    heardAt: end,
    energy: counter.at(end),
  };
  const bounds = evenBounds(start, end, 24 * hour, true);
  const { energy } = await fetchHistory(client, [meter], bounds);
  expect(energy.map((used) => used.toFixed(1))).toEqual(hours === 48 ? ["24.0", "24.0"] : ["3.0"]);
});
