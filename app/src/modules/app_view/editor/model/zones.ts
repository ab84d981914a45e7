import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { appNewId, edited, idOf, listIn, type Draft } from "./draft";

/** Only the first layout is edited. Further ones stay as they are. */
export const zonesOf = (design: JsonObject): Draft[] =>
  read.objects(read.object(read.list(design["layouts"])[0])["groups"]);

export const tilesOf = (zone: JsonObject | undefined): Draft[] => read.objects(zone?.["widgets"]);

export const nameOf = (zone: JsonObject | undefined): string => read.asText(zone?.["name"]) ?? "";

/** The list that holds the zones, for a change to write to. Missing levels are created. */
export const zoneListIn = (design: Draft): unknown[] => {
  const layouts = listIn(design, "layouts");
  const first = isObject(layouts[0]) ? layouts[0] : (layouts[0] = { id: appNewId("l"), name: "Main" });
  return listIn(first, "groups");
};

/** Tiles are selected and moved by their ids. In a broken design, one with a missing or duplicate id gets a new one. */
export const withTileIds = (design: JsonObject): JsonObject =>
  edited(design, (draft) => {
    for (const zone of zonesOf(draft)) {
      const taken = new Set([""]);
      for (const tile of tilesOf(zone)) {
        if (taken.has(idOf(tile))) tile["id"] = appNewId();
        taken.add(idOf(tile));
      }
    }
  });
