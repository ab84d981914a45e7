import type { Place } from "./device";
import {
  type Build,
  climateSensor,
  controller,
  energyMeter,
  lightStrip,
  plainSensor,
  powerSwitch,
} from "./models";
import { DAY } from "./signals";

export interface Delivery {
  readonly name: string;
  readonly label: string;
  readonly type: string;
  /** Absent for one that no site has claimed yet. */
  readonly place?: Place;
  readonly build: Build;
  /** Days since its last report. */
  readonly lostFor?: number;
  /** It has no history: it was turned on just now. */
  readonly isNew?: boolean;
  /** Milliseconds from one report to the next. */
  readonly every?: number;
  /** It is on the mobile network, and has no address in the local one. */
  readonly isMobile?: boolean;
}

const HARBOUR = "Harbour plant";
const HILL = "Hill warehouse";

/** The devices of the demo company, in the areas of its sites. */
export const DEMO_FLEET: readonly Delivery[] = [
  {
    name: "KC8-1001",
    label: "Packing line",
    type: "KESTRIN-C8",
    place: { site: HARBOUR, room: "Line 1" },
    build: controller("KC8-1001"),
  },
  {
    name: "KS1-2001",
    label: "Boiler pump",
    type: "KESTRIN-S1",
    place: { site: HARBOUR, room: "Boiler room" },
    build: powerSwitch("KS1-2001", "Pump", 340, { leftOnYesterday: true }),
  },
  {
    name: "KL1-3001",
    label: "Reception light",
    type: "KESTRIN-L1",
    place: { site: HARBOUR, room: "Offices" },
    build: lightStrip("KL1-3001", "Reception"),
  },
  {
    name: "KT1-4001",
    label: "Chill room climate",
    type: "KESTRIN-T1",
    place: { site: HARBOUR, room: "Chill room" },
    build: climateSensor("KT1-4001", { low: 3.5, high: 5 }),
  },
  {
    name: "KT1-4002",
    label: "Office climate",
    type: "KESTRIN-T1",
    place: { site: HARBOUR, room: "Offices" },
    build: climateSensor("KT1-4002", { low: 19, high: 24 }),
  },
  {
    name: "KM3-5001",
    label: "Main energy meter",
    type: "KESTRIN-M3",
    place: { site: HARBOUR, room: "Boiler room" },
    build: energyMeter("KM3-5001"),
  },
  {
    name: "KS1-2002",
    label: "Freezer fan",
    type: "KESTRIN-S1",
    place: { site: HARBOUR, room: "Freezer room" },
    build: powerSwitch("KS1-2002", "Fan", 120),
    lostFor: 3,
  },
  {
    name: "KC8-1002",
    label: "Dock controller",
    type: "KESTRIN-C8",
    place: { site: HILL, room: "Loading bay" },
    build: controller("KC8-1002", { countsFromZero: true, isRemote: true }),
  },
  {
    name: "KT1-4003",
    label: "High rack climate",
    type: "KESTRIN-T1",
    place: { site: HILL, room: "High rack" },
    build: climateSensor("KT1-4003", { low: 12, high: 21 }),
  },
  {
    name: "KS1-2003",
    label: "Yard lights",
    type: "KESTRIN-S1",
    place: { site: HILL, room: "Yard" },
    build: powerSwitch("KS1-2003", "Lights", 260),
  },
];

/** One of many plain sensors. */
export const sensorNumber = (number: number): Delivery => {
  const name = `KT0-${String(number).padStart(5, "0")}`;
  return {
    name,
    label: `Sensor ${number}`,
    type: "KESTRIN-T0",
    place: { site: HARBOUR, room: "Packing hall" },
    build: plainSensor(name),
  };
};

export const HISTORY = 30 * DAY;
