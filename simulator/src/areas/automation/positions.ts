/*
 * Keeps the positions that callers post in one list and passes each on to the listeners of
 * `onReport`. A report is stored before it is told, so a listener that calls `of` already finds it
 * there.
 */
import { badRequest, bodyOf, type Simulator } from "../../area";
import { createHook } from "../../hook";
import type { LatLng } from "../town/plane";

export interface PositionReport extends LatLng {
  readonly userId: string;
  readonly at: number;
}

const KEPT = 500;

export type Positions = ReturnType<typeof createPositions>;

/** The positions that people's phones report. */
export function createPositions({ brand, caller, clock }: Simulator) {
  const reports: PositionReport[] = [];
  const arrivals = createHook<PositionReport>();

  brand.on("POST", ["/api/presence/report", "/api/automations/geofence"], async (request) => {
    const { userId } = caller(request);
    const { lat, lng } = await bodyOf(request);
    if (typeof lat !== "number" || typeof lng !== "number") throw badRequest("A position needs lat and lng");
    const report = { userId, lat, lng, at: clock.now() };
    // `push` returns the new length, so the oldest report goes once there are more than 500. All
    // users share this limit: many reports from one can push out the last known position of
    // another.
    if (reports.push(report) > KEPT) reports.shift();
    arrivals.tell(report);
    return request.json({ ok: true });
  });

  return {
    /** The newest last. */
    reports: reports as readonly PositionReport[],
    of: (userId: string) => reports.findLast((report) => report.userId === userId),
    onReport: arrivals.on,
  };
}
