/*
 * Reads a customer: the shared contact fields, all optional, plus a tenant and title that are
 * required.
 */
import { contactBased } from "./base";
import { CustomerId, TenantId } from "./ids";
import { optional, record, text, type Read } from "./read";

export const readCustomer = record({
  ...contactBased(CustomerId.read),
  tenantId: TenantId.read,
  title: text,
  externalId: optional(CustomerId.read),
});
export type Customer = Read<typeof readCustomer>;
