import { additionalInfoBased } from "./base";
import { DeviceProfileId, OtaPackageId, TenantId } from "./ids";
import { flag, integer, oneOf, optional, record, text, type Read } from "./read";

export const otaPackageTypeFromString = oneOf(["FIRMWARE", "SOFTWARE"]);
export type OtaPackageType = Read<typeof otaPackageTypeFromString>;

export const checksumAlgorithmFromString = oneOf([
  "MD5",
  "SHA256",
  "SHA384",
  "SHA512",
  "CRC32",
  "MURMUR3_32",
  "MURMUR3_128",
]);
export type ChecksumAlgorithm = Read<typeof checksumAlgorithmFromString>;

export const readOtaPackageInfo = record({
  ...additionalInfoBased(OtaPackageId.read),
  tenantId: optional(TenantId.read),
  deviceProfileId: DeviceProfileId.read,
  type: otaPackageTypeFromString,
  title: text,
  version: text,
  url: optional(text),
  hasData: optional(flag),
  fileName: optional(text),
  contentType: optional(text),
  checksumAlgorithm: optional(checksumAlgorithmFromString),
  checksum: optional(text),
  dataSize: optional(integer),
});
export type OtaPackageInfo = Read<typeof readOtaPackageInfo>;
