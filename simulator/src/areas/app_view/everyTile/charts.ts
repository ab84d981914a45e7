/*
 * Builds a zone with a range of chart tiles, bound to devices of the demo. Some tiles have a
 * single binding, others a series of labelled ones made by `named`. Building it also changes a
 * device: the line gets three extra signals for the states of its machines, which the state charts
 * then refer to.
 */
import type { Device } from "../../device/device";
import type { Devices } from "../../device/devices";
import { drift, HOUR, MINUTE, type Signal } from "../../device/signals";
import { reading, type Tile, zone } from "../designing";

/** Works most of the time, with pauses, and now and then breaks down. */
const machineState = (seed: number): Signal => {
  const [demand, wear] = [drift(seed, 50 * MINUTE), drift(seed + 1, HOUR / 3)];
  // Wear is checked first, so a machine with wear 0.9 and demand -0.5 is in "fault", not "idle".
  return { at: (time) => (wear(time) > 0.82 ? "fault" : demand(time) < -0.3 ? "idle" : "running") };
};

const stateMap = {
  running: { label: "Running", color: "#22c58b" },
  idle: { label: "Idle", color: "#94a3b8" },
  fault: { label: "Fault", color: "#ff5a65" },
};

/**
 * A series holds several bindings under one tile, so each needs a label of its own.
 */
const named = (device: Device | undefined, channel: string, label: string) => ({
  ...reading(device, channel),
  label,
});

export function chartsZone(devices: Devices) {
  const [line, chill, office, meter] = ["KC8-1001", "KT1-4001", "KT1-4002", "KM3-5001"].map((name) =>
    devices.named(name),
  );
  const machines = ["Wrapper", "Labeller", "Stacker"];
  // The signal names must match those bound in `states` below. Each machine uses two neighbouring
  // seeds, so the step of 7919 keeps them apart: the first has seed and seed + 1, the second seed
  // + 7919 and seed + 7920. Without the device nothing is added.
  line?.fit(({ seed }) => ({
    signals: Object.fromEntries(
      machines.map((_, place) => [`machine${place + 1}`, machineState(seed + 7919 * place)]),
    ),
  }));
  const states = machines.map((name, place) =>
    Object.assign(named(line, `machine${place + 1}`, name), { stateMap }),
  );
  const supplies = ["Main supply", "Cold store", "Offices"].map((name, place) =>
    named(meter, `addon${place + 1}_power`, name),
  );
  const power = reading(meter, "addon1_power");
  // Turns watts into kilowatts: 2500 becomes 2.5.
  const kilowatts = { scale: 0.001, unit: "kW" };
  const rooms = [
    named(office, "temperature", "Office"),
    named(line, "sensor1", "Hall"),
    named(chill, "temperature", "Chill room"),
  ];
  const charts: Omit<Tile, "box">[] = [
    { type: "chart", label: "Chill room", bind: reading(chill, "temperature"), opts: { unit: "°C" } },
    { type: "statetimeline", label: "Machines", opts: { series: states } },
    {
      type: "areachart",
      label: "Office air",
      bind: reading(office, "co2"),
      opts: { unit: "ppm", decimals: 0, hours: 12, compare: true },
    },
    {
      type: "barchart",
      label: "Main supply",
      bind: power,
      opts: { ...kilowatts, hours: 24, bucket: 60, agg: "max" },
    },
    { type: "multichart", label: "Temperatures", opts: { series: rooms, hours: 48 } },
    { type: "pie", label: "Power now", opts: { series: supplies, decimals: 0 } },
    { type: "heatmap", label: "The plant's week", bind: power, opts: kilowatts },
    {
      type: "histogram",
      label: "Air pressure",
      bind: reading(line, "adc1"),
      opts: { unit: "bar", hours: 24, bins: 16 },
    },
    { type: "statushistory", label: "Machines by the hour", opts: { series: states } },
    {
      type: "multichart",
      label: "Cold store and offices",
      opts: { series: supplies.slice(1), chartType: "bar", hours: 12 },
    },
  ];
  const tiles = charts.map((tile, place): Tile => {
    // Two charts to a line, as the shift halves the place and rounds down. The fourth, at place 3,
    // gets column 6 and row 4; on a phone, where charts are stacked at full width, it starts at
    // row 12.
    const box = [(place % 2) * 6, 4 * (place >> 1), 6, 4] as const;
    return { ...tile, box, tablet: box, phone: [0, 4 * place, 12, 4] };
  });
  return zone("zCharts", "Charts", tiles, { icon: "📈" });
}
