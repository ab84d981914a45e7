/*
 * Reads devices and their credentials, and shapes the commands sent to a device. The nested device
 * data passes through two readers that both demand a `type` first, then part ways: one keeps
 * nothing but the type, the other may keep the whole object. One map of fields serves both the
 * plain device and the one with customer, profile and activity details.
 */
import { additionalInfoBased, baseData } from "./base";
import { CustomerId, DeviceId, DeviceProfileId, OtaPackageId, readUuid, TenantId } from "./ids";
import { flag, FormatError, object, oneOf, optional, record, text, type JsonObject, type Read } from "./read";

export const deviceProfileTypeFromString = oneOf(["DEFAULT"]);
export const deviceTransportTypeFromString = oneOf(["DEFAULT", "MQTT", "COAP", "LWM2M", "SNMP"]);
export const deviceCredentialsTypeFromString = oneOf([
  "ACCESS_TOKEN",
  "X509_CERTIFICATE",
  "MQTT_BASIC",
  "LWM2M_CREDENTIALS",
]);

/**
 * Checks only that `type` is there; the caller still has to check its value.
 */
const typed = (value: unknown): JsonObject => {
  const source = object(value);
  if (source["type"] === undefined) throw new FormatError("Missing type!");
  return source;
};

/**
 * Drops all but the type: `{ type: "DEFAULT", a: 1 }` becomes `{ type: "DEFAULT" }`.
 */
const readConfiguration = (value: unknown) => ({ type: deviceProfileTypeFromString(typed(value)["type"]) });

/** The default transport has no settings; those of the others go back to the server as they came. */
const readTransportConfiguration = (value: unknown): JsonObject => {
  const source = typed(value);
  const type = deviceTransportTypeFromString(source["type"]);
  // The type has been checked by now, but the source is returned whole: `{ type: "MQTT", a: 1 }`
  // keeps its `a`, while with "DEFAULT" it would be lost.
  return type === "DEFAULT" ? { type } : source;
};

const device = {
  ...additionalInfoBased(DeviceId.read),
  tenantId: TenantId.read,
  customerId: optional(CustomerId.read),
  name: text,
  type: text,
  label: optional(text),
  deviceProfileId: DeviceProfileId.read,
  firmwareId: optional(OtaPackageId.read),
  softwareId: optional(OtaPackageId.read),
  deviceData: record({
    configuration: readConfiguration,
    transportConfiguration: readTransportConfiguration,
  }),
  externalId: optional(DeviceId.read),
};

export const readDevice = record(device);
export type Device = Read<typeof readDevice>;

export const readDeviceInfo = record({
  ...device,
  customerTitle: optional(text),
  customerIsPublic: optional(flag),
  deviceProfileName: optional(text),
  active: optional(flag),
});
export type DeviceInfo = Read<typeof readDeviceInfo>;

/**
 * `id` is that of the credentials themselves and may be absent; `deviceId` ties them to their
 * device.
 */
export const readDeviceCredentials = record({
  ...baseData(readUuid),
  deviceId: DeviceId.read,
  credentialsType: deviceCredentialsTypeFromString,
  credentialsId: text,
  credentialsValue: optional(text),
});
export type DeviceCredentials = Read<typeof readDeviceCredentials>;

/** What a device is told to do; `timeout` in milliseconds is how long the server waits for its answer. */
export interface RpcRequest {
  readonly method: string;
  readonly params?: unknown;
  readonly timeout?: number;
  readonly persistent?: boolean;
  readonly expirationTime?: number;
}
