/*
 * Builds a two-zone dashboard: a process picture of a wash plant, and a legend that shows one tile
 * for each symbol in a table. Small helpers turn a device and a channel into the bind and opts of
 * a tile, and both zones spread these into their tiles, so a symbol reads alike in the picture and
 * in the legend. The picture has its boxes written by hand, while the legend computes them from
 * the place in the table. The devices are looked up by name first, because both zones draw on
 * them.
 */
import type { Device } from "../device/device";
import type { Devices } from "../device/devices";
import { design, output, reading, zone, type Tile } from "./designing";

/**
 * The markup must be percent-encoded: a bare # in a colour such as #ffb020 would start the
 * fragment of the data URL and cut the picture off there.
 */
const WARNING_SIGN = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
    <path d="M50 12 92 86H8z" fill="#ffb020" stroke="#11151f" stroke-width="5" stroke-linejoin="round"/>
    <path d="m54 34-14 26h10l-4 18 16-28H51z" fill="#11151f"/>
  </svg>`,
)}`;

/**
 * What a tile shows and how, without its type, label or place, so that it can be spread into any
 * tile. In rinseLevel, scale and offset turn 1500 into -100 + 100 = 0 and 750 into 50, whereas
 * min, max, warn and crit are given as distances. That is why min is greater than max there.
 */
type Look = Pick<Tile, "bind" | "opts">;

/** The sensor hangs above the water and reports how far away that is, in millimetres. */
const rinseLevel = (line: Device | undefined): Look => ({
  bind: { ...reading(line, "sensor2"), scale: -1 / 15, offset: 100 },
  opts: { unit: "%", decimals: 0, min: 1500, max: 0, warn: 1150, crit: 1350 },
});

const pressure = (line: Device | undefined): Look => ({
  bind: reading(line, "adc1"),
  opts: { unit: "bar", min: 0, max: 10, warn: 7, crit: 8.5 },
});

/**
 * Reads dac2 and also names the call that sets it. The channel and the index must point to the
 * same output, or the valve would show one and move another.
 */
const opening = (line: Device | undefined): Look => ({
  bind: { ...reading(line, "dac2"), rpc: "setDac", index: 2 },
  opts: { unit: "%" },
});

/**
 * The caller's opts are spread last, so they can add limits, as the sump does with warn 40 and
 * crit 85, or replace the unit and decimals.
 */
const percent = (device: Device | undefined, channel: string, opts: object = {}): Look => ({
  bind: reading(device, channel),
  opts: { unit: "%", decimals: 0, ...opts },
});

