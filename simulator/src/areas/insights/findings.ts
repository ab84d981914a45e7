/*
 * Looks at one device at a given time and returns what is unusual about it as ready-made texts.
 * Each check compares a value with a fixed limit and passes what it finds to add, which builds the
 * record. Nothing is stored between calls, so the id has to come out the same whenever the same
 * cause is found again.
 */
import type { Device } from "../device/devices";
import { aggregated, latest } from "../device/history";
import { DAY, HOUR } from "../device/signals";

interface Finding {
  /** Stays the same as long as the cause is the same. */
  readonly id: string;
  readonly deviceName: string;
  readonly severity: "critical" | "warning" | "info";
  readonly key: string;
  readonly title: string;
  readonly detail: string;
  readonly createdAt: string;
}

export const nameOf = ({ record }: Device) => record.label || record.name;

/** Unusual silence of a device, and unusual readings on the last whole day. */
export function findingsOf(device: Device, now: number): Finding[] {
  const found: Finding[] = [];
  const midnight = now - (now % DAY);
  // A finding without a time of its own is stamped with the last UTC midnight, so its id holds for
  // one day and changes on the next.
  const add = (severity: Finding["severity"], key: string, title: string, detail: string, at = midnight) =>
    found.push({
      id: `${device.record.id}:${key}:${at}`,
      deviceName: nameOf(device),
      severity,
      key,
      title,
      detail,
      createdAt: new Date(at).toISOString(),
    });
  // If there is no row for the day this is NaN, which is above no limit, so the check finds
  // nothing.
  const yesterday = (key: string, aggregation: "MIN" | "MAX") =>
    Math.round(
      Number(aggregated(device, key, { from: midnight - DAY, to: midnight }, DAY, aggregation)[0]?.[1]),
    );

  const heard = device.lastHeard();
  if (device.signals.size > 0 && now - heard > HOUR) {
    const detail = `Nothing was heard of it for ${Math.floor((now - heard) / HOUR)} h. Check its power and network.`;
    // The stamp is when the silence reached one hour, which stays put while it lasts: after 3.5 h
    // the text says 3 h and the stamp lies 2.5 h back.
    add("critical", "silent", "It has stopped reporting", detail, heard + HOUR);
  }
  const battery = Number(latest(device, "battery")?.[1]);
  if (battery < 20) add("warning", "battery", "The battery is running low", `${battery} % are left.`);
  const co2 = yesterday("co2", "MAX");
  if (co2 > 900)
    add(
      "warning",
      "co2",
      "The air gets stale around noon",
      `CO₂ rose to ${co2} ppm yesterday. More fresh air would help.`,
    );
  const base = yesterday("addon1_power", "MIN");
  if (base > 1000) {
    const detail = `The load never fell below ${(base / 1000).toFixed(1)} kW yesterday. See what stays on at night.`;
    add("info", "base_load", "Much is drawn around the clock", detail);
  }
  return found;
}
