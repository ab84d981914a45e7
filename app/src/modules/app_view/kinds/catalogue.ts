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

type Row = readonly [group: KindGroup, w: number, h: number, mark?: "control" | "unbound"];

/**
 * Every kind of tile, in the order of the library, with the cells that a new one takes. A control sends commands;
 * an unbound kind does without a device of its own.
 */
export const catalogue = {
  switch: ["switch", 2, 2, "control"],
  toggle: ["switch", 2, 2, "control"],
  dimmer: ["levelControl", 3, 2, "control"],
  rgblight: ["switch", 2, 2, "control"],
  ac: ["switch", 2, 2, "control"],
  smartplug: ["switch", 2, 2, "control"],
  waterheater: ["switch", 2, 2, "control"],
  tv: ["switch", 2, 2, "control"],
  speaker: ["switch", 2, 2, "control"],
  cctv: ["status", 2, 2],
  lock: ["switch", 2, 2, "control"],
  garage: ["switch", 2, 2, "control"],
  doorbell: ["button", 2, 2, "control"],
  doorsensor: ["status", 2, 2],
  window: ["status", 2, 2],
  motion: ["status", 2, 2],
  gas: ["reading", 2, 2],
  smoke: ["status", 2, 2],
  thermo: ["reading", 2, 2],
  humidity: ["reading", 2, 2],
  fan: ["switch", 2, 2, "control"],
  scene: ["button", 2, 2, "control"],
  clock: ["display", 3, 2, "unbound"],
  motorimg: ["symbol", 2, 2, "control"],
  motor: ["symbol", 2, 2, "control"],
  pump: ["symbol", 2, 2, "control"],
  drive: ["reading", 2, 2],
  plc: ["status", 2, 2],
  estop: ["status", 2, 2],
  proximity: ["status", 2, 2],
  conveyor: ["symbol", 2, 2, "control"],
  screwconveyor: ["symbol", 2, 2, "control"],
  robotarm: ["switch", 2, 2, "control"],
  transformer: ["symbol", 2, 2],
  coolingtower: ["symbol", 2, 2],
  chiller: ["symbol", 2, 2],
  windturbine: ["symbol", 2, 2],
  energymeter: ["reading", 2, 2],
  vibration: ["reading", 2, 2],
  counter: ["display", 3, 2, "control"],
  trafficlight: ["lamp", 2, 2],
  beacon: ["lamp", 2, 2],
  valve: ["symbol", 2, 2, "control"],
  gauge: ["gauge", 3, 3],
  bargauge: ["meter", 3, 3],
  status: ["lamp", 2, 2],
  multichart: ["chart", 6, 4],
  overheadtank: ["symbol", 2, 3],
  sumptank: ["symbol", 2, 3],
  tank: ["symbol", 2, 3],
  pool: ["symbol", 2, 2],
  ballvalve: ["symbol", 2, 2, "control"],
  flowmeter: ["reading", 2, 2],
  ph: ["reading", 2, 2],
  tds: ["reading", 2, 2],
  watermeter: ["reading", 2, 2],
  floatswitch: ["status", 2, 2],
  silo: ["symbol", 2, 3],
  progress: ["meter", 3, 3],
  chart: ["chart", 6, 4],
  soilmoisture: ["reading", 2, 2],
  sprinkler: ["switch", 2, 2, "control"],
  raingauge: ["reading", 2, 2],
  windspeed: ["reading", 2, 2],
  co2: ["reading", 2, 2],
  lux: ["reading", 2, 2],
  weather: ["media", 3, 3],
  leak: ["status", 2, 2],
  gpsmap: ["place", 6, 5],
  gpsstatus: ["lamp", 2, 2],
  speedo: ["meter", 3, 3],
  fuel: ["reading", 2, 2],
  odometer: ["reading", 2, 2],
  ignition: ["status", 2, 2],
  vehicle: ["status", 2, 2],
  geofence: ["status", 2, 2],
  battery: ["meter", 3, 3],
  signal: ["meter", 3, 3],
  pushbutton: ["button", 2, 2, "control"],
  secureaction: ["moreControl", 3, 3, "control"],
  cover: ["moreControl", 3, 3, "control"],
  flag: ["switch", 2, 2, "control"],
  knob: ["levelControl", 3, 2, "control"],
  stepper: ["levelControl", 3, 2, "control"],
  thermostat: ["moreControl", 3, 3, "control"],
  setpoint: ["levelControl", 3, 2, "control"],
  colorpicker: ["moreControl", 3, 3, "control"],
  select: ["levelControl", 3, 2, "control"],
  modeselect: ["levelControl", 3, 2, "control"],
  message: ["text", 3, 2],
  log: ["text", 4, 4],
  console: ["text", 4, 4, "control"],
  textinput: ["moreControl", 3, 3, "control"],
  password: ["moreControl", 3, 3, "control"],
  jsonview: ["text", 4, 4],
  richtext: ["text", 4, 4, "unbound"],
  table: ["media", 6, 4, "unbound"],
  camera: ["media", 5, 4, "unbound"],
  alarms: ["place", 4, 4, "unbound"],
  iframe: ["media", 5, 4, "unbound"],
  qrcode: ["media", 3, 3, "unbound"],
  compass: ["display", 3, 2],
  panel: ["text", 6, 4, "unbound"],
  value: ["reading", 2, 2],
  stats: ["display", 3, 2],
  lcd: ["display", 3, 2],
  segment: ["display", 3, 2],
  multiring: ["meter", 3, 3],
  levelbar: ["meter", 2, 3],
  ramp: ["meter", 3, 3],
  donut: ["meter", 3, 3],
  fleetsummary: ["place", 6, 4, "unbound"],
  statetimeline: ["chart", 6, 4],
  statushistory: ["chart", 6, 4],
  heatmap: ["chart", 6, 4],
  histogram: ["chart", 6, 4],
  health: ["lamp", 2, 2],
  areachart: ["chart", 6, 4],
  barchart: ["chart", 6, 4],
  pie: ["chart", 6, 4],
  devstatus: ["lamp", 2, 2],
  contact: ["status", 2, 2],
  text: ["text", 3, 1, "unbound"],
  line: ["text", 4, 1, "unbound"],
  image: ["symbol", 2, 2, "unbound"],
  area: ["place", 3, 3],
  floorplan: ["place", 6, 5, "unbound"],
  sitemap: ["place", 6, 5, "unbound"],
  scene3d: ["island", 8, 6, "unbound"],
  compressor: ["symbol", 2, 2, "control"],
  mixer: ["symbol", 2, 2, "control"],
  controlvalve: ["symbol", 2, 2, "control"],
  checkvalve: ["symbol", 2, 2],
  vessel: ["symbol", 2, 3],
  boiler: ["symbol", 2, 2],
  hx: ["symbol", 2, 2],
  filter: ["symbol", 2, 2],
  solarpanel: ["symbol", 2, 2],
  pipe: ["symbol", 3, 1],
  instrument: ["symbol", 2, 2],
} as const satisfies Record<string, Row>;

export type KindKey = keyof typeof catalogue;

/** The keys of one group, for a table that must name each of them. */
export type KindOf<Group extends KindGroup> = {
  [Key in KindKey]: (typeof catalogue)[Key][0] extends Group ? Key : never;
}[KindKey];

export const kindRows: ReadonlyMap<string, Row> = new Map(Object.entries(catalogue));
