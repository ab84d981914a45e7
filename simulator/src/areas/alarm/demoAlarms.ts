/*
 * Fills the simulator with a demo history by calling the same alarm, shelf and work order methods
 * that the routes use, but with times in the past. `addPast` draws random troubles and closes each
 * one, while `addOpen` writes a few fixed stories that are still going on. The clock itself never
 * moves here, so each call has to be given its own time.
 */
import type { Ground } from "../../ground";
import { DAY, MINUTE } from "../device/signals";
import { accountOf } from "../people/people";
import type { Alarm, Severity } from "./alarm";
import type { Raise } from "./alarms";
import type { Desk } from "./brandRoutes";
import { olderPhrases } from "./history";
import { ruleDetails, RULES } from "./rules";
import { PRIORITIES } from "./workOrders";

const HOUR = 60 * MINUTE;

/** The alarms of each device, one every so many hours. */
const TROUBLES: readonly {
  /**
   * For the first two entries, the device and the type come from the spread rule.
   */
  device: string;
  type: string;
  severity: Severity;
  /**
   * The average gap in hours. The real one lies between 0.7 and 1.3 times this: 41 gives 28.7 to
   * 53.3 hours.
   */
  every: number;
  details?: object;
}[] = [
  { ...RULES.chill, severity: "CRITICAL", every: 41, details: ruleDetails(RULES.chill, 12.6, 12) },
  { ...RULES.rack, severity: "WARNING", every: 37, details: ruleDetails(RULES.rack, 27, 30) },
  {
    device: "KC8-1001",
    type: "Low pressure",
    severity: "MAJOR",
    every: 23,
    details: { input: "Pressure", bar: 3.9 },
  },
  { device: "KM3-5001", type: "High load", severity: "MINOR", every: 13, details: { phases: [61, 58, 64] } },
  { device: "KS1-2001", type: "Pump ran dry", severity: "MAJOR", every: 70 },
  { device: "KC8-1002", type: "Dock door left open", severity: "WARNING", every: 12 },
];

const NOTES = [
  "Looked at it, nothing to see. Keeping an eye on it.",
  "Reset on the spot, running again.",
  "Same as last week. The seal is worn.",
];

/** A month of alarms, most of them long over, and a few that people are still dealing with. */
export function addDemoAlarms(world: Ground, desk: Desk) {
  addPast(world, desk);
  addOpen(world, desk);
}

function addPast({ clock, random, devices, people: { demo } }: Ground, { alarms, shelf, orders }: Desk) {
  const now = clock.now();
  const [ada, dana] = [accountOf(demo.admin), accountOf(demo.demo)];
  // A random length of time in milliseconds, from bounds in hours.
  const hours = (low: number, high: number) => Math.round(random.between(low, high) * HOUR);
  const oneIn = (many: number) => random.next() < 1 / many;

  const workOn = (alarm: Alarm) => {
    // Dana only works on alarms of her own customer; the administrator takes the others.
    const who = alarm.customerId === dana.customerId ? random.pick([dana, ada]) : ada;
    let at = alarm.createdTime;
    // Moves `at` on by about 2 to 18 minutes and returns it, so that each action comes after the
    // one before.
    const later = () => (at += hours(0.03, 0.3));
    if (!oneIn(5)) alarms.acknowledge(who, alarm.id, later());
    if (oneIn(8)) alarms.assign(ada, alarm.id, who.userId, later());
    if (oneIn(12)) {
      shelf.put(who, alarm, 15, null, later());
      // Skips the time on the shelf, so that the next action comes after it has ended.
      at += 15 * MINUTE;
    }
    if (oneIn(6)) alarms.comment(who, alarm.id, random.pick(NOTES), later());
    if (oneIn(15)) {
      const wanted = {
        title: `Find the cause: ${alarm.type}`,
        priority: random.pick(PRIORITIES),
        dueAt: null,
      };
      // The order is raised first and its status then set directly: a quarter are cancelled, the
      // others done.
      orders.raise(who, alarm, wanted, later()).status = oneIn(4) ? "cancelled" : "done";
    }
    // Either branch ends the alarm, so none of the past ones stays open.
    if (oneIn(3)) alarms.clear(who, alarm.id, later());
    else alarms.subside(alarm, later());
  };

  for (const { device, type, severity, every, details } of TROUBLES) {
    // Each name in `TROUBLES` has to exist among the devices, or the destructuring throws.
    const { record } = devices.named(device)!;
    // The first alarm falls at a random point within the first `every` hours. Stopping 3 hours
    // before now keeps the actions out of the future: six steps of at most 0.3 hours and 15
    // minutes on the shelf make 2.05 hours.
    for (
      let at = now - 30 * DAY + hours(0, every);
      at < now - 3 * HOUR;
      at += hours(0.7 * every, 1.3 * every)
    ) {
      const window = oneIn(25) ? "Weekly cleaning" : undefined;
      workOn(alarms.raise("DEVICE", record, { type, severity, details, at, window }));
    }
  }

  const { record } = devices.named("KL1-3001")!;
  const old = alarms.raise("DEVICE", record, {
    type: "Driver fault",
    severity: "INDETERMINATE",
    at: now - 29 * DAY,
  });
  // Logs the older phrases one minute apart, beginning a minute after the alarm was raised, so
  // that the demo's history contains them too.
  olderPhrases.forEach((event, step) => alarms.log(old, event, old.createdTime + (step + 1) * MINUTE));
  alarms.subside(old, old.createdTime + 26 * HOUR);
}

