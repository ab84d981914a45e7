/*
 * Builds the starting plans of the office, all owned by the company, and hands out the maps that
 * the office's routes later change in place. Routes are drawn along the ways that the vehicles
 * really drive, areas are outlines around known places, and the crew list ties a driver to a
 * vehicle through its settings. Ids are made first because the settings refer to them, and the few
 * special settings must be in the map before the crew loop merges them in.
 */
import type { Owned } from "../../entities";
import type { Ground } from "../../ground";
import { lazy } from "../../lazy";
import { round } from "../device/signals";
import { along } from "../town/drive";
import type { LatLng } from "../town/network";
import { TANKS } from "./demoVehicles";
import { PLACES, type PlaceName } from "./places";
import type { Trackers } from "./trackers";
import { wayThrough } from "./way";

export interface Drawing extends Owned {
  readonly id: string;
  readonly name: string;
  readonly points: readonly LatLng[];
}

export interface Area extends Drawing {
  /** 0 alerts on entering, 1 on leaving, 2 on both. */
  readonly trigger: number;
}

export interface Route extends Drawing {
  readonly corridorM: number;
}

export interface Driver extends Owned {
  readonly id: string;
  readonly name: string;
  readonly phone: string;
  readonly license: string;
}

/** In the app's form: `geofenceIds` is JSON text. */
type VehicleSettings = Record<string, unknown>;

export type Plans = ReturnType<typeof createPlans>;

/**
 * Six decimals of a degree are about 0.1 m from north to south.
 */
const point = ({ lat, lng }: LatLng) => ({ lat: round(lat, 6), lng: round(lng, 6) });

/**
 * At least four steps per kilometre, with both ends included: 2.6 km gives ceil(10.4) = 11 steps
 * and 12 points. The way must have a length, as zero steps would divide 0 by 0.
 */
function waypoints(places: readonly PlaceName[]) {
  const way = wayThrough(places);
  const count = Math.ceil(way.km * 4);
  return Array.from({ length: count + 1 }, (_, step) => point(along(way, step / count)));
}

/**
 * The angles rise from north by way of east, so the corners follow one another and the outline
 * doesn't cross itself. `size` is in degrees: 0.003 is roughly 330 m northwards.
 */
const around = ({ lat, lng }: LatLng, size: number) =>
  [20, 85, 150, 215, 290].map((degrees) => {
    const angle = (degrees * Math.PI) / 180;
    return point({ lat: lat + size * Math.cos(angle), lng: lng + size * Math.sin(angle) });
  });

/**
 * The position in the list makes the driver's id, so a new entry in the middle would shift the ids
 * after it. Each vehicle name must be one that `trackers.named` knows.
 */
const CREW = [
  ["Truck 1 Chilled", "Meera Nair"],
  ["Truck 2 Frozen", "Arjun Patil"],
  ["Truck 3 Containers", "Joseph Mathew"],
  ["Truck 4 Tipper", "Harpreet Gill"],
  ["Van 1 Express", "Rohan Desai"],
  ["Van 2 Market", "Farah Sheikh"],
  ["Van 3 Night mail", "Vikram Rao"],
] as const;

/** The office's plans for the vehicles: routes, areas, drivers, and each vehicle's settings by its device id. */
export function createPlans({ random, people }: Ground, trackers: Trackers) {
  const owner = { tenantId: people.company.tenantId, customerId: people.company.customerId };
  const [northId, harbourId, coldId] = [random.uuid(), random.uuid(), random.uuid()];
  const chilled = trackers.named("Truck 1 Chilled");

  const roundOf = (id: string, name: string, vehicleName: string): [string, Route] => {
    // The route joins the first two trips of the vehicle's own round. The first place of `back` is
    // dropped because `out` already ends there.
    const [out, back] = trackers.named(vehicleName).vehicle.round;
    return [id, { ...owner, id, name, corridorM: 200, points: waypoints([...out!, ...back!.slice(1)]) }];
  };
  const routes = lazy(
    () =>
      new Map([
        roundOf(northId, "North round", "Truck 1 Chilled"),
        roundOf("route-south", "South round", "Truck 2 Frozen"),
      ]),
  );
  const areas = new Map<string, Area>([
    [
      harbourId,
      { ...owner, id: harbourId, name: "Harbour yard", trigger: 2, points: around(PLACES.Harbour, 0.003) },
    ],
    [
      coldId,
      {
        ...owner,
        id: coldId,
        name: "Cold store grounds",
        trigger: 0,
        points: around(PLACES["Cold store"], 0.0035),
      },
    ],
  ]);
  const settings = new Map<string, VehicleSettings>([
    [chilled.id, { activeRouteId: northId, geofenceIds: JSON.stringify([coldId]) }],
    [trackers.named("Truck 2 Frozen").id, { geofenceIds: JSON.stringify([harbourId]) }],
  ]);

  const drivers = new Map<string, Driver>();
  for (const [index, [vehicleName, name]] of CREW.entries()) {
    const { id, vehicle } = trackers.named(vehicleName);
    const driverId = `driver-${index + 1}`;
    const [phone, license] = [`+91 55501 0${1204 + 317 * index}`, `MH31-${4821 + 613 * index}`];
    drivers.set(driverId, { ...owner, id: driverId, name, phone, license });
    // The entries made above are spread last, so their route and areas are kept. Consumption comes
    // from the table that also drains the simulated tank, which keeps cost estimates in line with
    // the driving.
    settings.set(id, {
      plate: `MH 31 KT ${2041 + 111 * index}`,
      type: vehicle.kind,
      driverId,
      fuelPricePerL: 92.5,
      fuelConsumptionKmPerL: TANKS[vehicle.kind].kmPerLitre,
      overspeedKph: vehicle.kind === "truck" ? 80 : 90,
      alertIdle: vehicle.kind === "truck",
      workStart: "06:00",
      workEnd: "22:00",
      ...settings.get(id),
    });
  }

  return { routes, areas, drivers, settings };
}