/** Water is drawn, heated and led to the washer of the packing line. The second zone has every symbol there is. */
export function washPlant(devices: Devices) {
  // Names and variables pair up by position, so a name added to one list must be added at the same
  // place in the other.
  const [line, boiler, office, chill, freezer] = [
    "KC8-1001",
    "KS1-2001",
    "KT1-4002",
    "KT1-4001",
    "KS1-2002",
  ].map((name) => devices.named(name));
  // Pipes along one stretch share a binding and so change together. The inlet pipes and the filter
  // read dac2, the channel that the inlet valve sets.
  const [washing, heating, inlet] = [reading(line, "do4"), reading(boiler, "do1"), reading(line, "dac2")];
  const askFirst = { confirm: true, confirmText: "Is the washer's hood closed?" };
  // A box is x, y, width, height on a grid whose tiles end at column 12 at the latest. Pipes have
  // to touch what they join: the one at [10, 2, 1, 1] ends at row 3, where the rinse tank begins,
  // and the one at [10, 6, 1, 1] leads from the tank's lower edge to the wash pump at row 7.
  const plant: Tile[] = [
    { type: "overheadtank", label: "Roof tank", box: [0, 0, 3, 3], ...percent(office, "battery") },
    { type: "pipe", box: [3, 1, 1, 1], bind: inlet },
    { type: "controlvalve", label: "Inlet", box: [4, 0, 2, 3], ...opening(line) },
    { type: "pipe", box: [6, 1, 1, 1], bind: inlet },
    { type: "filter", label: "Filter", box: [7, 0, 2, 3], bind: inlet },
    { type: "pipe", box: [9, 1, 2, 1], bind: inlet },
    { type: "pipe", box: [10, 2, 1, 1], bind: inlet },
    { type: "tank", label: "Rinse tank", box: [9, 3, 3, 3], ...rinseLevel(line) },
    { type: "boiler", label: "Boiler", box: [0, 3, 3, 3], bind: heating },
    { type: "pipe", box: [3, 4, 1, 1], bind: heating },
    { type: "pump", label: "Boiler pump", box: [4, 3, 3, 3], bind: output(boiler, 1) },
    { type: "pipe", box: [7, 4, 2, 1], bind: heating },
    { type: "pipe", box: [10, 6, 1, 1], bind: washing },
    { type: "pump", label: "Wash pump", box: [9, 7, 3, 3], bind: output(line, 4), opts: askFirst },
    { type: "conveyor", label: "Conveyor", box: [0, 7, 3, 3], bind: output(line, 1) },
    { type: "instrument", label: "Air", box: [4, 7, 3, 3], ...pressure(line) },
    { type: "flowmeter", label: "Water inlet", box: [0, 10, 6, 2], bind: reading(line, "sensor3") },
    {
      type: "value",
      label: "Belt speed",
      box: [6, 10, 6, 2],
      bind: reading(line, "adc2"),
      opts: { unit: "m/min" },
    },
  ];

  const always = { bind: reading(line, "adc1") };
  const [belt, fan, spare] = [1, 3, 8].map((index) => ({ bind: output(line, index) }));
  // The order decides the place in the legend: the first eight entries get the tall boxes, so a
  // new entry near the top pushes another out of those rows.
  const symbols: [type: string, label: string, look: Look | undefined][] = [
    ["tank", "Tank", rinseLevel(line)],
    ["overheadtank", "Overhead tank", percent(office, "battery")],
    ["sumptank", "Sump", percent(chill, "humidity", { warn: 40, crit: 85 })],
    ["silo", "Silo", percent(office, "humidity")],
    ["vessel", "Vessel", pressure(line)],
    ["pool", "Pool", percent(chill, "battery")],
    ["instrument", "Instrument", pressure(line)],
    ["pipe", "Pipe", always],
    ["pump", "Pump", { bind: output(boiler, 1) }],
    ["motor", "Motor", fan],
    ["motorimg", "Drive", belt],
    ["compressor", "Compressor", fan],
    ["mixer", "Mixer", belt],
    ["conveyor", "Conveyor", belt],
    ["screwconveyor", "Screw", belt],
    ["filter", "Filter", always],
    ["valve", "Gate valve", spare],
    ["ballvalve", "Ball valve", spare],
    ["controlvalve", "Control valve", opening(line)],
    ["checkvalve", "Check valve", always],
    ["hx", "Exchanger", always],
    ["boiler", "Boiler", { bind: heating }],
    ["coolingtower", "Cooling tower", always],
    ["chiller", "Chiller", { bind: reading(freezer, "do1") }],
    ["solarpanel", "Solar panel", { bind: reading(office, "lux") }],
    ["windturbine", "Wind turbine", always],
    [
      "transformer",
      "Transformer",
      { bind: reading(line, "addon1_voltage"), opts: { unit: "V", decimals: 0 } },
    ],
    ["image", "Live parts", { opts: { image: WARNING_SIGN } }],
  ];
  const legend = symbols.map(([type, label, look], place): Tile => {
    // Four symbols make a row. The first two rows start at 0 and 3 and end at 6, and 2 + 2 * row
    // carries on from there without a gap: place 9 is row 2, column 1, which gives the box [3, 6,
    // 3, 2].
    const [row, column] = [Math.floor(place / 4), place % 4];
    // Tanks are tall, and fill the first two rows.
    const [y, h] = row < 2 ? [3 * row, 3] : [2 + 2 * row, 2];
    return { type, label, box: [3 * column, y, 3, h], ...look };
  });
  return design([
    zone("zWash", "Wash water", plant, { icon: "💧" }),
    zone("zLegend", "Symbols", legend, { icon: "📖" }),
  ]);
}
