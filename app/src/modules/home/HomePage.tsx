/*
 * Chooses what a fully logged-in user sees as Home: the dashboard assigned to the login if there
 * is one, otherwise the usual view. The usual view also goes along to the assigned dashboard as
 * `otherwise`. Until the login is complete, nothing is drawn and no warm-up is scheduled.
 */
import { lazy, Suspense, useEffect } from "react";
import { useStore } from "zustand";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { useLogin, useServices } from "@/core/context/services";
import { DashboardsPage } from "@/modules/dashboard/grid/DashboardsPage";

// The grid of dashboards is most people's first screen, so only the other views load lazily.
const Assigned = lazy(async () => ({
  default: (await import("@/modules/dashboard/standard/HomeDashboardPage")).HomeDashboardPage,
}));
const Tenants = lazy(async () => ({
  default: (await import("@/modules/tenant/TenantsWidget")).TenantsWidget,
}));
const Panel = lazy(async () => ({ default: (await import("./panel/WallHomePanel")).WallHomePanel }));

export const HomePage = () => useLogin(isFullyAuthenticated) && <ChosenHome />;

const ChosenHome = () => {
  const { kiosk, webSession } = useServices();
  const info = useLogin((state) => state.mobileLoginInfo?.homeDashboardInfo);
  const runsPlatform = useLogin((state) => state.user?.authority === "SYS_ADMIN");
  const isPanel = useStore(kiosk.config, (config) => config.wallMode || config.controlPanelHome);

  useEffect(() => {
    const warmUp = async () =>
      (await import("@/modules/connect_shared/ConnectWarmup")).ConnectWarmup.start(webSession);
    // Three seconds keep this import apart from the loading of Home itself. Leaving sooner cancels
    // it, and a failure is dropped, because nothing here depends on it.
    const soon = setTimeout(() => void warmUp().catch(() => undefined), 3000);
    return () => clearTimeout(soon);
  }, [webSession]);

  // The authority comes first: a SYS_ADMIN gets the tenants even in wall mode.
  const usual = runsPlatform ? <Tenants /> : isPanel ? <Panel /> : <DashboardsPage />;
  const id = info?.dashboardId?.id;
  return (
    <Suspense>
      {id ? <Assigned key={id} id={id} hideToolbar={info.hideDashboardToolbar} otherwise={usual} /> : usual}
    </Suspense>
  );
};
