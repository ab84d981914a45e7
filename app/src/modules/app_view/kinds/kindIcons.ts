/*
 * Finds the icon for a kind's key. Icons come from two sources: kinds in the reading, status and
 * switch groups bring theirs from the tables that their tiles use, and the other kinds have theirs
 * in a record here. Both are merged once, when the module loads, into one map that the exported
 * lookup reads; nothing here changes it afterwards. The record is typed against the catalogue, so
 * the compiler notices when one of its kinds has no icon, while a kind that relies on the tables
 * isn't checked here. A key found in neither gets a general icon instead of an error.
 */
import DigitsIcon from "~icons/material-symbols/123-rounded";
import AcUnitIcon from "~icons/material-symbols/ac-unit-rounded";
import AreaChartIcon from "~icons/material-symbols/area-chart-rounded";
import AutoAwesomeIcon from "~icons/material-symbols/auto-awesome-rounded";
import BarChartIcon from "~icons/material-symbols/bar-chart-rounded";
import Battery5BarIcon from "~icons/material-symbols/battery-5-bar-rounded";
import BlenderIcon from "~icons/material-symbols/blender-rounded";
import BlindsIcon from "~icons/material-symbols/blinds-rounded";
import BoltIcon from "~icons/material-symbols/bolt-rounded";
import ChatIcon from "~icons/material-symbols/chat-rounded";
import CircleIcon from "~icons/material-symbols/circle-rounded";
import CompressIcon from "~icons/material-symbols/compress-rounded";
import ConveyorBeltIcon from "~icons/material-symbols/conveyor-belt-rounded";
import CropFreeIcon from "~icons/material-symbols/crop-free-rounded";
import DataObjectIcon from "~icons/material-symbols/data-object-rounded";
import DeviceThermostatIcon from "~icons/material-symbols/device-thermostat-rounded";
import DonutLargeIcon from "~icons/material-symbols/donut-large-rounded";
import DoorbellIcon from "~icons/material-symbols/doorbell-rounded";
import BeaconIcon from "~icons/material-symbols/e911-emergency-rounded";
import ExploreIcon from "~icons/material-symbols/explore-rounded";
import ExposureIcon from "~icons/material-symbols/exposure-rounded";
import FilterAltIcon from "~icons/material-symbols/filter-alt-rounded";
import FloorIcon from "~icons/material-symbols/floor-rounded";
import FunctionsIcon from "~icons/material-symbols/functions-rounded";
import GradientIcon from "~icons/material-symbols/gradient-rounded";
import GridViewIcon from "~icons/material-symbols/grid-view-rounded";
import HeatPumpIcon from "~icons/material-symbols/heat-pump-rounded";
import HorizontalRuleIcon from "~icons/material-symbols/horizontal-rule-rounded";
import ImageIcon from "~icons/material-symbols/image-rounded";
import KeyboardIcon from "~icons/material-symbols/keyboard-rounded";
import ListIcon from "~icons/material-symbols/list-rounded";
import MapIcon from "~icons/material-symbols/map-rounded";
import MonitorHeartIcon from "~icons/material-symbols/monitor-heart-rounded";
import NotesIcon from "~icons/material-symbols/notes-rounded";
import NotificationsIcon from "~icons/material-symbols/notifications-rounded";
import PaletteIcon from "~icons/material-symbols/palette-rounded";
import PartlyCloudyDayIcon from "~icons/material-symbols/partly-cloudy-day-rounded";
import PasswordIcon from "~icons/material-symbols/password-rounded";
import PieChartIcon from "~icons/material-symbols/pie-chart-rounded";
import PoolIcon from "~icons/material-symbols/pool-rounded";
import PowerIcon from "~icons/material-symbols/power-rounded";
import PropaneTankIcon from "~icons/material-symbols/propane-tank-rounded";
import PublicIcon from "~icons/material-symbols/public-rounded";
import QrCode2Icon from "~icons/material-symbols/qr-code-2-rounded";
import RadioButtonCheckedIcon from "~icons/material-symbols/radio-button-checked-rounded";
import SatelliteAltIcon from "~icons/material-symbols/satellite-alt-rounded";
import ScheduleIcon from "~icons/material-symbols/schedule-rounded";
import SettingsIcon from "~icons/material-symbols/settings-rounded";
import ShieldLockIcon from "~icons/material-symbols/shield-lock-rounded";
import ShowChartIcon from "~icons/material-symbols/show-chart-rounded";
import SignalCellularAltIcon from "~icons/material-symbols/signal-cellular-alt-rounded";
import SolarPowerIcon from "~icons/material-symbols/solar-power-rounded";
import SpeedIcon from "~icons/material-symbols/speed-rounded";
import StackedLineChartIcon from "~icons/material-symbols/stacked-line-chart-rounded";
import StraightenIcon from "~icons/material-symbols/straighten-rounded";
import TableChartIcon from "~icons/material-symbols/table-chart-rounded";
import TagIcon from "~icons/material-symbols/tag-rounded";
import TerminalIcon from "~icons/material-symbols/terminal-rounded";
import TitleIcon from "~icons/material-symbols/title-rounded";
import TrafficIcon from "~icons/material-symbols/traffic-rounded";
import TuneIcon from "~icons/material-symbols/tune-rounded";
import ValveIcon from "~icons/material-symbols/valve-rounded";
import VideocamIcon from "~icons/material-symbols/videocam-rounded";
import ViewInArIcon from "~icons/material-symbols/view-in-ar-rounded";
import ViewTimelineIcon from "~icons/material-symbols/view-timeline-rounded";
import WaterHeaterIcon from "~icons/material-symbols/water-heater-rounded";
import WaterPumpIcon from "~icons/material-symbols/water-pump-rounded";
import WidgetsIcon from "~icons/material-symbols/widgets-rounded";
import WifiIcon from "~icons/material-symbols/wifi-rounded";
import WindPowerIcon from "~icons/material-symbols/wind-power-rounded";
import type { Icon } from "@/config/themes";
import { appReadingTable } from "../tiles/reading/appReadingTable";
import { appStatusTable } from "../tiles/status/appStatusTable";
import { appSwitchTable } from "../tiles/switch/appSwitchTable";
import type { KindKey, KindOf } from "./catalogue";

