import { alarmInfo } from "./alarm";
import { readLatestValues } from "./entityData";
import { readEntityId } from "./ids";
import { record, withDefault, type Read } from "./read";

/** An alarm with the entity that it was found for and that entity's latest values. */
export const readAlarmData = record({
  ...alarmInfo,
  entityId: readEntityId,
  latest: withDefault(readLatestValues, {}),
});
export type AlarmData = Read<typeof readAlarmData>;
