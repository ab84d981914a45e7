import type { PageLink } from "@kestrin/client";
import { usePages } from "@/core/data/usePages";
import { dashboardsKey, DashboardsQueryCtrl, FetchDashboardsUseCase } from "./dashboardPaging";

/** @public The dashboards page by page, as the choices of a `PickSheet`. Not cached once the view has closed. */
export const useDashboardsPaginationRepository = (search = "") =>
  usePages({
    key: [...dashboardsKey, "pages", search],
    first: DashboardsQueryCtrl.first(search),
    load: (link: PageLink, { client }) => FetchDashboardsUseCase(client, link),
    forget: true,
  });
