/*
 * Drives the fleet office over HTTP with a signed-in account and compares the replies with what
 * the simulated trackers hold. A test takes a token first and then reads or writes through the
 * brand's paths, while device ids, odometer values and the clock come straight from the simulator.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../../testing";
import { DAY, HOUR } from "../../device/signals";

const at = simulatorForTests();
const fleet = () => at.simulator.world.fleet;
const idOf = (name: string) => fleet().trackers.named(name).id;

type Rows = Record<string, Record<string, number | string>[]>;
const reader = async () => {
  const { token } = (await at.signIn()).body;
  // The status is not looked at here; an error reply shows up as a missing list where the test
  // reads it.
  const get = async (path: string) =>
    (await at.get(`/brand/api/fleet/${path}`, token)).body as unknown as Rows;
  return { token, get };
};

test("the one who speeds is the riskiest, and the theft stays open", async () => {
  const { get } = await reader();
  expect((await get("risk?days=7")).vehicles![0]).toMatchObject({
    deviceName: "Van 1 Express",
    driverName: "Rohan Desai",
  });
  expect((await get(`alerts?deviceId=${idOf("Truck 2 Frozen")}`)).alerts!.at(-1)?.type).toBe("fuel_theft");
});

test("a lower limit and an SOS raise alerts from then on, and none in the past", async () => {
  const { token, get } = await reader();
  const { id, device } = fleet().trackers.named("Truck 1 Chilled");
  const open = async () => (await get(`alerts?deviceId=${id}`)).alerts!.map(({ type }) => type);
  // The body replaces all settings of the vehicle, so its route and areas are gone too and cannot
  // add alerts of their own below.
  await at.put(`/brand/api/fleet/vehicles/${id}/settings`, { overspeedKph: 30, geofenceIds: "[]" }, token);
  await at.post("/brand/api/fleet/alerts/ack-all", { deviceId: id }, token);
  expect(await open()).toEqual([]);
  at.simulator.clock.advance(HOUR / 12);
  device.callLocally("sosTest", {});
  // The order counts: the SOS is requested after the five minutes have passed, yet stands before
  // the overspeed that arose during them.
  expect(await open()).toEqual(["sos", "overspeed"]);
});

test("a vehicle that keeps to its route raises no deviation", () => {
  expect(
    fleet()
      .alerts.all()
      .map(({ type }) => type),
  ).not.toContain("route_deviation");
});

test("a report adds up to the odometer, and costs follow the price", async () => {
  const { get } = await reader();
  const { id, driving } = fleet().trackers.named("Van 2 Market");
  const now = at.simulator.clock.now();
  const { totals } = await get(`reports?deviceId=${id}&start=2000-01-01&end=2100-01-01`);
  const { distanceKm, costEst } = totals as unknown as { distanceKm: number; costEst: number };
  // A precision of 0.7 allows a difference of 10^-0.7 / 2, so the ratio may be off by about 0.1.
  expect(distanceKm / (driving.at(now).km - driving.at(now - 31 * DAY).km)).toBeCloseTo(1, 0.7);
  // At 10 km per litre and 92.5 per litre, 400 km would cost 40 * 92.5 = 3700.
  expect(costEst).toBeCloseTo((distanceKm / 10) * 92.5);
});

test("the viewer changes nothing", async () => {
  const { token } = (await at.signIn("viewer")).body;
  const replies = await Promise.all([
    at.post("/brand/api/fleet/alerts/ack-all", {}, token),
    at.post("/brand/api/fleet/drivers", { name: "Me" }, token),
    at.post("/brand/api/fleet/reminders/reminder-0-0/service", undefined, token),
    at.put(`/brand/api/fleet/vehicles/${idOf("Service car")}/settings`, { geofenceIds: "[]" }, token),
    at.delete("/brand/api/fleet/drivers/driver-1", undefined, token),
  ]);
  expect(replies.map(({ status }) => status)).toEqual([403, 403, 403, 403, 403]);
});
