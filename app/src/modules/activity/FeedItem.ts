import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { readTimelineSay } from "@/utils/services/brand/timeline";

/** One thing that happened. @public */
export type FeedItem = Readonly<ReturnType<typeof readFeedItem>>;

/** A page as `usePages` takes it. @public */
export interface FeedPage {
  readonly items: readonly FeedItem[];
  /** The time before which the next page begins; undefined when nothing is older. */
  readonly next: number | undefined;
}

export const readFeedItem = (json: JsonObject) => ({
  /** "run:" and the run's id, for the run of an automation. */
  id: read.asText(json["id"]) ?? "",
  at: read.time(read.whole(json["at"])) ?? 0,
  /** "command", "settings", "device", "alarm", "firmware", "maintenance", "automation", "connection", or a newer one. */
  kind: read.asText(json["kind"]) ?? "device",
  /** The backend's own sentence, shown if the app has no translation for `say`. */
  text: read.asText(json["text"]) ?? "",
  say: readTimelineSay(json["say"]),
  detail: read.text(json["detail"]),
  sayDetail: readTimelineSay(json["sayDetail"]),
  actor: read.text(json["actor"]),
  /** "ok", "warn", "critical", "info" or "muted". */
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

/** @public Events without an id get one of their own, so that they aren't taken for duplicates. */
export const feedItemId = ({ id, at, deviceId = "", text }: FeedItem): string =>
  id || `${at} ${deviceId} ${text}`;
