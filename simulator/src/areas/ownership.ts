import { forbidden, notFound, type Account } from "../area";

/** What belongs to a tenant and, when it was handed on, to one of its customers. */
export interface Owned {
  readonly tenantId: string;
  readonly customerId: string | null;
}

export const isAdministrator = (account: Account) => account.authority !== "CUSTOMER_USER";

/** System administrators see all, tenant administrators their tenant, customer users their customer's share. */
export const sees = (account: Account, thing: Owned) =>
  account.authority === "SYS_ADMIN" ||
  (thing.tenantId === account.tenantId &&
    (account.authority === "TENANT_ADMIN" || thing.customerId === account.customerId));

/** The thing, or the refusal that the caller deserves: not there, or not theirs. */
export function reach<T extends Owned>(account: Account, thing: T | undefined): T {
  if (!thing) throw notFound();
  if (!sees(account, thing)) throw forbidden();
  return thing;
}

export function administratorsOnly(account: Account) {
  if (!isAdministrator(account)) throw forbidden();
  return account;
}
