import AccountCircleIcon from "~icons/material-symbols/account-circle-outline-rounded";
import AgricultureIcon from "~icons/material-symbols/agriculture-outline-rounded";
import AirIcon from "~icons/material-symbols/air-outline-rounded";
import AnalyticsIcon from "~icons/material-symbols/analytics-outline-rounded";
import ApartmentIcon from "~icons/material-symbols/apartment-outline-rounded";
import BarChartIcon from "~icons/material-symbols/bar-chart-outline-rounded";
import BatteryFullIcon from "~icons/material-symbols/battery-full-outline-rounded";
import BoltIcon from "~icons/material-symbols/bolt-outline-rounded";
import BuildIcon from "~icons/material-symbols/build-outline-rounded";
import CalendarMonthIcon from "~icons/material-symbols/calendar-month-outline-rounded";
import CloudIcon from "~icons/material-symbols/cloud-outline-rounded";
import DashboardIcon from "~icons/material-symbols/dashboard-outline-rounded";
import DescriptionIcon from "~icons/material-symbols/description-outline-rounded";
import DeviceHubIcon from "~icons/material-symbols/device-hub-outline-rounded";
import DevicesIcon from "~icons/material-symbols/devices-outline-rounded";
import DevicesOtherIcon from "~icons/material-symbols/devices-other-outline-rounded";
import DirectionsCarIcon from "~icons/material-symbols/directions-car-outline-rounded";
import DomainIcon from "~icons/material-symbols/domain-outline-rounded";
import EcoIcon from "~icons/material-symbols/eco-outline-rounded";
import ElectricMeterIcon from "~icons/material-symbols/electric-meter-outline-rounded";
import FactoryIcon from "~icons/material-symbols/factory-outline-rounded";
import FavoriteIcon from "~icons/material-symbols/favorite-outline-rounded";
import GroupIcon from "~icons/material-symbols/group-outline-rounded";
import GroupsIcon from "~icons/material-symbols/groups-outline-rounded";
import HelpIcon from "~icons/material-symbols/help-outline-rounded";
import HistoryIcon from "~icons/material-symbols/history-outline-rounded";
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import InfoIcon from "~icons/material-symbols/info-outline-rounded";
import Inventory2Icon from "~icons/material-symbols/inventory-2-outline-rounded";
import LanguageIcon from "~icons/material-symbols/language-outline-rounded";
import LightbulbIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import LinkIcon from "~icons/material-symbols/link-outline-rounded";
import ListIcon from "~icons/material-symbols/list-outline-rounded";
import LocalShippingIcon from "~icons/material-symbols/local-shipping-outline-rounded";
import LocationOnIcon from "~icons/material-symbols/location-on-outline-rounded";
import LockIcon from "~icons/material-symbols/lock-outline-rounded";
import MapIcon from "~icons/material-symbols/map-outline-rounded";
import MemoryIcon from "~icons/material-symbols/memory-outline-rounded";
import MonitoringIcon from "~icons/material-symbols/monitoring-outline-rounded";
import NotificationsIcon from "~icons/material-symbols/notifications-outline-rounded";
import PersonIcon from "~icons/material-symbols/person-outline-rounded";
import PowerIcon from "~icons/material-symbols/power-outline-rounded";
import PublicIcon from "~icons/material-symbols/public-outline-rounded";
import RouterIcon from "~icons/material-symbols/router-outline-rounded";
import ScheduleIcon from "~icons/material-symbols/schedule-outline-rounded";
import SecurityIcon from "~icons/material-symbols/security-outline-rounded";
import SensorsIcon from "~icons/material-symbols/sensors-outline-rounded";
import SettingsIcon from "~icons/material-symbols/settings-outline-rounded";
import ShowChartIcon from "~icons/material-symbols/show-chart-outline-rounded";
import SolarPowerIcon from "~icons/material-symbols/solar-power-outline-rounded";
import SpeedIcon from "~icons/material-symbols/speed-outline-rounded";
import StarIcon from "~icons/material-symbols/star-outline-rounded";
import StoreIcon from "~icons/material-symbols/store-outline-rounded";
import SupervisorAccountIcon from "~icons/material-symbols/supervisor-account-outline-rounded";
import ThermostatIcon from "~icons/material-symbols/thermostat-outline-rounded";
import TimelineIcon from "~icons/material-symbols/timeline-outline-rounded";
import TrackChangesIcon from "~icons/material-symbols/track-changes-outline-rounded";
import TuneIcon from "~icons/material-symbols/tune-outline-rounded";
import VideocamIcon from "~icons/material-symbols/videocam-outline-rounded";
import WarehouseIcon from "~icons/material-symbols/warehouse-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import WaterDropIcon from "~icons/material-symbols/water-drop-outline-rounded";
import WifiIcon from "~icons/material-symbols/wifi-outline-rounded";
import type { Icon } from "@/config/themes";

/** The Material icons that a server may name for a destination. */
export const layoutIcons = new Map<string, Icon>(
  Object.entries({
    account_circle: AccountCircleIcon,
    agriculture: AgricultureIcon,
    air: AirIcon,
    analytics: AnalyticsIcon,
    apartment: ApartmentIcon,
    assessment: AnalyticsIcon,
    bar_chart: BarChartIcon,
    battery_full: BatteryFullIcon,
    bolt: BoltIcon,
    build: BuildIcon,
    business: DomainIcon,
    calendar_month: CalendarMonthIcon,
    cloud: CloudIcon,
    dashboard: DashboardIcon,
    description: DescriptionIcon,
    device_hub: DeviceHubIcon,
    devices: DevicesIcon,
    devices_other: DevicesOtherIcon,
    directions_car: DirectionsCarIcon,
    domain: DomainIcon,
    eco: EcoIcon,
    electric_meter: ElectricMeterIcon,
    factory: FactoryIcon,
    favorite: FavoriteIcon,
    group: GroupIcon,
    groups: GroupsIcon,
    help: HelpIcon,
    history: HistoryIcon,
    home: HomeIcon,
    info: InfoIcon,
    inventory_2: Inventory2Icon,
    language: LanguageIcon,
    lightbulb: LightbulbIcon,
    link: LinkIcon,
    list: ListIcon,
    local_shipping: LocalShippingIcon,
    location_on: LocationOnIcon,
    lock: LockIcon,
    map: MapIcon,
    memory: MemoryIcon,
    monitoring: MonitoringIcon,
    notifications: NotificationsIcon,
    people: GroupIcon,
    person: PersonIcon,
    place: LocationOnIcon,
    power: PowerIcon,
    public: PublicIcon,
    router: RouterIcon,
    schedule: ScheduleIcon,
    security: SecurityIcon,
    sensors: SensorsIcon,
    settings: SettingsIcon,
    show_chart: ShowChartIcon,
    solar_power: SolarPowerIcon,
    speed: SpeedIcon,
    star: StarIcon,
    store: StoreIcon,
    supervisor_account: SupervisorAccountIcon,
    thermostat: ThermostatIcon,
    timeline: TimelineIcon,
    track_changes: TrackChangesIcon,
    tune: TuneIcon,
    videocam: VideocamIcon,
    warehouse: WarehouseIcon,
    warning: WarningIcon,
    water_drop: WaterDropIcon,
    wifi: WifiIcon,
  }),
);
