/*
 * Loads the rooms or the groups from the backend, again every five minutes, and keeps a stored
 * copy for each family.
 */
import { useLoad } from "@/core/data/useLoad";
import * as read from "@/utils/read";
import { Group } from "./Group";
import { GroupApi, type Family } from "./GroupApi";

export const useGroups = (family: Family) =>
  useLoad<readonly Group[]>({
    key: GroupApi.key(family),
    load: ({ backend }) => GroupApi.list(backend, family),
    every: 300_000,
    copy: { name: `device_${family}`, read: (stored) => read.records(stored, Group.fromJson) },
  });
