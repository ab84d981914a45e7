/*
 * Checks the readers, writers and wordings of the fleet's office pages: fuel, settings, zones,
 * trips, reminders, reports and risk. Backends are small objects with just the method under test,
 * and times are passed in, so neither a network nor the clock matters. Much of the input is
 * malformed on purpose, to pin down what is dropped, defaulted or refused.
 */
import { describe, expect, test, vi } from "vitest";
import { Ks } from "@/config/themes";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { fuelEvents, fuelFigures, readingsOf } from "../fuel/fuelReadings";
import { dueLabel, readReminder } from "../reminders/Reminder";
import { fetchReport } from "../report/Report";
import { hotspotsOf, readRisk, riskFacts } from "../risk/VehicleRisk";
import { fetchSettings, readSettings, saveSettings } from "../settings/VehicleSettings";
import { readTrip, tripLine, tripTags, tripTitle } from "../trips/tripWording";
import { holdsJust, newZone } from "../zones/zones";

describe("fuel", () => {
  // Takes the levels from oldest to newest, with the index as time, and hands them over newest
  // first.
  const readings = (...values: unknown[]) =>
    readingsOf(values.map((value, ts) => ({ ts, value })).toReversed());

  // Events come out newest first: 58 to 45 is a drain, and the earlier 40 to 60 a refuel. Two
  // steps of 7 don't add up to one. 32.3 - 24.3 is slightly less than 8 in floating point, yet
  // must count like 8. Numbers in strings are read, and "n/a" is skipped, so that 40 is compared
  // with 32.
  test.each([
    [
      [40, 60, 58, 45],
      ["drain", "refuel"],
    ],
    [[40, 47, 54], []],
    [[24.3, 32.3], ["refuel"]],
    [["40", "n/a", "32"], ["drain"]],
  ])("the levels %j hold %j", (levels, kinds) => {
    expect(fuelEvents(readings(...levels)).map(({ kind }) => kind)).toEqual(kinds);
  });

  // Levels that belong to no event count too: 203 / 4 = 50.75.
  test("the figures are those of all readings", () => {
    expect(fuelFigures(readings(40, 60, 58, 45))).toEqual({
      average: 50.75,
      lowest: 40,
      highest: 60,
    });
  });
});

describe("a vehicle's settings", () => {
  // Unknown keys such as `other` are left out, absent ones are sent as null or their default, and
  // "yes" isn't taken for true.
  test("go out whole and in order, with what wasn't touched as it came", async () => {
    const put = vi.fn(async (_path: string, _body: object) => undefined);
    const stored = {
      other: 1,
      plate: " AB 1 ",
      driverId: 7,
      overspeedKph: 150.9,
      workEnd: 18,
      alertTow: "yes",
    };
    await saveSettings({ put }, "a/b", readSettings({ ...stored, geofenceIds: '[4,"x"]' }));
    const [path, body] = put.mock.calls[0]!;
    expect(path).toBe("/api/fleet/vehicles/a%2Fb/settings");
    // Compared as text, because `toEqual` would overlook the order of the keys and those that are
    // undefined.
    expect(JSON.stringify(body)).toBe(
      JSON.stringify({
        plate: "AB 1",
        type: null,
        driverId: 7,
        activeRouteId: null,
        geofenceIds: '["4","x"]',
        fuelPricePerL: null,
        fuelConsumptionKmPerL: null,
        overspeedKph: 150,
        idleAlertMin: 10,
        workStart: null,
        workEnd: 18,
        alertOverspeed: true,
        alertGeofence: true,
        alertTow: false,
        alertSos: true,
        alertIdle: false,
        notifyPush: true,
      }),
    );
  });

  // A 404 and an empty object both mean that nothing was saved yet. Any other failure has to
  // reject: taken for "none yet", it would let defaults overwrite settings that exist.
  test("are missing only where there are none yet", async () => {
    const refusing = (status: number) => ({
      get: () => Promise.reject(new KestrinBackendException(status, "")),
    });
    expect(await fetchSettings(refusing(404), "a")).toBeUndefined();
    expect(await fetchSettings({ get: async () => ({}) }, "a")).toBeUndefined();
    await expect(fetchSettings(refusing(500), "a")).rejects.toThrow("500");
    await expect(fetchSettings({ get: async () => "busy" }, "a")).rejects.toThrow("no object");
  });
});

