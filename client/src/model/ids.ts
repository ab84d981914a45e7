import { FormatError, object, oneOf, text, type Reader } from "./read";

export const entityTypes = [
  "TENANT",
  "CUSTOMER",
  "USER",
  "DASHBOARD",
  "ASSET",
  "DEVICE",
  "ALARM",
  "RULE_CHAIN",
  "RULE_NODE",
  "ENTITY_VIEW",
  "WIDGETS_BUNDLE",
  "WIDGET_TYPE",
  "TENANT_PROFILE",
  "DEVICE_PROFILE",
  "ASSET_PROFILE",
  "API_USAGE_STATE",
  "OV_RESOURCE",
  "OTA_PACKAGE",
  "EDGE",
  "RPC",
  "QUEUE",
  "NOTIFICATION_TARGET",
  "NOTIFICATION_TEMPLATE",
  "NOTIFICATION_REQUEST",
  "NOTIFICATION",
  "NOTIFICATION_RULE",
  "QUEUE_STATS",
  "OAUTH2_CLIENT",
  "DOMAIN",
  "MOBILE_APP",
  "MOBILE_APP_BUNDLE",
  "CALCULATED_FIELD",
  "JOB",
  "ADMIN_SETTINGS",
  "AI_MODEL",
  "API_KEY",
] as const;

export type EntityType = (typeof entityTypes)[number];
export const entityTypeFromString = oneOf(entityTypes);

/** An id without an entity type: audit-log records and device credentials have these. */
export interface HasUuid {
  readonly id: string;
}

/** Written as it is: `{"id": …, "entityType": …}`. */
export interface EntityId<T extends EntityType = EntityType> extends HasUuid {
  readonly entityType: T;
}

export const readEntityId: Reader<EntityId> = (value) => {
  const source = object(value);
  if (source["entityType"] === undefined || source["id"] === undefined)
    throw new FormatError("Missing entityType or id!");
  return { id: text(source["id"]), entityType: entityTypeFromString(source["entityType"]) };
};

export const readUuid: Reader<HasUuid> = (value) => {
  const source = object(value);
  if (source["id"] === undefined) throw new FormatError("Missing id!");
  return { id: text(source["id"]) };
};

/** One kind of id: call it with a UUID to make one, or `read` it from JSON, where another type is refused. */
const idKind = /* @__NO_SIDE_EFFECTS__ */ <T extends EntityType>(entityType: T) =>
  Object.assign((id: string): EntityId<T> => ({ id, entityType }), {
    read: (value: unknown): EntityId<T> => {
      const id = readEntityId(value);
      if (id.entityType !== entityType)
        throw new FormatError(`${entityType} id expected, not ${id.entityType}`);
      return { id: id.id, entityType };
    },
  });

export const TenantId = idKind("TENANT");
export const CustomerId = idKind("CUSTOMER");
export const UserId = idKind("USER");
export const DashboardId = idKind("DASHBOARD");
export const AssetId = idKind("ASSET");
export const DeviceId = idKind("DEVICE");
export const AlarmId = idKind("ALARM");
export const RuleChainId = idKind("RULE_CHAIN");
export const RuleNodeId = idKind("RULE_NODE");
export const EntityViewId = idKind("ENTITY_VIEW");
export const WidgetsBundleId = idKind("WIDGETS_BUNDLE");
export const WidgetTypeId = idKind("WIDGET_TYPE");
export const TenantProfileId = idKind("TENANT_PROFILE");
export const DeviceProfileId = idKind("DEVICE_PROFILE");
export const AssetProfileId = idKind("ASSET_PROFILE");
export const ApiUsageStateId = idKind("API_USAGE_STATE");
export const OvResourceId = idKind("OV_RESOURCE");
export const OtaPackageId = idKind("OTA_PACKAGE");
export const EdgeId = idKind("EDGE");
export const RpcId = idKind("RPC");
export const QueueId = idKind("QUEUE");
export const NotificationTargetId = idKind("NOTIFICATION_TARGET");
export const NotificationTemplateId = idKind("NOTIFICATION_TEMPLATE");
export const NotificationRequestId = idKind("NOTIFICATION_REQUEST");
export const NotificationId = idKind("NOTIFICATION");
export const NotificationRuleId = idKind("NOTIFICATION_RULE");
export const QueueStatsId = idKind("QUEUE_STATS");
export const Oauth2ClientId = idKind("OAUTH2_CLIENT");
export const DomainId = idKind("DOMAIN");
export const MobileAppId = idKind("MOBILE_APP");
export const MobileAppBundleId = idKind("MOBILE_APP_BUNDLE");
export const CalculatedFieldId = idKind("CALCULATED_FIELD");
export const JobId = idKind("JOB");
export const AdminSettingsId = idKind("ADMIN_SETTINGS");
export const AiModelId = idKind("AI_MODEL");
export const ApiKeyId = idKind("API_KEY");

export type TenantId = EntityId<"TENANT">;
export type CustomerId = EntityId<"CUSTOMER">;
export type UserId = EntityId<"USER">;
export type DashboardId = EntityId<"DASHBOARD">;
export type AssetId = EntityId<"ASSET">;
export type DeviceId = EntityId<"DEVICE">;
export type AlarmId = EntityId<"ALARM">;
export type RuleChainId = EntityId<"RULE_CHAIN">;
export type RuleNodeId = EntityId<"RULE_NODE">;
export type EntityViewId = EntityId<"ENTITY_VIEW">;
export type WidgetsBundleId = EntityId<"WIDGETS_BUNDLE">;
export type WidgetTypeId = EntityId<"WIDGET_TYPE">;
export type TenantProfileId = EntityId<"TENANT_PROFILE">;
export type DeviceProfileId = EntityId<"DEVICE_PROFILE">;
export type AssetProfileId = EntityId<"ASSET_PROFILE">;
export type ApiUsageStateId = EntityId<"API_USAGE_STATE">;
export type OvResourceId = EntityId<"OV_RESOURCE">;
export type OtaPackageId = EntityId<"OTA_PACKAGE">;
export type EdgeId = EntityId<"EDGE">;
export type RpcId = EntityId<"RPC">;
export type QueueId = EntityId<"QUEUE">;
export type NotificationTargetId = EntityId<"NOTIFICATION_TARGET">;
export type NotificationTemplateId = EntityId<"NOTIFICATION_TEMPLATE">;
export type NotificationRequestId = EntityId<"NOTIFICATION_REQUEST">;
export type NotificationId = EntityId<"NOTIFICATION">;
export type NotificationRuleId = EntityId<"NOTIFICATION_RULE">;
export type QueueStatsId = EntityId<"QUEUE_STATS">;
export type Oauth2ClientId = EntityId<"OAUTH2_CLIENT">;
export type DomainId = EntityId<"DOMAIN">;
export type MobileAppId = EntityId<"MOBILE_APP">;
export type MobileAppBundleId = EntityId<"MOBILE_APP_BUNDLE">;
export type CalculatedFieldId = EntityId<"CALCULATED_FIELD">;
export type JobId = EntityId<"JOB">;
export type AdminSettingsId = EntityId<"ADMIN_SETTINGS">;
export type AiModelId = EntityId<"AI_MODEL">;
export type ApiKeyId = EntityId<"API_KEY">;
export type AuditLogId = HasUuid;
export type DeviceCredentialsId = HasUuid;
