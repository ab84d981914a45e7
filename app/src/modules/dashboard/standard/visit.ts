import { perStay, type OfStay } from "@/utils/services/account/perStay";

/** What outlives a dashboard's frame while another page lies over it. */
export interface Visit {
  /** Where people were in the dashboard. */
  state?: string | undefined;
  /** An answer that its frame was no longer there to hear. */
  owed?: Promise<object> | undefined;
}

const lastVisit = perStay(() => new Map<string, Visit>());

/** The same name gives the same visit, until another dashboard is opened. */
export const visitNamed = (services: OfStay, name: string): Visit => {
  const last = lastVisit(services);
  const visit = last.get(name) ?? {};
  last.clear();
  last.set(name, visit);
  return visit;
};
