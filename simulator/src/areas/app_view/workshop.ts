/*
 * Builds the current design of a workshop together with three saved versions of it. One function
 * makes the design at any stage by taking the first few bench tiles and the first few zones, so
 * the order of both lists tells what was added when. The versions are JSON text with the large
 * background picture taken out, while the current design stays an object that holds the picture.
 * The unknown fields sit at tile, zone and design level, so that a loss at any of these can be
 * noticed.
 */
import type { Devices } from "../device/devices";
import { design, inLines, output, reading, zone, type Tile } from "./designing";

const HOUR = 3_600_000;

/** A perforated sheet, hole by hole: too large a picture for a stored version to contain. */
const PEGBOARD = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 240 320' fill='#b4793a' fill-opacity='.16'>${Array.from(
    { length: 300 },
    (_, hole) => `<circle cx='${8 + (hole % 15) * 16}' cy='${8 + Math.floor(hole / 15) * 16}' r='2'/>`,
  ).join("")}</svg>`,
)}`;

/** A design with earlier versions, and with everything that an editor must preserve, including unknown fields. */
export function workshop(devices: Devices, now: number) {
  const [line, pump, office] = ["KC8-1001", "KS1-2001", "KT1-4002"].map((name) => devices.named(name));
  // Binds to the variable "air" and not to a device. The design must declare a variable of that
  // name, which asOf does by pointing it at the office sensor.
  const air = (channel: string) => ({ deviceId: "var:air", deviceName: "air", channel });
  // Older versions take their tiles from the front of this list, so a new tile belongs at the end
  // unless the history should change too.
  const bench: Tile[] = [
    { type: "switch", label: "Bench light", box: [0, 0, 3, 2], phone: [0, 0, 6, 2], bind: output(line, 2) },
    { type: "fan", label: "Extractor", box: [3, 0, 3, 2], phone: [6, 0, 6, 2], bind: output(line, 3) },
    {
      type: "thermo",
      label: "Temperature",
      box: [6, 0, 3, 2],
      phone: [0, 2, 6, 2],
      bind: air("temperature"),
      opts: { radius: 8, futureOption: { kept: true } },
    },
    { type: "co2", label: "Air", box: [9, 0, 3, 2], phone: [6, 2, 6, 2], bind: air("co2") },
    {
      type: "smartplug",
      label: "Main supply",
      box: [0, 2, 4, 2],
      phone: [0, 4, 12, 2],
      bind: output(line, 5),
      opts: { locked: true, confirm: true },
    },
    { type: "humidity", label: "Humidity", box: [4, 2, 4, 2], phone: [0, 6, 6, 2], bind: air("humidity") },
  ];
  const washBay: Tile[] = [
    { type: "tank", label: "Rinse tank", box: [0, 0, 3, 3], bind: reading(office, "humidity") },
    { type: "pipe", box: [3, 1, 2, 1], bind: reading(pump, "do1") },
    { type: "pump", label: "Pump", box: [5, 0, 3, 3], bind: output(pump, 1) },
    { type: "pipe", box: [8, 1, 2, 1], bind: reading(pump, "do1") },
    { type: "valve", label: "Drain", box: [10, 0, 2, 3], bind: output(line, 4) },
    { type: "switch", label: "Bay light", box: [0, 3, 3, 2], bind: output(line, 8) },
  ];
  // These tiles carry no box of their own, unlike those of the other two zones; they are handed to
  // inLines in the order wanted.
  const store = inLines([
    { type: "garage", label: "Store door", bind: output(line, 7) },
    { type: "lux", label: "Daylight", bind: reading(office, "lux") },
    { type: "value", label: "Air pressure", bind: reading(office, "pressure"), opts: { unit: "hPa" } },
  ]);

  // Without the office device both values are undefined, and the variable is still declared.
  const { id: deviceId, label: deviceName } = office?.record ?? {};
  // asOf(4, 2) gives the first four bench tiles and leaves out the store; asOf(2, 1) gives two
  // tiles and the bench alone.
  const asOf = (benchTiles: number, zones: number) => {
    const all = [
      zone("zBench", "Bench", bench.slice(0, benchTiles), { icon: "🛠️", bg: PEGBOARD, futureNote: "kept" }),
      zone("zWash", "Wash bay", washBay, { icon: "🚿" }),
      zone("zStore", "Store", store, { icon: "📦" }),
    ];
    const { kestrin } = design(all.slice(0, zones), {
      variables: [{ name: "air", deviceId, deviceName }],
      futureSetting: { kept: true },
    });
    return { ...kestrin, layouts: [...kestrin.layouts, { id: "l2", name: "Wall screen", groups: [] }] };
  };
  // The picture is percent-encoded, so JSON.stringify leaves its text unchanged and replace can
  // find it. A string pattern replaces only the first match, which is enough while a single zone
  // uses the picture.
  const version = (hoursAgo: number, kestrin: object) => ({
    ts: now - hoursAgo * HOUR,
    cfg: JSON.stringify(kestrin).replace(PEGBOARD, "__asset__"),
  });
  const kestrin = asOf(6, 3);
  // Revisions run from newest to oldest, and the newest equals the current design apart from the
  // picture.
  return {
    description: "Bench, wash bay and store",
    kestrin,
    kestrinRevisions: [version(3, kestrin), version(50, asOf(4, 2)), version(200, asOf(2, 1))],
  };
}
