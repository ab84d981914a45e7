import { madeOnDemand, type OfAccount } from "@/utils/services/account/madeOnDemand";

/** What outlives a dashboard's frame while another page lies over it. */
export interface Visit {
  /** Where people were in the dashboard. */
  state?: string | undefined;
  /** An answer that its frame was no longer there to hear. */
  owed?: Promise<object> | undefined;
}

const lastVisit = madeOnDemand(() => new Map<string, Visit>());

/** The same name gives the same visit, until another dashboard is opened. */
export const visitNamed = (account: OfAccount, name: string): Visit => {
  const last = lastVisit(account);
  const visit = last.get(name) ?? {};
  last.clear();
  last.set(name, visit);
  return visit;
};
