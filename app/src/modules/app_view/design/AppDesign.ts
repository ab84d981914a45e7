import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { AppAssigned, AppScope } from "./AppScope";
import type { AppUnits } from "./AppWidget";
import { AppZone } from "./AppZone";
import { aboveZero } from "./fields";

/** Stands for a device, so that one design serves many. */
export interface AppVariable {
  readonly name: string;
  readonly deviceId: string | undefined;
  readonly deviceName: string | undefined;
}

/** @public A dashboard as the app draws it. It may hold the passwords of cameras: nothing of it goes into a log. */
export interface AppDesign {
  /** Written for a later version of the app, so this one can't draw it. */
  readonly isTooNew: boolean;
  /** The zones of the first layout. */
  readonly zones: readonly AppZone[];
  readonly accent: string | undefined;
  readonly surface: "light" | "dark";
  readonly bg: string | undefined;
  readonly cols: number;
  readonly rowH: number;
  readonly showGrid: boolean;
  readonly refreshSec: number;
  readonly rangeHours: number | undefined;
  readonly fitHeight: boolean;
  readonly ambient: "calm" | undefined;
  readonly units: AppUnits;
  readonly devicesFrom: AppScope | undefined;
  readonly assigned: AppAssigned | undefined;
  readonly variables: readonly AppVariable[];
  /** As it is stored, with all that the app doesn't know. Whoever writes a design starts from this. */
  readonly json: JsonObject;
}

const newestVersion = 1;
const mostZones = 200;

export const readVariable = ({ name, deviceId, deviceName }: JsonObject): AppVariable[] =>
  typeof name === "string" && name
    ? [{ name, deviceId: read.text(deviceId), deviceName: read.text(deviceName) }]
    : [];

/** @public The design in a dashboard's configuration, with whatever of it is readable; undefined when there is none. */
export const readAppDesign = (configuration: unknown): AppDesign | undefined => {
  const json = read.object(read.object(configuration)["kestrin"]);
  const { kind, layouts } = json;
  if (kind !== "custom" || !Array.isArray(layouts)) return undefined;
  const theme = read.object(json["theme"]);
  const units = json["units"] === "imperial" ? "imperial" : "metric";
  return {
    isTooNew: (read.decimal(json["version"]) ?? 1) > newestVersion,
    zones: read
      .objects(read.object(layouts[0])["groups"])
      .slice(0, mostZones)
      .map((zone) => AppZone.fromJson(zone, units)),
    accent: read.text(theme["accent"]),
    surface: theme["surface"] === "dark" ? "dark" : "light",
    bg: read.text(json["bg"]),
    cols: aboveZero(json["cols"]) ?? 12,
    rowH: aboveZero(json["rowH"]) ?? 64,
    showGrid: json["showGrid"] !== false,
    refreshSec: aboveZero(json["refreshSec"]) ?? 8,
    rangeHours: aboveZero(json["rangeHours"]),
    fitHeight: json["fitHeight"] === true,
    ambient: json["ambient"] === "calm" ? "calm" : undefined,
    units,
    devicesFrom: AppScope.fromJson(json["devicesFrom"]),
    assigned: AppAssigned.fromJson(json["assigned"]),
    variables: read.objects(json["variables"]).flatMap(readVariable),
    json,
  };
};

export const widgetsOf = ({ zones }: AppDesign) => zones.flatMap(({ widgets }) => widgets);
