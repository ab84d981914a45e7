import { alarmSeverityFromString, alarmStatusFromString } from "./alarm";
import { baseData } from "./base";
import { NotificationId, NotificationRequestId, readEntityId, UserId } from "./ids";
import type { TimePageLink } from "./page";
import { flag, object, oneOf, optional, record, text, type Read } from "./read";

export const notificationStatusFromString = oneOf(["SENT", "READ"]);
export type PushNotificationStatus = Read<typeof notificationStatusFromString>;

/** Servers gain new types over time: one that we don't know yet is still a notification. */
export const notificationTypeFromString = oneOf(
  [
    "GENERAL",
    "ALARM",
    "DEVICE_ACTIVITY",
    "ENTITY_ACTION",
    "ALARM_COMMENT",
    "RULE_ENGINE_COMPONENT_LIFECYCLE_EVENT",
    "ALARM_ASSIGNMENT",
    "NEW_PLATFORM_VERSION",
    "ENTITIES_LIMIT",
    "API_USAGE_LIMIT",
    "RULE_NODE",
    "RATE_LIMITS",
    "INTEGRATION_LIFECYCLE_EVENT",
    "EDGE_CONNECTION",
    "EDGE_COMMUNICATION_FAILURE",
    "EXCEEDED_RATE_LIMITS",
    "USER_ACTIVATED",
    "USER_REGISTERED",
    "UNKNOWN",
  ],
  "UNKNOWN",
);
export type PushNotificationType = Read<typeof notificationTypeFromString>;

const readPushNotificationInfo = record({
  description: optional(text),
  type: optional(text),
  alarmSeverity: optional(alarmSeverityFromString),
  alarmStatus: optional(alarmStatusFromString),
  alarmId: optional(text),
  alarmType: optional(text),
  stateEntityId: optional(readEntityId),
  acknowledged: optional(flag),
  cleared: optional(flag),
});
export type PushNotificationInfo = Read<typeof readPushNotificationInfo>;

export const readPushNotification = record({
  ...baseData(NotificationId.read),
  requestId: NotificationRequestId.read,
  recipientId: UserId.read,
  subject: text,
  text,
  type: notificationTypeFromString,
  status: notificationStatusFromString,
  info: optional(readPushNotificationInfo),
  additionalConfig: optional(object),
});
export type PushNotification = Read<typeof readPushNotification>;

export interface PushNotificationQuery {
  readonly pageLink: TimePageLink;
  readonly unreadOnly?: boolean;
  /** "WEB" unless told otherwise. */
  readonly deliveryMethod?: string;
}
