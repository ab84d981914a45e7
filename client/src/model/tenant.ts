/*
 * Reads a tenant from unknown input. The `Tenant` type is derived from the reader, so a field
 * changed in the reader changes in the type as well.
 */
import { contactBased } from "./base";
import { TenantId, TenantProfileId } from "./ids";
import { optional, record, text, type Read } from "./read";

export const readTenant = record({
  ...contactBased(TenantId.read),
  title: text,
  region: optional(text),
  tenantProfileId: optional(TenantProfileId.read),
});
export type Tenant = Read<typeof readTenant>;
