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
  const rows = [
    { ...reading(chill, "temperature"), label: "Chill room", unit: "°C", warn: 5, crit: 7, max: 8 },
    { ...reading(office, "temperature"), label: "Office", unit: "°C", max: 35, ramp: HEAT },
    { ...reading(office, "humidity"), label: "Humidity", unit: "%", max: 100 },
    { ...reading(office, "co2"), label: "CO₂", unit: " ppm", warn: 400, crit: 1400, max: 1500 },
    { ...reading(meter, "addon1_power"), label: "Power", unit: " W" },
    { ...reading(pump, "wifi_rssi"), label: "Pump's signal", unit: " dBm", warn: -70, invert: true },
  ];
  const tripped = { label: "Tripped", color: "#FF5A65" };
  const running = { label: "Running", color: "#22C58B" };
  const stateMap = { 1: tripped, true: tripped, 0: running, false: running };
  const machines = ["Infeed", "Filler", "Capper", "Labeller", "Sealer", "Palletiser"].map((label, place) =>
    Object.assign(reading(line, `di${place + 1}`), { label, valueType: "bool", stateMap }),
  );
  const tiles: Tile[] = [
    {
      type: "area",
      label: "Chill room",
      box: [0, 0, 3, 2],
      phone: [0, 0, 6, 2],
      bind: reading(chill, "temperature"),
      opts: { unit: "°C", warn: 5, crit: 7 },
    },
    {
      type: "area",
      label: "Offices",
      box: [3, 0, 3, 2],
      phone: [6, 0, 6, 2],
      bind: reading(office, "co2"),
      opts: { unit: "ppm", warn: 400, crit: 1400, transparent: false },
    },
    { type: "table", label: "Readings", box: [0, 2, 6, 5], phone: [0, 10, 12, 5], opts: { rows } },
    {
      type: "fleetsummary",
      label: "Packing line",
      box: [6, 0, 6, 3],
      phone: [0, 2, 12, 4],
      opts: { rows: [...machines, { label: "Wrapper" }], alarmWord: "tripped" },
    },
    { type: "alarms", box: [6, 3, 6, 4], phone: [0, 6, 12, 4] },
  ];
  return zone("zSummaries", "Summaries", tiles, { icon: "📋" });
}
