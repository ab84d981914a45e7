import type { Clock } from "../../../area";
import type { Device } from "../../device/devices";
import { DAY } from "../../device/signals";

export const FOREVER = -1;
const BYTES_A_READING = 18;

interface Size {
  readonly points: number;
  readonly bytes: number;
}

export const total = (sizes: readonly Size[]): Size => ({
  points: sizes.reduce((sum, { points }) => sum + points, 0),
  bytes: sizes.reduce((sum, { bytes }) => sum + bytes, 0),
});

/** The size of the readings that are stored now. */
export function sizeOf(device: Device): Size {
  const [start, end] = [device.storedFrom(), device.lastHeard()];
  const silent = device
    .outages()
    .reduce((sum, { from, to }) => sum + Math.max(0, Math.min(to, end) - Math.max(from, start)), 0);
  const points = Math.floor(Math.max(0, end - start - silent) / device.every) * device.signals.size;
  return { points, bytes: points * BYTES_A_READING };
}

/** How long readings are stored, and their size at the last measurement. */
export function createStore(clock: Clock) {
  const policy = { cap: 365, companyDays: null as number | null, sweepEnabled: true };
  /** Both by device id. */
  const ownDays = new Map<string, number>();
  const stats = new Map<string, Size & { readonly measuredAt: string }>();

  const effective = (device?: Device) => {
    const own = device && ownDays.get(device.record.id);
    const { cap, companyDays } = policy;
    const chosen = own ?? companyDays;
    if (chosen === null) return { days: cap, source: cap === FOREVER ? "forever" : "plan", capped: false };
    const capped = cap !== FOREVER && (chosen === FOREVER || chosen > cap);
    return { days: capped ? cap : chosen, source: own === undefined ? "company" : "device", capped };
  };
  const keptFrom = (device: Device) => {
    const { days } = effective(device);
    return days === FOREVER ? 0 : clock.now() - days * DAY;
  };
  const measure = (device: Device) =>
    void stats.set(device.record.id, { ...sizeOf(device), measuredAt: new Date(clock.now()).toISOString() });
  const removeBefore = (device: Device, time: number) => {
    device.forgetBefore(time);
    measure(device);
  };

  return {
    policy,
    ownDays,
    stats,
    effective,
    measure,
    isOverdue: (device: Device) => policy.sweepEnabled && device.storedFrom() < keptFrom(device),
    sweep: (device: Device) => removeBefore(device, keptFrom(device)),
    erase: (device: Device) => removeBefore(device, clock.now()),
  };
}
