/*
 * Builds dashboard designs for the demo and for trying the limits of whatever reads them. Two are
 * ordinary, one claims a later version, one is broken on purpose and one is very large. Each
 * gathers bindings from the devices, arranges tiles into zones and wraps them with `design`. Apart
 * from the broken one, they leave the ids of tiles to `zone`.
 */
import type { Devices } from "../device/devices";
import { design, inLines, output, reading, zone, type Tile } from "./designing";

/**
 * Encoding is needed because the drawing contains "#", which would otherwise end the data in the
 * address.
 */
const FROST = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 90 60" fill="#38bdf8" fill-opacity=".14">
    <path d="M0 0h90v60H0z"/><path d="M0 60V44l18-14 14 10 20-17 22 18 16-9v28z"/><path d="M0 60l28-18 18 10 18-9 26 17z"/>
  </svg>`,
)}`;

/**
 * Shared by both tiles of the chill room, so that they warn at the same temperatures.
 */
const cold = { warn: 5, crit: 7 };

/** Several zones: one for the day shift only, one for administrators, and a tile that leads from one to another. */
export function factoryFloor(devices: Devices) {
  // Names and variables match by position, so both lists must keep the same order. A device that
  // is not found leaves undefined, and its tiles get a binding without a device id.
  const [line, pump, chill, office, meter, freezer] = [
    "KC8-1001",
    "KS1-2001",
    "KT1-4001",
    "KT1-4002",
    "KM3-5001",
    "KS1-2002",
  ].map((name) => devices.named(name));
  // These get their boxes from `inLines`, four to a line, so their order is their position: "Plant
  // power", the fifth, lands at column 0, row 2. The target in `navTo` must be the id of a zone
  // below.
  const hall: Omit<Tile, "box">[] = [
    { type: "robotarm", label: "Conveyor", bind: output(line, 1) },
    { type: "switch", label: "Hall lights", bind: output(line, 2) },
    { type: "fan", label: "Exhaust fan", bind: output(line, 3) },
    { type: "sprinkler", label: "Wash pump", bind: output(line, 4), opts: { confirm: true } },
    {
      type: "value",
      label: "Plant power",
      bind: reading(meter, "addon1_power"),
      opts: { unit: "W", decimals: 0 },
    },
    { type: "energymeter", label: "Energy", bind: reading(meter, "addon1_energy"), opts: { decimals: 0 } },
    {
      type: "thermo",
      label: "Chill room",
      bind: reading(chill, "temperature"),
      opts: { ...cold, navTo: "zCold" },
    },
    { type: "co2", label: "Office air", bind: reading(office, "co2"), opts: { warn: 900, crit: 1400 } },
    { type: "garage", label: "Dock door", bind: output(line, 7) },
    { type: "smartplug", label: "Label printer", bind: output(line, 5) },
    { type: "lux", label: "Daylight", bind: reading(office, "lux") },
    { type: "humidity", label: "Office humidity", bind: reading(office, "humidity") },
  ];
  // Placed by hand for each screen, 12 columns wide. On a phone the temperature fills rows 0 to 2,
  // and the other two share the rows below it.
  const coldStore: Tile[] = [
    {
      type: "thermo",
      label: "Chill room",
      box: [0, 0, 4, 4],
      tablet: [0, 0, 6, 4],
      phone: [0, 0, 12, 3],
      bind: reading(chill, "temperature"),
      opts: cold,
    },
    {
      type: "humidity",
      label: "Humidity",
      box: [4, 0, 3, 2],
      tablet: [6, 0, 6, 2],
      phone: [0, 3, 6, 2],
      bind: reading(chill, "humidity"),
    },
    {
      type: "fan",
      label: "Freezer fan",
      box: [4, 2, 3, 2],
      tablet: [6, 2, 6, 2],
      phone: [6, 3, 6, 2],
      bind: output(freezer, 1),
    },
  ];
  const zones = [
    zone("zHall", "Packing hall", inLines(hall), { icon: "🏭" }),
    zone("zCold", "Cold store", coldStore, { icon: "❄️", bg: FROST }),
    zone("zNight", "Night shift", inLines([{ type: "speaker", label: "Horn", bind: output(line, 6) }]), {
      icon: "🌙",
      sched: { from: "22:00", to: "06:00" },
    }),
    zone(
      "zService",
      "Service",
      inLines([{ type: "waterheater", label: "Boiler pump", bind: output(pump, 1) }]),
      {
        icon: "🔧",
        adminOnly: true,
      },
    ),
  ];
  return design(zones, { rangeHours: 12 });
}

