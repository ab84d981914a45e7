import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { readFeedPage, type FeedPage } from "./FeedItem";

/** The kinds of event behind each filter. Connections come and go all day, and would drown the rest. */
const kinds = {
  all: ["command", "settings", "device", "alarm", "firmware", "maintenance", "automation"],
  alarms: ["alarm"],
  people: ["command", "settings", "device"],
  automations: ["automation"],
  updates: ["firmware"],
  maintenance: ["maintenance"],
  connections: ["connection"],
} as const;

export type FeedFilter = keyof typeof kinds;

export const feedFilters = Object.keys(kinds) as FeedFilter[];

export const activityKeys = {
  feed: (filter: FeedFilter) => ["activity", filter] as const,
};

/** The newest events, or those before a time. */
export const fetchFeed = async (
  backend: KestrinBackend,
  filter: FeedFilter,
  before?: number,
): Promise<FeedPage> => {
  const older = before === undefined ? "" : `&before=${before}`;
  return readFeedPage(
    await backend.get(`/api/devices/activity?limit=40&kinds=${kinds[filter].join(",")}${older}`),
  );
};
