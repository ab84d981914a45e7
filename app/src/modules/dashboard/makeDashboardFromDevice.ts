import type { QueryClient } from "@tanstack/react-query";
import type { Services } from "@/core/context/services";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { DashboardApi, newDashboards } from "./DashboardApi";
import { dashboardsKey } from "./dashboardPaging";

/**
 * Creates a blank dashboard and opens the designer with the device in it. People who have left the page in the
 * meantime get a message instead.
 */
export const makeDashboardFromDevice = async (
  services: Services,
  queries: QueryClient,
  { deviceId, title }: { deviceId: string; title: string },
  isOpen: { readonly current: boolean },
): Promise<void> => {
  // First, so that no dashboard is made for a designer that can't be opened.
  const [{ afterDesigning }] = await Promise.all([
    import("./open/afterDesigning"),
    import("./open/DashboardViewPage"),
  ]);
  const id = await DashboardApi.createOnce(services, title);
  void queries.invalidateQueries({ queryKey: dashboardsKey });
  newDashboards.add(id);
  if (isOpen.current)
    navigateTo(pathTo("/dashboardView/:id", { id, name: title, edit: 1, device: deviceId }));
  else await afterDesigning(services, queries, id);
};
