/*
 * Judges one vehicle's trips and SOS calls against its settings and returns what deserves an
 * alert. The logbook supplies trips and samples, a generator yields the findings of each trip, and
 * a last filter keeps those whose time lies in the period.
 */
import { listOf } from "../../../json";
import { DAY, MINUTE } from "../../device/signals";
import type { Trip } from "../driving";
import type { Tracker } from "../trackers";
import type { Desk } from "./desk";
import { isInside, isNearLine } from "./geometry";

interface Finding {
  readonly type: string;
  readonly message: string;
  readonly time: number;
  /** Findings of one type with the same occasion are one alert: a trip is too fast only once. */
  readonly occasion: number | string;
}

/** What causes alerts in a vehicle's driving in a period, by its current settings. */
export function findings({ plans, logbook }: Desk, tracker: Tracker, from: number, to: number): Finding[] {
  const settings = plans.settings.get(tracker.id) ?? {};
  const limit = logbook.speedLimit(tracker);
  const idleMinutes = logbook.setting(tracker, "idleAlertMin") ?? 10;
  const route = plans.routes().get(String(settings.activeRouteId));
  const areaIds = listOf(typeof settings.geofenceIds === "string" && JSON.parse(settings.geofenceIds));
  const areas = [...plans.areas.values()].filter(({ id }) => areaIds.includes(id));

  function* during(trip: Trip): Generator<Finding> {
    const samples = logbook.samples(tracker, trip);
    // Area crossings compare neighbouring samples and need the one before the period too, so they
    // use the full list. The other checks look at new samples only.
    const fresh = samples.filter(({ time }) => time >= from);
    const once = (type: string, time: number, message: string) => ({
      type,
      time,
      message,
      occasion: trip.start,
    });

    // Compares the rounded speed, as the message shows it: with a limit of 80, 80.4 km/h passes
    // and 80.5 counts as 81.
    const fast = settings.alertOverspeed !== false && fresh.find(({ kmh }) => Math.round(kmh) > limit);
    if (fast) yield once("overspeed", fast.time, `Overspeed: ${Math.round(fast.kmh)} km/h (limit ${limit})`);
    const astray = route && fresh.find((place) => !isNearLine(place, route.points, route.corridorM));
    if (astray) yield once("route_deviation", astray.time, `Off the route ${route.name}`);
    // Dated to when the limit was reached: a trip ending at 12:00 with 15 minutes of idling and a
    // limit of 10 gives 12:10. Before that time the last filter drops it, and a later call finds
    // it.
    if (settings.alertIdle === true && trip.idle > idleMinutes * MINUTE)
      yield once("idle", trip.end + idleMinutes * MINUTE, `Idling for more than ${idleMinutes} min`);
    if (trip.fuelChange < 0)
      yield once(
        "fuel_theft",
        trip.fuelChangedAt,
        `Fuel fell by ${Math.round(-trip.fuelChange)}% while parked`,
      );

    for (const { id, name, points, trigger } of settings.alertGeofence === false ? [] : areas) {
      const inside = samples.map((place) => isInside(place, points));
      for (const [index, { time }] of samples.entries())
        if (index > 0 && inside[index] !== inside[index - 1] && trigger !== Number(inside[index])) {
          const message = `${inside[index] ? "Entered" : "Left"} ${name}`;
          yield { type: "geofence", time, message, occasion: `${id} ${time}` };
        }
    }
  }

  const calls = settings.alertSos === false ? [] : tracker.sosTests;
  // Starts a day early because a trip begun before the period can still cause something within it,
  // such as a fuel loss after its end. An SOS call's occasion is its index, so earlier calls must
  // keep their places.
  return [
    ...logbook.heard(tracker, from - DAY, to).flatMap((trip) => [...during(trip)]),
    ...calls.map((time, occasion) => ({ type: "sos", time, message: "SOS button pressed", occasion })),
  ].filter(({ time }) => time >= from && time <= to);
}
