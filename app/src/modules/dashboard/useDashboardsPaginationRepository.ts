import type { PageLink } from "@kestrin/client";
import { useServices } from "@/core/context/services";
import { usePages } from "@/core/data/usePages";
import { dashboardsKey, DashboardsQueryCtrl, FetchDashboardsUseCase } from "./dashboardPaging";
import type { ListedDashboard } from "./ListedDashboard";

const idOf = ({ id }: ListedDashboard) => id;

/** @public The dashboards page by page, as the choices of a `PickSheet`. Nothing stays once the view is gone. */
export const useDashboardsPaginationRepository = (search = "") => {
  const { client } = useServices();
  return usePages({
    key: [...dashboardsKey, "pages", search],
    first: DashboardsQueryCtrl.first(search),
    load: (link: PageLink) => FetchDashboardsUseCase(client, link),
    idOf,
    forget: true,
  });
};
