/*
 * Loads and changes the data about sites: each function calls one endpoint and turns its JSON into
 * the app's types, and `placesKeys` gives loaders and reloaders the same names for the results.
 */
import * as read from "@/utils/read";
import { path, withQuery } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { Downtime, StopRow, type StopReason } from "./downtime/Downtime";
import { liveStatesFrom, Places } from "./tree/Places";

export const placesKeys = {
  estate: ["places", "estate"],
  live: ["places", "live"],
  /** Of a site, followed by the days of a window. */
  downtime: (siteId: string) => ["places", "downtime", siteId],
} as const;

export const PlacesApi = {
  estate: async (backend: KestrinBackend) => Places.fromJson(await backend.get("/api/estate")),

  liveStates: async (backend: KestrinBackend) => liveStatesFrom(await backend.get("/api/estate/live")),

  async downtime(backend: KestrinBackend, site: string, days: number) {
    const reply = await backend.get(withQuery("/api/estate/downtime", { site, days }));
    return Downtime.fromJson(read.objectOrFail(reply));
  },

  /** Returns the stop as it is now stored. */
  async sayWhy(backend: KestrinBackend, stop: StopRow, reason: StopReason | undefined, typed: string) {
    // A note of nothing but spaces counts as none and is sent as null.
    const note = typed.trim() || null;
    const body = { reasonId: reason?.id ?? null, note };
    const reply = read.object(await backend.post(path`/api/estate/stops/${stop.id}/reason`, body));
    // The note in the reply wins over the typed one. If the reply has no text there, the note that
    // was sent is kept.
    const stored = typeof reply["note"] === "string" ? reply["note"] : note;
    return StopRow.said(stop, { by: read.text(reply["by"]), note: read.text(stored), reason });
  },
};
