/*
 * Turns a device's diagnostics reply into labelled lines of text. `diagnosticLines` reads each key
 * with a fallback, so a reply that lacks keys still gives the full list, and formats sizes and
 * times with the two helpers above it.
 */
import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { rounded } from "../board/BoardApi";

/**
 * Steps are 1024: 2048 gives "2 KB" and 1572864 gives "1.5 MB".
 */
export const bytesText = (bytes: number): string => {
  if (bytes >= 2 ** 20) return `${(bytes / 2 ** 20).toFixed(1)} MB`;
  return bytes < 1024 ? `${bytes} B` : `${(bytes / 1024).toFixed(0)} KB`;
};

/**
 * Seconds appear only below one hour: 93784 gives "1d 2h 3m", 125 gives "2m 5s".
 */
export const uptimeText = (seconds: number): string => {
  const [days, hours, minutes] = [seconds / 86_400, (seconds / 3600) % 24, (seconds / 60) % 60].map(
    Math.floor,
  );
  if (days) return `${days}d ${hours}h ${minutes}m`;
  return hours ? `${hours}h ${minutes}m` : `${minutes}m ${seconds % 60}s`;
};

interface Line {
  readonly label: string;
  readonly value: string;
  readonly warns?: boolean;
}

export const diagnosticLines = (reply: JsonObject): Line[] => {
  const text = (key: string) => read.asText(reply[key]) ?? "—";
  // Missing and negative numbers both become 0.
  const number = (key: string) => Math.max(0, rounded(reply[key]) ?? 0);
  const bytes = (key: string) => bytesText(number(key));
  // The lowest value is read from a sibling key: "heap" goes with "heap_min".
  const withLeast = (key: string) => `${bytes(key)}  ${S.ctMinOf(bytes(`${key}_min`))}`;
  const hasCrashed = read.onOff(reply["coredump"]) ?? false;
  return [
    { label: S.ctDiagFirmware, value: text("fw") },
    { label: S.ctDiagUptime, value: uptimeText(number("uptime_s")) },
    { label: S.ctDiagBoot, value: text("boot_reason") },
    { label: S.ctDiagNet, value: text("net") },
    { label: S.ctDiagFailovers, value: String(number("failovers")) },
    { label: S.ctDiagHeap, value: withLeast("heap") },
    { label: S.ctDiagRam, value: withLeast("int_ram") },
    { label: S.ctDiagBlock, value: bytes("int_blk") },
    { label: S.ctDiagPsram, value: bytes("psram") },
    { label: S.ctDiagTasks, value: String(number("tasks")) },
    { label: S.ctDiagCrash, value: hasCrashed ? S.ctPresent : S.ctNone, warns: hasCrashed },
  ];
};
