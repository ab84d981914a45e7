import type { HomeDashboardInfo } from "@kestrin/client";
import { DashboardsPage } from "../grid/DashboardsPage";
import { SingleDashboardView } from "./SingleDashboardView";

/** @public The dashboard that was set as this user's home. Without one, all their dashboards. */
export const HomeDashboardPage = ({
  info: { dashboardId, hideDashboardToolbar },
}: {
  info: HomeDashboardInfo;
}) =>
  dashboardId ? (
    <SingleDashboardView id={dashboardId.id} hideToolbar={hideDashboardToolbar} />
  ) : (
    <DashboardsPage />
  );
