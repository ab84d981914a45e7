import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { AppWidget, type AppUnits } from "./AppWidget";
import { aboveZero, anyText } from "./fields";

/** One screen of a design: a room, a line, a subject. */
export interface AppZone {
  readonly id: string;
  readonly name: string;
  readonly type: string;
  /** One emoji. */
  readonly icon: string | undefined;
  readonly cols: number | undefined;
  readonly bgColor: string | undefined;
  readonly bg: string | undefined;
  readonly bgFit: "cover" | "contain";
  /** Hides it and protects nothing: everybody who may open the dashboard gets the whole design. */
  readonly adminOnly: boolean;
  /** "HH:MM" in local time. */
  readonly sched: { readonly from: string | undefined; readonly to: string | undefined };
  /** In the order of drawing. */
  readonly widgets: readonly AppWidget[];
  /** As it is stored, with all that the app doesn't know. */
  readonly json: JsonObject;
}

/** More than this in one zone is a broken design, and would stall a phone. */
const mostWidgets = 1000;

const minuteOfDay = (time: string | undefined) => {
  const [, hours, minutes] = /^(\d{1,2}):([0-5]\d)$/.exec(time?.trim() ?? "") ?? [];
  return hours === undefined || Number(hours) > 24 ? undefined : Number(hours) * 60 + Number(minutes);
};

/** A missing end is open; an end before the start lies on the next day. */
const isScheduled = ({ sched }: AppZone, now: Date) => {
  const [from, to] = [minuteOfDay(sched.from) ?? 0, minuteOfDay(sched.to) ?? 24 * 60];
  const minute = now.getHours() * 60 + now.getMinutes();
  return from < to ? minute >= from && minute < to : minute >= from || minute < to;
};

export const AppZone = {
  fromJson(json: JsonObject, units?: AppUnits): AppZone {
    const { from, to } = read.object(json["sched"]);
    return {
      id: read.asText(json["id"]) ?? "",
      name: read.asText(json["name"]) ?? "",
      type: anyText(json["type"]) ?? "category",
      icon: read.text(json["icon"]),
      cols: aboveZero(json["cols"]),
      bgColor: read.text(json["bgColor"]),
      bg: read.text(json["bg"]),
      bgFit: json["bgFit"] === "contain" ? "contain" : "cover",
      adminOnly: json["adminOnly"] === true,
      sched: { from: read.text(from), to: read.text(to) },
      widgets: read
        .objects(json["widgets"])
        .slice(0, mostWidgets)
        .map((widget) => AppWidget.fromJson(widget, units)),
      json,
    };
  },

  isShown: (zone: AppZone, { isAdmin, now }: { isAdmin: boolean; now: Date }): boolean =>
    (isAdmin || !zone.adminOnly) && isScheduled(zone, now),
};
