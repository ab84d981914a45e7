/*
 * Gives each kind of automation trigger its icon and colour. `kindIcon` looks the kind up in a
 * fixed table and falls back to a clock in the accent colour.
 */
import WeatherIcon from "~icons/material-symbols/cloud-outline";
import PeopleIcon from "~icons/material-symbols/group-outline-rounded";
import PlaceIcon from "~icons/material-symbols/location-on-outline-rounded";
import ClockIcon from "~icons/material-symbols/schedule-outline-rounded";
import SensorIcon from "~icons/material-symbols/sensors-rounded";
import ShieldIcon from "~icons/material-symbols/shield-outline-rounded";
import TimerIcon from "~icons/material-symbols/timer-outline-rounded";
import SunIcon from "~icons/material-symbols/wb-twilight-rounded";
import type { Icon } from "@/config/themes";

/**
 * A `Map` finds only its own keys, whereas a plain object would also answer to inherited names
 * such as "constructor".
 */
const looks = new Map<string, { icon: Icon; color: string }>([
  ["timer", { icon: TimerIcon, color: "var(--ks-warning)" }],
  ["device", { icon: SensorIcon, color: "var(--ks-teal)" }],
  ["presence", { icon: PeopleIcon, color: "var(--ks-success)" }],
  ["security", { icon: ShieldIcon, color: "var(--ks-danger)" }],
  ["sun", { icon: SunIcon, color: "var(--ks-warning)" }],
  ["weather", { icon: WeatherIcon, color: "var(--ks-teal)" }],
  ["geofence", { icon: PlaceIcon, color: "var(--ks-success)" }],
]);

/**
 * Any string may be passed: an unlisted kind gets the clock, so the result is never undefined.
 */
export const kindIcon = (kind: string) => looks.get(kind) ?? { icon: ClockIcon, color: "var(--ks-accent)" };
