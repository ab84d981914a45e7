/*
 * Gives the icon and the theme colour for three types of energy alert, looked up by type; any
 * other type has no entry.
 */
import ErrorIcon from "~icons/material-symbols/error-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import OfflineIcon from "~icons/material-symbols/wifi-off-rounded";
import { Ks } from "@/config/themes";

const { danger, warning, violet } = Ks.palette;

export const alertLooks = new Map([
  ["budget_over", { icon: ErrorIcon, color: danger }],
  ["budget_warn", { icon: WarningIcon, color: warning }],
  ["meter_offline", { icon: OfflineIcon, color: violet }],
]);
