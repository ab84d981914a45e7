/** The groups of kinds that are drawn and behave alike. An island is drawn by the web application. */
export type KindGroup =
  | "place"
  | "moreControl"
  | "meter"
  | "display"
  | "lamp"
  | "levelControl"
  | "button"
  | "chart"
  | "text"
  | "media"
  | "switch"
  | "status"
  | "reading"
  | "gauge"
  | "symbol"
  | "island";

/**
 * Rows are read by position, so a new member belongs at the end. `AppKind` takes the group, both
 * sizes and the mark: "dimmer" becomes a control of 3 by 2 cells that needs a device, "gas" has no
 * mark and so needs a device without being a control, and "clock" is unbound and needs none. There
 * is one mark at most, so no kind can be both a control and unbound. `Option` is any string by
 * default, because `OptionKey` is derived from the catalogue, and checking the catalogue against
 * it would make its type refer to itself.
 */
type Row<Option = string> = readonly [
  group: KindGroup,
  /** The cells that a new one takes. */
  w: number,
  h: number,
  /** The unit of its device's reports, unless the tile names another. */
  unit: string,
  /** What the editor offers for it, in this order. */
  options: readonly Option[],
  /** A control sends commands; an unbound kind does without a device of its own. */
  mark?: "control" | "unbound",
];

/**
 * `as const` here and on the lists below keeps the exact words. Without it each list would be a
 * `string[]`, and `OptionKey` would widen to any string. Rows outside the "reading" group share
 * this list too, such as "battery" and "proximity", so a word added here turns up in the editor
 * for them as well.
 */
const reading = ["unit", "decimals", "warn", "crit"] as const;
/**
 * The list above with a range put before the two thresholds. The group doesn't decide which of
 * them a kind gets: among the meters, "progress" takes this one, while "speedo", "battery" and
 * "signal" take the shorter one and so offer no "min" or "max".
 */
const level = ["unit", "decimals", "min", "max", "warn", "crit"] as const;
/**
 * For controls that set a number; each row that uses it is marked "control". Its "min" and "max"
 * are the same keys as in the list above, so in a tile's "opts" they are stored under the same
 * names.
 */
const setLevel = ["unit", "min", "max", "step"] as const;
/**
 * Every row of the "chart" group begins with these two, and some add their own after them: "chart"
 * offers "unit", "hours", "compare" in that order. "stats" uses the list as well, though it is a
 * display.
 */
const past = ["unit", "hours"] as const;
/**
 * Each row with these two is marked "control", but not the other way round: "dimmer" and "select"
 * send commands without offering them. Where they are spread into a longer list, their place there
 * is their place in the editor, so "counter" shows them after its thresholds.
 */
const confirmed = ["confirm", "confirmText"] as const;

