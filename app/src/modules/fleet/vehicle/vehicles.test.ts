/*
 * Checks the wording and colors of a vehicle's status, the shared map link, the clustering of
 * markers and the trails behind moving vehicles. The cases use a fixed `now` and vehicles on the
 * equator that differ in longitude, so distances can be read straight from the numbers.
 */
import { expect, test } from "vitest";
import { Ks } from "@/config/themes";
import { extendTrails, type Trails } from "../data/trails";
import type { PlacedVehicle, Vehicle } from "../data/Vehicle";
import { clusterVehicles, reachAt } from "../map/clusters";
import { movingTrails } from "../map/fleetShapes";
import { mapsLink } from "./vehicleActions";
import { doubtful, lastSeenText, statusColor, statusLine } from "./vehicleWording";

const now = 1_800_000_000_000;
/**
 * A vehicle that is parked, has a fix and has just reported, unless a test changes it.
 */
const at = (id: string, lng: number, speed = 0): PlacedVehicle => ({
  id,
  name: id,
  position: { lat: 0, lng },
  speed,
  heading: undefined,
  satellites: undefined,
  hasFix: true,
  lastTs: now,
});

// The first two rows pin the limit: a report 300,000 ms old still counts as current, and one
// millisecond more makes the vehicle offline. An explicit undefined in a row overrides the default
// from `at`.
test.each<[Partial<Vehicle>, string, string]>([
  [{ speed: 42.6, lastTs: now - 300_000 }, "43 km/h, 0 satellites", Ks.palette.success],
  [{ speed: 42.6, lastTs: now - 300_001 }, "Offline, 5 min ago", doubtful],
  [{ lastTs: undefined }, "Offline, never", doubtful],
  [{ speed: 1, satellites: 9 }, "Parked, 9 satellites", "var(--ks-primary)"],
  [{ hasFix: false }, "Parked, 0 satellites", doubtful],
  [{ position: undefined, hasFix: false }, "Online", doubtful],
  [{ speed: undefined }, "Online", "var(--ks-primary)"],
])("a vehicle with %j reads %s", (state, line, color) => {
  const vehicle = { ...at("a", 0), ...state };
  expect([statusLine(vehicle, now), statusColor(vehicle, now)]).toEqual([line, color]);
});

test("a clock that runs ahead gives no negative age", () => {
  expect(lastSeenText(now + 5000, now)).toBe("0 s ago");
});

test("a shared place has a point in each number", () => {
  expect(mapsLink({ lat: 20, lng: -78.9629 })).toMatch(/\?q=20\.0,-78\.9629$/);
});

// b lies 0.003 from a and joins it up to zoom 14. c is just as close to b but 0.006 from a, so it
// stays apart: closeness doesn't chain. d, at 0.004 from a, is out of reach too. Zoom 4 gives the
// same result as zoom 14, so the reach doesn't widen between them.
test.each([
  [4, ["ab", "c", "d"]],
  [14, ["ab", "c", "d"]],
  [16, ["a", "b", "c", "d"]],
])("a cluster is measured from its first vehicle, at zoom %d", (zoom, expected) => {
  const vehicles = [at("a", 0), at("b", 0.003), at("c", 0.006), at("d", -0.004)];
  const clusters = clusterVehicles(vehicles, reachAt(zoom));
  expect(clusters.map((cluster) => cluster.map(({ id }) => id).join(""))).toEqual(expected);
});

// b lies between a and c, yet they form a cluster without it.
test("a located vehicle is in no cluster", () => {
  const clusters = clusterVehicles([at("a", 0), at("b", 0.001), at("c", 0.002)], reachAt(14), "b");
  expect(clusters.map((cluster) => cluster.map(({ id }) => id).join(""))).toEqual(["ac", "b"]);
});

// b and c share one place and stay together, which is why zoom 18 gives two clusters and not
// three.
test("vehicles side by side part where a tap on their cluster leads", () => {
  const [one, other, same] = [at("a", 0), at("b", 0.00003), at("c", 0.00003)];
  expect(clusterVehicles([one, other, same], reachAt(17))).toHaveLength(1);
  expect(clusterVehicles([one, other, same], reachAt(18))).toHaveLength(2);
});

// 41 places are added and the first is dropped, so the trail runs from 2 to 41. "gone" loses its
// trail because the next call doesn't include it, and b draws none because its speed is 0.
test("a trail keeps the last 40 places; only those who move draw one", () => {
  let trails: Trails = extendTrails(undefined, [at("gone", 0)]);
  for (let lng = 1; lng <= 41; lng++) trails = extendTrails(trails, [at("a", lng), at("b", lng)]);
  expect([...trails.keys()]).toEqual(["a", "b"]);
  const drawn = movingTrails([at("a", 41, 30), at("b", 41)], trails);
  expect(drawn.map((trail) => [trail.length, trail[0]?.lng, trail.at(-1)?.lng])).toEqual([[40, 2, 41]]);
});
