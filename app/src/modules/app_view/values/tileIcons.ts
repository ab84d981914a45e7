import AcUnitIcon from "~icons/material-symbols/ac-unit-outline-rounded";
import AirIcon from "~icons/material-symbols/air-outline-rounded";
import AlbumIcon from "~icons/material-symbols/album-outline-rounded";
import BathtubIcon from "~icons/material-symbols/bathtub-outline-rounded";
import Battery5BarIcon from "~icons/material-symbols/battery-5-bar-outline-rounded";
import BoltIcon from "~icons/material-symbols/bolt-outline-rounded";
import BuildIcon from "~icons/material-symbols/build-outline-rounded";
import CampaignIcon from "~icons/material-symbols/campaign-outline-rounded";
import CheckCircleIcon from "~icons/material-symbols/check-circle-outline-rounded";
import CircleIcon from "~icons/material-symbols/circle-outline-rounded";
import CloudIcon from "~icons/material-symbols/cloud-outline-rounded";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import DoorFrontIcon from "~icons/material-symbols/door-front-outline-rounded";
import EcoIcon from "~icons/material-symbols/eco-outline-rounded";
import ExploreIcon from "~icons/material-symbols/explore-outline-rounded";
import FavoriteIcon from "~icons/material-symbols/favorite-outline-rounded";
import GppMaybeIcon from "~icons/material-symbols/gpp-maybe-outline-rounded";
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import Inventory2Icon from "~icons/material-symbols/inventory-2-outline-rounded";
import LightbulbIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import LocalFireDepartmentIcon from "~icons/material-symbols/local-fire-department-outline-rounded";
import LocalGasStationIcon from "~icons/material-symbols/local-gas-station-outline-rounded";
import LocalShippingIcon from "~icons/material-symbols/local-shipping-outline-rounded";
import LocationOnIcon from "~icons/material-symbols/location-on-outline-rounded";
import LockOpenIcon from "~icons/material-symbols/lock-open-outline-rounded";
import LockIcon from "~icons/material-symbols/lock-outline-rounded";
import MemoryIcon from "~icons/material-symbols/memory-outline-rounded";
import MonitorHeartIcon from "~icons/material-symbols/monitor-heart-outline-rounded";
import NotificationsIcon from "~icons/material-symbols/notifications-outline-rounded";
import OpenWithIcon from "~icons/material-symbols/open-with-outline-rounded";
import PlayArrowIcon from "~icons/material-symbols/play-arrow-outline-rounded";
import PowerIcon from "~icons/material-symbols/power-outline-rounded";
import PowerSettingsNewIcon from "~icons/material-symbols/power-settings-new-outline-rounded";
import RadarIcon from "~icons/material-symbols/radar-outline-rounded";
import RadioButtonCheckedIcon from "~icons/material-symbols/radio-button-checked-outline-rounded";
import RecyclingIcon from "~icons/material-symbols/recycling-outline-rounded";
import RemoveIcon from "~icons/material-symbols/remove-outline-rounded";
import ScheduleIcon from "~icons/material-symbols/schedule-outline-rounded";
import SensorDoorIcon from "~icons/material-symbols/sensor-door-outline-rounded";
import SettingsIcon from "~icons/material-symbols/settings-outline-rounded";
import MotorIcon from "~icons/material-symbols/settings-rounded";
import SevereColdIcon from "~icons/material-symbols/severe-cold-outline-rounded";
import SpeedIcon from "~icons/material-symbols/speed-outline-rounded";
import StraightenIcon from "~icons/material-symbols/straighten-outline-rounded";
import TagIcon from "~icons/material-symbols/tag-outline-rounded";
import ThermostatIcon from "~icons/material-symbols/thermostat-outline-rounded";
import TimerIcon from "~icons/material-symbols/timer-outline-rounded";
import ToggleOnIcon from "~icons/material-symbols/toggle-on-outline-rounded";
import TrendingDownIcon from "~icons/material-symbols/trending-down-outline-rounded";
import TrendingUpIcon from "~icons/material-symbols/trending-up-outline-rounded";
import VideocamIcon from "~icons/material-symbols/videocam-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import WaterDropIcon from "~icons/material-symbols/water-drop-outline-rounded";
import WavesIcon from "~icons/material-symbols/waves-outline-rounded";
import WbSunnyIcon from "~icons/material-symbols/wb-sunny-outline-rounded";
import WifiIcon from "~icons/material-symbols/wifi-outline-rounded";
import WindPowerIcon from "~icons/material-symbols/wind-power-outline-rounded";
import type { Icon } from "@/config/themes";
import type { AppWidget } from "../design/AppWidget";

/** What a design may name as the icon of a tile, in the order in which they are offered. */
export const tileIcons: Readonly<Record<string, Icon>> = {
  ok: CheckCircleIcon,
  warn: WarningIcon,
  fault: GppMaybeIcon,
  alarm: CampaignIcon,
  bell: NotificationsIcon,
  info: RadioButtonCheckedIcon,
  dot: CircleIcon,
  off: RemoveIcon,
  power: PowerSettingsNewIcon,
  plug: PowerIcon,
  bolt: BoltIcon,
  battery: Battery5BarIcon,
  meter: SpeedIcon,
  bulb: LightbulbIcon,
  sun: WbSunnyIcon,
  fan: AirIcon,
  ac: AcUnitIcon,
  heat: LocalFireDepartmentIcon,
  cold: SevereColdIcon,
  wind: WindPowerIcon,
  cloud: CloudIcon,
  temperature: ThermostatIcon,
  water: WaterDropIcon,
  waves: WavesIcon,
  tap: BathtubIcon,
  recycle: RecyclingIcon,
  motor: MotorIcon,
  disc: AlbumIcon,
  gear: SettingsIcon,
  spanner: BuildIcon,
  move: OpenWithIcon,
  run: PlayArrowIcon,
  lock: LockIcon,
  unlock: LockOpenIcon,
  doorOpen: DoorFrontIcon,
  doorClosed: SensorDoorIcon,
  home: HomeIcon,
  radar: RadarIcon,
  camera: VideocamIcon,
  wifi: WifiIcon,
  cpu: MemoryIcon,
  pulse: MonitorHeartIcon,
  health: FavoriteIcon,
  compass: ExploreIcon,
  place: LocationOnIcon,
  level: StraightenIcon,
  count: TagIcon,
  clock: ScheduleIcon,
  timer: TimerIcon,
  up: TrendingUpIcon,
  down: TrendingDownIcon,
  truck: LocalShippingIcon,
  parcel: Inventory2Icon,
  fuel: LocalGasStationIcon,
  plant: EcoIcon,
  waste: DeleteIcon,
  toggle: ToggleOnIcon,
};

/** The one that was picked for a tile, which shows it in place of its kind's own. */
export const chosenIcon = ({ style: { icon = "" } }: AppWidget): Icon | undefined =>
  Object.hasOwn(tileIcons, icon) ? tileIcons[icon] : undefined;
