/*
 * Sets up the water area: it starts the pump watch and the billing routes, adds the pump house,
 * and describes its sensors twice, as copies for the backend and as settings for the demo users.
 * The watch and the bill get the function `copies.all` and not a list, so they also see copies
 * that are stored after them.
 */
import type { Ground } from "../../ground";
import type { Device } from "../device/devices";
import type { Span } from "../device/history";
import { measured, waterBilling } from "./billing";
import { waterCopies } from "./copies";
import { CISTERN, pumpHouse, ROOF_TANK } from "./pumpHouse";
import { watchWater } from "./watch";

export type Water = ReturnType<typeof waterArea>["water"];

/** Tanks, pumps and the water bill. The cellar also has the worst air of the site. */
export function waterArea(world: Ground) {
  const { devices, people, userSettings } = world;
  const copies = waterCopies(world);
  watchWater(world, copies.all);
  waterBilling(world, copies.all);

  const house = devices.add({
    name: "KW4-8001",
    label: "Cellar",
    type: "KESTRIN-W4",
    place: { site: "Harbour plant", room: "" },
    build: pumpHouse("KW4-8001"),
  });
  const { id } = house.record;

  // The garden tank is left for the scan to find.
  const plain = { unit: 0, pumpDeviceId: null, pumpOutput: null };
  const tank = { ...plain, lowPct: 20, highPct: 95, autoOn: null, autoOff: null };
  // The position in this list is the sensor's index, in the copies as well as in the settings'
  // keys.
  const tanks = [
    { ...tank, ...ROOF_TANK, label: "Roof tank", pumpDeviceId: id, pumpOutput: 1, autoOn: 30, autoOff: 90 },
    { ...tank, ...CISTERN, label: "Rain cistern" },
  ];
  // Outputs count from 1 in the settings but from 0 in the copies, so the roof pump's 1 becomes 0.
  // The cistern's null passes through `&&` and leaves it without a pump.
  for (const [index, one] of tanks.entries())
    copies.keep(house, index, {
      ...one,
      kind: "tank",
      name: one.label,
      emptyMm: one.emptyDist,
      fullMm: one.fullDist,
      pumpOutputIndex: one.pumpOutput && one.pumpOutput - 1,
      autoOnPct: one.autoOn,
      autoOffPct: one.autoOff,
    });
  copies.keep(house, 2, { kind: "flow", name: "Wash line" });

  // The other devices must have been added before this runs, or their zones get undefined in place
  // of an id.
  const idsOf = (...names: string[]) => names.map((name) => devices.named(name)?.record.id);
  for (const user of [people.demo.demo, people.demo.admin, people.demo.viewer])
    userSettings.set(user.id, {
      kestrinWaterTanks: Object.fromEntries(tanks.map((one, index) => [`${id}:${index}`, one])),
      kestrinWaterFlows: { [`${id}:2`]: { ...plain, label: "Wash line" } },
      kestrinEnvZones: { Offices: idsOf("KT1-4002"), Works: idsOf("KT1-4001", "KW4-8001") },
    });

  const water = {
    house,
    copies: copies.all,
    /** A device's lines in the report of a day: one for each of its tanks and flow meters. */
    reportRows: (device: Device, span: Span) =>
      copies.all().flatMap((copy) => (copy.device === device && measured(copy, span)) || []),
  };
  return { water };
}
