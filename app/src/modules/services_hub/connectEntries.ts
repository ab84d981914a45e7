/*
 * Builds the rows of the connect hub from what the viewer may do. A conditional row is either an
 * entry or false, and the filter at the end drops the false ones, so the rest keep the order of
 * the array. Some rows are unconditional, others need a page right or an administrator, and the
 * firmware row needs a right and whoMayControl together. ConnectHubPage draws the list, and
 * underServices joins it to the other pages.
 */
import AlertsIcon from "~icons/material-symbols/notifications-outline-rounded";
import AssetsIcon from "~icons/material-symbols/domain-rounded";
import AuditIcon from "~icons/material-symbols/history-rounded";
import AutomationsIcon from "~icons/material-symbols/account-tree-outline-rounded";
import CustomersIcon from "~icons/material-symbols/groups-outline-rounded";
import DashboardsIcon from "~icons/material-symbols/dashboard-outline-rounded";
import EnergyIcon from "~icons/material-symbols/bolt-outline-rounded";
import ExportIcon from "~icons/material-symbols/download-rounded";
import FirmwareIcon from "~icons/material-symbols/system-update-alt-rounded";
import HealthIcon from "~icons/material-symbols/vital-signs-rounded";
import InsightsIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import SchedulerIcon from "~icons/material-symbols/schedule-outline-rounded";
import UsersIcon from "~icons/material-symbols/manage-accounts-outline-rounded";
import type { Icon } from "@/config/themes";
import { whoMayControl, type Viewer } from "@/core/navigation/access";
import { S } from "@/generated/S";
import type { Path } from "@/utils/paths";
import { KestrinPermissions } from "@/utils/permissions";

interface ConnectEntry {
  readonly path: Path;
  readonly title: string;
  readonly line: string;
  readonly icon: Icon;
}

/** Leaves out the pages that the platform refuses to the user. */
export const connectEntries = (viewer: Viewer): ConnectEntry[] => {
  // The permission checks take the user, but whoMayControl needs the whole viewer, so both are
  // kept at hand.
  const { user } = viewer;
  // The type of the right is taken from the page check itself, so the two accept the same names.
  const may = (right: Parameters<typeof KestrinPermissions.page>[1]) => KestrinPermissions.page(user, right);
  const isAdmin = KestrinPermissions.isAdmin(user);
  // The title comes before the line. Both are strings, so swapping them would still compile.
  const entry = (path: Path, title: string, line: string, icon: Icon): ConnectEntry => ({
    path,
    title,
    line,
    icon,
  });
  // Someone who is no administrator and has only the energy right gets insights, notifications,
  // assets, energy and dashboards. The comparison with false in the filter also lets TypeScript
  // take false out of the element type, as the declared result needs; filter(Boolean) wouldn't do
  // that.
  return [
    entry("/insights", S.igTitle, S.chbAiSub, InsightsIcon),
    entry("/notifications", S.moreAlerts, S.chbAlertSub, AlertsIcon),
    entry("/assets", S.assets, S.chbAssetsSub, AssetsIcon),
    isAdmin && entry("/auditLogs", S.auditLogs, S.chbAuditSub, AuditIcon),
    may("automation") && entry("/automations", S.auTitle, S.chbAutoSub, AutomationsIcon),
    isAdmin && entry("/customers", S.customers, S.chbCustomersSub, CustomersIcon),
    may("energy") && entry("/energy", S.egTitle, S.chbEnergySub, EnergyIcon),
    may("dataExport") && entry("/dataExport", S.dxeTitle, S.chbExportSub, ExportIcon),
    may("program") && whoMayControl(viewer) && entry("/ota", S.chbFirmware, S.chbFirmwareSub, FirmwareIcon),
    may("health") && entry("/deviceList", S.prmHealth, S.chbHealthSub, HealthIcon),
    entry("/dashboards", S.chbMyDash, S.chbMyDashSub, DashboardsIcon),
    may("scheduler") && entry("/scheduler", S.schTitle, S.chbSchedSub, SchedulerIcon),
    isAdmin && entry("/users", S.chbUsers, S.chbUsersSub, UsersIcon),
  ].filter((entry) => entry !== false);
};
