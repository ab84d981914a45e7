import { type Account, forbidden, notFound } from "./area";
import { isRecord } from "./json";

export const entityId = (entityType: string, id: string) => ({ entityType, id });

/** The same for an id that may be missing: empty in the simulator, null in replies. */
export const entityIdOrNull = (entityType: string, id: string) => (id ? entityId(entityType, id) : null);

/** The id in a reference that a caller sent; empty when there is none. */
export const idIn = (reference: unknown) =>
  isRecord(reference) && typeof reference.id === "string" ? reference.id : "";

/** Something that belongs to a tenant and, if it was assigned, to one of its customers. */
export interface Owned {
  readonly tenantId: string;
  /** Empty while it isn't assigned to a customer. */
  readonly customerId: string;
}

/** Anything that an alarm or an audit entry can refer to. */
export interface Thing extends Owned {
  readonly id: string;
  readonly name: string;
  readonly label?: string;
}

export const isAdministrator = ({ authority }: Pick<Account, "authority">) => authority !== "CUSTOMER_USER";

/** System administrators see all, tenant administrators their tenant, customer users their customer's share. */
export const sees = (account: Pick<Account, "authority" | "tenantId" | "customerId">, thing: Owned) =>
  account.authority === "SYS_ADMIN" ||
  (thing.tenantId === account.tenantId &&
    (account.authority === "TENANT_ADMIN" || thing.customerId === account.customerId));

/** The thing, or a refusal: it doesn't exist, or the caller has no access. */
export function reach<T extends Owned>(account: Account, thing: T | undefined): T {
  if (!thing) throw notFound();
  if (!sees(account, thing)) throw forbidden();
  return thing;
}

export function administratorsOnly(account: Account) {
  if (!isAdministrator(account)) throw forbidden();
  return account;
}
