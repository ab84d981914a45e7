/*
 * Maps an alert's type to its icon and colour, and derives from the icon whether it is an
 * emergency. The list's order and the button that acknowledges several alerts depend on that
 * answer, so a change of icon here can change more than the look.
 */
import DetourIcon from "~icons/material-symbols/alt-route-rounded";
import BatteryIcon from "~icons/material-symbols/battery-alert-outline-rounded";
import FuelIcon from "~icons/material-symbols/local-gas-station-outline-rounded";
import BellIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import IdleIcon from "~icons/material-symbols/pause-circle-outline-rounded";
import SosIcon from "~icons/material-symbols/sos-rounded";
import SpeedIcon from "~icons/material-symbols/speed-outline-rounded";
import FallingIcon from "~icons/material-symbols/trending-down-rounded";
import VibrationIcon from "~icons/material-symbols/vibration-outline-rounded";
import PlaceIcon from "~icons/material-symbols/wrong-location-outline-rounded";
import { Ks, type Icon } from "@/config/themes";

const { danger, warning, accent, violet } = Ks.palette;

/**
 * The SOS icon is what marks an emergency. Giving it to another type would move that type to the
 * top, and taking it from "accident" would let accidents be acknowledged in bulk.
 */
const looks = new Map<string, { icon: Icon; color: string }>([
  ["sos", { icon: SosIcon, color: danger }],
  ["accident", { icon: SosIcon, color: danger }],
  ["overspeed", { icon: SpeedIcon, color: warning }],
  ["geofence", { icon: PlaceIcon, color: accent }],
  ["route_deviation", { icon: DetourIcon, color: violet }],
  ["tamper", { icon: VibrationIcon, color: danger }],
  ["tow", { icon: VibrationIcon, color: danger }],
  ["fuel_theft", { icon: FuelIcon, color: danger }],
  ["lowfuel", { icon: FuelIcon, color: warning }],
  ["lowbatt", { icon: BatteryIcon, color: warning }],
  ["idle", { icon: IdleIcon, color: warning }],
  ["driver_score", { icon: FallingIcon, color: danger }],
]);

/** Somebody may be hurt, so these come first, and "Acknowledge all" leaves them out. */
export const isEmergency = ({ type }: { type: string }) => alertLook(type).icon === SosIcon;

/**
 * A type that isn't in the table, or an empty one, still shows, with a bell, and doesn't count as
 * an emergency.
 */
export const alertLook = (type: string) => looks.get(type) ?? { icon: BellIcon, color: violet };
