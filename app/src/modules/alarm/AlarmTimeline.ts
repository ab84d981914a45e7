import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { readTimelineSay, type TimelineSay } from "@/utils/services/brand/timeline";
import { readAlarmRow, type AlarmRow } from "./AlarmRow";

/** One thing that happened to an alarm. */
export interface TimelineItem {
  /** A history only grows, so this tells one item from the others. */
  readonly place: number;
  readonly at: number;
  readonly kind: string;
  /** In the backend's words, for when we don't know the phrase. */
  readonly text: string;
  readonly author: string | undefined;
  readonly say: TimelineSay | undefined;
}

export interface AlarmTimeline {
  readonly alarm: AlarmRow;
  /** How many times it has been raised. */
  readonly occurrences: number;
  /** The oldest first. */
  readonly items: readonly TimelineItem[];
}

/** A job on the maintenance board that was raised from an alarm. */
export interface AlarmWorkOrder {
  readonly id: string | undefined;
  readonly title: string;
  readonly status: string;
  readonly priority: string;
  readonly dueAt: number | undefined;
}

const readItem = (json: JsonObject, place: number): TimelineItem => ({
  place,
  at: read.time(json["at"]) ?? 0,
  kind: read.asText(json["kind"]) ?? "",
  text: read.asText(json["text"]) ?? "",
  author: read.text(json["author"]),
  say: readTimelineSay(json["say"]),
});

export const readTimeline = (reply: unknown): AlarmTimeline => {
  const json = read.object(reply);
  // It would show as a nameless one from 1970.
  if (!isObject(json["alarm"])) throw new Error("The reply holds no alarm");
  return {
    alarm: readAlarmRow(json["alarm"]),
    occurrences: read.whole(json["occurrences"]) ?? 1,
    items: read.objectsIn(json, "items").map(readItem),
  };
};

export const readWorkOrder = (json: JsonObject): AlarmWorkOrder => ({
  id: read.asText(json["id"]),
  title: read.asText(json["title"]) ?? "",
  status: read.asText(json["status"]) ?? "open",
  priority: read.asText(json["priority"]) ?? "normal",
  dueAt: read.time(read.text(json["dueAt"])),
});
