import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { readTimelineSay } from "@/utils/services/brand/timeline";
import { readAlarmRow } from "./AlarmRow";

/** One thing that happened to an alarm. */
export type TimelineItem = Readonly<ReturnType<typeof readItem>>;

export type AlarmTimeline = Readonly<ReturnType<typeof readTimeline>>;

/** A job on the maintenance board that was raised from an alarm. */
export type AlarmWorkOrder = Readonly<ReturnType<typeof readWorkOrder>>;

const readItem = (json: JsonObject, place: number) => ({
  /** A stable key: a history only grows at its end. */
  place,
  at: read.time(json["at"]) ?? 0,
  kind: read.asText(json["kind"]) ?? "",
  /** In the backend's words, shown if the app has no translation for `say`. */
  text: read.asText(json["text"]) ?? "",
  author: read.text(json["author"]),
  say: readTimelineSay(json["say"]),
});

export const readTimeline = (reply: unknown) => {
  const json = read.object(reply);
  // Without this check it would show as a nameless alarm from 1970.
  if (!isObject(json["alarm"])) throw new Error("The reply holds no alarm");
  return {
    alarm: readAlarmRow(json["alarm"]),
    /** How many times it has been raised. */
    occurrences: read.whole(json["occurrences"]) ?? 1,
    /** The oldest first. */
    items: read.objectsIn(json, "items").map(readItem),
  };
};

export const readWorkOrder = (json: JsonObject) => ({
  id: read.asText(json["id"]),
  title: read.asText(json["title"]) ?? "",
  status: read.asText(json["status"]) ?? "open",
  priority: read.asText(json["priority"]) ?? "normal",
  dueAt: read.time(read.text(json["dueAt"])),
});
