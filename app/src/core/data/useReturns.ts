import { useQueryClient, type QueryKey } from "@tanstack/react-query";
import { useEffect, useEffectEvent, useRef } from "react";

/** What a device has stored while it was away takes a moment to arrive. */
const arrivesWithin = 60_000;

/**
 * For sums that load only `rarely`: when a device comes back, they are loaded again, or they would lack its data while
 * its live values show beside them.
 */
export const useReturns = (away: number, queryKey: QueryKey) => {
  const queries = useQueryClient();
  const before = useRef(away);
  const reload = useEffectEvent(() => void queries.invalidateQueries({ queryKey }));
  useEffect(() => {
    const isBack = away < before.current;
    before.current = away;
    const timer = isBack ? setTimeout(() => reload(), arrivesWithin) : undefined;
    return () => clearTimeout(timer);
  }, [away]);
};
