import type { Ground } from "../../ground";
import { accountOf } from "../people/people";
import type { Severity } from "./alarm";
import type { Alarms } from "./alarms";

const HOUR = 3_600_000;

/** What has gone wrong at whose device, every so many hours. */
const TROUBLES: readonly { device: string; type: string; severity: Severity; every: number }[] = [
  { device: "KT1-4001", type: "High temperature", severity: "CRITICAL", every: 61 },
  { device: "KC8-1001", type: "Low pressure", severity: "MAJOR", every: 83 },
  { device: "KM3-5001", type: "High load", severity: "MINOR", every: 37 },
  { device: "KS1-2001", type: "Pump ran dry", severity: "MAJOR", every: 140 },
  { device: "KC8-1002", type: "Dock door left open", severity: "WARNING", every: 29 },
  { device: "KT1-4003", type: "Low humidity", severity: "WARNING", every: 97 },
];

/** A month of alarms, most of them long over, and a few that nobody has dealt with yet. */
export function addDemoAlarms({ clock, random, devices, people: { demo } }: Ground, alarms: Alarms) {
  const now = clock.now();
  const [ada, dana] = [accountOf(demo.admin), accountOf(demo.demo)];

  const hours = (low: number, high: number) => Math.round(random.between(low, high) * HOUR);

  for (const { device, type, severity, every } of TROUBLES) {
    const { record } = devices.named(device)!;
    const staff = record.customerId === dana.customerId ? [dana, ada] : [ada];
    for (let at = now - 30 * 24 * HOUR; at < now - 3 * HOUR; at += hours(0.7 * every, 1.3 * every)) {
      const alarm = alarms.raise("DEVICE", record, { type, severity, at });
      const seenAt = at + hours(0.05, 1);
      const overAt = seenAt + hours(0.1, 1.5);
      if (random.next() < 0.8) alarms.acknowledge(random.pick(staff), alarm.id, seenAt);
      if (random.next() < 0.3) alarms.clear(random.pick(staff), alarm.id, overAt);
      else alarms.subside(alarm, overAt);
    }
  }

  const lost = devices.named("KS1-2002")!.record;
  const { id } = alarms.raise("DEVICE", lost, {
    type: "Device offline",
    severity: "MAJOR",
    at: now - 72 * HOUR,
  });
  alarms.acknowledge(dana, id, now - 70 * HOUR);
  const chill = devices.named("KT1-4001")!.record;
  alarms.raise("DEVICE", chill, { type: "Door left open", severity: "CRITICAL", at: now - HOUR / 4 });
  const dock = devices.named("KC8-1002")!.record;
  alarms.raise("DEVICE", dock, { type: "Emergency stop pressed", severity: "CRITICAL", at: now - 2 * HOUR });
}
