/*
 * Turns the server's JSON about sites, their people and shared dashboards into read-only values.
 * The two `fromJson` functions are the ways in, and the small readers build the nested parts.
 * Missing names get a general wording, so a page always has something to show. Most types are
 * derived from what the readers return and change along with them.
 */
import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { readQuota, type Quota } from "@/utils/services/brand/quota";

export type SiteDevice = Readonly<ReturnType<typeof readDevice>>;

export type Site = Readonly<ReturnType<typeof readSite>>;

export type PersonSites = Readonly<ReturnType<typeof readPersonSites>>;

export interface SitesView extends Quota {
  readonly sites: readonly Site[];
  readonly canEdit: boolean;
  /** By user id. */
  readonly people: ReadonlyMap<string, PersonSites>;
}

/**
 * `label` has no fallback, unlike `name`, so its absence stays visible to whoever picks the name
 * to show.
 */
const readDevice = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "null",
  name: read.text(json["name"]) ?? S.ctDevice,
  label: read.text(json["label"]),
});

/**
 * Flags are compared with `true`, so a missing flag or the text "true" counts as false.
 */
const readSite = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "null",
  name: read.text(json["name"]) ?? S.cpSite,
  isPrimary: json["isPrimary"] === true,
  devices: read.list(json["devices"]).map(read.object).map(readDevice),
  /** User ids of those who belong to it, and of those who may work in it besides. */
  people: read.texts(json["people"]),
  guests: read.texts(json["guests"]),
  /** The site that the app is in now. */
  current: json["current"] === true,
});

const readPersonSites = (json: JsonObject) => ({
  homeSiteId: read.text(json["homeSiteId"]),
  siteIds: read.texts(json["siteIds"]),
});

/**
 * Shares its name with the interface, so one import brings both type and reader. The quota's
 * fields are spread into the view, which is how `used` and `limit` get there.
 */
export const SitesView = {
  fromJson: (json: JsonObject): SitesView => ({
    sites: read.listIn(json, "sites").map(read.object).map(readSite),
    ...readQuota(json["limit"]),
    canEdit: json["canEdit"] === true,
    people: new Map(
      Object.entries(read.object(json["people"])).map(([id, of]) => [id, readPersonSites(read.object(of))]),
    ),
  }),
};

export type SiteDashboard = Readonly<ReturnType<typeof SiteDashboard.fromJson>>;

/**
 * The return type is left to inference because `SiteDashboard` is derived from it; naming that
 * type here would be circular.
 */
export const SiteDashboard = {
  fromJson: (json: JsonObject) => ({
    id: read.asText(json["id"]) ?? "null",
    title: read.text(json["title"]) ?? S.cmDashboard,
    /** The sites that it is shared with. */
    siteIds: read.texts(json["siteIds"]),
  }),
};
