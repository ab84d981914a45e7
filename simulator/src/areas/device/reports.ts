/*
 * Tells subscribers about a device's readings in two ways: a shared timer looks for new regular
 * reports, and `changed` passes on a change at once. Both collect readings by key and leave it to
 * `tell` to pick what a follower asked for. The timer runs only while `followed` has an entry, so
 * the last one to leave stops it.
 */
import type { Clock } from "../../area";
import type { Device } from "./device";
import type { Point } from "./history";

type Readings = Record<string, Point>;

interface Follower {
  /** Undefined for all of the device's keys. */
  readonly keys: readonly string[] | undefined;
  readonly hear: (readings: Readings) => void;
}

interface Followed {
  readonly followers: Set<Follower>;
  lastReport: number;
  lastChange: number;
}

/** How late a report may arrive. */
const BEAT = 200;

/**
 * Passes on what devices report while there are subscribers. Readings are computed from the time, so a device without
 * subscribers costs nothing.
 */
export function createReports(clock: Clock) {
  const followed = new Map<Device, Followed>();
  let stop: (() => void) | undefined;

  const tell = ({ followers }: Followed, readings: ReadonlyMap<string, Point>) => {
    for (const { keys, hear } of followers) {
      // Wanted keys that this report lacks are dropped, and a follower with none left isn't
      // called. One that wants temperature and humidity gets only temperature if the report has
      // nothing else.
      const heard = keys ? keys.filter((key) => readings.has(key)) : [...readings.keys()];
      if (heard.length) hear(Object.fromEntries(heard.map((key) => [key, readings.get(key)!])));
    }
  };

  const beat = () => {
    for (const [device, entry] of followed) {
      const time = device.lastHeard();
      // The timer looks more often than devices report. Without this check, followers would hear
      // the same report at several beats.
      if (time <= entry.lastReport) continue;
      entry.lastReport = time;
      const readings = new Map<string, Point>();
      for (const [key, signal] of device.signals)
        if (signal.isReportedAt?.(time) !== false) readings.set(key, [time, signal.at(time)]);
      tell(entry, readings);
    }
  };

  return {
    follow: (device: Device, keys: readonly string[] | undefined, hear: Follower["hear"]) => {
      // Starting from the last report means that a new follower hears the next one, not one from
      // before it subscribed.
      const entry = followed.get(device) ?? {
        followers: new Set(),
        lastReport: device.lastHeard(),
        lastChange: clock.now(),
      };
      const follower = { keys, hear };
      entry.followers.add(follower);
      followed.set(device, entry);
      stop ??= clock.every(BEAT, beat);
      return () => {
        entry.followers.delete(follower);
        if (entry.followers.size === 0) followed.delete(device);
        if (followed.size > 0) return;
        stop?.();
        stop = undefined;
      };
    },
    /** A device reports a change at once, together with everything that it affected. */
    changed: (device: Device) => {
      const entry = followed.get(device);
      if (!entry) return;
      const readings = new Map<string, Point>();
      for (const [key, signal] of device.signals) {
        const time = signal.changes?.at(-1) ?? 0;
        // The reading carries the time of the change, not of this call. Signals without changes
        // count as 0, long before any recent change.
        if (time >= entry.lastChange) readings.set(key, [time, signal.at(time)]);
      }
      entry.lastChange = clock.now();
      tell(entry, readings);
    },
  };
}
