/*
 * Gives the reading tile an icon and a colour for each kind of reading. The rows are checked
 * against the catalogue's kinds when compiling, then put in a map that takes any string, so the
 * tile can look up a type without a cast and handle a miss itself.
 */
import AirIcon from "~icons/material-symbols/air-rounded";
import BoltIcon from "~icons/material-symbols/bolt-rounded";
import Co2Icon from "~icons/material-symbols/co2-rounded";
import GrassIcon from "~icons/material-symbols/grass-rounded";
import LightModeIcon from "~icons/material-symbols/light-mode-rounded";
import LocalFireDepartmentIcon from "~icons/material-symbols/local-fire-department-rounded";
import LocalGasStationIcon from "~icons/material-symbols/local-gas-station-rounded";
import OpacityIcon from "~icons/material-symbols/opacity-rounded";
import RouteIcon from "~icons/material-symbols/route-rounded";
import ScienceIcon from "~icons/material-symbols/science-rounded";
import SettingsIcon from "~icons/material-symbols/settings-rounded";
import ShowChartIcon from "~icons/material-symbols/show-chart-rounded";
import SpeedIcon from "~icons/material-symbols/speed-rounded";
import ThermostatIcon from "~icons/material-symbols/thermostat-rounded";
import UmbrellaIcon from "~icons/material-symbols/umbrella-rounded";
import VibrationIcon from "~icons/material-symbols/vibration-rounded";
import WaterDropIcon from "~icons/material-symbols/water-drop-rounded";
import WavesIcon from "~icons/material-symbols/waves-rounded";
import type { Icon } from "@/config/themes";
import type { KindOf } from "../../kinds/catalogue";

/**
 * Both fields are required, so the tile's own fallbacks serve just the types that have no row.
 */
interface Row {
  readonly icon: Icon;
  /**
   * The tint while neither a limit nor a named state gives one. A thermo tile is #f97316 until its
   * value crosses a limit, and then takes the colour of that level.
   */
  readonly color: string;
}

/**
 * With satisfies, a kind that is added to the catalogue without a row here fails to compile, as
 * does a row for an unknown kind. A map also answers undefined for names such as "constructor",
 * which a plain object would inherit. Several kinds share a colour, so the colour alone doesn't
 * tell the kind.
 */
export const appReadingTable: ReadonlyMap<string, Row> = new Map(
  Object.entries({
    value: { icon: ShowChartIcon, color: "#2e7cf6" },
    thermo: { icon: ThermostatIcon, color: "#f97316" },
    humidity: { icon: WaterDropIcon, color: "#0ea5e9" },
    gas: { icon: LocalFireDepartmentIcon, color: "#f59e0b" },
    drive: { icon: SettingsIcon, color: "#6366f1" },
    energymeter: { icon: BoltIcon, color: "#f59e0b" },
    vibration: { icon: VibrationIcon, color: "#a855f7" },
    flowmeter: { icon: WavesIcon, color: "#0ea5e9" },
    ph: { icon: ScienceIcon, color: "#22c55e" },
    tds: { icon: OpacityIcon, color: "#0ea5e9" },
    watermeter: { icon: SpeedIcon, color: "#0ea5e9" },
    soilmoisture: { icon: GrassIcon, color: "#16a34a" },
    raingauge: { icon: UmbrellaIcon, color: "#3b82f6" },
    windspeed: { icon: AirIcon, color: "#94a3b8" },
    co2: { icon: Co2Icon, color: "#64748b" },
    lux: { icon: LightModeIcon, color: "#f59e0b" },
    fuel: { icon: LocalGasStationIcon, color: "#f59e0b" },
    odometer: { icon: RouteIcon, color: "#334155" },
  } satisfies Record<KindOf<"reading">, Row>),
);
