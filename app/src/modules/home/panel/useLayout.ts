/*
 * Merges the sources of the arrangement: changes in the panel memory win over what storage holds,
 * and storage wins over the default made from favourites and devices. A change goes to the memory
 * first, which makes it show, and then to storage. Until isKnown is true, the order may still be a
 * provisional one.
 */
import { useMemo } from "react";
import { showErrorNotification } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { useSiteStorage } from "@/core/site/useSiteStorage";
import { S } from "@/generated/S";
import { wallLock } from "@/platform/wallLock";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { homeKey } from "../loads";
import { usePanelMemory } from "../panelMemory";
import { defaultOrder, layoutKeys, readLayout, withKey } from "./layout";

export type Arrangement = ReturnType<typeof useLayout>;

/** Which tiles are on Home, and how. Every change shows and is stored at once. */
export const useLayout = (devices: readonly DeviceLite[] | undefined) => {
  const { favourites } = useServices();
  const storage = useSiteStorage();
  const [changed, remember] = usePanelMemory((memory) => memory.changed);
  const [editedFrom] = usePanelMemory((memory) => memory.editedFrom);
  const stored = useLoad({
    key: homeKey("layout"),
    load: async () =>
      readLayout(await storage.getItem(layoutKeys.order), await storage.getItem(layoutKeys.wide)),
  });
  const favouriteIds = useLoad({
    key: homeKey("favourites"),
    // The ids are read after load has finished, since the comma expression returns its second
    // part.
    load: async () => (await favourites.load(), favourites.deviceIds),
  });

  // editedFrom holds the order from the moment editing began, so a default order stays still
  // during editing even if devices go online or offline. An empty list counts as arranged and
  // stays empty.
  const arranged = changed.order ?? stored.data?.order ?? editedFrom;
  const order = useMemo(
    () => arranged ?? defaultOrder(devices ?? [], favouriteIds.data ?? []),
    [arranged, devices, favouriteIds.data],
  );
  const wide = changed.wide ?? stored.data?.wide ?? [];

  const save = (part: keyof typeof layoutKeys, keys: readonly string[]) => {
    remember({ changed: { ...changed, [part]: keys } });
    // If storing fails, the change still shows, as it is already in the memory, and a message
    // tells people that it wasn't kept.
    storage.setItem(layoutKeys[part], JSON.stringify(keys)).catch(() => showErrorNotification(S.kpNotKept));
  };

  return {
    stored,
    /** Tiles that show before the favourites are loaded would change places under a finger. */
    isKnown: stored.data !== undefined && (arranged ?? favouriteIds.data ?? favouriteIds.error) !== undefined,
    isArranged: arranged !== undefined,
    order,
    wide,
    isEditing: editedFrom !== undefined,
    setEditing: async (is: boolean) => {
      if (!is || (await wallLock.passes(S.hmEditHome))) remember({ editedFrom: is ? order : undefined });
    },
    setOrder: (keys: readonly string[]) => save("order", keys),
    // This starts from the order on screen, so the first change to a default order stores that
    // whole order with it.
    setShown: (tile: string, isShown: boolean) => save("order", withKey(order, tile, isShown)),
    setWide: (tile: string, isWide: boolean) => save("wide", withKey(wide, tile, isWide)),
  };
};
