import type { NoticeAction } from "@/platform/notices";
import { readJson } from "@/utils/readJson";

// Any app can make up such data: it opens pages, and names actions that the backend knows, but never does a thing.

type Data = Readonly<Record<string, unknown>>;

const idIn = (value: unknown) =>
  typeof value === "string" && /^[\w-]{1,64}$/.test(value) ? value : undefined;

/** The page that a tap opens. */
export const targetOf = (data: Data): string => {
  const alarm = idIn(data["alarmId"]);
  if (alarm) return `/alarms/alarmDetails/${alarm}`;
  if (data["type"] === "security") return "/homeSecurity";
  const device = idIn(data["kestrinDeviceId"]);
  return device ? `/devices/device/${device}` : "/notifications";
};

const mostActions = 3;

/** The buttons of a message: a JSON text, since push messages carry nothing else. */
export const actionsOf = (data: Data): NoticeAction[] => {
  const list = readJson(data["actions"]);
  return (Array.isArray(list) ? (list as (Data | null)[]) : [])
    .flatMap((entry) => {
      const id = idIn(entry?.["id"]);
      const label = entry?.["label"];
      return id && typeof label === "string" && label.trim() ? { id, label: label.trim().slice(0, 40) } : [];
    })
    .slice(0, mostActions);
};
