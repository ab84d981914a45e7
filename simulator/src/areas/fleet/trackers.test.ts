/*
 * Tests how the simulated vehicles report, drive, burn fuel and keep their zones. Readings are
 * fetched over a span that ends at the simulated present and are compared with the positions that
 * `driving` computes for the same times. Nothing waits for real time: a test moves the clock
 * itself and then looks at what the tracker recorded.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";
import { latest, readings } from "../device/history";
import { DAY, HOUR, MINUTE, SECOND } from "../device/signals";
import { metresBetween } from "../town/plane";

const at = simulatorForTests();
const tracker = (name: string) => at.simulator.world.fleet.trackers.named(name);
const past = (name: string, key: string, span: number) => {
  const to = at.simulator.clock.now();
  return readings(tracker(name).device, key, { from: to - span, to }, 50_000, false);
};

test("a day's positions and a week's fuel fit in 5,000 values, at any hour", () => {
  // Runs for hours 0, 8 and 16 and moves the clock on by 8 hours after each check, so the limits
  // are tested from three times of day.
  for (let hours = 0; hours < 24; hours += 8) {
    const { all } = at.simulator.world.fleet.trackers;
    for (const { vehicle } of all()) expect(past(vehicle.name, "latitude", DAY).length).toBeLessThan(5000);
    // One value every 5 minutes makes 12 an hour, so a week has to hold exactly 7 × 24 × 12 =
    // 2,016.
    expect(past("Van 1 Express", "fuel_pct", 7 * DAY)).toHaveLength(7 * 24 * 12);
    at.simulator.clock.advance(8 * HOUR);
  }
});

test("it reports every 10 s under way and every 2 min while it stands, and never jumps", () => {
  const speeds = past("Truck 1 Chilled", "speed", DAY);
  const { driving } = tracker("Truck 1 Chilled");
  // `slice(1)` shifts the list by one, so `speeds[index]` is the reading before the current one. A
  // gap therefore carries the speed at which it began.
  const gaps = speeds.slice(1).map(([time], index) => {
    const [before, kmh] = speeds[index]!;
    return { kmh, gap: time - before, metres: metresBetween(driving.at(before), driving.at(time)) };
  });
  expect(new Set(gaps.filter(({ kmh }) => kmh).map(({ gap }) => gap))).toEqual(new Set([10 * SECOND]));
  expect(Math.max(...gaps.map(({ gap }) => gap))).toBe(2 * MINUTE);
  // Within a 10 s gap, 300 m would mean 108 km/h, so a larger step is a jump and not driving.
  expect(Math.max(...gaps.map(({ metres }) => metres))).toBeLessThan(300);
});

test("a vehicle whose engine is cut off stands, and drives on from there when it is let go", () => {
  const { clock } = at.simulator;
  const { device, driving } = tracker("Truck 1 Chilled");
  device.callLocally("setCutoff", { on: 1 });
  const stopped = driving.at(clock.now());
  expect(latest(device, "speed")?.[1]).toBe(0);
  clock.advance(HOUR);
  device.callLocally("setCutoff", { on: 0 });
  expect(metresBetween(stopped, driving.at(clock.now()))).toBeLessThan(5);
  expect(latest(device, "speed")?.[1]).toBeGreaterThan(1);
  // The span starts 5 minutes before the cutoff. The first trip in it has to end after the
  // present, which shows that the trip was prolonged by the stop and is still under way.
  const [trip] = driving.trips(clock.now() - HOUR - 5 * MINUTE, clock.now());
  expect(trip?.end).toBeGreaterThan(clock.now());
});

test("refuels and one theft show in the fuel", () => {
  const levels = past("Truck 2 Frozen", "fuel_pct", 14 * DAY).map(([, level]) => Number(level));
  const steps = levels.slice(1).map((level, index) => level - levels[index]!);
  expect(steps.filter((step) => step >= 8).length).toBeGreaterThan(0);
  expect(steps.filter((step) => step <= -8)).toHaveLength(1);
});

test("the first zones written after a read replace the list, further ones merge by id", () => {
  const { device, zones } = tracker("Van 2 Market");
  const write = (...sent: object[]) =>
    device.callLocally("setConfig", { section: "geofence", data: { zones: sent } });
  expect(device.settings("geofence")).toMatchObject({ total: 7, zones: { length: 3 } });
  write({ id: 1, name: "A" }, { id: 2, name: "B" });
  write({ id: 2, name: "C" }, { id: 3, name: "D" });
  // The first write leaves A and B. The second renames id 2 to C and adds id 3, which gives A, C,
  // D.
  expect(zones().map(({ name }) => name)).toEqual(["A", "C", "D"]);
  // This read makes the next write a replacing one again, so an empty list clears the zones
  // instead of merging nothing.
  device.settings("geofence");
  write();
  expect(zones()).toEqual([]);
});
