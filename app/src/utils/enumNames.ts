import type { ActionType, AlarmSeverity, EntityType } from "@kestrin/client";
import { S, type Messages } from "@/generated/S";

type Key = {
  [K in keyof Messages]: Messages[K] extends string | ((count: number) => string) ? K : never;
}[keyof Messages];

/** The singular where a text counts things. */
const read = (key: Key): string => {
  const text = S[key];
  return typeof text === "string" ? text : text(1);
};

const actionTypes: Record<ActionType, Key> = {
  ADDED: "actionTypeAdded",
  DELETED: "actionTypeDeleted",
  UPDATED: "actionTypeUpdated",
  ATTRIBUTES_UPDATED: "actionTypeAttributesUpdated",
  ATTRIBUTES_DELETED: "actionTypeAttributesDeleted",
  RPC_CALL: "actionTypeRpcCall",
  CREDENTIALS_UPDATED: "actionTypeCredentialsUpdated",
  ASSIGNED_TO_CUSTOMER: "actionTypeAssignedToCustomer",
  UNASSIGNED_FROM_CUSTOMER: "actionTypeUnassignedFromCustomer",
  ACTIVATED: "actionTypeActivated",
  SUSPENDED: "actionTypeSuspended",
  CREDENTIALS_READ: "actionTypeCredentialsRead",
  ATTRIBUTES_READ: "actionTypeAttributesRead",
  RELATION_ADD_OR_UPDATE: "actionTypeRelationAddOrUpdate",
  RELATION_DELETED: "actionTypeRelationDeleted",
  RELATIONS_DELETED: "actionTypeRelationsDeleted",
  ALARM_ACK: "actionTypeAlarmAck",
  ALARM_CLEAR: "actionTypeAlarmClear",
  ALARM_DELETE: "actionTypeAlarmDelete",
  ALARM_ASSIGNED: "actionTypeAlarmAssigned",
  ALARM_UNASSIGNED: "actionTypeAlarmUnassigned",
  LOGIN: "actionTypeLogin",
  LOGOUT: "actionTypeLogout",
  LOCKOUT: "actionTypeLockout",
  ASSIGNED_FROM_TENANT: "actionTypeAssignedFromTenant",
  ASSIGNED_TO_TENANT: "actionTypeAssignedToTenant",
  PROVISION_SUCCESS: "actionTypeProvisionSuccess",
  PROVISION_FAILURE: "actionTypeProvisionFailure",
  TIMESERIES_UPDATED: "actionTypeTimeseriesUpdated",
  TIMESERIES_DELETED: "actionTypeTimeseriesDeleted",
  ASSIGNED_TO_EDGE: "actionTypeAssignedToEdge",
  UNASSIGNED_FROM_EDGE: "actionTypeUnassignedFromEdge",
  ADDED_COMMENT: "actionTypeAddedComment",
  UPDATED_COMMENT: "actionTypeUpdatedComment",
  DELETED_COMMENT: "actionTypeDeletedComment",
  SMS_SENT: "actionTypeSmsSent",
};

const entityTypes: Record<EntityType, Key> = {
  TENANT: "tenant",
  CUSTOMER: "customer",
  USER: "user",
  DASHBOARD: "dashboards",
  ASSET: "asset",
  DEVICE: "devices",
  ALARM: "alarms",
  RULE_CHAIN: "ruleChain",
  RULE_NODE: "ruleNode",
  ENTITY_VIEW: "entityView",
  WIDGETS_BUNDLE: "widgetsBundle",
  WIDGET_TYPE: "widgetType",
  TENANT_PROFILE: "tenantProfile",
  DEVICE_PROFILE: "deviceProfile",
  ASSET_PROFILE: "assetProfile",
  API_USAGE_STATE: "apiUsageState",
  OV_RESOURCE: "ovResource",
  OTA_PACKAGE: "otaPackage",
  EDGE: "edge",
  RPC: "rpc",
  QUEUE: "queue",
  NOTIFICATION_TARGET: "notificationTarget",
  NOTIFICATION_TEMPLATE: "notificationTemplate",
  NOTIFICATION_REQUEST: "notificationRequest",
  NOTIFICATION: "notifications",
  NOTIFICATION_RULE: "notificationRule",
  QUEUE_STATS: "queueStats",
  OAUTH2_CLIENT: "oauth2Client",
  DOMAIN: "domain",
  MOBILE_APP: "mobileApp",
  MOBILE_APP_BUNDLE: "mobileAppBundle",
  CALCULATED_FIELD: "calculatedField",
  JOB: "job",
  ADMIN_SETTINGS: "adminSettings",
  AI_MODEL: "aiModel",
  API_KEY: "apiKey",
};

const severities: Record<AlarmSeverity, Key> = {
  CRITICAL: "critical",
  MAJOR: "major",
  MINOR: "minor",
  WARNING: "warning",
  INDETERMINATE: "indeterminate",
};

export const getTranslatedActionType = (type: ActionType): string => read(actionTypes[type]);
export const getTranslatedEntityType = (type: EntityType): string => read(entityTypes[type]);
export const getTranslatedAlarmSeverity = (severity: AlarmSeverity): string => read(severities[severity]);
