import type { Device } from "../device/devices";
import type { Span } from "../device/history";
import { DAY, HOUR, MINUTE, round, SECOND, type Signal } from "../device/signals";
import { priceAt, type Settings } from "./settings";

const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8];

const signalsOf = (device: Device, quantity: "power" | "energy") =>
  SLOTS.map((slot) => device.signals.get(`addon${slot}_${quantity}`)).filter(
    (signal) => signal !== undefined,
  );

export const hasMeter = (device: Device) => signalsOf(device, "energy").length > 0;

/** The increase of a counter. If it was reset in between, both parts are added. */
function risen(counter: Signal, from: number, to: number): number {
  const rise = Number(counter.at(to)) - Number(counter.at(from));
  if (rise >= 0 || to - from <= SECOND) return Math.max(0, rise);
  const middle = Math.floor((from + to) / 2);
  return risen(counter, from, middle) + risen(counter, middle, to);
}

/** The consumption of some devices in a period, with its cost hour by hour. */
export function usage(devices: readonly Device[], span: Span, settings: Settings) {
  let [kwh, cost] = [0, 0];
  for (const device of devices) {
    const counters = signalsOf(device, "energy");
    const end = Math.min(span.to, device.lastHeard());
    for (let from = Math.max(span.from, device.storedFrom()); from < end;) {
      const to = Math.min(from - (from % HOUR) + HOUR, end);
      for (const counter of counters) {
        const used = risen(counter, from, to);
        kwh += used;
        cost += used * priceAt(settings, from);
      }
      from = to;
    }
  }
  return { kwh: round(kwh, 2), cost: round(cost, 2) };
}

/** The maximum total power of its meters; undefined without any readings. */
export function peakOf(device: Device, { from, to }: Span) {
  const meters = signalsOf(device, "power");
  const drawn: number[] = [];
  for (let time = from; time < to && meters.length > 0; time += 10 * MINUTE)
    if (device.wasHeardAt(time)) drawn.push(meters.reduce((sum, meter) => sum + Number(meter.at(time)), 0));
  return drawn.length > 0 ? Math.round(Math.max(...drawn)) : undefined;
}

/** The current calendar month (UTC). The forecast for the rest is based on the last week. */
export function cycleOf(devices: readonly Device[], settings: Settings, now: number, dailyBudget: number) {
  const today = new Date(now);
  const monthStart = (later: number) => Date.UTC(today.getUTCFullYear(), today.getUTCMonth() + later);
  const [start, end] = [monthStart(0), monthStart(1)];
  const { kwh, cost } = usage(devices, { from: start, to: now }, settings);
  const week = usage(devices, { from: now - 7 * DAY, to: now }, settings);
  const projectedCost = round(cost + (week.cost * (end - now)) / (7 * DAY), 2);
  const budget = (dailyBudget * (end - start)) / DAY;
  return { start, end, kwh, cost, projectedCost, budget, overBudget: projectedCost > budget };
}

/** Yesterday against the seven days before it; undefined unless it was clearly more. */
export function unusualUse(device: Device, settings: Settings, now: number) {
  const yesterday = now - (now % DAY) - DAY;
  if (device.storedFrom() > yesterday - 7 * DAY) return undefined;
  const { kwh, cost } = usage([device], { from: yesterday, to: yesterday + DAY }, settings);
  const usual = usage([device], { from: yesterday - 7 * DAY, to: yesterday }, settings).kwh / 7;
  const extra = kwh - usual;
  if (extra < 0.5 || extra < 0.3 * usual) return undefined;
  return {
    deviceId: device.record.id,
    name: device.record.label,
    kwh,
    usualKwh: round(usual, 2),
    extraKwh: round(extra, 2),
    extraCost: round((cost * extra) / kwh, 2),
    percentMore: usual < 0.1 ? null : round((100 * extra) / usual, 1),
  };
}
