import AlarmIcon from "~icons/material-symbols/notifications-active-outline-rounded";
import ChipIcon from "~icons/material-symbols/memory-outline-rounded";
import GearIcon from "~icons/material-symbols/settings-outline-rounded";
import NoteIcon from "~icons/material-symbols/sticky-note-2-outline-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import TuneIcon from "~icons/material-symbols/tune-rounded";
import UpdateIcon from "~icons/material-symbols/system-update-alt-rounded";
import WrenchIcon from "~icons/material-symbols/build-outline-rounded";
import { palette } from "@/config/themes/Ks";
import type { Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { numberText } from "@/utils/format";
import { localeTag } from "@/utils/locale/locale";
import type { DeviceRow } from "./DeviceApi";

const minute = 60_000;
const hour = 60 * minute;
/** In dBm. */
const weakestSignal = -85;

/** @public Online, never connected, or for how long it has been away. A phone's clock may be behind the server's. */
export const presence = (
  { online, lastActivity }: Pick<DeviceRow, "online" | "lastActivity">,
  now: number,
): string => {
  if (online) return S.dvOnline;
  if (lastActivity === undefined) return S.dwNeverConnected;
  const minutes = Math.max(0, Math.trunc((now - lastActivity) / minute));
  if (minutes < 60) return S.dwOfflineMin(minutes);
  const hours = Math.trunc(minutes / 60);
  return hours < 24 ? S.dwOfflineH(hours) : S.dwOfflineD(Math.trunc(hours / 24));
};

/**
 * @public Why a device needs attention. Falls back to the backend's English if that has more reasons than are known
 * here.
 */
export const localAttention = (row: DeviceRow, now: number, tag = localeTag()): readonly string[] => {
  if (tag.split("-")[0] === "en") return row.attention;
  const { online, lastActivity, alarms, faults, ota, rssi = 0 } = row;
  const lines = [
    !online &&
      (lastActivity === undefined ? S.dwNeverConnected : now - lastActivity > hour && S.dwOfflineHour),
    alarms.worst === "CRITICAL" && S.dwCritical,
    alarms.worst === "MAJOR" && S.dwMajor,
    faults.length > 0 && S.dwFault(faults.join(", ")),
    ota.state === "FAILED" && S.dwOtaFailed,
    online && rssi < weakestSignal && S.dwWeakSignal,
  ].filter((line) => line !== false);
  return row.attention.length > lines.length ? row.attention : lines;
};

/** @public For how long a device has been running. */
export const uptimeText = (seconds: number): string => {
  const minutes = Math.max(0, Math.trunc(seconds / 60));
  const hours = Math.trunc(minutes / 60);
  if (hours < 1) return S.dwUptimeM(minutes);
  return hours < 24 ? S.dwUptimeHM(hours, minutes % 60) : S.dwUptimeDH(Math.trunc(hours / 24), hours % 24);
};

const kindIcons = new Map<string, Icon>([
  ["connection", PowerIcon],
  ["command", TuneIcon],
  ["settings", GearIcon],
  ["alarm", AlarmIcon],
  ["firmware", UpdateIcon],
  ["maintenance", WrenchIcon],
  ["note", NoteIcon],
]);

/** @public Of an entry in a history. */
export const kindIcon = (kind: string): Icon => kindIcons.get(kind) ?? ChipIcon;

const toneColors = new Map<string, string>([
  ["ok", palette.success],
  ["warn", palette.warning],
  ["critical", palette.danger],
  ["info", palette.accent],
]);

/** @public Of an entry in a history. */
export const toneColor = (tone: string): string => toneColors.get(tone) ?? "var(--ks-text-lo)";

/** @public An availability without its sign. Cut off, not rounded: a device that was away never reads 100. */
export const percentText = (percent: number): string => numberText(Math.floor(percent * 10 + 1e-9) / 10);
