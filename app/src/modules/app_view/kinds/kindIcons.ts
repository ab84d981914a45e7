import DigitsIcon from "~icons/material-symbols/123-rounded";
import AcUnitIcon from "~icons/material-symbols/ac-unit-rounded";
import AirIcon from "~icons/material-symbols/air-rounded";
import AreaChartIcon from "~icons/material-symbols/area-chart-rounded";
import AutoAwesomeIcon from "~icons/material-symbols/auto-awesome-rounded";
import BarChartIcon from "~icons/material-symbols/bar-chart-rounded";
import Battery5BarIcon from "~icons/material-symbols/battery-5-bar-rounded";
import BlenderIcon from "~icons/material-symbols/blender-rounded";
import BlindsIcon from "~icons/material-symbols/blinds-rounded";
import BoltIcon from "~icons/material-symbols/bolt-rounded";
import ChatIcon from "~icons/material-symbols/chat-rounded";
import CircleIcon from "~icons/material-symbols/circle-rounded";
import Co2Icon from "~icons/material-symbols/co2-rounded";
import CompressIcon from "~icons/material-symbols/compress-rounded";
import ConveyorBeltIcon from "~icons/material-symbols/conveyor-belt-rounded";
import CropFreeIcon from "~icons/material-symbols/crop-free-rounded";
import DangerousIcon from "~icons/material-symbols/dangerous-rounded";
import DataObjectIcon from "~icons/material-symbols/data-object-rounded";
import DeviceThermostatIcon from "~icons/material-symbols/device-thermostat-rounded";
import DirectionsCarIcon from "~icons/material-symbols/directions-car-rounded";
import DonutLargeIcon from "~icons/material-symbols/donut-large-rounded";
import DoorFrontIcon from "~icons/material-symbols/door-front-rounded";
import DoorbellIcon from "~icons/material-symbols/doorbell-rounded";
import BeaconIcon from "~icons/material-symbols/e911-emergency-rounded";
import ExploreIcon from "~icons/material-symbols/explore-rounded";
import ExposureIcon from "~icons/material-symbols/exposure-rounded";
import FilterAltIcon from "~icons/material-symbols/filter-alt-rounded";
import FlagIcon from "~icons/material-symbols/flag-rounded";
import FloorIcon from "~icons/material-symbols/floor-rounded";
import FunctionsIcon from "~icons/material-symbols/functions-rounded";
import GarageIcon from "~icons/material-symbols/garage-rounded";
import GradientIcon from "~icons/material-symbols/gradient-rounded";
import GrassIcon from "~icons/material-symbols/grass-rounded";
import GridViewIcon from "~icons/material-symbols/grid-view-rounded";
import HeatPumpIcon from "~icons/material-symbols/heat-pump-rounded";
import HorizontalRuleIcon from "~icons/material-symbols/horizontal-rule-rounded";
import HotTubIcon from "~icons/material-symbols/hot-tub-rounded";
import ImageIcon from "~icons/material-symbols/image-rounded";
import KeyIcon from "~icons/material-symbols/key-rounded";
import KeyboardIcon from "~icons/material-symbols/keyboard-rounded";
import LightModeIcon from "~icons/material-symbols/light-mode-rounded";
import LightbulbIcon from "~icons/material-symbols/lightbulb-rounded";
import ListIcon from "~icons/material-symbols/list-rounded";
import LocalFireDepartmentIcon from "~icons/material-symbols/local-fire-department-rounded";
import LocalGasStationIcon from "~icons/material-symbols/local-gas-station-rounded";
import LocationOnIcon from "~icons/material-symbols/location-on-rounded";
import LockIcon from "~icons/material-symbols/lock-rounded";
import MapIcon from "~icons/material-symbols/map-rounded";
import MemoryIcon from "~icons/material-symbols/memory-rounded";
import MonitorHeartIcon from "~icons/material-symbols/monitor-heart-rounded";
import NotesIcon from "~icons/material-symbols/notes-rounded";
import NotificationsIcon from "~icons/material-symbols/notifications-rounded";
import OpacityIcon from "~icons/material-symbols/opacity-rounded";
import PaletteIcon from "~icons/material-symbols/palette-rounded";
import PartlyCloudyDayIcon from "~icons/material-symbols/partly-cloudy-day-rounded";
import PasswordIcon from "~icons/material-symbols/password-rounded";
import PieChartIcon from "~icons/material-symbols/pie-chart-rounded";
import PoolIcon from "~icons/material-symbols/pool-rounded";
import PowerIcon from "~icons/material-symbols/power-rounded";
import PowerSettingsNewIcon from "~icons/material-symbols/power-settings-new-rounded";
import PrecisionManufacturingIcon from "~icons/material-symbols/precision-manufacturing-rounded";
import PropaneTankIcon from "~icons/material-symbols/propane-tank-rounded";
import PublicIcon from "~icons/material-symbols/public-rounded";
import QrCode2Icon from "~icons/material-symbols/qr-code-2-rounded";
import RadarIcon from "~icons/material-symbols/radar-rounded";
import RadioButtonCheckedIcon from "~icons/material-symbols/radio-button-checked-rounded";
import RouteIcon from "~icons/material-symbols/route-rounded";
import SatelliteAltIcon from "~icons/material-symbols/satellite-alt-rounded";
import ScheduleIcon from "~icons/material-symbols/schedule-rounded";
import ScienceIcon from "~icons/material-symbols/science-rounded";
import SensorsIcon from "~icons/material-symbols/sensors-rounded";
import SettingsIcon from "~icons/material-symbols/settings-rounded";
import ShieldLockIcon from "~icons/material-symbols/shield-lock-rounded";
import ShowChartIcon from "~icons/material-symbols/show-chart-rounded";
import ShowerIcon from "~icons/material-symbols/shower-rounded";
import SignalCellularAltIcon from "~icons/material-symbols/signal-cellular-alt-rounded";
import SolarPowerIcon from "~icons/material-symbols/solar-power-rounded";
import SpeakerIcon from "~icons/material-symbols/speaker-rounded";
import SpeedIcon from "~icons/material-symbols/speed-rounded";
import StackedLineChartIcon from "~icons/material-symbols/stacked-line-chart-rounded";
import StraightenIcon from "~icons/material-symbols/straighten-rounded";
import TableChartIcon from "~icons/material-symbols/table-chart-rounded";
import TagIcon from "~icons/material-symbols/tag-rounded";
import TerminalIcon from "~icons/material-symbols/terminal-rounded";
import TitleIcon from "~icons/material-symbols/title-rounded";
import ToggleOffIcon from "~icons/material-symbols/toggle-off-rounded";
import TrafficIcon from "~icons/material-symbols/traffic-rounded";
import TuneIcon from "~icons/material-symbols/tune-rounded";
import TvIcon from "~icons/material-symbols/tv-rounded";
import UmbrellaIcon from "~icons/material-symbols/umbrella-rounded";
import ValveIcon from "~icons/material-symbols/valve-rounded";
import VibrationIcon from "~icons/material-symbols/vibration-rounded";
import VideocamIcon from "~icons/material-symbols/videocam-rounded";
import ViewInArIcon from "~icons/material-symbols/view-in-ar-rounded";
import ViewTimelineIcon from "~icons/material-symbols/view-timeline-rounded";
import WaterDamageIcon from "~icons/material-symbols/water-damage-rounded";
import WaterDropIcon from "~icons/material-symbols/water-drop-rounded";
import WaterHeaterIcon from "~icons/material-symbols/water-heater-rounded";
import WaterPumpIcon from "~icons/material-symbols/water-pump-rounded";
import WavesIcon from "~icons/material-symbols/waves-rounded";
import WidgetsIcon from "~icons/material-symbols/widgets-rounded";
import WifiIcon from "~icons/material-symbols/wifi-rounded";
import WindPowerIcon from "~icons/material-symbols/wind-power-rounded";
import WindowIcon from "~icons/material-symbols/window-rounded";
import type { Icon } from "@/config/themes";
import type { KindKey } from "./catalogue";