/** One design for every climate sensor of a site, through a variable. Dark, and as high as the screen. */
export function roomClimate(devices: Devices, siteId: string) {
  // Without this device the variable still exists, but has no device to begin with.
  const { id: deviceId, label: deviceName } = devices.named("KT1-4002")?.record ?? {};
  // The part after "var:" must equal the name of the variable declared below, as it takes the
  // place of a device id.
  const of = (channel: string) => ({ deviceId: "var:room", deviceName: "room", channel });
  const tiles = [
    { type: "thermo", label: "Temperature", bind: of("temperature") },
    { type: "humidity", label: "Humidity", bind: of("humidity") },
    { type: "co2", label: "CO₂", bind: of("co2"), opts: { warn: 900, crit: 1400 } },
    { type: "lux", label: "Light", bind: of("lux") },
    { type: "gas", label: "Vapours", bind: of("voc"), opts: { unit: "ppb" } },
    { type: "value", label: "Air pressure", bind: of("pressure"), opts: { unit: "hPa", decimals: 0 } },
  ];
  // Three to a line makes each tile 4 columns wide, so the six fill two lines.
  return design([zone("zRoom", "Room", inLines(tiles, 3))], {
    theme: { accent: "#18C8C8", surface: "dark" },
    fitHeight: true,
    variables: [{ name: "room", deviceId, deviceName }],
    devicesFrom: { siteId, areaId: null },
    assigned: { profiles: ["KESTRIN-T1"] },
  });
}

/**
 * The version lands beside `kind` and `layouts`; `design` writes none by itself.
 */
export const fromTheFuture = () => design([zone("z1", "Main", [])], { version: 2 });

/** What a crashed designer, a faulty import and a manual edit of the JSON leave behind. */
export function damaged(devices: Devices) {
  const chill = reading(devices.named("KT1-4001"), "temperature");
  // Written out instead of passed through `zone`, which would give them ids and whole boxes. Among
  // them are an id used twice, numbers as text, a negative row, a huge width and entries that are
  // no objects.
  const widgets = [
    {
      id: "w1",
      type: "thermo",
      x: "0",
      y: -4,
      w: 1e9,
      h: 2.7,
      style: { label: "Still readable" },
      bind: chill,
    },
    null,
    "switch",
    { id: "w1", type: "switch", x: 40, y: 3, w: 0, h: null, style: 7, bind: [], opts: "none" },
    { type: "Hologram", y: 5, w: 4, h: 2, style: { label: "<img src=x onerror=alert(1)>", color: "red;" } },
    {
      id: "w4",
      type: "value",
      y: 8,
      w: 4,
      h: 2,
      bind: { deviceId: "var:gone", channel: "level" },
      opts: { decimals: 1e6 },
    },
  ];
  // `design` takes zones of unknown type, so a bare number and a zone without widgets get through.
  // The odd settings are spread beside the layouts.
  return design([{ id: "z1", name: "What is left", widgets }, 12, { id: "z2", name: "Emptied" }], {
    cols: -3,
    rowH: "high",
    theme: [],
    bg: "https://elsewhere.example/who-is-looking.png",
  });
}

/** 300 tiles, each on a reading of its own where the company has that many. */
export function crowded(devices: Devices) {
  const all = [...devices.all.values()];
  const sensors = all.filter(({ record }) => record.type === "KESTRIN-T0");
  // Prefers one temperature per sensor. Without such sensors it takes every signal of all devices
  // at the first device's site.
  const readings =
    sensors.length > 0
      ? sensors.slice(0, 300).map((sensor) => reading(sensor, "temperature"))
      : all
          .filter(({ place }) => place?.site === all[0]?.place?.site)
          .flatMap((device) => [...device.signals.keys()].map((key) => reading(device, key)));
  const tiles = Array.from({ length: 300 }, (_, place) => {
    // Starts over when the readings run out: with 120 of them, tile 121 shows the first again.
    const bind = readings[place % readings.length];
    return { type: "value", label: `${place + 1} · ${bind?.channel}`, bind };
  });
  // Six to a line gives 50 lines of two rows, so the zone is 100 rows high.
  return design([zone("zAll", "Everything", inLines(tiles, 6))]);
}
