import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { weekdayText } from "@/utils/days";
import { dateText } from "@/utils/format";
import * as read from "@/utils/read";
import { foreignZone } from "@/utils/zones";
import { Automation } from "./Automation";

/** @public The weekdays of a schedule, none for every day. Sunday is 0, and may be stored as 7. */
export const daysOf = (trigger: JsonObject): number[] => [
  ...new Set(
    read
      .list(trigger["days"])
      .flatMap((day) => read.whole(day) ?? [])
      .map((day) => day % 7),
  ),
];

const presenceWords = (event: unknown) => {
  if (event === "leave") return S.auWhenLeave;
  if (event === "firstArrive") return S.auWhenFirst;
  return event === "lastLeave" ? S.auWhenLast : S.auWhenArrive;
};

const securityWords = (on: unknown) => {
  if (on === "armed") return S.auWhenArmed;
  if (on === "disarmed") return S.auWhenDisarmed;
  return on === "entry" ? S.auWhenEntry : S.auWhenAlarm;
};

/** What sets an automation off, in one line. */
export const triggerSummary = ({
  kind,
  trigger,
  tz,
}: Pick<Automation, "kind" | "trigger" | "tz">): string => {
  switch (kind) {
    case "schedule": {
      const days = daysOf(trigger)
        .map((day) => weekdayText(day))
        .join(", ");
      const zone = foreignZone(tz);
      return `${read.asText(trigger["time"]) ?? "--:--"}${zone ? ` (${zone})` : ""} · ${days || S.auEveryDay}`;
    }
    case "timer": {
      const moment = read.time(read.text(trigger["fireAt"]));
      return moment === undefined ? S.auTimer : S.auOnceAt(dateText(moment, "day", "time24"));
    }
    case "device":
      return S.auWhen([trigger["key"], trigger["op"], trigger["value"]].map(read.spelled).join(" ").trim());
    case "sun":
      return trigger["event"] === "sunrise" ? S.auAtSunrise : S.auAtSunset;
    case "weather":
      return S.auWhenWeather;
    case "geofence":
      return S.auWhenMyPhone;
    case "presence":
      return presenceWords(trigger["event"]);
    case "security":
      return securityWords(trigger["on"]);
    default:
      return kind;
  }
};

const countSteps = (steps: unknown): number =>
  read.list(steps).reduce<number>((count, step) => {
    const inner = read.object(step);
    return count + 1 + countSteps(inner["then"]) + countSteps(inner["else"]) + countSteps(inner["steps"]);
  }, 0);

/** How much an automation does: "2 actions", "5 steps". */
export const actionSummary = (automation: Automation): string =>
  Automation.isFlow(automation)
    ? S.auSteps(countSteps(automation.flow?.["steps"]))
    : S.auActions(automation.actions.length);
