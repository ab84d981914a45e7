import { entityInfo } from "./base";
import { deviceProfileTypeFromString, deviceTransportTypeFromString } from "./device";
import { DashboardId, TenantId } from "./ids";
import { optional, record, text, type Read } from "./read";

export const readDeviceProfileInfo = record({
  ...entityInfo,
  type: deviceProfileTypeFromString,
  transportType: deviceTransportTypeFromString,
  defaultDashboardId: optional(DashboardId.read),
  image: optional(text),
  tenantId: TenantId.read,
});
export type DeviceProfileInfo = Read<typeof readDeviceProfileInfo>;
