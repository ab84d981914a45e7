import type { QueryClient, QueryKey } from "@tanstack/react-query";
import type { UnreadCount } from "@/utils/services/notifications/UnreadCount";

const subjects: QueryKey[] = [];

/** Marks the key of queries that reload when a notification comes: a new alarm must not wait for the next refresh. */
export const notified = <const Key extends QueryKey>(key: Key): Key => {
  subjects.push(key);
  return key;
};

export const followNotifications = (queries: QueryClient, { store }: Pick<UnreadCount, "store">) =>
  store.subscribe((now, before) => {
    if (now.count <= before.count) return;
    for (const queryKey of subjects) void queries.invalidateQueries({ queryKey }, { cancelRefetch: false });
  });
