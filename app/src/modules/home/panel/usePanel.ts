/*
 * Turns the layout's list of keys into tiles, and lists what else could be added. Each source is
 * mapped to catalogue entries, all entries are indexed by key, and the layout's order then picks
 * from that index. Whether groups and dashboards are needed depends on the layout, so it has to be
 * read before their hooks are called.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useMemo } from "react";
import { useServices } from "@/core/context/services";
import { allDevicesKey } from "@/core/data/useAllDevices";
import { homeKey, isHomeKey, useDashboards, useDevices, useGroups, useScenes } from "../loads";
import { followWeather } from "../weather/followWeather";
import { useWeather, weatherService } from "../weather/useWeather";
import { weatherIcon } from "../weather/weatherWording";
import { dashboardEntry, deviceEntry, groupEntry, sceneEntry, standaloneWidgets } from "./catalogue";
import { useLayout } from "./useLayout";

export type Panel = ReturnType<typeof usePanel>;

/** What can be on Home, and what is. */
export const usePanel = () => {
  const weather = weatherService(useServices());
  const queries = useQueryClient();
  const devices = useDevices();
  const layout = useLayout(devices.data);
  // Keys start with their kind and a colon. With an order of only `group:7`, this is true for
  // "group" and false for "dashboard". Editing makes it true for both, since people can then add
  // what isn't in the order yet.
  const needs = (kind: string) => layout.isEditing || layout.order.some((key) => key.startsWith(`${kind}:`));
  const scenes = useScenes();
  const groups = useGroups(needs("group"));
  const dashboards = useDashboards(needs("dashboard"));
  const sky = weatherIcon(useWeather().record);
  useEffect(() => followWeather(weather).stop, [weather]);

  const offers = {
    widgets: useMemo(() => standaloneWidgets(sky), [sky]),
    dashboards: useMemo(() => dashboards.data?.map(dashboardEntry) ?? [], [dashboards.data]),
    scenes: useMemo(() => scenes.data?.map(sceneEntry) ?? [], [scenes.data]),
    groups: useMemo(() => groups.data?.map(groupEntry) ?? [], [groups.data]),
    devices: useMemo(() => devices.data?.map(deviceEntry) ?? [], [devices.data]),
  };
  const entries = new Map(
    Object.values(offers).flatMap((all) => all.map((entry) => [entry.key, entry] as const)),
  );
  // A kind that isn't needed enters as `false`, so its error can't be reported as a reason for
  // missing tiles.
  const lists = [layout.stored, devices, scenes, needs("group") && groups, needs("dashboard") && dashboards];

  return {
    devices,
    scenes: scenes.data ?? [],
    layout,
    offers,
    /** A key whose record isn't loaded keeps its place, and shows again when that comes. */
    visible: layout.order.flatMap((key) => entries.get(key) ?? []),
    isReady: layout.isKnown && (devices.data ?? devices.error) !== undefined,
    /** Why tiles may be missing. */
    failure: lists.map((list) => (list && list.data === undefined ? list.error : undefined)).find(Boolean),
    /** Ends with the device list. The rest fills in tile by tile. */
    async reload(this: void) {
      void weather.current();
      void queries.invalidateQueries({
        predicate: ({ queryKey }) => isHomeKey(queryKey) || queryKey[0] === "dashboard choices",
      });
      // With `cancelRefetch: false` this joins a request for the devices that is already running,
      // instead of starting it over. A failed load resolves as well.
      await queries.refetchQueries({ queryKey: homeKey(...allDevicesKey) }, { cancelRefetch: false });
    },
  };
};
