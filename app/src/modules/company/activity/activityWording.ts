/*
 * Words the log's filter choices and its day headings.
 */
import { S } from "@/generated/S";
import { dayOf, dayText } from "@/utils/days";
import { dayFirstText } from "@/utils/format";

/**
 * Apart from "all", each value is also a category with its own icon in ActivityCard. The list is
 * built per call, so the labels are read from S at that time.
 */
export const activityFilters = () => [
  { value: "all", label: S.hsEverything },
  { value: "people", label: S.cpPeople },
  { value: "access", label: S.cpAccess },
  { value: "devices", label: S.dvDevices },
  { value: "dashboards", label: S.whDashboards },
  { value: "data", label: S.cmData },
  { value: "plan", label: S.cmPlanBilling },
  { value: "settings", label: S.ksSettings },
];

/** The log goes back for years, so a day of another year names it. */
export const dayLabel = (at: number, now: number) => {
  // Today and yesterday go by calendar day, not by hours passed. Seen from 3 January 2025, 1
  // January is named without its year and 31 December with 2024.
  if ([dayOf(now), dayOf(now, -1)].includes(dayOf(at))) return dayText(at, now);
  return dayFirstText(at, new Date(at).getFullYear() === new Date(now).getFullYear() ? "day" : "date");
};