/** Every kind of tile, in the order of the library. */
export const catalogue = {
  switch: ["switch", 2, 2, "", confirmed, "control"],
  toggle: ["switch", 2, 2, "", confirmed, "control"],
  dimmer: ["levelControl", 3, 2, "%", setLevel, "control"],
  rgblight: ["switch", 2, 2, "", confirmed, "control"],
  ac: ["switch", 2, 2, "", confirmed, "control"],
  smartplug: ["switch", 2, 2, "", confirmed, "control"],
  waterheater: ["switch", 2, 2, "", confirmed, "control"],
  tv: ["switch", 2, 2, "", confirmed, "control"],
  speaker: ["switch", 2, 2, "", confirmed, "control"],
  cctv: ["status", 2, 2, "", []],
  lock: ["switch", 2, 2, "", confirmed, "control"],
  garage: ["switch", 2, 2, "", confirmed, "control"],
  doorbell: ["button", 2, 2, "", confirmed, "control"],
  doorsensor: ["status", 2, 2, "", []],
  window: ["status", 2, 2, "", []],
  motion: ["status", 2, 2, "", []],
  gas: ["reading", 2, 2, "ppm", reading],
  smoke: ["status", 2, 2, "", []],
  thermo: ["reading", 2, 2, "°C", reading],
  humidity: ["reading", 2, 2, "%", reading],
  fan: ["switch", 2, 2, "", confirmed, "control"],
  scene: ["button", 2, 2, "", [...confirmed, "onValue"], "control"],
  clock: ["display", 3, 2, "", [], "unbound"],
  motorimg: ["symbol", 2, 2, "", confirmed, "control"],
  motor: ["symbol", 2, 2, "", confirmed, "control"],
  pump: ["symbol", 2, 2, "", confirmed, "control"],
  drive: ["reading", 2, 2, "Hz", reading],
  plc: ["status", 2, 2, "", []],
  estop: ["status", 2, 2, "", []],
  proximity: ["status", 2, 2, "", reading],
  conveyor: ["symbol", 2, 2, "", confirmed, "control"],
  screwconveyor: ["symbol", 2, 2, "", confirmed, "control"],
  robotarm: ["switch", 2, 2, "", confirmed, "control"],
  transformer: ["symbol", 2, 2, "", []],
  coolingtower: ["symbol", 2, 2, "", []],
  chiller: ["symbol", 2, 2, "", []],
  windturbine: ["symbol", 2, 2, "", []],
  energymeter: ["reading", 2, 2, "kWh", reading],
  vibration: ["reading", 2, 2, "mm/s", reading],
  counter: ["display", 3, 2, "", [...reading, ...confirmed], "control"],
  trafficlight: ["lamp", 2, 2, "", []],
  beacon: ["lamp", 2, 2, "", []],
  valve: ["symbol", 2, 2, "", confirmed, "control"],
  gauge: ["gauge", 3, 3, "", level],
  bargauge: ["meter", 3, 3, "", level],
  status: ["lamp", 2, 2, "", []],
  multichart: ["chart", 6, 4, "", past],
  overheadtank: ["symbol", 2, 3, "", level],
  sumptank: ["symbol", 2, 3, "", level],
  tank: ["symbol", 2, 3, "", level],
  pool: ["symbol", 2, 2, "", level],
  ballvalve: ["symbol", 2, 2, "", confirmed, "control"],
  flowmeter: ["reading", 2, 2, "L/min", reading],
  ph: ["reading", 2, 2, "pH", reading],
  tds: ["reading", 2, 2, "ppm", reading],
  watermeter: ["reading", 2, 2, "m³", reading],
  floatswitch: ["status", 2, 2, "", []],
  silo: ["symbol", 2, 3, "", level],
  progress: ["meter", 3, 3, "", level],
  chart: ["chart", 6, 4, "", [...past, "compare"]],
  soilmoisture: ["reading", 2, 2, "%", reading],
  sprinkler: ["switch", 2, 2, "", confirmed, "control"],
  raingauge: ["reading", 2, 2, "mm", reading],
  windspeed: ["reading", 2, 2, "km/h", reading],
  co2: ["reading", 2, 2, "ppm", reading],
  lux: ["reading", 2, 2, "lux", reading],
  weather: ["media", 3, 3, "", []],
  leak: ["status", 2, 2, "", []],
  gpsmap: ["place", 6, 5, "", []],
  gpsstatus: ["lamp", 2, 2, "", []],
  speedo: ["meter", 3, 3, "", reading],
  fuel: ["reading", 2, 2, "%", reading],
  odometer: ["reading", 2, 2, "km", reading],
  ignition: ["status", 2, 2, "", []],
  vehicle: ["status", 2, 2, "", []],
  geofence: ["status", 2, 2, "", []],
  battery: ["meter", 3, 3, "%", reading],
  signal: ["meter", 3, 3, "", reading],
  pushbutton: ["button", 2, 2, "", [...confirmed, "momentary", "onValue", "offValue"], "control"],
  secureaction: ["moreControl", 3, 3, "", ["buttonText", "requirePin"], "control"],
  cover: ["moreControl", 3, 3, "", confirmed, "control"],
  flag: ["switch", 2, 2, "", confirmed, "control"],
  knob: ["levelControl", 3, 2, "", setLevel, "control"],
  stepper: ["levelControl", 3, 2, "", setLevel, "control"],
  thermostat: ["moreControl", 3, 3, "°", setLevel, "control"],
  setpoint: ["levelControl", 3, 2, "", setLevel, "control"],
  colorpicker: ["moreControl", 3, 3, "", [], "control"],
  select: ["levelControl", 3, 2, "", ["options"], "control"],
  modeselect: ["levelControl", 3, 2, "", ["options"], "control"],
  message: ["text", 3, 2, "", ["showTime", "mono"]],
  log: ["text", 4, 4, "", ["hours", "maxLines", "showTs", "wrap"]],
  console: ["text", 4, 4, "", ["placeholder", "prompt", "maxLines"], "control"],
  textinput: ["moreControl", 3, 3, "", ["placeholder"], "control"],
  password: ["moreControl", 3, 3, "", ["placeholder"], "control"],
  jsonview: ["text", 4, 4, "", []],
  richtext: ["text", 4, 4, "", ["html"], "unbound"],
  table: ["media", 6, 4, "", [], "unbound"],
  camera: ["media", 5, 4, "", ["url"], "unbound"],
  alarms: ["place", 4, 4, "", [], "unbound"],
  iframe: ["media", 5, 4, "", ["url"], "unbound"],
  qrcode: ["media", 3, 3, "", ["text"], "unbound"],
  compass: ["display", 3, 2, "", []],
  panel: ["text", 6, 4, "", [], "unbound"],
  value: ["reading", 2, 2, "", reading],
  stats: ["display", 3, 2, "", past],
  lcd: ["display", 3, 2, "", ["digits", "zeroPad"]],
  segment: ["display", 3, 2, "", ["digits", "zeroPad"]],
  multiring: ["meter", 3, 3, "", level],
  levelbar: ["meter", 2, 3, "", level],
  ramp: ["meter", 3, 3, "", level],
  donut: ["meter", 3, 3, "", level],
  fleetsummary: ["place", 6, 4, "", [], "unbound"],
  statetimeline: ["chart", 6, 4, "", past],
  statushistory: ["chart", 6, 4, "", past],
  heatmap: ["chart", 6, 4, "", [...past, "days"]],
  histogram: ["chart", 6, 4, "", [...past, "bins"]],
  health: ["lamp", 2, 2, "", []],
  areachart: ["chart", 6, 4, "", past],
  barchart: ["chart", 6, 4, "", [...past, "compare"]],
  pie: ["chart", 6, 4, "", past],
  devstatus: ["lamp", 2, 2, "", []],
  contact: ["status", 2, 2, "", []],
  text: ["text", 3, 1, "", [], "unbound"],
  line: ["text", 4, 1, "", ["thickness"], "unbound"],
  image: ["symbol", 2, 2, "", [], "unbound"],
  area: ["place", 3, 3, "", []],
  floorplan: ["place", 6, 5, "", [], "unbound"],
  sitemap: ["place", 6, 5, "", [], "unbound"],
  scene3d: ["island", 8, 6, "", [], "unbound"],
  compressor: ["symbol", 2, 2, "", confirmed, "control"],
  mixer: ["symbol", 2, 2, "", confirmed, "control"],
  controlvalve: ["symbol", 2, 2, "", confirmed, "control"],
  checkvalve: ["symbol", 2, 2, "", []],
  vessel: ["symbol", 2, 3, "", level],
  boiler: ["symbol", 2, 2, "", []],
  hx: ["symbol", 2, 2, "", []],
  filter: ["symbol", 2, 2, "", []],
  solarpanel: ["symbol", 2, 2, "", []],
  pipe: ["symbol", 3, 1, "", []],
  instrument: ["symbol", 2, 2, "", []],
} as const satisfies Record<string, Row>;

