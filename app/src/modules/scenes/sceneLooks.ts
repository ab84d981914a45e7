import type { JsonObject } from "@kestrin/client";
import BedIcon from "~icons/material-symbols/bedtime-rounded";
import PartyIcon from "~icons/material-symbols/celebration-rounded";
import AwayIcon from "~icons/material-symbols/directions-walk-rounded";
import HomeIcon from "~icons/material-symbols/home-rounded";
import MovieIcon from "~icons/material-symbols/movie-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import SunIcon from "~icons/material-symbols/wb-sunny-rounded";
import WorkIcon from "~icons/material-symbols/work-rounded";
import type { Icon } from "@/config/themes";
import * as read from "@/utils/read";

/** @public The query key of the list. */
export const scenesKey = ["scenes"] as const;

/** In the order in which they are offered. */
const icons = new Map<string, Icon>([
  ["home", HomeIcon],
  ["bed", BedIcon],
  ["movie", MovieIcon],
  ["work", WorkIcon],
  ["sun", SunIcon],
  ["party", PartyIcon],
  ["away", AwayIcon],
  ["power", PowerIcon],
]);

const blue = "#4a6cff";

const accents = new Map([
  ["brand", blue],
  ["teal", "#18c8c8"],
  ["amber", "#ffb020"],
  ["green", "#22c58b"],
  ["red", "#ff5a65"],
  ["indigo", "#7c5cff"],
]);

export const sceneIcons = [...icons.keys()];

export const sceneColors = [...accents.keys()];

/** @public */
export const sceneIcon = (name: string): Icon => icons.get(name) ?? HomeIcon;

/** @public */
export const sceneAccent = (name: string): string => accents.get(name) ?? blue;

/** What a button shows of a scene, from the backend or a stored copy. Undefined without an id. */
export const sceneFace = (json: JsonObject) => {
  const id = read.asText(json["id"]);
  if (id === undefined) return undefined;
  return {
    id,
    name: read.asText(json["name"]) ?? "Scene",
    icon: read.asText(json["icon"]) ?? "home",
    color: read.asText(json["color"]) ?? "brand",
    /** As they are stored. */
    actions: read.json(json["actions"]),
  };
};

/** @public */
export type SceneFace = NonNullable<ReturnType<typeof sceneFace>>;
