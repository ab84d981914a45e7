/*
 * Builds two zones, one of meters and one of lamps and displays, mostly from channels that the
 * devices already have. Where a tile needs a signal that the line lacks, the zone fits it first
 * and binds to it afterwards. `inBlock` places the regular tiles on a grid of 12 columns, and the
 * callers choose the starting rows by hand so that blocks and single tiles don't overlap.
 */
import type { Devices } from "../../device/devices";
import { drift, HOUR, MINUTE, wave } from "../../device/signals";
import { reading, type Tile, zone } from "../designing";
import { deliveryVan } from "./places";

/**
 * Tiles of the same height in rows of `across` on a desktop and a tablet, and of two on a phone, starting at the row
 * `top`.
 */
const inBlock = (tiles: readonly Omit<Tile, "box">[], height: number, top = 0, phoneTop = 0, across = 4) =>
  tiles.map((tile, place): Tile => {
    // `across` has to divide 12 for whole columns. With 4 across and a height of 2, the tile at
    // place 5 gets column 3 and row 2; on a phone it is in the right half of the third pair, at
    // column 6 and row 4.
    const width = 12 / across;
    const box = [(place % across) * width, top + height * Math.floor(place / across), width, height] as const;
    return {
      ...tile,
      box,
      tablet: box,
      phone: [(place % 2) * 6, phoneTop + height * (place >> 1), 6, height],
    };
  });

export function metersZone(devices: Devices) {
  const [line, office, meter] = ["KC8-1001", "KT1-4002", "KM3-5001"].map((name) => devices.named(name));
  // Fitted before the "Cistern" tile below binds to it by the same key.
  line?.fit(({ seed }) => ({
    signals: { cistern: wave(seed, { low: 68, high: 79, noise: 4, span: HOUR, decimals: 0 }) },
  }));
  const tall = [
    { type: "speedo", label: "Belt speed", bind: reading(line, "adc2"), opts: { max: 40, unit: "m/min" } },
    { type: "levelbar", label: "Cistern", bind: reading(line, "cistern"), opts: { unit: "%" } },
    { type: "progress", label: "Dimmer", bind: reading(line, "dac1"), opts: { unit: "%" } },
    { type: "donut", label: "Office humidity", bind: reading(office, "humidity"), opts: { unit: "%" } },
    {
      type: "multiring",
      label: "Air pressure",
      bind: reading(line, "adc1"),
      opts: { max: 10, warn: 4.5, unit: "bar" },
    },
    { type: "battery", label: "Office sensor", bind: reading(office, "battery") },
  ];
  const flat = [
    { type: "signal", label: "Wi-Fi at the line", bind: reading(line, "wifi_rssi"), opts: { unit: "dBm" } },
    { type: "ramp", label: "Office air", bind: reading(office, "co2"), opts: { max: 1200, unit: "ppm" } },
    {
      type: "bargauge",
      label: "Main supply",
      bind: reading(meter, "addon1_power"),
      opts: { max: 12_000, scale: 0.001, unit: "kW" },
    },
    {
      type: "levelbar",
      label: "Valve",
      bind: reading(line, "dac2"),
      opts: { orient: "horizontal", unit: "%" },
    },
  ];
  // The six tall tiles fill one line of height 3, so the flat ones start at row 3. On a phone they
  // make three pairs of height 3, hence 9. Another tall tile would need both numbers raised.
  return zone("zMeters", "Meters", [...inBlock(tall, 3, 0, 0, 6), ...inBlock(flat, 2, 3, 9)], { icon: "🌡️" });
}

export function lampsZone(devices: Devices) {
  // The names and the variables pair up by position, so a change to one list needs the same change
  // in the other.
  const [line, chill, meter, freezer] = ["KC8-1001", "KT1-4001", "KM3-5001", "KS1-2002"].map((name) =>
    devices.named(name),
  );
  line?.fit(({ seed }) => {
    const wind = drift(seed, 3 * MINUTE);
    // The light steps once a minute through a cycle of four: 2 for two minutes, then 1, then 0.
    // The wind swings up to 60 either side of 250, so with a drift between -1 and 1 it stays from
    // 190 to 310 and never crosses north.
    return {
      signals: {
        bay_light: { at: (time) => [2, 2, 1, 0][Math.floor(time / MINUTE) % 4]! },
        wind_from: { at: (time) => Math.round(250 + 60 * wind(time)) },
      },
    };
  });
  const stateMap = { 1: { label: "Running" }, 0: { label: "Standing" } };
  // Where `channel: undefined` follows the spread, it overrides the channel from `reading` and
  // leaves the tile bound to the device as a whole. `deliveryVan` adds the van if no zone has done
  // so yet, so this zone doesn't depend on the one with the map.
  const tiles = [
    { type: "status", label: "Conveyor", bind: { ...reading(line, "do1"), stateMap } },
    { type: "beacon", label: "Horn", bind: reading(line, "do6") },
    { type: "devstatus", label: "Freezer fan", bind: { ...reading(freezer, ""), channel: undefined } },
    { type: "trafficlight", label: "Loading bay", bind: reading(line, "bay_light") },
    {
      type: "lcd",
      label: "Chill room",
      bind: reading(chill, "temperature"),
      opts: { unit: "°C", decimals: 1 },
    },
    {
      type: "segment",
      label: "Parts",
      bind: reading(line, "counter1"),
      opts: { digits: 8, zeroPad: true, lcdColour: "#ffb020" },
    },
    { type: "compass", label: "Wind", bind: reading(line, "wind_from") },
    { type: "clock", label: "Local time" },
    {
      type: "counter",
      label: "Rejects",
      bind: { ...reading(line, "counter2"), rpc: "setCounter", index: 2 },
    },
    {
      type: "gpsstatus",
      label: "Delivery van",
      bind: { ...reading(deliveryVan(devices), ""), channel: undefined },
    },
  ];
  // Ten tiles, four across, leave the right half of the third line free, which starts at row 4;
  // this fills it. On a phone the five pairs end at row 10.
  const health: Tile = {
    type: "health",
    label: "Packing line",
    bind: { ...reading(line, ""), channel: undefined },
    box: [6, 4, 6, 2],
    tablet: [6, 4, 6, 2],
    phone: [0, 10, 12, 2],
  };
  // Sits below the whole block at row 6, and on a phone below the health tile, which takes rows 10
  // and 11. The scale turns watts into kilowatts.
  const stats: Tile = {
    type: "stats",
    label: "Main supply",
    bind: reading(meter, "addon1_power"),
    opts: { scale: 0.001, unit: "kW", hours: 24 },
    box: [0, 6, 6, 2],
    tablet: [0, 6, 6, 2],
    phone: [0, 12, 12, 2],
  };
  return zone("zLamps", "Lamps and displays", [...inBlock(tiles, 2), health, stats], { icon: "🚦" });
}
