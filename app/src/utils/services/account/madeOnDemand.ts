import type { AccountData } from "./AccountData";

export interface OfAccount {
  readonly accountData: Pick<AccountData, "onClear">;
}

/**
 * For an app-wide service that stays out of the first download: it is made when it is first asked for, once, and
 * cleared with the account's other data.
 */
export const madeOnDemand = <Needs, Service extends { clear(): unknown }>(
  make: (needs: Needs) => Service,
) => {
  const made = new WeakMap<object, Service>();
  return (needs: Needs & OfAccount): Service => {
    const known = made.get(needs.accountData);
    if (known) return known;
    const service = make(needs);
    made.set(needs.accountData, service);
    needs.accountData.onClear(() => service.clear());
    return service;
  };
};
