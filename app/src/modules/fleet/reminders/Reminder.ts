/*
 * Reads a reminder from JSON and derives its state and label. Missing texts become empty strings,
 * but a missing date or distance stays undefined, so that the label can leave it out and the
 * reminder isn't taken for overdue.
 */
import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import * as read from "@/utils/read";
import { fixed } from "@/utils/fixed";
import { fleetKeys } from "../data/FleetRepository";

export type Reminder = ReturnType<typeof readReminder>;

export const remindersKey = (deviceId: string) => fleetKeys.of(deviceId, "reminders");

export const readReminder = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "",
  title: read.asText(json["title"]) ?? "",
  dueAt: read.time(json["dueAt"]),
  dueKm: read.decimal(json["dueKm"]),
});

/** By its date alone: the odometer isn't known here. */
export const isOverdue = ({ dueAt }: Reminder, now: number): boolean => dueAt !== undefined && dueAt < now;

export function dueLabel(reminder: Reminder, now: number): string {
  // With a distance and a past date, both parts are joined by a comma and worded as overdue. A
  // distance alone is always worded as due.
  const { dueKm, dueAt } = reminder;
  const parts = [
    dueKm !== undefined && S.fxAtKm(fixed(dueKm, 0)),
    dueAt !== undefined && S.fxByDate(dateText(dueAt, "date")),
  ].filter(Boolean);
  if (parts.length === 0) return S.fxNoTarget;
  return (isOverdue(reminder, now) ? S.fxOverdue : S.fxDue)(parts.join(", "));
}
