/*
 * Fills the world with two example homes, their members, sensors and sirens. The homes are stored
 * at once, while the alarm systems are handed over as functions that run when a guard is first
 * needed. Times are counted from the clock at the moment of the call, so access periods and
 * history are relative to the start of the simulation.
 */
import type { Ground } from "../../ground";
import { DAY, HOUR } from "../device/signals";
import type { User } from "../people/people";
import type { Sensor } from "./guard";
import type { Home, Homes, Member } from "./homes";
import type { Presence } from "./presence";
import type { Security } from "./security";

type Wire = Omit<Sensor, "device" | "key">;

const ANY_MODE = ["home", "night", "away"] as const;

/** One home of the demo user's own, and one in which she is a guest. */
export function demoHomes(
  { clock, devices, people }: Ground,
  homes: Homes,
  security: Security,
  presence: Presence,
) {
  const { demo, admin, shiftLead, electrician } = people.demo;
  const now = clock.now();
  // A name without a device yields an empty list, which `flatMap` drops, so a home may get fewer
  // devices but no gaps.
  const ids = (...names: string[]) => names.flatMap((name) => devices.named(name)?.record.id ?? []);
  // `rest` is spread last so that it can replace the role, as it does for guests.
  const joined = ({ id, email }: User, rest: Partial<Member> = {}): Member => ({
    id: `member-${id}`,
    userId: id,
    email,
    role: "MEMBER",
    ...rest,
  });
  const guestFor = (days: number) => ({ role: "GUEST", expiresAt: now + days * DAY }) as const;

  /** Connects sensors to the inputs of a controller. They stay closed until somebody trips them. */
  const wire = (name: string, siren: string, wires: readonly Wire[]) => {
    const device = devices.named(name);
    // Without the controller the home gets an empty setup, and arming it is refused with
    // `no_sensors`.
    if (!device) return { sensors: [], sirens: [] };
    // The order of the list decides the input: for the hall, Front door is `di1`, Kitchen window
    // `di2`, Hallway `di3` and Smoke detector `di4`. Moving an entry rewires it.
    const sensors = wires.map((one, at) => ({ ...one, device, key: `di${at + 1}` }));
    for (const { key } of sensors) device.measure(key, 0);
    return { sensors, sirens: [{ name: siren, device }] };
  };

  const harbour: Home = {
    id: "harbour-house",
    ownerId: demo.id,
    name: "Harbour house",
    icon: "🏠",
    spot: { lat: 20.5937, lng: 78.9629 },
    deviceIds: ids("KC8-1001", "KS1-2001", "KL1-3001"),
    members: [
      joined(shiftLead),
      joined(electrician, guestFor(12)),
      { id: "member-invited", email: "sam@example.com", role: "MEMBER", inviteCode: "K7M2QX9D" },
    ],
  };
  // It has no `spot`, so position reports are not compared with this home and nobody arrives or
  // leaves there.
  const lodge: Home = {
    id: "hill-lodge",
    ownerId: admin.id,
    name: "Hill lodge",
    icon: "🌾",
    deviceIds: ids("KC8-1002", "KS1-2003"),
    members: [joined(demo, guestFor(60))],
  };
  for (const home of [harbour, lodge]) homes.all.set(home.id, home);

  // He already counts as absent, so his first report from nearby is an arrival. The owner is not
  // entered and has to turn sharing on herself.
  presence.sharers(harbour).set(shiftLead.id, { present: false, since: now - 3 * HOUR });
  security.install(harbour, () => ({
    ...wire("KC8-1001", "Hall siren", [
      { name: "Front door", kind: "door", delayed: true, modes: ANY_MODE },
      { name: "Kitchen window", kind: "window", modes: ANY_MODE },
      { name: "Hallway", kind: "motion", modes: ["away"] },
      { name: "Smoke detector", kind: "smoke" },
    ]),
    past: [
      { at: now - 7 * HOUR, kind: "disarmed", by: "Dana Meyer" },
      { at: now - 15 * HOUR, kind: "armed", mode: "night", by: "Dana Meyer" },
      { at: now - 6 * DAY, kind: "setup", by: "Dana Meyer" },
    ],
  }));
  security.install(lodge, () =>
    wire("KC8-1002", "Porch siren", [
      { name: "Porch door", kind: "door", delayed: true, modes: ANY_MODE },
      { name: "Cellar", kind: "leak" },
    ]),
  );
}
