/*
 * Tests the logic of the energy module without drawing anything, from reading meters and wording
 * figures to tariffs, billing, alerts and unusual use. Several tests sign in to a simulated
 * backend, then alter its world or make a request fail; others use plain data or a canned answer.
 * One test deletes the device KM3-5001 and later ones look it up again, so they count on each test
 * starting with a whole world.
 */
import { expect, test, vi } from "vitest";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { brandForTests } from "@/utils/services/brand/testing";
import { OvLogger } from "@/utils/services/logger/OvLogger";
import { answering } from "@/utils/testing/answering";
import { fetchAlerts } from "@/widgets/alerts/useAlerts";
import { fetchCycle } from "./billing/BillingApi";
import { carbonAmount, powerText } from "./energyWording";
import { averagePowerFactor, isStale, meterTitle, readMeters, totalOf } from "./meters/Meter";
import { fetchMeters, renewMeters } from "./meters/MeterApi";
import { writeLocalTariff } from "./tariff/localTariff";
import { defaultTariff, fetchSetTariff, fetchTariff, putTariff, withSettings } from "./tariff/Tariff";
import { fetchUnusualUse } from "./unusual/fetchUnusualUse";
import { unusualWords } from "./unusual/unusualWording";

const brand = brandForTests();
/**
 * Each call starts an app of its own. fetchUnusualUse takes the result whole, the other tests pick
 * out client, backend or storage.
 */
const signedIn = async () => {
  const app = brand.startApp();
  await app.signIn();
  return { ...app, logger: new OvLogger() };
};
/**
 * Throws if the world has no device of that name, for instance after it was deleted.
 */
const idOf = (name: string) => brand.simulator.world.devices.named(name)!.record.id;

test("a slot is a meter by its power, voltage or energy, and stale after two minutes", () => {
  // Slots 1 and 4 are no meters: one has only a power factor beside an unreadable power, the other
  // the text "null". Slot 3 does count, with its "nan" kept as undefined, and the blanks around
  // 12.5 are ignored.
  const meters = readMeters(
    { id: "d", name: "Boiler" },
    {
      addon1_pf: { ts: 5, value: "0.9" },
      addon1_power: { ts: 5, value: "n/a" },
      addon3_energy: { ts: 5, value: "nan" },
      addon4_energy: { ts: 5, value: "null" },
      addon2_energy: { ts: 5, value: " 12.5 " },
      addon8_power: { ts: 5, value: "0" },
      addon8_pf: { ts: 1000, value: "0.8" },
      // Dated ahead by a wrong clock.
      addon8_freq: { ts: Date.now() + 365 * 86_400_000, value: "50" },
    },
  );
  expect(meters).toMatchObject([
    { slot: 2, energy: 12.5, power: undefined },
    { slot: 3, energy: undefined },
    { slot: 8, power: 0 },
  ]);
  // The third meter is slot 8, whose latest believable reading is from 1000. Two minutes later, at
  // 121,000, it is still fresh, and one millisecond more makes it stale. If the reading dated a
  // year ahead counted, the meter would seem fresh all that time.
  expect([121_000, 121_001].map((now) => isStale(meters[2]!, now))).toEqual([false, true]);
  // The 0.9 of slot 1 must stay out, and a power of 0 must not spoil the result.
  expect(averagePowerFactor(meters)).toBe(0.8);
  // Not measured, so not 0.
  expect(powerText(totalOf(meters.slice(0, 1), "power"))).toBe("—");
});

test("figures change their unit at a thousand", () => {
  // The unit is chosen before rounding: 999.6 is below a thousand, so it stays in watts although
  // it prints as 1000. A small negative value prints without its minus sign.
  expect([999.6, 1000, -0.2].map(powerText)).toEqual(["1000 W", "1.00 kW", "0 W"]);
  expect([999.9, 1000].map(carbonAmount)).toEqual([
    { value: "999.9", unit: "kg CO₂" },
    { value: "1.00", unit: "t CO₂" },
  ]);
});

test("a question for each slot renews all meters, and a device that has gone has them looked for anew", async () => {
  const { client } = await signedIn();
  const { meters } = await fetchMeters(client);
  expect(meterTitle(meters[0]!)).toBe("Main energy meter · A1");
  // The spy lets the requests through and only counts them.
  const asking = vi.spyOn(client, "post");
  expect((await renewMeters(client, meters))!.map(({ id }) => id).sort()).toEqual(
    meters.map(({ id }) => id).sort(),
  );
  // One request for each different slot number, however many devices share it.
  expect(asking).toHaveBeenCalledTimes(new Set(meters.map(({ slot }) => slot)).size);

  brand.simulator.world.devices.all.delete(idOf("KM3-5001"));
  expect(await renewMeters(client, meters)).toBeUndefined();
});

// Only usable settings replace the phone's. The text "true" leaves touEnabled as it was. The
// windows arrive as JSON in a string: the stray 3 is dropped and a window without a rate gets 0,
// whereas a lone object in place of the list changes nothing.
test.each([
  [{ id: 1, flatRate: 0.18, touEnabled: "true" }, { rate: 0.18 }],
  [{ id: 1, touWindows: '[{"from":22,"to":6},3]' }, { touWindows: [{ from: 22, to: 6, rate: 0 }] }],
  [{ id: 1, touWindows: '{"from":22}' }, {}],
])("the backend's settings %j change %j of the phone's tariff", (settings, change) => {
  const onPhone = { ...defaultTariff, currency: "USD", rate: 0.15 };
  expect(withSettings(onPhone, { settings })).toEqual({ ...onPhone, ...change });
});

