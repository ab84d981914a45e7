import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { readTimelineSay, type TimelineSay } from "@/utils/services/brand/timeline";

/** One thing that happened. @public */
export interface FeedItem {
  /** That of an automation's run is "run:" and the id of the run. */
  readonly id: string;
  readonly at: number;
  /** "command", "settings", "device", "alarm", "firmware", "maintenance", "automation", "connection", or a newer one. */
  readonly kind: string;
  /** The backend's own sentence, for when `say` isn't known here. */
  readonly text: string;
  readonly say: TimelineSay | undefined;
  readonly detail: string | undefined;
  readonly sayDetail: TimelineSay | undefined;
  readonly actor: string | undefined;
  /** "ok", "warn", "critical", "info" or "muted". */
  readonly tone: string;
  readonly failed: boolean;
  readonly deviceId: string | undefined;
  readonly deviceName: string | undefined;
  readonly alarmId: string | undefined;
  readonly automationId: string | undefined;
}

/** A page as `usePages` takes it. @public */
export interface FeedPage {
  readonly items: readonly FeedItem[];
  /** The time before which the next page begins; undefined when nothing is older. */
  readonly next: number | undefined;
}

export const readFeedItem = (json: JsonObject): FeedItem => ({
  id: read.asText(json["id"]) ?? "",
  at: read.time(read.whole(json["at"])) ?? 0,
  kind: read.asText(json["kind"]) ?? "device",
  text: read.asText(json["text"]) ?? "",
  say: readTimelineSay(json["say"]),
  detail: read.text(json["detail"]),
  sayDetail: readTimelineSay(json["sayDetail"]),
  actor: read.text(json["actor"]),
  tone: read.text(json["tone"]) ?? "info",
  failed: json["failed"] === true,
  deviceId: read.text(json["deviceId"]),
  deviceName: read.text(json["deviceName"]),
  alarmId: read.text(json["alarmId"]),
  automationId: read.text(json["automationId"]),
});

/** @public */
export const readFeedPage = (reply: unknown): FeedPage => {
  const items = read.objectsIn(reply, "items").map(readFeedItem);
  return { items, next: read.whole(read.object(reply)["nextBefore"]) };
};

/** Events that came without an id must not pass for one and the same. @public */
export const feedItemId = ({ id, at, deviceId = "", text }: FeedItem): string =>
  id || `${at} ${deviceId} ${text}`;
