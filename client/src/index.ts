export { OrvantaClient, type OrvantaClientOptions } from "./OrvantaClient";
export {
  isPage,
  OrvantaError,
  retryAfter,
  toOrvantaError,
  UnsupportedVersionError,
  type OrvantaErrorCode,
} from "./error/OrvantaError";
export type { Hold, RequestConfig, RequestOptions, Requests, Wish } from "./http/request";
export type { Fetch } from "./http/send";
export { inTime, isTimeout, pause, sendingTime, timeout } from "./http/inTime";
export { createTurns } from "./http/inTurn";
export { path } from "./service/path";
export { sessionKeys } from "./storage/tokenStorage";
export { memoryStorage, type OvStorage } from "./storage/OvStorage";
export type { TelemetrySubscriber } from "./service/TelemetrySubscriber";
export type { TelemetryWebsocketService } from "./service/TelemetryWebsocketService";
export type { TimeseriesWindow } from "./service/AttributeService";

export * from "./model/alarm";
export * from "./model/alarmData";
export * from "./model/asset";
export * from "./model/auditLog";
export * from "./model/customer";
export * from "./model/dashboard";
export * from "./model/device";
export * from "./model/deviceProfile";
export * from "./model/entityData";
export * from "./model/entityQuery";
export * from "./model/ids";
export * from "./model/jwt";
export * from "./model/login";
export * from "./model/mobile";
export * from "./model/notification";
export * from "./model/ota";
export * from "./model/page";
export * from "./model/read";
export { noteExactNumbers } from "./model/exactNumbers";
export * from "./model/telemetry";
export * from "./model/telemetryUpdates";
export * from "./model/tenant";
export * from "./model/twoFactor";
export * from "./model/user";
export * from "./model/version";
