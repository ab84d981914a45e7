import type { Device } from "../device";
import { DAY, MINUTE } from "../signals";

/** After a shorter interruption, only the session was lost. */
const OFFLINE_AFTER = 10 * MINUTE;

/** When a device was offline between two times. One that never reported isn't measured. */
export function uptimeOf(device: Device, from: number, to: number) {
  const outages = device.outages().filter((outage) => outage.to > from);
  const begun = outages.filter((outage) => outage.from >= from);
  const sessionDrops = begun.filter((outage) => outage.to - outage.from < OFFLINE_AFTER).length;
  return {
    from,
    to,
    measuredFrom: device.signals.size ? Math.max(from, device.record.createdTime) : null,
    offline: outages.map((outage) => ({ from: Math.max(from, outage.from), to: Math.min(to, outage.to) })),
    wentOffline: begun.length - sessionDrops,
    sessionDrops,
  };
}

/** Percent online over the last week. */
export function availabilityOf(device: Device, now: number) {
  const { measuredFrom, offline } = uptimeOf(device, now - 7 * DAY, now);
  if (measuredFrom === null || measuredFrom >= now) return null;
  return 100 * (1 - offline.reduce((away, { from, to }) => away + to - from, 0) / (now - measuredFrom));
}
