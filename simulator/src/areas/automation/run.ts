/*
 * Describes a run and its trace as plain records, which are filled in while the run goes on, and
 * their JSON form with the times as text.
 */
import type { JsonRecord } from "../../json";
import { isoOf } from "./automation";
import type { Check } from "./conditions";

export type RunStatus =
  | "running"
  | "waiting"
  | "ok"
  | "failed"
  | "partial"
  | "skipped"
  | "stopped"
  | "cancelled";

export interface Step {
  readonly kind: string;
  readonly at: number;
  /**
   * Can change after the entry was written: a wait for conditions starts as true and may turn
   * false at its timeout.
   */
  ok: boolean;
  branch?: "then" | "else";
  checks?: Check[];
  action?: JsonRecord;
  result?: string;
  seconds?: number;
  round?: number;
  of?: number;
  timedOut?: boolean;
  note?: string | undefined;
}

export interface Run {
  readonly id: string;
  readonly automationId: string;
  /** The event that started it. */
  readonly input: JsonRecord;
  readonly startedAt: number;
  readonly trace: Step[];
  status: RunStatus;
  finishedAt?: number;
  /**
   * Set only while the run sleeps; it is cleared while an action's answer is pending and at the
   * end.
   */
  resumeAt?: number | undefined;
  error?: string | undefined;
}

export const isLive = ({ status }: Run) => status === "running" || status === "waiting";

/** As the app reads it. */
export const runJson = (run: Run) => ({
  ...run,
  startedAt: isoOf(run.startedAt),
  finishedAt: isoOf(run.finishedAt),
  resumeAt: isoOf(run.resumeAt),
  error: run.error ?? null,
});
