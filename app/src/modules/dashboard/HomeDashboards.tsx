import { lazy, Suspense } from "react";
import { useLogin } from "@/core/context/services";
import { DashboardsPage } from "./grid/DashboardsPage";

const Assigned = lazy(async () => ({
  default: (await import("./standard/HomeDashboardPage")).HomeDashboardPage,
}));

const Tenants = lazy(async () => ({
  default: (await import("@/modules/tenant/TenantsWidget")).TenantsWidget,
}));

/** The home dashboard of whoever has one, else the grid. A system administrator has tenants in its place. */
export const HomeDashboards = () => {
  const info = useLogin((state) => state.mobileLoginInfo?.homeDashboardInfo);
  const runsPlatform = useLogin((state) => state.user?.authority === "SYS_ADMIN");
  if (!info?.dashboardId && !runsPlatform) return <DashboardsPage />;
  return (
    <Suspense>
      {info?.dashboardId ? <Assigned key={info.dashboardId.id} info={info} /> : <Tenants />}
    </Suspense>
  );
};
