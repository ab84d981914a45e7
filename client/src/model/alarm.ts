/*
 * Turns what the server sends about alarms into typed values, and shapes the two alarm queries.
 * Small readers for severity, status and assignee feed one map of fields, which `record` makes
 * into the alarm reader. The static types are derived from the readers, so a change to a reader
 * changes its type too.
 */
import { baseData } from "./base";
import { AlarmId, CustomerId, readEntityId, TenantId, UserId, type EntityId } from "./ids";
import type { TimePageLink } from "./page";
import {
  anything,
  flag,
  integer,
  listOf,
  oneOf,
  optional,
  record,
  text,
  withDefault,
  type Read,
} from "./read";

export const alarmSeverityFromString = oneOf(["CRITICAL", "MAJOR", "MINOR", "WARNING", "INDETERMINATE"]);
export type AlarmSeverity = Read<typeof alarmSeverityFromString>;

export const alarmStatusFromString = oneOf(["ACTIVE_UNACK", "ACTIVE_ACK", "CLEARED_UNACK", "CLEARED_ACK"]);
export type AlarmStatus = Read<typeof alarmStatusFromString>;

/**
 * Not a value of `AlarmStatus`, so an alarm's own status, such as "ACTIVE_ACK", can't be passed on
 * as a search filter.
 */
export type AlarmSearchStatus = "ACTIVE";

/**
 * Only the email is required, so code that shows a name needs it to fall back on.
 */
const readAlarmAssignee = record({
  id: optional(UserId.read),
  firstName: optional(text),
  lastName: optional(text),
  email: text,
});
export type AlarmAssignee = Read<typeof readAlarmAssignee>;

/**
 * Kept as a plain map, apart from its reader, because the reader in `alarmData.ts` spreads it and
 * adds fields: a change here alters both.
 */
export const alarmInfo = {
  ...baseData(AlarmId.read),
  tenantId: optional(TenantId.read),
  customerId: optional(CustomerId.read),
  type: text,
  originator: readEntityId,
  severity: alarmSeverityFromString,
  status: alarmStatusFromString,
  acknowledged: flag,
  cleared: flag,
  assigneeId: optional(UserId.read),
  startTs: optional(integer),
  endTs: optional(integer),
  ackTs: optional(integer),
  clearTs: optional(integer),
  assignTs: optional(integer),
  propagate: optional(flag),
  propagateToOwner: optional(flag),
  propagateToTenant: optional(flag),
  propagateRelationTypes: withDefault(listOf(text), []),
  details: anything,
  originatorName: optional(text),
  originatorLabel: optional(text),
  originatorDisplayName: optional(text),
  assignee: optional(readAlarmAssignee),
};

export const readAlarmInfo = record(alarmInfo);
export type AlarmInfo = Read<typeof readAlarmInfo>;

/** The alarms of one entity. */
export interface AlarmQuery {
  readonly entityId: EntityId;
  readonly pageLink: TimePageLink;
}

/** All alarms that the user may see. */
export interface AlarmQueryV2 {
  readonly pageLink: TimePageLink;
  readonly statusList?: readonly AlarmSearchStatus[];
}