/**
 * Follows the catalogue by itself: a new row adds its key here. This works because the catalogue
 * is checked with `satisfies`; annotated as a `Record<string, Row>`, it would lose its exact keys
 * and this would be plain `string`.
 */
export type KindKey = keyof typeof catalogue;

/** A setting of some kinds only, stored under this key in the tile's "opts". */
export type OptionKey = (typeof catalogue)[KindKey][4][number];

/** The keys of one group, for a table that must name each of them. */
export type KindOf<Group extends KindGroup> = {
  /**
   * Each key maps to itself if its row's group fits and to `never` if not. Looking up all keys
   * then joins the results into a union, from which `never` vanishes: "button" gives "doorbell",
   * "scene" and "pushbutton". A union of groups works too, and a row that moves to another group
   * changes the result with it.
   */
  [Key in KindKey]: (typeof catalogue)[Key][0] extends Group ? Key : never;
}[KindKey];

/**
 * For looking up a key that may be any string: an unknown one gives undefined, whereas indexing
 * the plain object with a word like "constructor" would find an inherited member. The map keeps
 * the order in which the rows are written, and `AppKind` takes its order from here. That holds
 * only while no key looks like a whole number, since an object lists such keys first.
 */
export const kindRows: ReadonlyMap<string, Row<OptionKey>> = new Map(Object.entries(catalogue));
