/*
 * Reads an asset on top of the shared id, creation time and additional info. Only `tenantId`,
 * `name` and `type` are required, so even `id` has to be checked before use.
 */
import { additionalInfoBased } from "./base";
import { AssetId, AssetProfileId, CustomerId, TenantId } from "./ids";
import { flag, optional, record, text, type Read } from "./read";

export const readAssetInfo = record({
  ...additionalInfoBased(AssetId.read),
  tenantId: TenantId.read,
  customerId: optional(CustomerId.read),
  name: text,
  type: text,
  label: optional(text),
  assetProfileId: optional(AssetProfileId.read),
  externalId: optional(AssetId.read),
  customerTitle: optional(text),
  customerIsPublic: optional(flag),
  assetProfileName: optional(text),
});
export type AssetInfo = Read<typeof readAssetInfo>;