test("a price that nobody has set is 0, one that nobody can tell is a failure", async () => {
  const { backend, storage } = await signedIn();
  const price = async () => (await fetchSetTariff(backend, storage)).rate;
  await putTariff(backend, { ...defaultTariff, rate: 5 });
  expect(await price()).toBe(5);
  // These settings carry a rate but no id, unlike those in the table above, so they count as never
  // set and the 8 is ignored.
  const unset = { get: async () => ({ settings: { flatRate: 8 } }) } as unknown as KestrinBackend;
  expect(await fetchSetTariff(unset, storage)).toMatchObject({ rate: 0 });

  // From here on the settings request fails. With no tariff on the phone, the error comes through;
  // once 6 is stored there, that is the answer, although the backend was last given 5.
  brand.simulator.trouble.requests({ path: "/brand/api/energy/settings", status: 500 });
  await expect(price()).rejects.toMatchObject({ status: 500 });
  await writeLocalTariff(storage, { ...defaultTariff, rate: 6 });
  expect(await price()).toBe(6);
});

test("a window over midnight is stored, and prices the hours on both sides of it", async () => {
  const { backend, storage } = await signedIn();
  // Stores windows at a rate of 100 for the given hours, checks that they come back unchanged, and
  // returns the projected cost of one device.
  const costWith = async (...hours: [from: number, to: number][]) => {
    const touWindows = hours.map(([from, to]) => ({ from, to, rate: 100 }));
    await putTariff(backend, { ...defaultTariff, touEnabled: true, touWindows });
    expect(await fetchTariff(backend, storage)).toMatchObject({ touWindows });
    return (await fetchCycle(backend, [idOf("KM3-5001")]))!.projectedCost;
  };
  const overnight = await costWith([22, 6]);
  // 22 to 6 must cost the same as 22 to 24 and 0 to 6 together. The ratio may be off by less than
  // 0.0005.
  expect(overnight / (await costWith([22, 24], [0, 6]))).toBeCloseTo(1, 3);
  // Dearer than the morning hours alone by over 5%, which shows that the hours before midnight are
  // priced too.
  expect(overnight).toBeGreaterThan(1.05 * (await costWith([0, 6])));
});

test.each([
  [100, false],
  [151, true],
])("a bill of %i meters that comes in parts is over budget as a whole: %s", async (meters, overBudget) => {
  // Every request gets this same answer, 60 of a budget of 100. At most 150 ids go into one
  // request, so 100 meters make one part and stay within the budget, while 151 make two, whose sum
  // of 120 exceeds it.
  const { backend } = answering({ cycle: { projectedCost: 60, budget: 100, overBudget: false } });
  expect(await fetchCycle(backend, Array.from({ length: meters }, String))).toMatchObject({ overBudget });
});

test("alerts rise from the budget and from a meter gone silent", async () => {
  const { backend } = await signedIn();
  const types = async () => (await fetchAlerts(backend, "energy")).map(({ type }) => type);
  expect(await types()).toEqual(["budget_warn", "meter_offline"]);
  // The new budget adds budget_over, and budget_warn stays beside it.
  brand.simulator.world.energy.dailyBudget = 1000;
  expect(await types()).toEqual(["budget_over", "budget_warn", "meter_offline"]);
});

test("the pump that ran all night stands out, and nothing else", async () => {
  const { items } = await fetchUnusualUse(await signedIn());
  expect(items).toMatchObject([{ name: "Boiler pump", percentMore: 60 }]);
});

test("unusual use is named from the list of devices, and put in words", async () => {
  const app = await signedIn();
  // Bound before the spy takes its place, so that other paths still reach the simulator; calling
  // app.backend.get inside the mock would end up in the mock again.
  const get = app.backend.get.bind(app.backend);
  // The first has an empty name and is named through its id. The second has an id that isn't in
  // the list, so the id itself becomes the name. The third has none and is left out.
  const items = [
    { deviceId: idOf("KM3-5001"), name: "", kwh: 1234, usualKwh: 12.34, percentMore: 37.5, extraCost: 7.5 },
    { deviceId: 7, extraCost: 0 },
    { deviceId: null },
  ];
  vi.spyOn(app.backend, "get").mockImplementation(((path) =>
    path === "/api/energy/unusual"
      ? Promise.resolve({ currency: 5, items })
      : get(path)) satisfies KestrinBackend["get"]);
  const report = await fetchUnusualUse(app);
  // The currency 5 is no currency code, and the amount appears in ₹. 37.5 is rounded to 38 and
  // 12.34 to 12.3, and an extra cost of 0 gives no text at all.
  expect(report.items.map((use) => Object.values(unusualWords(use, report.currency)))).toEqual([
    ["Main energy meter", "38% more than usual yesterday", "1,234 kWh, usually 12.3 kWh", "₹7.50 extra"],
    ["7", "Used energy yesterday; it usually uses almost none", "0 kWh, usually 0 kWh", undefined],
  ]);
});
