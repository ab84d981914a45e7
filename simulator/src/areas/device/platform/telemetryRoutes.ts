/*
 * Reads and writes the attributes and readings of one entity per request. The id is first
 * resolved, with an access check, to a device or to nothing; for nothing, reads reply empty and
 * writes are refused. Timeseries are read as the newest point of each key or as a window of time.
 * Both ways yield a function from key to points, which the route applies alike.
 */
import type { Context } from "hono";
import { type Account, badRequest, bodyOf, notFound, type Simulator } from "../../../area";
import { reach } from "../../../entities";
import { SCOPES } from "../attributes";
import type { Device } from "../device";
import type { Queryable } from "./entityQuery";
import { AGGREGATIONS, aggregated, latest, type Point, readings } from "../history";
import { toText } from "../../../json";

const MOST_POINTS = 50_000;

const listed = (keys: string | undefined) => (keys ?? "").split(",").filter(Boolean);

/** Attributes and timeseries over REST. Only devices have any; for other entities the replies are empty. */
export function telemetryRoutes(
  { http, caller }: Simulator,
  devices: ReadonlyMap<string, Device>,
  findEntity: (id: string) => Queryable | undefined,
) {
  const deviceOf = (account: Account, id: string) => {
    // reach gets the device's record or, failing that, the entity of another kind, so access is
    // checked even where the reply will be empty. Its result is not used, so a refusal has to be a
    // throw.
    const device = devices.get(id);
    reach(account, device?.record ?? findEntity(id));
    return device;
  };
  const asked = (request: Context) => deviceOf(caller(request), request.req.param("id") ?? "");

  http.get("/api/plugins/telemetry/:type/:id/keys/timeseries", (request) =>
    request.json([...(asked(request)?.signals.keys() ?? [])]),
  );

  http.get("/api/plugins/telemetry/:type/:id/values/attributes", (request) => {
    const all = asked(request)?.attributes.list() ?? [];
    const keys = listed(request.req.query("keys"));
    return request.json(keys.length ? all.filter(({ key }) => keys.includes(key)) : all);
  });

  http.get("/api/plugins/telemetry/:type/:id/values/timeseries", (request) => {
    const device = asked(request);
    if (!device) return request.json({});
    const query = request.req.query();
    const keys = listed(query.keys);
    const isStrict = query.useStrictDataTypes === "true";
    const form = ([ts, value]: Point) => ({ ts, value: isStrict ? value : toText(value) });
    // Without startTs the other window parameters are ignored. windowed checks the query once,
    // before a key is read.
    const read = query.startTs === undefined ? newest(device) : windowed(device, query);
    const points = (keys.length ? keys : [...device.signals.keys()]).map(
      (key) => [key, read(key).map(form)] as const,
    );
    // Keys without points are left out of the reply.
    return request.json(Object.fromEntries(points.filter(([, values]) => values.length)));
  });

  http.post("/api/plugins/telemetry/:id/:scope", async (request) => {
    const device = asked(request);
    const scope = SCOPES.find((one) => one === request.req.param("scope"));
    if (!device) throw notFound();
    // CLIENT_SCOPE is a known scope but cannot be written through this route.
    if (!scope || scope === "CLIENT_SCOPE") throw badRequest("Invalid scope");
    const values = await bodyOf(request);
    if (scope === "SHARED_SCOPE") device.share(values, caller(request));
    else device.attributes.set(scope, values);
    return request.body(null);
  });
}

const newest = (device: Device) => (key: string) => {
  const point = latest(device, key);
  return point ? [point] : [];
};

/** Reads a stretch of time as the query's `agg`, `interval`, `limit` and `orderBy` say. */
function windowed(device: Device, query: Readonly<Record<string, string>>) {
  const number = (name: string, otherwise: number) => {
    // A missing or empty parameter takes the fallback, while "0" is kept, being a non-empty text.
    const value = Number(query[name] || otherwise);
    if (!Number.isFinite(value) || value < 0) throw badRequest(`Invalid ${name}`);
    return value;
  };
  // endTs falls back to NaN, which the check above refuses, so a window must name its end.
  const span = { from: number("startTs", 0), to: number("endTs", NaN) };
  const newestFirst = query.orderBy !== "ASC";
  const aggregation = AGGREGATIONS.find((one) => one === query.agg);
  if (!aggregation && query.agg && query.agg !== "NONE") throw badRequest("Invalid agg");
  if (!aggregation) {
    // A limit of 80000 is cut to 50000.
    const limit = Math.min(number("limit", 100), MOST_POINTS);
    return (key: string) => readings(device, key, span, limit, newestFirst);
  }
  const interval = number("interval", 0);
  return (key: string) => {
    const points = aggregated(device, key, span, interval, aggregation);
    // reverse works in place, so aggregated has to return an array of its own, oldest point first.
    return newestFirst ? points.reverse() : points;
  };
}
