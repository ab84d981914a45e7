/*
 * Builds the zone of plans and maps, and the moving van that they and the lamps zone show. The
 * van's position, speed and heading come from one tour through four fixed places, read at the time
 * asked for, so they agree with each other. `deliveryVan` looks the van up before adding it, so
 * any zone may ask first and all get the same device.
 */
import { readFileSync } from "node:fs";
import { lazy } from "../../../lazy";
import { createBoard } from "../../device/board/board";
import type { Devices } from "../../device/devices";
import type { Build } from "../../device/models";
import { drift, MINUTE, round, SECOND } from "../../device/signals";
import { tourOf } from "../../town/drive";
import { reading, zone, type Tile } from "../designing";

/**
 * Read once, when the module loads, from the folder of this module; without the drawing the import
 * fails. As a data URL it travels inside the tile's options and needs no request of its own.
 */
const PLAN = `data:image/svg+xml;base64,${readFileSync(new URL("plan.svg", import.meta.url), "base64")}`;

const PLANT = { lat: 20.5937, lng: 78.9629 };
const COLD_STORE = { lat: 20.6015, lng: 78.9535 };
const WAREHOUSE = { lat: 20.5862, lng: 78.9502 };
const HARBOUR = { lat: 20.5885, lng: 78.9685 };

/**
 * `tour()` gives a function of time, hence the double call in the signals below. The order of the
 * places is the order given for the round.
 */
const tour = lazy(() => tourOf([PLANT, COLD_STORE, WAREHOUSE, HARBOUR]));

const tracker: Build = (housing) => {
  // One drift serves two signals: it varies the speed by up to a tenth either way and the
  // satellites between 7 and 11, for values from -1 to 1. The heading is rounded down because
  // 359.6 would otherwise become 360.
  const traffic = drift(housing.seed, MINUTE / 4);
  const signals = {
    latitude: { at: (time: number) => round(tour()(time).lat, 6) },
    longitude: { at: (time: number) => round(tour()(time).lng, 6) },
    speed: { at: (time: number) => Math.round(tour()(time).kmh * (1 + traffic(time) / 10)) },
    heading: { at: (time: number) => Math.floor(tour()(time).heading) },
    gps_sats: { at: (time: number) => Math.round(9 + 2 * traffic(time)) },
  };
  const make = { model: "KESTRIN-G1", serial: "KG1-6001", firmware: "2.4.1" };
  return createBoard(housing, make, [{ info: { gps: 1 }, signals }]);
};

/** The van that does the round of the town's four places. */
export const deliveryVan = (devices: Devices) =>
  devices.named("KG1-6001") ??
  devices.add({
    name: "KG1-6001",
    label: "Delivery van",
    type: "KESTRIN-G1",
    build: tracker,
    every: 2 * SECOND,
    place: { site: "Harbour plant", room: "Packing hall" },
    isMobile: true,
  });

export function placesZone(devices: Devices) {
  const [line, chill, office] = ["KC8-1001", "KT1-4001", "KT1-4002"].map((name) => devices.named(name));
  // Shared by the plan and the map, so the chill room and the cold store show the same reading
  // with the same limits.
  const cold = { bind: reading(chill, "temperature"), warn: 5, crit: 7 };
  // `navTo` holds the id of another zone, such as "zSwitches" or "zMedia", so renaming a zone
  // means changing the pins too. "Boiler" has neither a binding nor a target and is only a label.
  const onPlan = [
    { x: 34, y: 39, label: "Line", navTo: "zSwitches", bind: { deviceId: line?.record.id } },
    { x: 78, y: 35, label: "Chill room", ...cold },
    { x: 23, y: 83, label: "CO₂", bind: reading(office, "co2"), warn: 900, crit: 1400 },
    { x: 52, y: 83, label: "Boiler" },
    { x: 86, y: 80, label: "Cameras", navTo: "zMedia" },
  ];
  // The coordinates are those of the van's tour, so it passes the pins that are shown here.
  const onMap = [
    { ...PLANT, label: "Packing plant", navTo: "zSwitches" },
    { ...COLD_STORE, label: "Cold store", ...cold },
    { ...WAREHOUSE, label: "Warehouse", bind: reading(office, "humidity"), warn: 70, crit: 85 },
    { ...HARBOUR, label: "Harbour yard", navTo: "zMedia" },
  ];
  const tiles: Tile[] = [
    {
      type: "floorplan",
      label: "Ground floor",
      box: [0, 0, 6, 6],
      phone: [0, 0, 12, 5],
      opts: { image: PLAN, pins: onPlan },
    },
    {
      type: "gpsmap",
      label: "Delivery van",
      box: [6, 0, 6, 6],
      phone: [0, 5, 12, 5],
      bind: reading(deliveryVan(devices), "speed"),
    },
    { type: "sitemap", label: "Our places", box: [0, 6, 6, 5], phone: [0, 10, 12, 4], opts: { pins: onMap } },
    { type: "scene3d", label: "The plant in 3D", box: [6, 6, 6, 5], phone: [0, 14, 12, 4] },
  ];
  return zone("zPlaces", "Places", tiles, { icon: "🗺️" });
}
