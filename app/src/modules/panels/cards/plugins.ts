/*
 * Reads the plugin list of a panel, divides it into plugins on the panel and plugins on offer, and
 * words the state of each. pluginFrom reduces a plugin to fixed fields, where an undefined version
 * means not installed and an undefined job kind means no job. isInstalled and hasJob rest on that,
 * and the division and the state texts rest on those two.
 */
import { isObject, type JsonObject } from "@kestrin/client";
import { palette } from "@/config/themes/Ks";
import { S } from "@/generated/S";
import { currentLocale } from "@/utils/locale/locale";
import * as read from "@/utils/read";
import { round } from "@/utils/round";
import { byName } from "@/utils/services/brand/DeviceLite";
import { members, text } from "../rpc/readers";

export type Plugin = ReturnType<typeof pluginFrom>;

/**
 * Whether a plugin is installed or has a job depends on the object being there, not on what it
 * holds. An `installed` of {} therefore counts as installed, and a job without a kind counts as a
 * job.
 */
const pluginFrom = (json: JsonObject) => {
  const id = text(json["id"]);
  const [installed, job] = [read.object(json["installed"]), read.object(json["job"])];
  return {
    id,
    name: read.asText(json["name"]) ?? id,
    /** By language code. */
    summary: members(json["summary"]),
    hidden: json["hidden"] === true,
    installedVersion: isObject(json["installed"]) ? text(installed["version"]) : undefined,
    enabled: installed["enabled"] === true,
    status: text(installed["status"]),
    latest: read.text(json["latest"]),
    update: json["update"] === true,
    jobKind: isObject(json["job"]) ? text(job["kind"]) : undefined,
    progress: read.numeric(job["progress"]) ?? 0,
    errorCode: read.text(members(json["error"])["code"]),
  };
};

/**
 * Must compare with undefined, because a plugin that reports no version may have an empty text
 * here. The same goes for the job kind below.
 */
export const isInstalled = (plugin: Plugin): boolean => plugin.installedVersion !== undefined;
export const hasJob = (plugin: Plugin): boolean => plugin.jobKind !== undefined;

export const pluginsFrom = (reply: unknown) => {
  const json = members(reply);
  const fetchedAt = read.whole(members(json["catalog"])["fetchedAt"]);
  // A hidden plugin is listed only if it is installed, so that it can still be controlled but
  // isn't offered.
  const plugins = read
    .records(json["plugins"], pluginFrom)
    .filter((plugin) => !plugin.hidden || isInstalled(plugin))
    .sort(byName);
  // A job alone is enough, so a plugin moves to the installed ones as soon as its installation
  // begins and its progress shows there.
  const isOnPanel = (plugin: Plugin) => isInstalled(plugin) || hasJob(plugin);
  return {
    /** In milliseconds. */
    checkedAt: fetchedAt === undefined ? undefined : read.time(fetchedAt * 1000),
    installed: plugins.filter(isOnPanel),
    available: plugins.filter((plugin) => !isOnPanel(plugin)),
  };
};

/**
 * Only the language part of the locale counts: "pt_BR" looks up "pt". If that is missing, English
 * is used, and without English there is no summary.
 */
export const summaryOf = ({ summary }: Plugin): string | undefined =>
  read.asText(summary[currentLocale().replace(/_.*/, "")] ?? summary["en"]);

/**
 * Progress is a fraction: 0.456 gives 46 percent, and a negative value is raised to 0. Removing
 * shows no percentage, and a kind that isn't known reads as installing.
 */
const jobText = ({ jobKind, progress }: Plugin) => {
  const percent = Math.max(0, round(progress * 100));
  if (jobKind === "remove") return S.pcPluginsJobRemove;
  return jobKind === "update" ? S.pcPluginsJobUpdate(percent) : S.pcPluginsJobInstall(percent);
};

/**
 * The order matters. A job comes first, since a plugin being installed for the first time would
 * otherwise read as not installed. The status is looked at only for an enabled plugin, and one
 * that isn't in the map reads as stopped.
 */
export const stateOf = (plugin: Plugin): { label: string; color: string } => {
  const { accent, danger, success, warning } = palette;
  if (hasJob(plugin)) return { label: jobText(plugin), color: accent };
  if (!isInstalled(plugin)) return { label: S.pcPluginsStateNotInstalled, color: warning };
  if (!plugin.enabled) return { label: S.pcPluginsStateOff, color: warning };
  const states = new Map([
    ["running", { label: S.pcPluginsStateRunning, color: success }],
    ["starting", { label: S.pcPluginsStateStarting, color: accent }],
    ["restarting", { label: S.pcPluginsStateRestarting, color: accent }],
    ["unhealthy", { label: S.pcPluginsStateUnhealthy, color: danger }],
    ["failed", { label: S.pcPluginsStateFailed, color: danger }],
  ]);
  return states.get(plugin.status) ?? { label: S.pcPluginsStateStopped, color: warning };
};
