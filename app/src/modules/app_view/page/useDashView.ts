import { createTurns, type OvStorage } from "@kestrin/client";
import { useCallback, useEffect, useState } from "react";
import { useServices } from "@/core/context/services";
import * as read from "@/utils/read";
import { aboveZero } from "../design/fields";

/** How somebody left a dashboard on this phone. */
export interface DashView {
  readonly zone?: string | undefined;
  readonly hours?: number | undefined;
  /** Picked on a map or a plan. */
  readonly device?: string | undefined;
}

export type ChangeView = (change: DashView) => void;

const storedUnder = "kestrin_dash_view";
const mostKept = 50;

// One change at a time, because each reads all views and writes them back. A page that opens waits for the last of
// them.
const inTurn = createTurns();

const readAll = async (storage: OvStorage) => read.object(read.json(await storage.getItem(storedUnder)));

const recall = async (storage: OvStorage, dashboardId: string): Promise<DashView> => {
  const { zone, hours, device } = read.object((await inTurn(() => readAll(storage)))[dashboardId]);
  return { zone: read.text(zone), hours: aboveZero(hours), device: read.text(device) };
};

const remember = async (storage: OvStorage, dashboardId: string, change: DashView) => {
  const { [dashboardId]: before, ...others } = await readAll(storage);
  const newestLast = [...Object.entries(others), [dashboardId, { ...read.object(before), ...change }]];
  await storage.setItem(storedUnder, JSON.stringify(Object.fromEntries(newestLast.slice(-mostKept))));
};

/** Undefined until it is read. Only a convenience, so failures to read or store it are ignored. */
export const useDashView = (dashboardId: string): readonly [DashView | undefined, ChangeView] => {
  const { storage } = useServices();
  const [view, setView] = useState<DashView>();
  useEffect(() => {
    recall(storage, dashboardId).then(setView, () => setView({}));
  }, [storage, dashboardId]);

  const change = useCallback<ChangeView>(
    (changed) => {
      setView((now) => ({ ...now, ...changed }));
      inTurn(() => remember(storage, dashboardId, changed)).catch(() => undefined);
    },
    [storage, dashboardId],
  );
  return [view, change];
};
