import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";

/** Why an alarm is shelved, which mutes it, and until when. */
export type AlarmShelf = NonNullable<ReturnType<typeof readShelf>>;

/** @public One alarm. */
export type AlarmRow = Readonly<ReturnType<typeof readAlarmRow>>;

const readShelf = (json: JsonObject) => {
  const until = read.time(read.whole(json["until"]));
  return until === undefined
    ? undefined
    : { until, reason: read.text(json["reason"]), by: read.text(json["by"]) };
};

export const readAlarmRow = (reply: unknown) => {
  const json = read.object(reply);
  const device = read.object(json["device"]);
  const assignee = read.object(json["assignee"]);
  return {
    id: read.asText(json["id"]) ?? "",
    type: read.text(json["type"]) ?? S.alOneTitle,
    severity: read.asText(json["severity"]) ?? "INDETERMINATE",
    acknowledged: json["acknowledged"] === true,
    cleared: json["cleared"] === true,
    startTs: read.time(read.whole(json["startTs"]) ?? read.whole(json["createdTime"])) ?? 0,
    clearTs: read.whole(json["clearTs"]),
    deviceId: read.text(device["id"]),
    deviceName: read.text(device["label"]) ?? read.text(device["name"]) ?? S.ctDevice,
    siteName: read.text(read.object(json["site"])["name"]),
    assigneeId: read.text(assignee["id"]),
    assigneeName: read.text(assignee["name"]),
    shelf: readShelf(read.object(json["shelved"])),
    /** Free-form, from whoever raised the alarm: see `alarmFacts`. */
    details: json["details"],
  };
};

/** The current shelving; undefined once it has expired, because the backend goes on reporting it. */
export const shelved = ({ shelf }: AlarmRow, now: number): AlarmShelf | undefined =>
  shelf && shelf.until > now ? shelf : undefined;
