/*
 * Holds the preset icons and colours for covers, keyed by short names. An icon is stored by its
 * key, so renaming or removing a key changes what existing entries show: customCover draws the
 * chart for a name that isCoverIcon rejects. It takes blue where an entry has no colour. The
 * colours need six hex digits, the one form that DashboardCustomization reads back.
 */
import BuildingIcon from "~icons/material-symbols/apartment-rounded";
import BoltIcon from "~icons/material-symbols/bolt-rounded";
import EcoIcon from "~icons/material-symbols/eco-rounded";
import FactoryIcon from "~icons/material-symbols/factory-rounded";
import HomeIcon from "~icons/material-symbols/home-rounded";
import BulbIcon from "~icons/material-symbols/lightbulb-rounded";
import TruckIcon from "~icons/material-symbols/local-shipping-rounded";
import ShieldIcon from "~icons/material-symbols/shield-rounded";
import ChartIcon from "~icons/material-symbols/show-chart-rounded";
import HeatIcon from "~icons/material-symbols/thermostat-rounded";
import CameraIcon from "~icons/material-symbols/videocam-rounded";
import WaterIcon from "~icons/material-symbols/water-drop-rounded";
import type { Icon } from "@/config/themes";

/** By the names under which they are stored. */
export const coverIcons = {
  chart: ChartIcon,
  home: HomeIcon,
  building: BuildingIcon,
  factory: FactoryIcon,
  energy: BoltIcon,
  water: WaterIcon,
  climate: HeatIcon,
  light: BulbIcon,
  plants: EcoIcon,
  security: ShieldIcon,
  camera: CameraIcon,
  vehicle: TruckIcon,
} satisfies Record<string, Icon>;

export type CoverIcon = keyof typeof coverIcons;

/**
 * Looks at own keys only; with `in`, a stored "toString" would pass and yield a function that is
 * no icon.
 */
export const isCoverIcon = (name: string): name is CoverIcon => Object.hasOwn(coverIcons, name);

/** White reads on each of them. */
export const coverColors = {
  blue: "#4a6cff",
  teal: "#0fa3ad",
  green: "#17a673",
  amber: "#ec8a1c",
  red: "#f0566a",
  indigo: "#7c5cff",
} as const;
