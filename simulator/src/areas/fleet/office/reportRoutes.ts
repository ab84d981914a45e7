/*
 * Answers with trips, daily totals and a risk ranking, each computed from the logbook at the time
 * of the request. `asked` picks the one tracker for trips and reports, while risk goes through
 * those the caller may see and joins their trips with the alerts raised in the same period. Days
 * are local calendar days throughout.
 */
import { badRequest } from "../../../area";
import { DAY, round, SECOND } from "../../device/signals";
import { type Alerts, isCritical } from "./alerts";
import { type Desk, iso } from "./desk";
import { type LoggedTrip, scoresOf, sum, totalsOf } from "./logbook";

/** The local midnight that begins the day of a moment, or one so many days later. */
function midnight(time: number, daysLater = 0) {
  // `Date` carries a day past the month's end into the next month, and calendar days stay right
  // where a clock change makes a day longer or shorter than 24 hours.
  const date = new Date(time);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater).getTime();
}

/**
 * Shifting by the offset makes the UTC text show the local day: at UTC+5:30, 20:00 UTC becomes
 * 01:30 and thus the next day.
 */
const dayName = (time: number) => iso(time - new Date(time).getTimezoneOffset() * 60 * SECOND).slice(0, 10);

const tripJson = (trip: LoggedTrip) => ({
  startTs: iso(trip.start),
  endTs: iso(trip.end),
  distanceKm: round(trip.km, 2),
  durationSec: Math.round((trip.end - trip.start) / SECOND),
  maxSpeed: Math.round(trip.maxSpeed),
  overspeedCount: trip.overspeedCount,
  harshAccel: trip.harshAccel,
  harshBrake: trip.harshBrake,
  score: scoresOf([trip])?.score,
  costEst: trip.costEst,
});

/** Trips, reports and risk: nothing is stored, all follows from the driving. */
export function reportRoutes(
  { brand, caller, clock, asked, trackers, plans, logbook }: Desk,
  alerts: Alerts,
) {
  brand.get("/api/fleet/trips", (request) => {
    // Reversed before the cut, so that `limit` keeps the trips from the end of the list.
    const trips = logbook.trips(asked(request), clock.now() - 30 * DAY).toReversed();
    return request.json({ trips: trips.slice(0, Number(request.req.query("limit")) || 50).map(tripJson) });
  });

  brand.get("/api/fleet/reports", (request) => {
    const tracker = asked(request);
    const day = (name: string) => Date.parse(`${request.req.query(name)}T00:00`);
    // Written as a negation because a missing or unreadable day is NaN, which fails this
    // comparison but would also pass a plain `>`.
    if (!(day("start") <= day("end"))) throw badRequest("start and end must be days, in that order");
    // The end day counts in full, up to the midnight after it.
    const trips = logbook.trips(tracker, day("start"), midnight(day("end"), 1));
    // Trips without an estimate are skipped; if none has one, the total is left out rather than
    // given as 0.
    const costs = trips.flatMap(({ costEst }) => costEst ?? []);
    return request.json({
      totals: { ...totalsOf(trips), costEst: costs.length > 0 ? sum(costs, (cost) => cost) : undefined },
      days: [...new Set(trips.map(({ start }) => dayName(start)))].map((name) => ({
        day: name,
        ...totalsOf(trips.filter(({ start }) => dayName(start) === name)),
      })),
    });
  });

  brand.get("/api/fleet/risk", (request) => {
    // Today counts as one of the days: 7 gives 1 - 7 = -6, the midnight six days ago.
    const from = midnight(clock.now(), 1 - Math.min(30, Number(request.req.query("days")) || 7));
    const seen = trackers.of(caller(request));
    const raised = alerts.all().filter(({ time }) => time >= from);
    const vehicles = seen.flatMap((tracker) => {
      const trips = logbook.trips(tracker, from);
      const own = raised.filter(({ deviceId }) => deviceId === tracker.id);
      if (trips.length + own.length === 0) return [];
      const score = scoresOf(trips)?.score;
      const driver = plans.drivers.get(String(plans.settings.get(tracker.id)?.driverId));
      const criticalCount = own.filter(isCritical).length;
      // A score of 80 and one critical alert give 1.4 * 20 + 25 = 53. Without a score only the
      // critical alerts count.
      return {
        deviceId: tracker.id,
        deviceName: tracker.device.record.name,
        riskScore: Math.min(100, 1.4 * (100 - (score ?? 100)) + 25 * criticalCount),
        ...(driver && { driverName: driver.name, driverScore: score }),
        ...totalsOf(trips),
        alertCount: own.length,
        criticalCount,
      };
    });
    return request.json({ vehicles: vehicles.toSorted((one, other) => other.riskScore - one.riskScore) });
  });
}
