import MinorIcon from "~icons/material-symbols/error-outline-rounded";
import UnknownIcon from "~icons/material-symbols/help-outline-rounded";
import WarningIcon from "~icons/material-symbols/info-outline-rounded";
import CriticalIcon from "~icons/material-symbols/report-rounded";
import MajorIcon from "~icons/material-symbols/warning-rounded";
import { KsIconChip } from "@/config/themes";
import { severityColor } from "./alarmWording";

const icons = new Map([
  ["CRITICAL", CriticalIcon],
  ["MAJOR", MajorIcon],
  ["MINOR", MinorIcon],
  ["WARNING", WarningIcon],
]);

/** @public Each severity has a shape of its own, for those who can't tell the colours apart. */
export const SeverityIcon = ({ severity }: { severity: string }) => (
  <KsIconChip icon={icons.get(severity) ?? UnknownIcon} color={severityColor(severity)} />
);