describe("zones", () => {
  const [gate, yard] = [
    { id: 2, name: "Gate", lat: 20.123456789, lng: 78, radius_m: 150 },
    { id: 7, name: "Yard", lat: 21, lng: 78 },
  ];

  test("a new one follows the largest number", () => {
    // The id "9" is a string and doesn't count, so the largest number is 7 and the new one 8.
    expect(newZone([yard, gate, { id: "9" }], gate)).toMatchObject({ id: 8, name: "Zone 8", radius_m: 150 });
  });

  // The order, extra fields and a tiny rounding of the position (20.123456789 to 20.12346) make no
  // difference. The number of zones, their names and their radii do, so a zone held twice fails as
  // well.
  test.each([
    ["reordered and rounded", [yard, { ...gate, lat: 20.12346, inside: true }], true],
    ["one too many", [gate, yard, yard], false],
    ["one too few", [gate], false],
    ["an old radius", [{ ...gate, radius_m: 200 }, yard], false],
    ["an old name", [gate, { ...yard, name: "Old" }], false],
  ])("read back %s", (_, held, isSaved) => {
    expect(holdsJust(held, [gate, yard])).toBe(isSaved);
  });
});

// An unreadable start and missing places leave their parts of the title empty. 7260 s are 2 h 1
// min, and the speed is cut to 81, while the score is rounded to 80 but coloured by its exact
// value.
test("a trip in words", () => {
  const trip = readTrip({ startTs: "soon", durationSec: 7260, maxSpeed: 81.9, harshBrake: 2, score: 79.6 });
  expect(tripTitle(trip)).toBe(" ·  → ");
  expect(tripLine(trip)).toBe("0.0 km, 2 h 1 min, top 81 km/h");
  expect(tripTags(trip)).toEqual([
    { label: "2 harsh", color: Ks.palette.danger },
    { label: "score 80", color: Ks.palette.warning },
  ]);
});

test.each([
  [{ dueKm: 15_000.4, dueAt: "2026-03-06T12:00" }, "Due at 15000 km, by Mar 6, 2026"],
  [{ dueAt: "2026-03-04T12:00" }, "Overdue: by Mar 4, 2026"],
  [{ dueAt: "some day" }, "No due date or distance"],
])("a reminder %j", (json, line) => {
  // Months count from 0, so now is the start of March 5, 2026, between the two dates above.
  expect(dueLabel(readReminder(json), new Date(2026, 2, 5).getTime())).toBe(line);
});

// Thirty days include today, hence March 1 to 30. At half past midnight, going back 29 times 24
// hours would land on February 28 wherever the clocks went forward in between.
test("a report counts calendar days, and lists the newest first", async () => {
  const get = vi.fn(async (_path: string) => ({ days: [{ day: "Mon" }, { day: "Tue" }] }));
  const { days } = await fetchReport({ get }, "a&b", 30, new Date(2026, 2, 30, 0, 30).getTime());
  expect(get).toHaveBeenCalledWith("/api/fleet/reports?deviceId=a%26b&start=2026-03-01&end=2026-03-30");
  expect(days.map(({ day }) => day)).toEqual(["Tue", "Mon"]);
});

// The fourth vehicle is left out in spite of its 90, so the given order decides, not the score. Of
// the first three, the one with 0 drops out. A driver's score without a driver gives way to "No
// driver assigned".
test("risk: hotspots are among the first three, and a score needs its driver", () => {
  const vehicles = [80, 0, 0.5, 90].map((riskScore) => readRisk({ riskScore }));
  expect(hotspotsOf(vehicles).map(({ riskScore }) => riskScore)).toEqual([80, 0.5]);
  const facts = riskFacts(readRisk({ driverScore: 86.5, distanceKm: 12.6, alertCount: 3, criticalCount: 1 }));
  expect(facts.map(({ text }) => text)).toEqual(["No driver assigned", "13 km", "3 alerts (1 critical)"]);
});
