/*
 * Joins devices, rooms, groups and favourites into the one state that the directory shows. The
 * kept filter steers it: `within` picks a room or group whose device ids narrow the list, search
 * and tag sort the rest into buckets by status, and the status picks the bucket that is shown.
 * Until the whole list has loaded, the first page of a long one stands in, provided that nothing
 * narrows it.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useMemo } from "react";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";
import { together } from "@/core/data/Load";
import { useVisitState } from "@/core/navigation/useVisitState";
import { onForeground } from "@/platform/foreground";
import {
  asksForStanding,
  devicesAmong,
  noFilter,
  sortOut,
  tagsOf,
  type DeviceFilter,
  type Status,
} from "./deviceFilter";
import type { Group } from "./groups/Group";
import { useGroups } from "./groups/useGroups";
import type { ListedDevice } from "./ListedDevice";
import { deviceKeys, useDevices } from "./useDevices";

/**
 * One shared array, because a new `[]` in each render would rerun every memo and effect that
 * depends on `all`.
 */
const none: readonly ListedDevice[] = [];

const useFavouriteIds = (): ReadonlySet<string> => {
  const { favourites } = useServices();
  const list = useStore(favourites.list);
  // Loads once on mount, then refreshes whenever the app returns to the foreground, until the
  // returned function ends that.
  useEffect(() => {
    void favourites.load();
    return onForeground(() => void favourites.refresh());
  }, [favourites]);
  return useMemo(
    () => new Set(list.filter(({ kind }) => kind === "device").map(({ deviceId }) => deviceId)),
    [list],
  );
};

const useMembers = (all: readonly ListedDevice[], ids: readonly string[] | undefined) =>
  useMemo(() => (ids ? devicesAmong(all, ids) : all), [all, ids]);

/** Filters the rooms while the app is idle, so that opening one is instant. */
const useRoomsAhead = (all: readonly ListedDevice[], rooms: readonly Group[] | undefined) =>
  useEffect(() => {
    const waiting = rooms?.map(({ deviceIds }) =>
      requestIdleCallback(() => sortOut(devicesAmong(all, deviceIds), "", undefined)),
    );
    // When the devices or rooms change, callbacks that haven't run yet are dropped, so that no
    // idle time goes into an outdated list.
    return () => waiting?.forEach(cancelIdleCallback);
  }, [all, rooms]);

export type Directory = ReturnType<typeof useDirectory>;

export const useDirectory = () => {
  const { favourites } = useServices();
  const queries = useQueryClient();
  const devices = useDevices();
  const families = { rooms: useGroups("rooms"), groups: useGroups("groups") };
  const favouriteIds = useFavouriteIds();
  const [filter, keepFilter] = useVisitState("device filter", noFilter);

  const all = devices.data ?? none;
  const { within, search, tag } = filter;
  // It may have been deleted, here or on another phone.
  const entered = within && families[within.family].data?.find(({ id }) => id === within.id);
  const members = useMembers(all, entered?.deviceIds);
  // The status is no dependency: all buckets are filled at once, and another status only picks
  // another bucket.
  const { byStatus, isKnown } = useMemo(() => sortOut(members, search, tag), [members, search, tag]);
  const rooms = families.rooms.data;
  useRoomsAhead(all, rooms);
  const isNarrowed = entered !== undefined || search !== "" || filter.status !== "all" || tag !== undefined;
  // A search among the first page would read as a search among all.
  const start = isNarrowed || (within && !families[within.family].data) ? undefined : devices.start?.devices;

  return {
    devices,
    /** The page shows one note with the age of the data, so the other `Loaded` show none. */
    page:
      all.length > 0
        ? { ...together(devices, families.rooms, families.groups), data: all }
        : { ...devices, data: devices.data ?? start },
    rooms: { ...families.rooms, lastKnown: undefined },
    groups: { ...families.groups, lastKnown: undefined, ...(start && { data: undefined }) },
    favouriteIds,
    filter,
    isNarrowed,
    // Merges into the latest filter, so callers pass only what changes. A key given as undefined
    // clears it, as `within` does to leave a room.
    setFilter: (change: Partial<DeviceFilter>) => keepFilter((now) => ({ ...now, ...change })),
    entered: entered && { family: within.family, group: entered, members },
    found: start ?? byStatus[filter.status],
    total: devices.data?.length ?? devices.start?.total,
    /** False while alarms, attention and tags are unknown. */
    isKnown,
    // Undefined means "not known yet", unlike 0: before the list has loaded, and for a status that
    // needs alarms or attention while those are unknown.
    countOf: (status: Status) =>
      devices.data && (isKnown || !asksForStanding({ status })) ? byStatus[status].length : undefined,
    ...useMemo(() => ({ tags: tagsOf(all), online: all.filter(({ active }) => active).length }), [all]),
    roomNames: useMemo(
      () => new Map(rooms?.flatMap(({ name, deviceIds }) => deviceIds.map((id) => [id, name] as const))),
      [rooms],
    ),
    refresh: () =>
      Promise.all([
        queries.invalidateQueries({ queryKey: deviceKeys.all }),
        families.rooms.reload(),
        families.groups.reload(),
        favourites.refresh(),
      ]),
  };
};
