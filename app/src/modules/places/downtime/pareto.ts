import type { ParetoBar } from "./Downtime";

/** Each bar with its share of the total time lost, and the cumulative share up to it. */
export const withShares = (bars: readonly ParetoBar[]) => {
  const total = bars.reduce((sum, { ms }) => sum + ms, 0);
  const divisor = Math.max(1, total);
  let sum = 0;
  return bars.map((bar) => {
    sum += bar.ms;
    return { bar, share: bar.ms / divisor, upTo: sum / divisor };
  });
};

/** How many of the first bars make up 80 % of the time lost. */
export const vitalFew = (bars: readonly ParetoBar[]): number =>
  withShares(bars).findIndex(({ upTo }) => upTo >= 0.8 - 1e-9) + 1 || bars.length;
