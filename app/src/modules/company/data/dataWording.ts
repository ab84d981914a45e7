/*
 * Chooses the words and colours for devices, jobs and estimates on the data page. The functions
 * keep no state: they take parsed overview data, or a raw reply in the case of estimateLine, and
 * leave number formatting to the helpers in amounts.
 */
import { isObject } from "@kestrin/client";
import { palette } from "@/config/themes/Ks";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { describeDays, FOREVER, formatBytes, formatPoints } from "./amounts";
import { DataJob } from "./DataJob";
import { EffectiveRetention, type DataDevice, type DataOverview } from "./DataOverview";

export const shownName = ({ label, name }: Pick<DataDevice, "label" | "name">) => label ?? name;

export const measuringLine = ({ measured, devices }: DataOverview) => {
  // Comes first so that a company without devices reads as not measured, and not as "all 0
  // measured".
  if (measured === 0) return S.cdNotMeasuredYet;
  return measured < devices.length ? S.cdPartly(measured, devices.length) : S.cdAllMeasured(devices.length);
};

/**
 * Sizes default to 0 when they can't be read, so the time of measurement decides whether there is
 * a result to show.
 */
export const measuredLine = ({ stats }: DataDevice) =>
  stats?.measuredAt === undefined
    ? S.cdNotMeasured
    : `≈ ${formatBytes(stats.bytes)} · ${S.cdReadings(formatPoints(stats.points))}`;

export const retentionLine = ({ days, effective }: DataDevice) => {
  // Built from the effective period, so a limit set by the plan shows even where the device has
  // its own setting.
  const sentence = EffectiveRetention.sentence(effective);
  return days === undefined ? sentence : S.cdOwnSetting(sentence);
};

export const keepLabel = (days: number) =>
  days === FOREVER ? S.cdKeepForever : S.cdKeep(describeDays(days));

/** Every job under way, then the last three that ended. */
export const shownJobs = (jobs: readonly DataJob[]) => [
  ...jobs.filter(DataJob.active),
  ...jobs.filter((job) => !DataJob.active(job)).slice(0, 3),
];

export const statusLabel = ({ status, devicesDone, devicesTotal, failureCount, error }: DataJob) => {
  switch (status) {
    case "queued":
      return S.cmQueued;
    case "running":
      // With one device, or a total that is missing and so 0, a count would say nothing useful.
      return devicesTotal > 1 ? S.cmDevicesOf(devicesDone, devicesTotal) : S.cmInProgress;
    case "cancelling":
      return S.cmStopping;
    case "done":
      return failureCount > 0 ? S.cmFinishedFailed(failureCount) : S.cmFinished;
    case "failed":
      return error ?? S.cmFailed;
    case "cancelled":
      return S.cmStopped;
    // A status that this code doesn't know is shown as the backend sent it.
    default:
      return status;
  }
};

/** No colour for a stopped job, which needs no attention. */
export const statusColor = ({ status, failureCount }: DataJob) => {
  if (status === "cancelled") return undefined;
  // A finished job in which some devices failed is a warning, although its status is "done".
  if (status === "done") return failureCount > 0 ? palette.warning : palette.success;
  return status === "failed" ? palette.danger : palette.accent;
};

/** Undefined while the progress is unknown. */
export const shareDone = ({ status, devicesDone, devicesTotal }: DataJob) =>
  status === "queued" || devicesTotal < 1 ? undefined : Math.min(1, devicesDone / devicesTotal);

export const estimateLine = (reply: unknown, isForAll: boolean) => {
  if (!isObject(reply)) return S.cdCantCount;
  // An absent or null number counts as 0, while one that is present but isn't a whole number gives
  // undefined and ends in "can't count" below.
  const [points, bytes] = [read.whole(reply["points"] ?? 0), read.whole(reply["bytes"] ?? 0)];
  if (points === undefined || bytes === undefined) return S.cdCantCount;
  // For all devices, the total may leave out some that were not measured, so the cautious wording
  // applies unless the reply says measured is true.
  const say = isForAll && reply["measured"] !== true ? S.cdEstimatePartly : S.cdEstimate;
  return say(formatPoints(points), formatBytes(bytes));
};
