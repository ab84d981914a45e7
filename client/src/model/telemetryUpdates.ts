import { readAlarmData } from "./alarmData";
import { readEntityData, type TsValue } from "./entityData";
import { readPushNotification } from "./notification";
import { readPage } from "./page";
import {
  FormatError,
  integer,
  listOf,
  mapOf,
  object,
  oneOf,
  optional,
  record,
  text,
  withDefault,
  type Read,
  type Reader,
} from "./read";

const failure = { errorCode: optional(integer), errorMsg: optional(text) };

const optionalText = optional(text);
/** On the websocket a point is a list of its time and its value. */
const readPoint: Reader<TsValue> = (value) => {
  if (!Array.isArray(value)) throw new FormatError("a time and a value expected");
  return { ts: integer(value[0]), value: optionalText(value[1]) };
};

/** New values of a subscription, by key. */
const readSubscriptionUpdate = record({
  subscriptionId: integer,
  ...failure,
  // A refused subscription has none.
  data: withDefault(mapOf(listOf(readPoint)), {}),
});
export type SubscriptionUpdate = Read<typeof readSubscriptionUpdate>;

const command = <const T extends string>(type: T) => ({
  cmdUpdateType: oneOf([type]),
  cmdId: integer,
  ...failure,
});
const rows = <T>(read: Reader<T>) => ({ data: optional(readPage(read)), update: optional(listOf(read)) });

const cmdUpdateReaders = {
  ENTITY_DATA: record({ ...command("ENTITY_DATA"), ...rows(readEntityData) }),
  ALARM_DATA: record({ ...command("ALARM_DATA"), ...rows(readAlarmData) }),
  COUNT_DATA: record({ ...command("COUNT_DATA"), count: integer }),
  NOTIFICATIONS_COUNT: record({ ...command("NOTIFICATIONS_COUNT"), totalUnreadCount: integer }),
  NOTIFICATIONS: record({
    ...command("NOTIFICATIONS"),
    totalUnreadCount: integer,
    update: optional(readPushNotification),
    notifications: optional(listOf(readPushNotification)),
  }),
};
type CmdUpdateType = keyof typeof cmdUpdateReaders;
const cmdUpdateTypeFromString = oneOf(Object.keys(cmdUpdateReaders) as CmdUpdateType[]);
export type CmdUpdate = ReturnType<(typeof cmdUpdateReaders)[CmdUpdateType]>;

export const parseWebsocketDataMessage = (frame: string): SubscriptionUpdate | CmdUpdate => {
  const message = object(JSON.parse(frame));
  const type = message["cmdUpdateType"];
  if (type != null) return cmdUpdateReaders[cmdUpdateTypeFromString(type)](message);
  if (message["subscriptionId"] == null) throw new FormatError("Unexpected type of websocket data");
  return readSubscriptionUpdate(message);
};
