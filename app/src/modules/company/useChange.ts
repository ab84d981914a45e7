import { useQueryClient } from "@tanstack/react-query";
import { runBusy } from "@/config/themes";
import { whyActionFailed } from "./companyWhy";

/**
 * Makes a change behind the busy spinner and tells how it went. What it touched is then loaded anew, also after a
 * failure: without an answer nobody knows what happened.
 */
export const useChange = (...touched: readonly (readonly string[])[]) => {
  const queries = useQueryClient();
  return async (change: () => Promise<unknown>, done: string) => {
    await runBusy(change, whyActionFailed, done);
    for (const queryKey of touched) void queries.invalidateQueries({ queryKey });
  };
};