const icons: Readonly<Record<KindKey, Icon>> = {
  switch: PowerSettingsNewIcon,
  toggle: PowerSettingsNewIcon,
  dimmer: TuneIcon,
  rgblight: LightbulbIcon,
  ac: AcUnitIcon,
  smartplug: PowerIcon,
  waterheater: HotTubIcon,
  tv: TvIcon,
  speaker: SpeakerIcon,
  cctv: VideocamIcon,
  lock: LockIcon,
  garage: GarageIcon,
  doorbell: DoorbellIcon,
  doorsensor: DoorFrontIcon,
  window: WindowIcon,
  motion: SensorsIcon,
  gas: LocalFireDepartmentIcon,
  smoke: LocalFireDepartmentIcon,
  thermo: DeviceThermostatIcon,
  humidity: WaterDropIcon,
  fan: AirIcon,
  scene: AutoAwesomeIcon,
  clock: ScheduleIcon,
  motorimg: SettingsIcon,
  motor: SettingsIcon,
  pump: WaterPumpIcon,
  drive: SettingsIcon,
  plc: MemoryIcon,
  estop: DangerousIcon,
  proximity: RadarIcon,
  conveyor: ConveyorBeltIcon,
  screwconveyor: ConveyorBeltIcon,
  robotarm: PrecisionManufacturingIcon,
  transformer: BoltIcon,
  coolingtower: HeatPumpIcon,
  chiller: AcUnitIcon,
  windturbine: WindPowerIcon,
  energymeter: BoltIcon,
  vibration: VibrationIcon,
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
  flowmeter: WavesIcon,
  ph: ScienceIcon,
  tds: OpacityIcon,
  watermeter: SpeedIcon,
  floatswitch: ToggleOffIcon,
  silo: PropaneTankIcon,
  progress: DonutLargeIcon,
  chart: ShowChartIcon,
  soilmoisture: GrassIcon,
  sprinkler: ShowerIcon,
  raingauge: UmbrellaIcon,
  windspeed: AirIcon,
  co2: Co2Icon,
  lux: LightModeIcon,
  weather: PartlyCloudyDayIcon,
  leak: WaterDamageIcon,
  gpsmap: MapIcon,
  gpsstatus: SatelliteAltIcon,
  speedo: SpeedIcon,
  fuel: LocalGasStationIcon,
  odometer: RouteIcon,
  ignition: KeyIcon,
  vehicle: DirectionsCarIcon,
  geofence: LocationOnIcon,
  battery: Battery5BarIcon,
  signal: SignalCellularAltIcon,
  pushbutton: RadioButtonCheckedIcon,
  secureaction: ShieldLockIcon,
  cover: BlindsIcon,
  flag: FlagIcon,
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
  value: ShowChartIcon,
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
  contact: DoorFrontIcon,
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

export const appKindIcon = (key: string): Icon =>
  Object.hasOwn(icons, key) ? icons[key as KindKey] : WidgetsIcon;
