import { perStay, type OfStay } from "@/utils/services/account/perStay";

/** What a dashboard keeps while another page is open above it and its frame is gone. */
export interface Visit {
  /** Where people were in the dashboard. */
  state?: string | undefined;
  /** An answer that came after its frame was gone. */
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
