/*
 * Turns the page name in the address into a configuration entry and renders it. The user's rights
 * are checked first, then an entry with `web` opens as a web page, and otherwise its lazily loaded
 * component is shown. A name without an entry, or an entry with neither kind of page, ends at the
 * "not found" message.
 */
import { createElement, lazy, Suspense } from "react";
import { useLocation, useParams } from "react-router";
import WrongWayIcon from "~icons/material-symbols/wrong-location-outline-rounded";
import { KsEmptyState, KsSkeletonPage } from "@/config/themes";
import { useViewer, whoMaySetUp } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { WebAppPage } from "@/modules/connect_shared/ConnectWebView";
import { path, withQuery } from "@/utils/requests";
import { KsPage } from "@/widgets/page/KsPage";
import { NoAccess } from "@/widgets/page/NoAccess";
import { allEntries } from "../entries/configEntries";
import { useDeviceId, useDeviceName } from "../frame/useConfigDevice";

/**
 * Built once at module level, because calling `lazy` during a render would create a new component
 * type each time and React would remount the page, losing its state.
 */
const pages = new Map(
  allEntries().map(({ name, page }) => [name, page && lazy(async () => ({ default: await page() }))]),
);

/** Opens the page that the address names, for users with its permission. */
export function ConfigPage() {
  const { page: name = "" } = useParams();
  const { pathname } = useLocation();
  const id = useDeviceId();
  const deviceName = useDeviceName();
  const viewer = useViewer();
  const entry = allEntries().find((one) => one.name === name);
  const page = pages.get(name);

  // This has to stay ahead of both kinds of page, so that nothing of the entry is loaded for a
  // user without the rights. An unknown name passes here and is handled below.
  if (entry && !whoMaySetUp(...entry.rights)(viewer)) return <NoAccess />;
  if (entry?.web) {
    const { section, title = entry.title } = entry.web;
    return <WebAppPage path={withQuery(path`/kestrin/devices/${id}`, { section })} title={title} />;
  }
  if (!entry || !page)
    return (
      <KsPage title={S.notFound}>
        <KsEmptyState icon={WrongWayIcon} title={S.routeNotDefined(pathname)} />
      </KsPage>
    );
  const coming = (
    <KsPage title={entry.title} subtitle={deviceName}>
      <KsSkeletonPage kind="form" />
    </KsPage>
  );
  // With the path as key, going from one configuration page to another mounts a new boundary,
  // which shows the skeleton with the new title instead of holding on to the old page.
  return (
    <Suspense key={pathname} fallback={coming}>
      {createElement(page)}
    </Suspense>
  );
}