function addOpen({ clock, devices, people }: Ground, { alarms, shelf, orders }: Desk) {
  const [ada, dana] = [accountOf(people.demo.admin), accountOf(people.demo.demo)];
  const ago = (hours: number) => clock.now() - hours * HOUR;
  const raise = (device: string, raised: Raise) =>
    alarms.raise("DEVICE", devices.named(device)!.record, raised);

  // The hours passed to `ago` go down from call to call, which keeps this story in order.
  const lost = raise("KS1-2002", { type: "Device offline", severity: "MAJOR", at: ago(72) });
  alarms.acknowledge(dana, lost.id, ago(70));
  alarms.assign(ada, lost.id, dana.userId, ago(69));
  // Seven days from 68 hours ago would still be running, so the alarm has to be taken off by hand
  // below.
  shelf.put(dana, lost, 7 * 24 * 60, "Waiting for the electrician", ago(68));
  shelf.takeOff(dana, lost, ago(27));
  alarms.comment(dana, lost.id, "The power supply is dead. A new one is ordered.", ago(26));
  const dueAt = new Date(clock.now() + 2 * DAY).toISOString();
  orders.raise(dana, lost, { title: "Replace the power supply", priority: "high", dueAt }, ago(25)).status =
    "in_progress";

  // Raised twice for one device, 15 and 6 minutes ago, the second time with a higher severity.
  const door = {
    type: "Door left open",
    details: { instructions: "Shut the door, and check that its seal is free of ice.", door: "North" },
  };
  raise("KT1-4001", { ...door, severity: "MAJOR", at: ago(0.25) });
  raise("KT1-4001", { ...door, severity: "CRITICAL", at: ago(0.1) });

  // Fits the template for emergency stops, whose steps at 0 and 60 minutes are both due by now.
  raise("KC8-1002", { type: "Emergency stop pressed", severity: "CRITICAL", at: ago(2) });

  const details = { raisedBy: "hand", by: people.nameOf(ada), note: "A small puddle under the gearbox." };
  const leak = raise("KC8-1001", { type: "Oil leak", severity: "MINOR", details, by: ada, at: ago(5) });
  // A day on the shelf that began 4 hours ago, so 20 hours of it are left.
  shelf.put(ada, leak, 24 * 60, "Technician on the way", ago(4));

  raise("KM3-5001", {
    type: "Low power factor",
    severity: "WARNING",
    details: { powerFactor: 0.78 },
    at: ago(9),
  });
}
