/*
 * Requests the report of one vehicle for a range of whole days and reads the reply into plain
 * numbers. A missing number counts as 0, except the estimated cost: it stays undefined, so that
 * the page can tell an unknown cost from none.
 */
import { dayOf } from "@/utils/days";
import { isoDay } from "@/utils/format";
import * as read from "@/utils/read";
import { withQuery } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { serverNow } from "@/utils/serverTime";

export type Report = Awaited<ReturnType<typeof fetchReport>>;

/** Covers `rangeDays` calendar days, today included, newest first. */
export async function fetchReport(
  backend: Pick<KestrinBackend, "get">,
  deviceId: string,
  rangeDays: number,
  now = serverNow(),
) {
  // Both ends belong to the range, hence the 1: for 7 days the offset is -6, so on the 15th it
  // runs from the 9th to the 15th.
  const query = { deviceId, start: isoDay(dayOf(now, 1 - rangeDays)), end: isoDay(now) };
  const reply = await backend.get(withQuery("/api/fleet/reports", query));
  const totals = read.object(read.memberIn(reply, "totals"));
  const total = (key: string) => read.decimal(totals[key]) ?? 0;
  return {
    totals: {
      distanceKm: total("distanceKm"),
      tripCount: total("tripCount"),
      movingSec: total("movingSec"),
      idleSec: total("idleSec"),
      maxSpeed: total("maxSpeed"),
      overspeedCount: total("overspeedCount"),
      harshCount: total("harshCount"),
      costEst: read.decimal(totals["costEst"]),
    },
    days: read
      .objectsIn(reply, "days")
      .map((json) => ({
        day: read.asText(json["day"]) ?? "",
        distanceKm: read.decimal(json["distanceKm"]) ?? 0,
        tripCount: read.decimal(json["tripCount"]) ?? 0,
      }))
      .toReversed(),
  };
}
