/** What outlives a dashboard's frame while another page lies over it. */
export interface Visit {
  /** Where people were in the dashboard. */
  state?: string | undefined;
  /** An answer that its frame was no longer there to hear. */
  owed?: Promise<object> | undefined;
}

let last: { readonly name: string; readonly visit: Visit } | undefined;

/** The same name gives the same visit, until another dashboard is opened. */
export const visitNamed = (name: string): Visit => {
  if (last?.name !== name) last = { name, visit: {} };
  return last.visit;
};
