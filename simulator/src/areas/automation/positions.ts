import { badRequest, bodyOf, type Simulator } from "../../area";
import { createHook } from "../../hook";

export interface Spot {
  readonly lat: number;
  readonly lng: number;
}

export interface PositionReport extends Spot {
  readonly userId: string;
  readonly at: number;
}

const METRES_PER_DEGREE = 111_195;
const KEPT = 500;

/** Good enough for the few kilometres that an area spans. */
export const metresBetween = (a: Spot, b: Spot) =>
  METRES_PER_DEGREE * Math.hypot(a.lat - b.lat, (a.lng - b.lng) * Math.cos((a.lat * Math.PI) / 180));

export type Positions = ReturnType<typeof createPositions>;

/** Where people's phones say they are. */
export function createPositions({ brand, caller, clock }: Simulator) {
  const reports: PositionReport[] = [];
  const arrivals = createHook<PositionReport>();

  brand.on("POST", ["/api/presence/report", "/api/automations/geofence"], async (request) => {
    const { userId } = caller(request);
    const { lat, lng } = await bodyOf(request);
    if (typeof lat !== "number" || typeof lng !== "number") throw badRequest("A position needs lat and lng");
    const report = { userId, lat, lng, at: clock.now() };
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
