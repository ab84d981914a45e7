/*
 * Names kinds of actions and entities in words for people. Actions are looked up by a key made
 * from the type, and entities in a table that has to be complete.
 */
import type { ActionType, EntityType } from "@kestrin/client";
import { S } from "@/generated/S";
import { textFamily } from "./locale/textFamily";

const actionTypes = textFamily(S, "actionType");

/**
 * Functions, so that S is read at each call and not once when the module loads. The Record type
 * demands an entry for every entity type.
 */
const entityTypes: Record<EntityType, () => string> = {
  TENANT: () => S.tenant,
  CUSTOMER: () => S.customer,
  USER: () => S.user,
  DASHBOARD: () => S.dashboards(1),
  ASSET: () => S.asset,
  DEVICE: () => S.devices(1),
  ALARM: () => S.alarms(1),
  RULE_CHAIN: () => S.ruleChain,
  RULE_NODE: () => S.ruleNode,
  ENTITY_VIEW: () => S.entityView,
  WIDGETS_BUNDLE: () => S.widgetsBundle,
  WIDGET_TYPE: () => S.widgetType,
  TENANT_PROFILE: () => S.tenantProfile,
  DEVICE_PROFILE: () => S.deviceProfile,
  ASSET_PROFILE: () => S.assetProfile,
  API_USAGE_STATE: () => S.apiUsageState,
  OV_RESOURCE: () => S.ovResource,
  OTA_PACKAGE: () => S.otaPackage,
  EDGE: () => S.edge,
  RPC: () => S.rpc,
  QUEUE: () => S.queue,
  NOTIFICATION_TARGET: () => S.notificationTarget,
  NOTIFICATION_TEMPLATE: () => S.notificationTemplate,
  NOTIFICATION_REQUEST: () => S.notificationRequest,
  NOTIFICATION: () => S.notifications(1),
  NOTIFICATION_RULE: () => S.notificationRule,
  QUEUE_STATS: () => S.queueStats,
  OAUTH2_CLIENT: () => S.oauth2Client,
  DOMAIN: () => S.domain,
  MOBILE_APP: () => S.mobileApp,
  MOBILE_APP_BUNDLE: () => S.mobileAppBundle,
  CALCULATED_FIELD: () => S.calculatedField,
  JOB: () => S.job,
  ADMIN_SETTINGS: () => S.adminSettings,
  AI_MODEL: () => S.aiModel,
  API_KEY: () => S.apiKey,
};

/**
 * RPC_CALL is looked up as "rpc_call". Where that finds nothing, the type itself is shown.
 */
export const getTranslatedActionType = (type: ActionType): string => actionTypes(type.toLowerCase()) ?? type;
/**
 * There is no fallback here: a type outside the table throws.
 */
export const getTranslatedEntityType = (type: EntityType): string => entityTypes[type]();
