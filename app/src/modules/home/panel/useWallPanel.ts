/*
 * Joins the layout's keys with the loaded records, as tiles to draw and as offers to add, and
 * works out whether the result is fit to be shown. The lists that the layout depends on are
 * collected, and those without data decide about failure, loading and blankness. Quick scenes and
 * the sky come from their own hooks here, while devices, groups and dashboards come from the loads
 * of Home.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useMemo } from "react";
import { useServices } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { allDevicesKey } from "@/core/data/useAllDevices";
import { scenesKey } from "@/modules/scenes/sceneLooks";
import { useQuickScenes } from "@/modules/scenes/useQuickScenes";
import { homeKey, isHomeKey, useDashboards, useDevices, useGroups } from "../loads";
import { followWeather } from "../weather/followWeather";
import { useSky, weatherService } from "../weather/useWeather";
import { weatherIcon } from "../weather/weatherWording";
import { dashboardEntry, deviceEntry, groupEntry, sceneEntry, standaloneWidgets } from "./catalogue";
import { useLayout } from "./useLayout";

export type WallPanel = ReturnType<typeof useWallPanel>;

/** What can be on Home, and what is. */
export const useWallPanel = () => {
  const weather = weatherService(useServices());
  const queries = useQueryClient();
  const devices = useDevices();
  const layout = useLayout(devices.data);
  const needs = (kind: string) => layout.isEditing || layout.order.some((key) => key.startsWith(`${kind}:`));
  const scenes = useQuickScenes();
  const groups = useGroups(needs("group"));
  const dashboards = useDashboards(needs("dashboard"));
  const sky = weatherIcon(useSky());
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
  // A key without an entry adds nothing here but stays in `layout.order`. The two lengths can
  // therefore differ, which `isBlank` relies on.
  const visible = layout.order.flatMap((key) => entries.get(key) ?? []);
  const lists: Load<unknown>[] = [layout.stored, devices, scenes];
  if (needs("group")) lists.push(groups);
  if (needs("dashboard")) lists.push(dashboards);
  // Only lists without data count. One that failed to refresh but still has its earlier data can
  // fill its tiles, so its error isn't reported.
  const missing = lists.filter(({ data }) => data === undefined);
  const failure = missing.map(({ error }) => error).find(Boolean);
  // The default layout consists of the devices. Somebody who edits it before they are loaded would save it without
  // them.
  const hasDevices = (devices.data ?? (layout.isArranged ? devices.error : undefined)) !== undefined;
  // Three scene keys with the scenes still loading give 0 visible, 3 in the order and 1 missing,
  // so the panel is blank and not ready. An empty order isn't blank, because no load would add a
  // tile to it.
  const isBlank = visible.length === 0 && layout.order.length > 0 && missing.length > 0;

  // One list may have failed while another is still on its way, and then `failure` is set and
  // `isLoading` is true. Without a failure `isLoading` is true even when nothing is missing, so
  // read it beside `isReady`.
  return {
    devices,
    scenes: scenes.data ?? [],
    layout,
    offers,
    /** A key without a loaded record keeps its place, and shows again once the record is there. */
    visible,
    isReady: layout.isKnown && hasDevices && (layout.isEditing || !isBlank),
    isLoading: failure === undefined || missing.some(({ error }) => error === undefined),
    /** Why tiles may be missing. */
    failure,
    /** Resolves with the device list. The tiles load by themselves. */
    async reload(this: void) {
      void weather.current();
      void queries.invalidateQueries({
        predicate: ({ queryKey }) =>
          isHomeKey(queryKey) || [scenesKey[0], "dashboard choices"].includes(String(queryKey[0])),
      });
      await queries.refetchQueries({ queryKey: homeKey(...allDevicesKey) }, { cancelRefetch: false });
    },
  };
};
