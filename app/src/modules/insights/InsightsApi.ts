/*
 * Reads insights and scheduled reports from the backend and sends the changes to reports. Answers
 * pass through readFeed, which turns loose JSON into typed values and fills gaps with defaults, so
 * the rest of the module needn't check them.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import { clamp } from "@/utils/round";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

/**
 * One list serves as the type, as the check on what the server sends and as the choices in the
 * form, so a new kind is added here.
 */
export const reportKinds = ["insights", "forecast", "export"] as const;
export type ReportKind = (typeof reportKinds)[number];

export const cadences = ["hourly", "daily", "weekly"] as const;
export type Cadence = (typeof cadences)[number];

/**
 * Derived from the reader, so a field added there appears in the type by itself.
 */
export type Insight = Readonly<ReturnType<typeof readInsight>>;

export interface Schedule {
  readonly cadence: Cadence;
  /** In UTC, as is the weekday. */
  readonly hour: number;
  /** 0 is Sunday. */
  readonly weekday: number;
}

export interface Report extends Schedule {
  readonly id: string;
  readonly deviceName: string | undefined;
  readonly kind: ReportKind;
  /** Addresses, separated by commas. */
  readonly recipients: string;
  readonly enabled: boolean;
  readonly lastRunAt: number | undefined;
  readonly nextRunAt: number | undefined;
}

export interface NewReport extends Schedule {
  readonly deviceId: string;
  readonly deviceName: string;
  readonly kind: ReportKind;
  /** Without any, it goes to the user's own address. */
  readonly recipients: string | undefined;
}

export type Feed = Readonly<ReturnType<typeof readFeed>>;

/**
 * An unknown severity is lowered to "info" rather than dropping the insight.
 */
const readInsight = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "",
  deviceName: read.text(json["deviceName"]),
  severity: read.oneOf(json["severity"], ["critical", "warning", "info"]) ?? "info",
  /** The code of its kind. */
  key: read.text(json["key"]),
  title: read.asText(json["title"]) ?? "",
  detail: read.text(json["detail"]),
  createdAt: read.time(json["createdAt"]),
});

/**
 * Values that can't be read become a daily report at hour 7 on weekday 1. Numbers out of range are
 * clamped, not wrapped: hour 30 becomes 23 and weekday 9 becomes 6. A report counts as enabled
 * unless the server says false.
 */
const readReport = (json: JsonObject): Report => ({
  id: read.asText(json["id"]) ?? "",
  deviceName: read.text(json["deviceName"]),
  kind: read.oneOf(json["kind"], reportKinds) ?? "insights",
  cadence: read.oneOf(json["cadence"], cadences) ?? "daily",
  hour: clamp(read.whole(json["hour"]) ?? 7, 0, 23),
  weekday: clamp(read.whole(json["weekday"]) ?? 1, 0, 6),
  recipients: read.asText(json["recipients"]) ?? "",
  enabled: json["enabled"] !== false,
  lastRunAt: read.time(json["lastRunAt"]),
  nextRunAt: read.time(json["nextRunAt"]),
});

/**
 * Takes the two answers separately, and needs no backend, which lets the tests call it directly.
 * Mail counts as available unless smtp is exactly false, so an answer without the field raises no
 * warning.
 */
export const readFeed = (found: unknown, scheduled: unknown) => ({
  insights: read.objectsIn(found, "insights").map(readInsight),
  reports: read.objectsIn(scheduled, "reports").map(readReport),
  /** Whether the server can send mail. */
  smtp: read.object(scheduled)["smtp"] !== false,
});

export const feedKey = ["insights"] as const;

export const InsightsApi = {
  // Both requests run at the same time, and if either fails the whole feed does: there is never a
  // feed with only one half.
  feed: async (backend: KestrinBackend) =>
    readFeed(...(await Promise.all([backend.get("/api/insights"), backend.get("/api/reports")]))),

  createReport: (backend: KestrinBackend, report: NewReport) => backend.post("/api/reports", report),
  runReport: (backend: KestrinBackend, id: string) => backend.post(path`/api/reports/${id}/run`),
  switchReport: (backend: KestrinBackend, id: string, enabled: boolean) =>
    backend.patch(path`/api/reports/${id}`, { enabled }),
  deleteReport: (backend: KestrinBackend, id: string) => backend.delete(path`/api/reports/${id}`),
};
