import { lazy, Suspense } from "react";
import { useLogin } from "@/core/context/services";
import { DashboardsPage } from "./grid/DashboardsPage";

const Assigned = lazy(async () => ({
  default: (await import("./standard/HomeDashboardPage")).HomeDashboardPage,
}));

/** The home dashboard of whoever has one, else the grid. */
export const HomeDashboards = () => {
  const info = useLogin((state) => state.mobileLoginInfo?.homeDashboardInfo);
  return info?.dashboardId ? (
    <Suspense>
      <Assigned key={info.dashboardId.id} info={info} />
    </Suspense>
  ) : (
    <DashboardsPage />
  );
};
