/*
 * Works out the destinations of the navigation and which of them is current. Each page of a
 * server's layout is turned into an item or dropped; if none is left, a fixed list for the role is
 * used, and More closes the list either way. `currentItem` then maps the open path back to one of
 * these items, so that pages without a place of their own still mark one. Items are told apart by
 * their path.
 */
import type { Authority, PageLayout } from "@kestrin/client";
import AlarmsIcon from "~icons/material-symbols/notification-important-outline-rounded";
import AssetsIcon from "~icons/material-symbols/domain-rounded";
import AuditLogsIcon from "~icons/material-symbols/history-rounded";
import CustomersIcon from "~icons/material-symbols/groups-outline-rounded";
import DashboardsIcon from "~icons/material-symbols/dashboard-outline-rounded";
import DeviceListIcon from "~icons/material-symbols/format-list-bulleted-rounded";
import DevicesIcon from "~icons/material-symbols/devices-other-outline-rounded";
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import LinkIcon from "~icons/material-symbols/link-rounded";
import MoreIcon from "~icons/material-symbols/apps-rounded";
import NotificationsIcon from "~icons/material-symbols/notifications-outline-rounded";
import type { Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { pathTo, type Path } from "@/utils/paths";
import * as read from "@/utils/read";
import { layoutIcon } from "./layoutIcon";

/** Places of the bottom bar before More: as many as a thumb can tell apart. A rail has room for all. */
export const mostInBar = 4;

/** A destination of the navigation bar. */
export interface NavigationItemData {
  /**
   * Identifies the item: it removes duplicates in `navigationItems` and finds the item in
   * `currentItem`.
   */
  readonly path: Path;
  readonly title: () => string;
  readonly icon: Icon;
}

/**
 * `title` stays a function, so the text is read when the item is shown.
 */
const item = (path: Path, title: () => string, icon: Icon): NavigationItemData => ({ path, title, icon });

/** Every page that can be a destination of the navigation. */
export const destinations = {
  home: item("/home", () => S.home, HomeIcon),
  alarms: item("/alarms", () => S.alarms(2), AlarmsIcon),
  devices: item("/devices", () => S.devices(2), DevicesIcon),
  customers: item("/customers", () => S.customers, CustomersIcon),
  assets: item("/assets", () => S.assets, AssetsIcon),
  audit_logs: item("/auditLogs", () => S.auditLogs, AuditLogsIcon),
  notifications: item("/notifications", () => S.notifications(2), NotificationsIcon),
  device_list: item("/deviceList", () => S.deviceList, DeviceListIcon),
  dashboards: item("/dashboards", () => S.dashboards(2), DashboardsIcon),
};
/**
 * Kept out of `destinations`, so a layout can't name it and it can't appear twice.
 */
export const moreItem = item("/more", () => S.more, MoreIcon);

const { home, alarms, devices, customers, assets, audit_logs, notifications } = destinations;
/**
 * Any other role, and an undefined one, gets the list with notifications.
 */
const defaults = (authority: Authority | undefined) => {
  if (authority === "SYS_ADMIN") return [home];
  if (authority === "TENANT_ADMIN") return [home, alarms, devices, customers, assets, audit_logs];
  return [home, alarms, devices, notifications];
};

/** The pages that a server may name by their path. */
const openPaths: readonly Path[] = [
  ...Object.values(destinations).map(({ path }) => path),
  "/devicesPage",
  "/fleet",
  "/services",
  "/activity",
];

/**
 * Finds where a page without a known id leads, in this order: its dashboard, a path from
 * `openPaths`, its web link. Undefined means that it leads nowhere.
 */
const target = ({ dashboardId, path, url }: PageLayout) => {
  if (dashboardId) return pathTo("/dashboard/:id", { id: dashboardId });
  // Only http and https links pass; anything else, such as `javascript:alert(1)`, counts as no
  // link.
  const link = url && /^https?:\/\//.test(url) ? pathTo("/url/:link", { link: url }) : undefined;
  return read.oneOf(path, openPaths) ?? link;
};

/**
 * A known id decides the path alone, so `dashboardId`, `path` and `url` are then ignored. Label
 * and icon can still be replaced by the server: `device_list` with the label Pumps keeps
 * `/deviceList` but reads Pumps.
 */
const fromLayout = (page: PageLayout): NavigationItemData | undefined => {
  const { id, label, dashboardId } = page;
  // The server's own pages carry the literal text "undefined" as their id, not a missing value.
  const usual = id === "undefined" ? undefined : destinations[id];
  const path = usual?.path ?? target(page);
  if (path === undefined) return undefined;
  const icon = usual?.icon ?? (dashboardId ? DashboardsIcon : LinkIcon);
  // Without a label the title falls back to the usual one, then to the word for a dashboard, and
  // at last to the bare path.
  return item(
    path,
    label ? () => label : (usual?.title ?? (() => (dashboardId ? S.dashboards(1) : path))),
    page.icon ? layoutIcon(page.icon, icon) : icon,
  );
};

/** The server's layout, or the defaults for the user's role. More is always last. */
export const navigationItems = (
  authority: Authority | undefined,
  layout: readonly PageLayout[] = [],
): readonly NavigationItemData[] => {
  const laidOut = layout.map(fromLayout).filter((entry) => entry !== undefined);
  // A map keeps the first position of a repeated key but the last value. Dashboards, Pumps,
  // Dashboards gives two items with Dashboards in front, using the label and icon of its second
  // mention.
  const unique = new Map(laidOut.map((entry) => [entry.path, entry]));
  // Testing the usable pages, not the layout's length, means that a layout of nothing but unusable
  // pages also gets the defaults.
  return [...(unique.size > 0 ? unique.values() : defaults(authority)), moreItem];
};

/**
 * Pages about devices whose paths don't lie under `/devices`, so the prefix test alone wouldn't
 * assign them.
 */
const aboutDevices = [
  "/devicesPage",
  "/deviceList",
  "/provisioningLanding",
  "/espBleProvisioning",
  "/espSoftApProvisioning",
];

/** The destination that a page belongs to. Pages outside all of them were opened from More. */
export const currentItem = (items: readonly NavigationItemData[], pathname: string): NavigationItemData => {
  // The slash matters: `/devices/7` is under `/devices`, but `/devicesPage` is not.
  const isUnder = (path: string) => pathname === path || pathname.startsWith(`${path}/`);
  const at = (wanted: string) => items.find(({ path }) => path === wanted);
  // An open dashboard belongs to the list of dashboards or, if the bar lacks that, to Home. With
  // neither it falls through to More.
  const grid = isUnder("/dashboard") ? (at("/dashboards") ?? at("/home")) : undefined;
  const devices = aboutDevices.some(isUnder) ? at("/devices") : undefined;
  const log = isUnder("/auditLogDetails") ? at("/auditLogs") : undefined;
  // A direct match comes first, so a dashboard that has its own place in the bar marks that place
  // and not the list of dashboards.
  return items.find(({ path }) => isUnder(path)) ?? grid ?? devices ?? log ?? moreItem;
};
