/*
 * Builds the zone of tiles that gather several devices at once: a table of readings, a summary of
 * machines, two area charts and the alarms. The table and the summary have no binding of their
 * own. Their rows carry one each, spread flat into the row beside its label and limits.
 */
import type { Devices } from "../../device/devices";
import { reading, type Tile, zone } from "../designing";

const HEAT = [
  { at: 10, color: "#38bdf8" },
  { at: 30, color: "#ff7a9c" },
];

export function summariesZone(devices: Devices) {
  const [line, pump, chill, office, meter] = ["KC8-1001", "KS1-2001", "KT1-4001", "KT1-4002", "KM3-5001"].map(
    (name) => devices.named(name),
  );
  // The label follows the spread, so it wins over anything of that name in the reading. For the
  // pump's signal `invert` makes falling values the bad ones, so it warns towards -80 and not
  // towards -60.
  const rows = [
    { ...reading(chill, "temperature"), label: "Chill room", unit: "°C", warn: 5, crit: 7, max: 8 },
    { ...reading(office, "temperature"), label: "Office", unit: "°C", max: 35, ramp: HEAT },
    { ...reading(office, "humidity"), label: "Humidity", unit: "%", max: 100 },
    { ...reading(office, "co2"), label: "CO₂", unit: " ppm", warn: 900, crit: 1400, max: 1500 },
    { ...reading(meter, "addon1_power"), label: "Power", unit: " W" },
    { ...reading(pump, "wifi_rssi"), label: "Pump's signal", unit: " dBm", warn: -70, invert: true },
  ];
  const stopped = { label: "Stopped", color: "#FF5A65" };
  const running = { label: "Running", color: "#22C58B" };
  // Covers outputs that report numbers and those that report booleans; object keys are strings, so
  // `false` here is the key "false".
  const stateMap = { 0: stopped, false: stopped, 1: running, true: running };
  // `truthy` lists the stopped values, because being stopped is what the summary counts, under its
  // `alarmWord`.
  const machine = (label: string, bind: object) => ({
    ...bind,
    label,
    valueType: "bool",
    truthy: [0, false],
    stateMap,
  });
  // "Wrapper" gets an empty binding, so its row has a name but no device to read.
  const machines = [
    machine("Conveyor", reading(line, "do1")),
    machine("Exhaust fan", reading(line, "do3")),
    machine("Wash pump", reading(line, "do4")),
    machine("Label printer", reading(line, "do5")),
    machine("Boiler pump", reading(pump, "do1")),
    machine("Wrapper", {}),
  ];
  // The order on a phone differs from this list: the table comes last there, at row 11, where the
  // alarms end.
  const tiles: Tile[] = [
    {
      type: "area",
      label: "Chill room",
      box: [0, 0, 3, 3],
      phone: [0, 0, 6, 2],
      bind: reading(chill, "temperature"),
      opts: { unit: "°C", warn: 5, crit: 7 },
    },
    {
      type: "area",
      label: "Offices",
      box: [3, 0, 3, 3],
      phone: [6, 0, 6, 2],
      bind: reading(office, "co2"),
      opts: { unit: "ppm", warn: 1200, crit: 1400, transparent: false },
    },
    { type: "table", label: "Readings", box: [0, 3, 6, 5], phone: [0, 11, 12, 5], opts: { rows } },
    {
      type: "fleetsummary",
      label: "Machines",
      box: [6, 0, 6, 4],
      phone: [0, 2, 12, 4],
      opts: { rows: machines, alarmWord: "stopped" },
    },
    { type: "alarms", box: [6, 4, 6, 4], phone: [0, 6, 12, 5] },
  ];
  return zone("zSummaries", "Summaries", tiles, { icon: "📋" });
}
