/*
 * Reads one entry of the audit log: who did what to which entity, and how it ended. The readers
 * for the action and its outcome are built first, since the record uses them as fields, and the
 * exported types are derived from all three.
 */
import { baseData } from "./base";
import { CustomerId, readEntityId, readUuid, TenantId, UserId } from "./ids";
import { object, oneOf, optional, record, text, type Read } from "./read";

/**
 * `ActionType` is derived from this list, so an action added here becomes part of the union as
 * well.
 */
export const actionTypeFromString = oneOf([
  "ADDED",
  "DELETED",
  "UPDATED",
  "ATTRIBUTES_UPDATED",
  "ATTRIBUTES_DELETED",
  "RPC_CALL",
  "CREDENTIALS_UPDATED",
  "ASSIGNED_TO_CUSTOMER",
  "UNASSIGNED_FROM_CUSTOMER",
  "ACTIVATED",
  "SUSPENDED",
  "CREDENTIALS_READ",
  "ATTRIBUTES_READ",
  "RELATION_ADD_OR_UPDATE",
  "RELATION_DELETED",
  "RELATIONS_DELETED",
  "ALARM_ACK",
  "ALARM_CLEAR",
  "ALARM_DELETE",
  "ALARM_ASSIGNED",
  "ALARM_UNASSIGNED",
  "LOGIN",
  "LOGOUT",
  "LOCKOUT",
  "ASSIGNED_FROM_TENANT",
  "ASSIGNED_TO_TENANT",
  "PROVISION_SUCCESS",
  "PROVISION_FAILURE",
  "TIMESERIES_UPDATED",
  "TIMESERIES_DELETED",
  "ASSIGNED_TO_EDGE",
  "UNASSIGNED_FROM_EDGE",
  "ADDED_COMMENT",
  "UPDATED_COMMENT",
  "DELETED_COMMENT",
  "SMS_SENT",
]);
export type ActionType = Read<typeof actionTypeFromString>;

export const actionStatusFromString = oneOf(["SUCCESS", "FAILURE"]);
export type ActionStatus = Read<typeof actionStatusFromString>;

/**
 * The failure details are optional whatever `actionStatus` says, so a "FAILURE" may come without
 * any.
 */
export const readAuditLog = record({
  ...baseData(readUuid),
  tenantId: TenantId.read,
  customerId: optional(CustomerId.read),
  entityId: readEntityId,
  entityName: optional(text),
  userId: UserId.read,
  userName: text,
  actionType: actionTypeFromString,
  actionData: object,
  actionStatus: actionStatusFromString,
  actionFailureDetails: optional(text),
});
export type AuditLog = Read<typeof readAuditLog>;