/**
 * The kinds whose icons are taken from the tables of their tiles. The record below leaves out
 * exactly these, so the compiler rejects a line for one of them there as an unknown property.
 * `smartplug` and `thermo` are taken back out of the exclusion, so the record must name them. To
 * give another kind of these groups an icon of its own, add it to this `Exclude` and then to the
 * record.
 */
type ByTile = Exclude<KindOf<"reading" | "status" | "switch">, "smartplug" | "thermo">;

/**
 * A kind that is added to the catalogue outside the three groups breaks the build until it has a
 * line here, and a line for a kind that the catalogue doesn't have breaks it too. Several kinds
 * may share an icon: `tank`, `silo` and `vessel` have the propane tank, and `lcd` and `segment`
 * the digits, so an icon doesn't tell which kind it stands for. The order of the lines has no
 * effect on a lookup, since each key occurs once.
 */
const icons: Readonly<Record<Exclude<KindKey, ByTile>, Icon>> = {
  dimmer: TuneIcon,
  smartplug: PowerIcon,
  doorbell: DoorbellIcon,
  thermo: DeviceThermostatIcon,
  scene: AutoAwesomeIcon,
  clock: ScheduleIcon,
  motorimg: SettingsIcon,
  motor: SettingsIcon,
  pump: WaterPumpIcon,
  conveyor: ConveyorBeltIcon,
  screwconveyor: ConveyorBeltIcon,
  transformer: BoltIcon,
  coolingtower: HeatPumpIcon,
  chiller: AcUnitIcon,
  windturbine: WindPowerIcon,
  counter: TagIcon,
  trafficlight: TrafficIcon,
  beacon: BeaconIcon,
  valve: ValveIcon,
  gauge: SpeedIcon,
  bargauge: StraightenIcon,
  status: CircleIcon,
  multichart: StackedLineChartIcon,
  overheadtank: PropaneTankIcon,
  sumptank: PropaneTankIcon,
  tank: PropaneTankIcon,
  pool: PoolIcon,
  ballvalve: ValveIcon,
  silo: PropaneTankIcon,
  progress: DonutLargeIcon,
  chart: ShowChartIcon,
  weather: PartlyCloudyDayIcon,
  gpsmap: MapIcon,
  gpsstatus: SatelliteAltIcon,
  speedo: SpeedIcon,
  battery: Battery5BarIcon,
  signal: SignalCellularAltIcon,
  pushbutton: RadioButtonCheckedIcon,
  secureaction: ShieldLockIcon,
  cover: BlindsIcon,
  knob: TuneIcon,
  stepper: ExposureIcon,
  thermostat: DeviceThermostatIcon,
  setpoint: ExposureIcon,
  colorpicker: PaletteIcon,
  select: ListIcon,
  modeselect: ListIcon,
  message: ChatIcon,
  log: NotesIcon,
  console: TerminalIcon,
  textinput: KeyboardIcon,
  password: PasswordIcon,
  jsonview: DataObjectIcon,
  richtext: NotesIcon,
  table: TableChartIcon,
  camera: VideocamIcon,
  alarms: NotificationsIcon,
  iframe: PublicIcon,
  qrcode: QrCode2Icon,
  compass: ExploreIcon,
  panel: CropFreeIcon,
  stats: FunctionsIcon,
  lcd: DigitsIcon,
  segment: DigitsIcon,
  multiring: DonutLargeIcon,
  levelbar: StraightenIcon,
  ramp: GradientIcon,
  donut: DonutLargeIcon,
  fleetsummary: GridViewIcon,
  statetimeline: ViewTimelineIcon,
  statushistory: ViewTimelineIcon,
  heatmap: GridViewIcon,
  histogram: BarChartIcon,
  health: MonitorHeartIcon,
  areachart: AreaChartIcon,
  barchart: BarChartIcon,
  pie: PieChartIcon,
  devstatus: WifiIcon,
  text: TitleIcon,
  line: HorizontalRuleIcon,
  image: ImageIcon,
  area: CropFreeIcon,
  floorplan: FloorIcon,
  sitemap: MapIcon,
  scene3d: ViewInArIcon,
  compressor: CompressIcon,
  mixer: BlenderIcon,
  controlvalve: ValveIcon,
  checkvalve: ValveIcon,
  vessel: PropaneTankIcon,
  boiler: WaterHeaterIcon,
  hx: HeatPumpIcon,
  filter: FilterAltIcon,
  solarpanel: SolarPowerIcon,
  pipe: HorizontalRuleIcon,
  instrument: SpeedIcon,
};

/** The others are listed with the icon that their tiles show. */
const byTile = [...appReadingTable, ...Object.entries(appStatusTable), ...Object.entries(appSwitchTable)];

/**
 * Later entries replace earlier ones with the same key, so the record has to come second: if a
 * table also lists `thermo` or `smartplug`, the icon from the record wins, and the other way round
 * the table's would. Of each table row only the icon is kept. A map rather than a plain object
 * also keeps inherited names out: `constructor` finds nothing here, whereas on an object it would
 * find a function.
 */
const all = new Map<string, Icon>([
  ...byTile.map(([kind, { icon }]) => [kind, icon] as const),
  ...Object.entries(icons),
]);

/**
 * Takes any string, also one that is no kind. `pump` gives the water pump; a key that neither the
 * tables nor the record have gives the general widget icon, so callers needn't handle a missing
 * one. Case counts, as in `groupOf`.
 */
export const appKindIcon = (key: string): Icon => all.get(key) ?? WidgetsIcon;
