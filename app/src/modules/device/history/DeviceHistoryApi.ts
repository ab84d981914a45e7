import type { JsonObject } from "@kestrin/client";
import { readFeedPage, type FeedPage } from "@/modules/activity/FeedItem";
import * as read from "@/utils/read";
import { path, withQuery } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { isGone, when } from "@/utils/services/failure/failureOf";

export interface Stretch {
  readonly from: number;
  readonly to: number;
}

/** When a device was online, over a period of time. */
export interface Uptime extends Stretch {
  /** When the measurement began; undefined if it hasn't yet. */
  readonly measuredFrom: number | undefined;
  readonly offline: readonly Stretch[];
  readonly wentOffline: number;
  /** How often it lost its connection and was back before it counted as offline. */
  readonly sessionDrops: number;
  /** The company's plan covers less time than was requested. */
  readonly limited: boolean;
}

const readStretch = (json: JsonObject, end?: number): Stretch | undefined => {
  const [from, to] = [read.time(json["from"]), read.time(json["to"]) ?? end];
  return from !== undefined && to !== undefined && from < to ? { from, to } : undefined;
};

const readUptime = (json: JsonObject): Uptime => {
  const whole = readStretch(json);
  // Without this check it would read as a time without outages.
  if (!whole) throw new Error("The reply covers no time");
  return {
    ...whole,
    measuredFrom: read.time(json["measuredFrom"]),
    offline: read.records(read.objectsIn(json, "offline"), (outage) => readStretch(outage, whole.to)),
    wentOffline: read.whole(json["wentOffline"]) ?? 0,
    sessionDrops: read.whole(json["sessionDrops"]) ?? 0,
    limited: json["limited"] === true,
  };
};

type Backend = Pick<KestrinBackend, "get" | "post" | "delete">;

/** @public */
export const DeviceHistoryApi = {
  /** The newest first; without `kinds` of every kind. Null where the backend keeps none. */
  activity: (
    backend: Backend,
    id: string,
    kinds: readonly string[],
    before?: number,
  ): Promise<FeedPage | null> =>
    backend
      .get(
        withQuery(path`/api/devices/${id}/activity`, {
          limit: 40,
          kinds: kinds.join(",") || undefined,
          before,
        }),
      )
      .then(readFeedPage, when(isGone, null)),

  /** Null where the backend measures none. */
  uptime: (backend: Backend, id: string, days: number): Promise<Uptime | null> =>
    backend
      .get(withQuery(path`/api/devices/${id}/uptime`, { days }))
      .then((reply) => readUptime(read.objectOrFail(reply)), when(isGone, null)),

  async addNote(backend: Backend, id: string, text: string) {
    await backend.post(path`/api/devices/${id}/notes`, { text });
  },

  async removeNote(backend: Backend, id: string, noteId: string) {
    await backend.delete(path`/api/devices/${id}/notes/${noteId}`);
  },
};
