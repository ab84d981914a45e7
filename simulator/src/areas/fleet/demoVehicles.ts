import type { PlaceName } from "./places";

export interface DemoVehicle {
  /** Its name on the platform and in the fleet. */
  readonly name: string;
  readonly kind: "truck" | "van" | "car";
  /** The trips of one round, from the depot and back to it. It halts after each. */
  readonly round: readonly (readonly PlaceName[])[];
  /** What it does when the simulator starts. One at the depot has so many hours until its shift. */
  readonly begins: "driving" | "halting" | { readonly hoursAtDepot: number };
  /** 1 means that it keeps to the speed limits. */
  readonly pace: number;
  /** Days since its tracker's last report. */
  readonly lostFor?: number;
  /** It has never left its place: "lost" has no GPS reception there, "none" has never had any. */
  readonly fix?: "lost" | "none";
  readonly faultCodes?: readonly string[];
  /** So many days ago its tank was drained after the shift. */
  readonly robbed?: number;
}

export const TANKS = {
  truck: { litres: 110, kmPerLitre: 5 },
  van: { litres: 60, kmPerLitre: 10 },
  car: { litres: 42, kmPerLitre: 15 },
} as const;

const NORTH = [
  ["Depot", "Cold store", "North market", "West farms"],
  ["West farms", "Warehouse", "Depot"],
] as const;
const SOUTH = [
  ["Depot", "Harbour", "South works", "West farms"],
  ["West farms", "North market", "Depot"],
] as const;
const CROSS = [
  ["Depot", "North market", "West farms", "South works"],
  ["South works", "Warehouse", "Cold store"],
  ["Cold store", "Depot"],
] as const;
const QUAY = [
  ["Depot", "Warehouse", "West farms", "South works", "Harbour"],
  ["Harbour", "Depot"],
] as const;

/** Their shifts are spread over the day, so that some are driving at any hour. */
export const DEMO_VEHICLES: readonly DemoVehicle[] = [
  { name: "Truck 1 Chilled", kind: "truck", round: NORTH, begins: "driving", pace: 0.92 },
  { name: "Truck 2 Frozen", kind: "truck", round: SOUTH, begins: "driving", pace: 1, robbed: 2 },
  { name: "Truck 3 Containers", kind: "truck", round: QUAY, begins: { hoursAtDepot: 3 }, pace: 0.88 },
  {
    name: "Truck 4 Tipper",
    kind: "truck",
    round: CROSS,
    begins: "halting",
    pace: 0.95,
    faultCodes: ["P0301", "P0420"],
  },
  { name: "Van 1 Express", kind: "van", round: CROSS, begins: "driving", pace: 1.45 },
  { name: "Van 2 Market", kind: "van", round: QUAY, begins: "driving", pace: 1.08 },
  { name: "Van 3 Night mail", kind: "van", round: SOUTH, begins: { hoursAtDepot: 7 }, pace: 1.2 },
  { name: "Van 4 Bakery", kind: "van", round: NORTH, begins: { hoursAtDepot: 11 }, pace: 1 },
  { name: "Van 5 Spares", kind: "van", round: QUAY, begins: "halting", pace: 1, lostFor: 2 },
  {
    name: "Van 6 In the workshop",
    kind: "van",
    round: [["Warehouse", "Depot"]],
    begins: "halting",
    pace: 1,
    fix: "lost",
  },
  {
    name: "Van 7 Just delivered",
    kind: "van",
    round: NORTH,
    begins: "halting",
    pace: 1,
    fix: "none",
    lostFor: 1,
  },
  { name: "Service car", kind: "car", round: SOUTH, begins: "driving", pace: 1.15 },
];
