/*
 * Registers the brand's routes for the plans, which live in maps that the requests change in
 * place. `serve` gives a named map its list, create, replace and delete routes; its callers differ
 * in how they parse a body and in what they add to a reply. Reads identify the account through
 * `caller` and changes through `writer`, and `reach` or `trackers.get` then ties the account to a
 * single entry. Before an existing plan or a vehicle's settings change, `alerts.catchUp()` runs,
 * so that time already past is judged by the old plans.
 */
import { badRequest, bodyOf, notFound } from "../../../area";
import { type Owned, reach, sees } from "../../../entities";
import { isRecord, type JsonRecord, listOf } from "../../../json";
import { DAY } from "../../device/signals";
import type { Drawing } from "../plans";
import type { Alerts } from "./alerts";
import { type Desk, filledIn, numberIn } from "./desk";
import { scoresOf } from "./logbook";

/**
 * A route needs at least 2 points and an area 3. Each point is rebuilt from `lat` and `lng`, so
 * other keys are dropped, and an item that is no record fails the same check as one without
 * coordinates.
 */
function drawingIn({ name, points: sent }: JsonRecord, least: number): Pick<Drawing, "name" | "points"> {
  const points = listOf(sent).map((point) => {
    const { lat, lng } = isRecord(point) ? point : {};
    if (typeof lat !== "number" || typeof lng !== "number") throw badRequest("A point needs lat and lng");
    return { lat, lng };
  });
  if (points.length < least) throw badRequest(`At least ${least} points are required`);
  return { name: filledIn(name), points };
}

const pointsAsText = ({ points }: Drawing) => ({ points: JSON.stringify(points) });

/**
 * The text "[]" passes, while "{}", broken JSON and a real array do not.
 */
function isListText(value: unknown) {
  try {
    return typeof value === "string" && Array.isArray(JSON.parse(value));
  } catch {
    return false;
  }
}

/** Routes, areas, drivers and the vehicles' settings: read, made, changed and deleted. */
export function planRoutes(desk: Desk, alerts: Alerts) {
  const { brand, caller, clock, random, writer, trackers, plans, logbook } = desk;

  // `all` is a function so that a lazy map, such as the routes, is built at the first request and
  // not during registration.
  function serve<Fields extends object>(
    name: string,
    all: () => Map<string, Fields & Owned & { id: string }>,
    fieldsIn: (body: JsonRecord) => Fields,
    shown: (entry: Fields & Owned & { id: string }) => object | undefined,
  ) {
    brand.get(`/api/fleet/${name}`, (request) => {
      const account = caller(request);
      const entries = [...all().values()].filter((entry) => sees(account, entry));
      // Shown fields come last and win over stored ones of the same name; undefined, as for a
      // driver without scores, adds nothing.
      return request.json({ [name]: entries.map((entry) => ({ ...entry, ...shown(entry) })) });
    });
    brand.post(`/api/fleet/${name}`, async (request) => {
      const { tenantId, customerId } = writer(request);
      const id = random.uuid();
      // The body is parsed before `set` runs, so a bad one stores nothing.
      all().set(id, { ...fieldsIn(await bodyOf(request)), tenantId, customerId, id });
      return request.json({ id }, 201);
    });
    brand.on(["PUT", "DELETE"], `/api/fleet/${name}/:id`, async (request) => {
      const entry = reach(writer(request), all().get(request.req.param("id") ?? ""));
      alerts.catchUp();
      // PUT replaces the parsed fields as a whole: a route sent without `corridorM` goes back to
      // 150 instead of keeping its old value. Owner and id stay.
      if (request.req.method === "DELETE") all().delete(entry.id);
      else all().set(entry.id, { ...entry, ...fieldsIn(await bodyOf(request)) });
      return request.json({ ok: true });
    });
  }

  // Trips are attributed by the present settings, so giving a vehicle to another driver moves its
  // past trips along.
  const drivenBy = (driverId: string, from: number, to?: number) =>
    trackers
      .all()
      .filter(({ id }) => plans.settings.get(id)?.driverId === driverId)
      .flatMap((tracker) => logbook.trips(tracker, from, to));

  serve(
    "routes",
    plans.routes,
    (body) => ({ ...drawingIn(body, 2), corridorM: numberIn(body.corridorM) ?? 150 }),
    pointsAsText,
  );
  serve(
    "geofences",
    () => plans.areas,
    (body) => ({ ...drawingIn(body, 3), trigger: numberIn(body.trigger) ?? 2 }),
    pointsAsText,
  );
  serve(
    "drivers",
    () => plans.drivers,
    ({ name, phone, license }) => ({
      name: filledIn(name),
      phone: typeof phone === "string" ? phone : "",
      license: typeof license === "string" ? license : "",
    }),
    ({ id }) => scoresOf(drivenBy(id, clock.now() - 7 * DAY)),
  );

  brand.get("/api/fleet/drivers/:id/score-history", (request) => {
    const { id } = reach(caller(request), plans.drivers.get(request.req.param("id")));
    const days = Math.min(30, Number(request.req.query("days")) || 30);
    // The moments run from oldest to now: with 3 days they lie 2, 1 and 0 days back. Each is
    // scored over the 3 days before it, and those without a score are left out of the history.
    const ends = Array.from({ length: days }, (_, day) => clock.now() - (days - 1 - day) * DAY);
    return request.json({ history: ends.flatMap((end) => scoresOf(drivenBy(id, end - 3 * DAY, end)) ?? []) });
  });

  brand.get("/api/fleet/vehicles", (request) =>
    request.json({
      vehicles: trackers
        .of(caller(request))
        .flatMap(({ id }) => (plans.settings.has(id) ? [{ deviceId: id, ...plans.settings.get(id) }] : [])),
    }),
  );
  brand.get("/api/fleet/vehicles/:id/settings", (request) => {
    const settings = plans.settings.get(trackers.get(caller(request), request.req.param("id")).id);
    if (!settings) throw notFound();
    return request.json(settings);
  });
  brand.put("/api/fleet/vehicles/:id/settings", async (request) => {
    const { id } = trackers.get(writer(request), request.req.param("id"));
    const settings = await bodyOf(request);
    // Checked before anything changes, because the list is stored as text and would otherwise fail
    // only when parsed later.
    if (!isListText(settings.geofenceIds)) throw badRequest("geofenceIds must be the JSON text of a list");
    alerts.catchUp();
    plans.settings.set(id, settings);
    return request.json({ ok: true });
  });
}
