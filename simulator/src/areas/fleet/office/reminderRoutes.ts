/*
 * Keeps the service reminders of the vehicles in one map, filled with a usual set when it is first
 * needed. Only the time of the last service is stored; the due distance and date are worked out at
 * each read, so recording a service restarts both intervals by moving that time to now.
 */
import type { Context } from "hono";
import { bodyOf, notFound } from "../../../area";
import { lazy } from "../../../lazy";
import { DAY } from "../../device/signals";
import { type Desk, filledIn, iso, numberIn } from "./desk";

interface Reminder {
  readonly id: string;
  readonly deviceId: string;
  readonly title: string;
  readonly intervalKm?: number | undefined;
  readonly intervalDays?: number | undefined;
  /** The start of both intervals. */
  servicedAt: number;
}

/**
 * With 365 days and a service 369 days ago, the first vehicle's insurance is 4 days overdue. Each
 * further vehicle was serviced 2 days later, so the fourth is due in 2 days.
 */
const USUAL = [
  { title: "Engine oil", intervalKm: 10_000, intervalDays: 180, daysAgo: 24 },
  { title: "Tyre rotation", intervalKm: 8000, daysAgo: 12 },
  { title: "Insurance", intervalDays: 365, daysAgo: 369 },
];

export function reminderRoutes({ brand, clock, random, trackers, asked, writer }: Desk) {
  // Taken at registration, so the demo dates don't depend on when the first request builds the
  // map.
  const since = clock.now();
  const all = lazy(() => {
    const reminders = trackers
      .all()
      .filter(({ vehicle }) => !vehicle.fix)
      .flatMap(({ id }, number) =>
        USUAL.map(({ daysAgo, ...usual }, index): Reminder => ({
          ...usual,
          id: `reminder-${number}-${index}`,
          deviceId: id,
          servicedAt: since - (daysAgo - 2 * number) * DAY,
        })),
      );
    return new Map(reminders.map((reminder) => [reminder.id, reminder]));
  });

  // The result of `trackers.get` is not used: the call is there to stop an account that may not
  // reach the reminder's vehicle.
  function reached(request: Context) {
    const account = writer(request);
    const reminder = all().get(request.req.param("id") ?? "");
    if (!reminder) throw notFound();
    trackers.get(account, reminder.deviceId);
    return reminder;
  }

  brand.get("/api/fleet/reminders", (request) => {
    const { id, driving } = asked(request);
    // A service at 52,000 km with an interval of 8000 is due at 60,000. A missing or zero interval
    // gives null.
    const reminders = [...all().values()]
      .filter(({ deviceId }) => deviceId === id)
      .map(({ servicedAt, ...reminder }) => ({
        ...reminder,
        dueKm: reminder.intervalKm ? driving.at(servicedAt).km + reminder.intervalKm : null,
        dueAt: reminder.intervalDays ? iso(servicedAt + reminder.intervalDays * DAY) : null,
      }));
    return request.json({ reminders });
  });
  brand.post("/api/fleet/reminders", async (request) => {
    const account = writer(request);
    const { deviceId, title, intervalKm, intervalDays } = await bodyOf(request);
    const id = random.uuid();
    // The vehicle is looked up while the entry is built, so a failed lookup stores nothing.
    all().set(id, {
      id,
      deviceId: trackers.get(account, String(deviceId)).id,
      title: filledIn(title),
      intervalKm: numberIn(intervalKm),
      intervalDays: numberIn(intervalDays),
      servicedAt: clock.now(),
    });
    return request.json({ id }, 201);
  });
  brand.post("/api/fleet/reminders/:id/service", (request) => {
    reached(request).servicedAt = clock.now();
    return request.json({ ok: true });
  });
  brand.delete("/api/fleet/reminders/:id", (request) => {
    all().delete(reached(request).id);
    return request.json({ ok: true });
  });
}
