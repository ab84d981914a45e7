/*
 * Puts plans, work orders and failures into the words and colors that cards and forms show. Lines
 * are built by `joined`, so a missing detail shortens the line and leaves no stray separator.
 */
import { palette } from "@/config/themes/Ks";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { Plan, PlanKind, WorkOrder } from "./MaintenanceApi";

/**
 * Drops undefined and empty parts: " · " with no device and "run_hours +500" gives just "run_hours
 * +500".
 */
const joined = (by: string, ...parts: (string | undefined)[]) => parts.filter(Boolean).join(by);

export const planName = ({ name }: Plan): string => name ?? S.mtpPlan;

export const kindName = (kind: PlanKind): string =>
  ({ time: S.mtpCalendar, meter: S.mtpMeter, predictive: S.mtpPredictive })[kind];

/**
 * `toFixed(0)` rounds for display only, so 499.7 reads as 500. What is neither "meter" nor
 * "predictive" goes by days, with 0 if the interval is missing.
 */
const cadence = (plan: Plan) => {
  if (plan.kind === "meter") return joined(" +", plan.meterKey, plan.intervalMeter?.toFixed(0));
  if (plan.kind === "predictive") return joined(" → ", plan.predictKey, plan.predictLimit?.toFixed(0));
  return S.mtpEveryDays(plan.intervalDays ?? 0);
};

/** Packing line · run_hours +500 */
export const planLine = (plan: Plan): string => joined(" · ", plan.deviceName, cadence(plan));

export const orderLine = ({ deviceName, assignedTo }: WorkOrder): string =>
  joined(" · ", deviceName, assignedTo && `👤 ${assignedTo}`);

/**
 * A function, so that the labels are looked up at each call and not once on import.
 */
export const priorities = () => [
  { value: "low", label: S.worLow, color: "var(--ks-text-lo)" },
  { value: "normal", label: S.worNormal, color: palette.accent },
  { value: "high", label: S.worHigh, color: palette.warning },
  { value: "urgent", label: S.worUrgent, color: palette.danger },
];

/** A priority that the app doesn't know is shown as the server sends it. */
export const priorityPill = (priority: string): { label: string; color: string } =>
  priorities().find(({ value }) => value === priority) ?? { label: priority, color: palette.accent };

/**
 * Any status but "in_progress" and "done" is worded as open.
 */
export const statusPill = (status: string) =>
  status === "in_progress"
    ? { label: S.cmInProgress, color: palette.warning }
    : { label: status === "done" ? S.done : S.worOpen, color: palette.violet };

/** `fallback` is shown for every other failure. */
export const maintenanceWhy = (fallback: string) => (error: unknown) =>
  whyNotDone(error, fallback, {
    402: S.mtpLimitReached,
    forbidden: S.mtpNeedsPerm,
    gone: S.cwGoneAny,
    trouble: fallback,
  });
