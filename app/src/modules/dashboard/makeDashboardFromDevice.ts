import type { QueryClient } from "@tanstack/react-query";
import { showErrorNotification } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { DashboardApi, whyNotChanged } from "./DashboardApi";
import { dashboardsKey } from "./dashboardPaging";
import { whenDesignerCloses } from "./open/designerClosing";

const underWay = new Set<string>();

/**
 * Makes a blank dashboard and opens the designer with the device in it, until people close that. Never
 * fails, and does nothing while the same is under way.
 */
export const makeDashboardFromDevice = async (
  context: Pick<Services, "backend" | "client"> & { readonly queries: QueryClient },
  deviceId: string,
  title: string,
): Promise<void> => {
  if (underWay.has(deviceId)) return;
  underWay.add(deviceId);
  try {
    // First, so that no dashboard is made for a designer that can't be opened.
    await import("./open/DashboardViewPage");
    const id = await DashboardApi.create(context, title);
    void context.queries.invalidateQueries({ queryKey: dashboardsKey });
    const closed = whenDesignerCloses(id);
    navigateTo(pathTo("/dashboardView/:id", { id, name: title, edit: 1, device: deviceId }));
    await closed;
  } catch (error) {
    showErrorNotification(whyNotChanged(error, S.dbMakeFailed));
  } finally {
    underWay.delete(deviceId);
  }
};
