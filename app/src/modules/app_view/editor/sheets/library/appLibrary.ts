/*
 * Sorts the kinds of tiles into categories with icons, and finds kinds for a typed query. The list
 * is built once, when the module loads, from strings of kinds separated by whitespace; most
 * categories have a single group under their own key, and scada is split into several. The search
 * doesn't go through the categories but over the keys of AppKind, so a kind that stands in several
 * categories is found once. Library and search agree as long as the strings name exactly the kinds
 * of AppKind, which sheets.test.ts checks.
 */
import AccountTreeIcon from "~icons/material-symbols/account-tree-outline-rounded";
import ButtonsAltIcon from "~icons/material-symbols/buttons-alt-outline-rounded";
import CategoryIcon from "~icons/material-symbols/category-outline-rounded";
import CircleIcon from "~icons/material-symbols/circle-outline-rounded";
import DirectionsCarIcon from "~icons/material-symbols/directions-car-outline-rounded";
import FactoryIcon from "~icons/material-symbols/factory-outline-rounded";
import GrassIcon from "~icons/material-symbols/grass-outline-rounded";
import HistoryIcon from "~icons/material-symbols/history-outline-rounded";
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import InputIcon from "~icons/material-symbols/input-outline-rounded";
import MapIcon from "~icons/material-symbols/map-outline-rounded";
import NotesIcon from "~icons/material-symbols/notes-outline-rounded";
import NumbersIcon from "~icons/material-symbols/numbers-outline-rounded";
import SensorsIcon from "~icons/material-symbols/sensors-outline-rounded";
import ShowChartIcon from "~icons/material-symbols/show-chart-outline-rounded";
import SpeedIcon from "~icons/material-symbols/speed-outline-rounded";
import TableChartIcon from "~icons/material-symbols/table-chart-outline-rounded";
import ToggleOnIcon from "~icons/material-symbols/toggle-on-outline-rounded";
import TuneIcon from "~icons/material-symbols/tune-outline-rounded";
import ViewInArIcon from "~icons/material-symbols/view-in-ar-outline-rounded";
import WaterDropIcon from "~icons/material-symbols/water-drop-outline-rounded";
import type { Icon } from "@/config/themes";
import { searchable } from "@/utils/searchable";
import { AppKind } from "../../../kinds/AppKind";
import { appKindName } from "../../../kinds/kindNames";

/**
 * The kinds keep the order in which they are written below. They are plain strings, so a misspelt
 * one compiles, and is caught by the test that compares the library with AppKind.
 */
export interface AppLibraryGroup {
  readonly key: string;
  readonly kinds: readonly string[];
}

export interface AppLibraryCategory {
  readonly key: string;
  readonly icon: Icon;
  readonly groups: readonly AppLibraryGroup[];
}

/**
 * Splits at any run of whitespace, so a long list can be wrapped over several lines: "leak\n
 * chart" gives "leak" and "chart". The text isn't trimmed, so a space or line break at its start
 * or end would add an empty kind to the group.
 */
const group = (key: string, kinds: string): AppLibraryGroup => ({ key, kinds: kinds.split(/\s+/) });

/**
 * The one group takes the key of its category. A simple category thus has the same shape as one
 * with several groups, and code that walks the groups needs no special case.
 */
const category = (key: string, icon: Icon, kinds: string) => ({ key, icon, groups: [group(key, kinds)] });

/** A kind is in every category where people may look for it. */
export const appLibrary: readonly AppLibraryCategory[] = [
  category(
    "home",
    HomeIcon,
    `switch toggle dimmer rgblight ac smartplug waterheater tv speaker cctv lock garage doorbell
    doorsensor window motion gas smoke thermo humidity fan scene clock`,
  ),
  category(
    "industrial",
    FactoryIcon,
    `motorimg motor pump drive plc estop proximity conveyor screwconveyor robotarm transformer
    coolingtower chiller windturbine energymeter vibration counter trafficlight beacon valve gauge
    bargauge status multichart`,
  ),
  category(
    "water",
    WaterDropIcon,
    `overheadtank sumptank tank pool pump valve ballvalve flowmeter ph tds watermeter floatswitch silo
    progress chart`,
  ),
  category(
    "agri",
    GrassIcon,
    `soilmoisture sprinkler raingauge windspeed co2 lux weather thermo humidity valve pump tank leak
    chart`,
  ),
  category(
    "vehicle",
    DirectionsCarIcon,
    "gpsmap gpsstatus speedo fuel odometer ignition vehicle geofence battery signal thermo",
  ),
  category("buttons", ButtonsAltIcon, "pushbutton secureaction scene doorbell cover"),
  category("switches", ToggleOnIcon, "switch toggle fan lock garage rgblight flag"),
  category("sliders", TuneIcon, "dimmer knob stepper thermostat setpoint colorpicker"),
  category("inputs", InputIcon, "setpoint select modeselect colorpicker stepper pushbutton"),
  category("text", NotesIcon, "message log console textinput password secureaction jsonview richtext table"),
  category("data", TableChartIcon, "camera table alarms richtext iframe qrcode compass panel"),
  category("values", NumbersIcon, "value counter stats lcd segment clock thermo humidity"),
  category("meters", SpeedIcon, "gauge bargauge multiring levelbar ramp lcd progress donut battery signal"),
  category(
    "diag",
    HistoryIcon,
    `fleetsummary statetimeline statushistory heatmap histogram stats health log console alarms chart
    table`,
  ),
  category(
    "charts",
    ShowChartIcon,
    "chart areachart multichart barchart pie donut statetimeline statushistory heatmap histogram",
  ),
  category("leds", CircleIcon, "status devstatus trafficlight beacon motion contact"),
  category("sensors", SensorsIcon, "doorsensor window motion contact smoke leak weather"),
  category("shapes", CategoryIcon, "text line image richtext panel qrcode area floorplan"),
  category("maps", MapIcon, "floorplan sitemap gpsmap gpsstatus scene3d"),
  category("views3d", ViewInArIcon, "scene3d"),
  {
    key: "scada",
    icon: AccountTreeIcon,
    groups: [
      group("rotating", "pump motor motorimg compressor mixer fan conveyor screwconveyor"),
      group("valves", "valve ballvalve controlvalve checkvalve"),
      group("tanks", "tank overheadtank sumptank silo vessel pool"),
      group("process", "boiler hx filter coolingtower chiller solarpanel transformer windturbine"),
      group("pipes", "pipe"),
      group("instruments", "instrument image status gauge area"),
    ],
  },
];

/** By their names, and by their keys, which are the same in every language. */
export const kindsMatching = (query: string): string[] => {
  // The query goes through the same function as the text that it is compared with, so both sides
  // are simplified alike: " VALVE " finds "ballvalve" in spite of its capitals and spaces. If
  // nothing is left of the query, every kind matches.
  const wanted = searchable(query);
  // The line break stands between key and name so that the end of one and the start of the other
  // don't read as one word. Names are looked up at each call, so the search follows the language
  // that is loaded at that time. The result is in the order of AppKind, not in that of the
  // library.
  return [...AppKind.keys()].filter((key) => searchable(`${key}\n${appKindName(key)}`).includes(wanted));
};
