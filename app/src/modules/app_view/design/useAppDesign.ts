import type { QueryClient } from "@tanstack/react-query";
import { useMemo, useState } from "react";
import { useStore } from "zustand";
import { isHolding } from "@/config/themes/taps/touch";
import type { Services } from "@/core/context/services";
import type { Load } from "@/core/data/Load";
import { useShownOnPage } from "@/core/data/pageAge";
import { useLoad } from "@/core/data/useLoad";
import { isForbidden } from "@/utils/services/failure/failureOf";
import { readAppDesign, type AppDesign } from "./AppDesign";
import { DesignCache } from "./DesignCache";

export interface AppDashboard {
  readonly title: string;
  /** Undefined for a dashboard of the platform's own kind. */
  readonly design: AppDesign | undefined;
}

/** `data` is null for a dashboard that isn't there any more. */
export interface DesignLoad extends Load<AppDashboard | null> {
  /**
   * Whether the server has answered or failed. Until then the cached design may not match the wiring of its devices,
   * so nothing may be switched through it.
   */
  readonly isSettled: boolean;
}

/** @public Whatever is cached below this key is removed together with the design. */
export const designKey = (dashboardId: string) => ["appDesign", dashboardId];

/** @public Also keeps the design on the phone, where the page that opens next finds it at once. */
export const fetchDesigned = async (
  { client, offlineCache }: Pick<Services, "client" | "offlineCache">,
  id: string,
  signal: AbortSignal,
) => {
  try {
    const dashboard = await client.getDashboardService().getDashboard(id);
    const kestrin = dashboard?.configuration?.["kestrin"];
    const designed = dashboard && {
      title: dashboard.title,
      configuration: { kestrin },
      size: JSON.stringify(kestrin ?? "").length,
    };
    if (!designed?.configuration.kestrin) void DesignCache.forget(offlineCache, id);
    // After an abort another account may have signed in, so the design isn't cached.
    else if (!signal.aborted) void DesignCache.put(offlineCache, id, designed);
    return designed;
  } catch (error) {
    if (isForbidden(error)) void DesignCache.forget(offlineCache, id);
    throw error;
  }
};

/** A slow network takes minutes for a design with pictures. */
export const designWithin = 180_000;

/** Characters per minute. The server can't tell whether a design has changed, so a large one is reloaded less often. */
const sizePerMinute = 200_000;

/** Keeps the old design while people hold a control: with a new one, the control could stop another device. */
export const useOnceLetGo = <T>(newest: T): T => {
  const [shown, show] = useState(newest);
  const waits = useStore(isHolding, (is) => is && Boolean(shown) && shown !== newest);
  if (!waits && shown !== newest) show(newest);
  return waits ? shown : newest;
};

/**
 * A dashboard's design: at once from the cache on the phone, then from the server, where others may change it at any
 * time.
 */
export const useAppDesign = (dashboardId: string): DesignLoad => {
  const kept = useLoad({
    key: [...designKey(dashboardId), "kept"],
    forget: true,
    // It only stands in until the server has answered.
    freshFor: Infinity,
    load: async (services) => (await DesignCache.get(services.offlineCache, dashboardId)) ?? null,
  });
  const fresh = useLoad({
    key: designKey(dashboardId),
    forget: true,
    load: (services, signal) => fetchDesigned(services, dashboardId, signal),
    every: (held) => 60_000 * Math.max(1, (held?.size ?? 0) / sizePerMinute),
    answerWithin: designWithin,
  });

  const copy = fresh.data === undefined ? (kept.data ?? undefined) : undefined;
  const shown = isForbidden(fresh.error) ? undefined : (copy ?? fresh.data);
  const data = useMemo(
    () => shown && { title: shown.title, design: readAppDesign(shown.configuration) },
    [shown],
  );
  // Waits for the cached copy: a failure that arrives before it would only flash.
  const error = kept.data === undefined && kept.error === undefined ? undefined : fresh.error;
  const { reload } = fresh;
  const copiedAt = copy && error !== undefined ? Number(copy.at) : undefined;
  useShownOnPage(copiedAt, { error, reload });
  return {
    data: useOnceLetGo(data),
    error,
    lastKnown: copiedAt ?? fresh.lastKnown,
    reload,
    isSettled: fresh.data !== undefined || error !== undefined,
  };
};

/** @public Call this after saving or deleting a dashboard, so that no page shows its old design again. */
export const forgetDesign = async (
  { offlineCache }: Pick<Services, "offlineCache">,
  queries: QueryClient,
  dashboardId: string,
): Promise<void> => {
  await DesignCache.forget(offlineCache, dashboardId);
  void queries.resetQueries({ queryKey: designKey(dashboardId) });
};
