import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useMemo, useState } from "react";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";
import { together } from "@/core/data/Load";
import { onForeground } from "@/platform/foreground";
import { devicesAmong, findDevices, noFilter, tagsOf, type DeviceFilter } from "./deviceFilter";
import { useGroups } from "./groups/useGroups";
import type { ListedDevice } from "./ListedDevice";
import { deviceKeys, useDevices } from "./useDevices";

const none: readonly ListedDevice[] = [];
const filterKey = ["device filter"];

/** Who comes back from a device finds the list as it was. Among the queries, the filter goes with the account. */
const useFilter = () => {
  const queries = useQueryClient();
  const [filter, setFilter] = useState(() => queries.getQueryData<DeviceFilter>(filterKey) ?? noFilter);
  useEffect(() => void queries.setQueryData(filterKey, filter), [queries, filter]);
  return [filter, (change: Partial<DeviceFilter>) => setFilter((now) => ({ ...now, ...change }))] as const;
};

const useFavouriteIds = (): ReadonlySet<string> => {
  const { favourites } = useServices();
  const list = useStore(favourites.list);
  useEffect(() => onForeground(() => void favourites.refresh()), [favourites]);
  return useMemo(
    () => new Set(list.filter(({ kind }) => kind === "device").map(({ deviceId }) => deviceId)),
    [list],
  );
};

const useMembers = (all: readonly ListedDevice[], ids: readonly string[] | undefined) =>
  useMemo(() => (ids ? devicesAmong(all, ids) : all), [all, ids]);

export type Directory = ReturnType<typeof useDirectory>;

/** All that the page shows, and what people have narrowed it to. */
export const useDirectory = () => {
  const { favourites } = useServices();
  const queries = useQueryClient();
  const devices = useDevices();
  const families = { rooms: useGroups("rooms"), groups: useGroups("groups") };
  const favouriteIds = useFavouriteIds();
  const [filter, setFilter] = useFilter();

  const all = devices.data ?? none;
  const { within } = filter;
  // It may have been deleted, here or on another phone.
  const entered = within && families[within.family].data?.find(({ id }) => id === within.id);
  const members = useMembers(all, entered?.deviceIds);
  const rooms = families.rooms.data;

  return {
    devices,
    /** One note tells the age of whatever on the page is old; `Loaded` of the others then says nothing of it. */
    page: all.length > 0 ? { ...together(devices, families.rooms, families.groups), data: all } : devices,
    rooms: { ...families.rooms, lastKnown: undefined },
    groups: { ...families.groups, lastKnown: undefined },
    favouriteIds,
    filter,
    setFilter,
    entered: entered && { family: within.family, group: entered, members },
    ...useMemo(() => findDevices(members, filter), [members, filter]),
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
