/*
 * Reports how long and why the machines of a site stood still, and takes the reasons that people
 * give for single stops. A request collects the stops in a window that ends now, drops the short
 * ones and derives the shift figures, totals and bars from that one list, so they agree with each
 * other. Reasons sent by users are kept in memory by stop id and go into every later report
 * through saidOf.
 */
import { badRequest, bodyOf, notFound } from "../../area";
import type { Ground } from "../../ground";
import { DAY, HOUR, MINUTE } from "../device/signals";
import type { Estate } from "./estate";
import { type Stop, stopsOf, stopWithId } from "./machines";
import { REASONS, type Said, saidOnTheFloor } from "./reasons";

/**
 * A stop of exactly this length still counts. It is measured from its real start, even if that
 * lies before the window.
 */
const SHORTEST = 2 * MINUTE;

/** Hours of UTC. */
const SHIFTS = [
  { name: "A", from: 6, to: 14 },
  { name: "B", from: 14, to: 22 },
  { name: "C", from: 22, to: 30 },
];
const WHOLE_DAY = [{ name: "", from: 0, to: 24 }];

/**
 * Counts only the part of each stop inside the period: one from 05:30 to 06:45 adds 45 minutes to
 * a shift that starts at 06:00, and one outside adds 0. Stops of different machines add up, so the
 * sum can exceed the period.
 */
const lostIn = (stops: readonly Stop[], from: number, to: number) =>
  stops.reduce((sum, { start, end }) => sum + Math.max(0, Math.min(end, to) - Math.max(start, from)), 0);

/** Each shift that overlaps the period, with only the part inside it. */
function perShift(shifts: typeof SHIFTS, stops: readonly Stop[], machines: number, from: number, to: number) {
  const figures = [];
  // Starts a day before the UTC midnight at or before from, because shift C runs until 30, that is
  // 06:00 the next day. A window from 03:00 on the 10th still overlaps the C of the 9th.
  for (let day = from - (from % DAY) - DAY; day <= to; day += DAY)
    for (const shift of shifts) {
      const [start, end] = [day + shift.from * HOUR, day + shift.to * HOUR];
      if (start > to || end <= from) continue;
      const [first, last] = [Math.max(start, from), Math.min(end, to)];
      // A stop across a change of shift is counted in both, but its time is divided between them.
      const own = stops.filter((stop) => stop.start < last && stop.end > first);
      const downMs = lostIn(own, first, last);
      // Machine time: 3 machines in 8 hours make 24 hours, and 6 hours down leave 1 - 6 / 24 =
      // 0.75 running. It is 0 without machines or when the shift starts just at the end of the
      // window; running is then null, not a division by zero.
      const possible = machines * (last - first);
      figures.push({
        name: shift.name,
        day: new Date(day).toISOString().slice(0, 10),
        start,
        end,
        running: possible > 0 ? 1 - downMs / possible : null,
        downMs,
        stops: own.length,
        faults: own.filter(({ state }) => state === "fault").length,
      });
    }
  return figures;
}

/** Stops, shifts, totals and bars, all from the states of the machines. Only the first site works in shifts. */
export function downtime({ brand, caller, clock, people }: Ground, estate: Estate) {
  const given = new Map<string, Said>();
  // What a user sent wins, even with its reason cleared, since the entry itself still exists.
  // Otherwise the floor's own word appears only once the stop has been over for an hour.
  const saidOf = (stop: Stop) =>
    given.get(stop.id) ?? (stop.end < clock.now() - HOUR ? saidOnTheFloor(stop) : undefined);

  // The simulation already knows when a running stop will end; that end is withheld as null, and
  // ms counts up to now.
  const stopJson = (stop: Stop, now: number) => {
    const { id, machine, state, start, end } = stop;
    const { reason, note = null, by = null } = saidOf(stop) ?? {};
    return {
      id,
      asset: machine.name,
      code: machine.code,
      path: estate.pathOf(machine),
      state,
      start,
      end: end <= now ? end : null,
      ms: Math.min(end, now) - start,
      reasonId: reason?.id ?? null,
      reason: reason?.label ?? null,
      note,
      by,
    };
  };

  const pareto = (stops: readonly Stop[], from: number, to: number) => {
    // Stops with the same reason object share a bar, compared by identity; those without a reason
    // are grouped by state.
    const barOf = (stop: Stop) => saidOf(stop)?.reason ?? stop.state;
    const bars = [...new Set(stops.map(barOf))].map((bar) => {
      const own = stops.filter((stop) => barOf(stop) === bar);
      const figures = { ms: lostIn(own, from, to), count: own.length };
      return typeof bar === "string"
        ? Object.assign(figures, { state: bar, group: "unsaid" })
        : Object.assign(figures, { reasonKey: bar.key, label: bar.label, group: bar.key ?? "other" });
    });
    return bars.toSorted((a, b) => b.ms - a.ms);
  };

  brand.get("/api/estate/downtime", (request) => {
    const site = estate.sitesOf(caller(request)).find(({ id }) => id === request.req.query("site"));
    if (!site) throw notFound();
    const days = Number(request.req.query("days"));
    // Written as a negated range so that NaN, from a missing or unreadable number, is refused as
    // well.
    if (!(days >= 1 && days <= 90)) throw badRequest("The window is 1 to 90 days");
    const to = clock.now();
    const from = to - days * DAY;
    // Machines with a condition are left out here, and so out of the machine count that perShift
    // divides by.
    const machines = estate.machinesOf(site.id).filter(({ condition }) => !condition);
    const stops = machines
      .flatMap((machine) => stopsOf(machine, from, to))
      .filter(({ start, end }) => Math.min(end, to) - start >= SHORTEST)
      .toSorted((a, b) => b.start - a.start);
    // A note without a reason doesn't count as explained.
    const explained = stops.filter((stop) => saidOf(stop)?.reason);
    // Other sites get an empty list, and perShift then gives one nameless figure for each UTC day.
    const list = site.id === people.company.customerId ? SHIFTS : [];
    return request.json({
      days,
      from,
      to,
      shifts: {
        list,
        perShift: perShift(list.length > 0 ? list : WHOLE_DAY, stops, machines.length, from, to),
      },
      totals: { downMs: lostIn(stops, from, to), saidMs: lostIn(explained, from, to) },
      pareto: pareto(stops, from, to),
      stops: stops.map((stop) => stopJson(stop, to)),
      reasons: REASONS,
    });
  });

  brand.post("/api/estate/stops/:id/reason", async (request) => {
    const account = caller(request);
    const stop = stopWithId(request.req.param("id"));
    const isOwn = stop && estate.sitesOf(account).some(({ id }) => id === estate.siteOf(stop.machine));
    // Stops that haven't begun can already be found by id, so they are treated as unknown.
    if (!isOwn || stop.start > clock.now()) throw notFound();
    const { reasonId, note } = await bodyOf(request);
    const reason = REASONS.find(({ id }) => id === reasonId);
    // Null takes the reason away; a missing reasonId is refused, as is a missing note below.
    if (!reason && reasonId !== null) throw badRequest("There is no such reason");
    if (note !== null && (typeof note !== "string" || note.length > 280))
      throw badRequest("A note has at most 280 characters");
    // Replaces the whole entry, so an earlier note is lost unless it is sent again.
    given.set(stop.id, { reason, note, by: people.nameOf(account) });
    return request.json(stopJson(stop, clock.now()));
  });
}
