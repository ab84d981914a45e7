import type { Clock } from "../../area";
import type { Device } from "./device";
import { SECOND, type Value } from "./signals";

export interface Reading {
  readonly device: Device;
  readonly key: string;
  readonly value: Value;
  readonly at: number;
}

/** An undefined member means all: all devices, including later ones, and all their keys. */
export interface Wanted {
  readonly deviceId?: string;
  readonly keys?: readonly string[];
}

interface Watcher extends Wanted {
  readonly hear: (reading: Reading) => void;
}

const LOOK_EVERY = 10 * SECOND;
/** A long jump of the clock takes larger steps. Otherwise a week would take a test minutes. */
const STRIDES = 360;

/** New readings for code on the server: rules, automations, counters. It costs nothing without listeners. */
export function createWatch(clock: Clock, devices: ReadonlyMap<string, Device>) {
  const watchers = new Set<Watcher>();
  const changesTold = new WeakMap<Device, Map<string, number>>();
  let stop: (() => void) | undefined;

  const tell = ({ keys, hear }: Watcher, device: Device, at: number) => {
    for (const key of keys ?? device.signals.keys()) {
      const signal = device.signals.get(key);
      // A later change was already reported, and this would revert it.
      if (signal && (signal.changes?.at(-1) ?? 0) <= at) hear({ device, key, value: signal.at(at), at });
    }
  };

  const wait = (since: number) => {
    stop = clock.after(Math.max(LOOK_EVERY, clock.jumpLeft() / STRIDES), () => {
      const now = clock.now();
      wait(now);
      for (const watcher of watchers)
        for (const device of watcher.deviceId ? [devices.get(watcher.deviceId)] : devices.values()) {
          if (!device?.active) continue;
          const at = device.lastHeard(now);
          if (at > since) tell(watcher, device, at);
        }
    });
  };

  const newChanges = (device: Device) => {
    const told = changesTold.get(device) ?? new Map<string, number>();
    changesTold.set(device, told);
    const readings: Reading[] = [];
    for (const [key, signal] of device.signals) {
      const { changes = [] } = signal;
      const at = changes.at(-1);
      if (at !== undefined && changes.length !== told.get(key))
        readings.push({ device, key, value: signal.at(at), at });
      told.set(key, changes.length);
    }
    return readings;
  };

  return {
    onReading: (wanted: Wanted, hear: Watcher["hear"]) => {
      const watcher = { ...wanted, hear };
      if (watchers.size === 0) wait(clock.now());
      watchers.add(watcher);
      return () => {
        if (watchers.delete(watcher) && watchers.size === 0) stop?.();
      };
    },
    changed(device: Device) {
      const readings = newChanges(device);
      if (watchers.size === 0) return;
      // After the command that caused them has ended, since a listener may answer with a command of its own.
      clock.after(0, () => {
        for (const { deviceId = device.record.id, keys, hear } of watchers)
          for (const reading of readings)
            if (deviceId === device.record.id && (keys?.includes(reading.key) ?? true)) hear(reading);
      });
    },
  };
}
