/*
 * Puts the tabs into the header and lets the matched child route fill the Outlet. The path alone
 * decides which tab is selected, and by its beginning, so a deeper path under automations keeps
 * that tab. A change of tab replaces the history entry, so going back doesn't step through the
 * tabs.
 */
import { Outlet, useLocation } from "react-router";
import { KsGradientHeader, KsTabs } from "@/config/themes";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { smartTabs } from "./smartTabs";

/** Scenes and automations under one header; each tab has a path of its own. */
export const SmartHubPage = () => {
  const { pathname } = useLocation();
  const tabs = (
    <KsTabs
      label={S.rstSmart}
      options={smartTabs()}
      value={pathname.startsWith("/smart/automations") ? "/smart/automations" : "/smart"}
      onChange={(path) => navigateTo(path, { replace: true })}
    />
  );
  return (
    <>
      <KsGradientHeader title={S.rstSmart} subtitle={S.prmAutomationDesc} bottom={tabs} />
      <Outlet />
    </>
  );
};
