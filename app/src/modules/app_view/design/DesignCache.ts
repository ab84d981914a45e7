import { createTurns } from "@kestrin/client";
import type { OfflineCache } from "@/utils/services/cloud/OfflineCache";
import * as read from "@/utils/read";
import { anyText } from "./fields";

/**
 * The part of a dashboard that the app needs. Its earlier versions are left out: they are large, and only the editor
 * uses them.
 */
export interface DesignedDashboard {
  readonly title: string;
  readonly configuration: { readonly kestrin: unknown };
}

type Cache = Pick<OfflineCache, "get" | "put" | "delete">;

const mostKept = 20;
const newestFirst = "designs";
const keyOf = (dashboardId: string) => `design ${dashboardId}`;

const othersThan = async (cache: Cache, dashboardId: string) =>
  read
    .list((await cache.get(newestFirst))?.data)
    .filter((id): id is string => typeof id === "string" && id !== dashboardId);

// One change at a time, because each reads the stored list and writes it back.
const inTurn = createTurns();
const change = (task: () => Promise<void>) => inTurn(task).catch(() => undefined);

/**
 * @public A cache of the designs that were opened last, encrypted, until people sign out. A failure to store one is
 * ignored.
 */
export const DesignCache = {
  get: (cache: Cache, dashboardId: string): Promise<(DesignedDashboard & { at: Date }) | undefined> =>
    inTurn(async () => {
      const kept = await cache.get(keyOf(dashboardId));
      const { title, configuration } = read.object(kept?.data);
      const { kestrin } = read.object(configuration);
      return kept && { at: kept.at, title: anyText(title) ?? "", configuration: { kestrin } };
    }),

  put: (cache: Cache, dashboardId: string, { title, configuration: { kestrin } }: DesignedDashboard) =>
    change(async () => {
      const others = await othersThan(cache, dashboardId);
      await cache.put(keyOf(dashboardId), { title, configuration: { kestrin } });
      for (const id of others.splice(mostKept - 1)) await cache.delete(keyOf(id));
      await cache.put(newestFirst, [dashboardId, ...others]);
    }),

  forget: (cache: Cache, dashboardId: string) =>
    change(async () => {
      await cache.delete(keyOf(dashboardId));
      await cache.put(newestFirst, await othersThan(cache, dashboardId));
    }),
};
