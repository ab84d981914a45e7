import { useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import { showErrorNotification } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { homeKey } from "../loads";
import { defaultOrder, layoutKeys, readLayout, withKey, type Layout } from "./layout";

const key = homeKey("layout");

export type Arrangement = ReturnType<typeof useLayout>;

/** Which tiles are on Home, and how. Every change is stored at once. */
export const useLayout = (devices: readonly DeviceLite[] | undefined) => {
  const { storage, favourites } = useServices();
  const queries = useQueryClient();
  const stored = useLoad({
    key,
    load: async () => readLayout(await storage.getItem(layoutKeys.order), await storage.getItem(layoutKeys.wide)),
  });
  const favouriteIds = useLoad({
    key: homeKey("favourites"),
    load: async () => (await favourites.load(), favourites.deviceIds),
  });

  const saved = stored.data?.order;
  const order = useMemo(
    () => saved ?? defaultOrder(devices ?? [], favouriteIds.data ?? []),
    [saved, devices, favouriteIds.data],
  );
  const wide = stored.data?.wide ?? [];

  const hold = (change: Partial<Layout>) => {
    // A read that is under way knows nothing of it.
    void queries.cancelQueries({ queryKey: key });
    queries.setQueryData<Layout>(key, (now) => now && { ...now, ...change });
  };
  const save = (part: keyof Layout, keys: readonly string[]) => {
    hold({ [part]: keys });
    storage.setItem(layoutKeys[part], JSON.stringify(keys)).catch(() => showErrorNotification(S.kpNotKept));
  };
  // Two taps can come before the view is drawn again.
  const newest = () => queries.getQueryData<Layout>(key);

  return {
    stored,
    /** Tiles that came before the favourites would change places under the finger. */
    isKnown: stored.data !== undefined && (saved ?? favouriteIds.data ?? favouriteIds.error) !== undefined,
    order,
    wide,
    /** The default order follows who is online. While people edit, it must stand still. */
    freeze: () => devices && hold({ order }),
    setOrder: (keys: readonly string[]) => save("order", keys),
    setShown: (tile: string, isShown: boolean) => save("order", withKey(newest()?.order ?? order, tile, isShown)),
    setWide: (tile: string, isWide: boolean) => save("wide", withKey(newest()?.wide ?? wide, tile, isWide)),
  };
};
