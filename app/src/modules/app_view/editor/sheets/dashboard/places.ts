import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { idOf } from "../../model/draft";

export interface Place {
  readonly id: string;
  readonly name: string;
  /** `depth` is 0 for one that lies directly in the place. */
  readonly areas: readonly { readonly id: string; readonly name: string; readonly depth: number }[];
}

/** A limit, in case areas contain each other in a loop. */
const deepest = 31;

const depthOf = (area: JsonObject, areas: readonly JsonObject[], depth = 0): number => {
  const parent = area["parentId"] == null ? undefined : areas.find(({ id }) => id === area["parentId"]);
  return parent && depth < deepest ? depthOf(parent, areas, depth + 1) : depth;
};

const named = (json: JsonObject) => ({ id: idOf(json), name: read.asText(json["name"]) ?? "" });

/** The outline of the estate. What has no id can't be chosen, and is left out. */
export const readPlaces = (reply: unknown): Place[] =>
  read
    .objectsIn(reply, "places")
    .filter(idOf)
    .map((place) => {
      const areas = read.objects(place["areas"]).filter(idOf);
      return {
        ...named(place),
        areas: areas.map((area) => ({ ...named(area), depth: depthOf(area, areas) })),
      };
    });
