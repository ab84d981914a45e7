/*
 * Counts numbers in equal bins between two limits, which default to the lowest and highest value.
 * Only finite numbers take part.
 */
import { round } from "@/utils/round";
import { highest, lowest, mean } from "./series";

export interface Histogram {
  readonly bins: readonly { readonly from: number; readonly to: number; readonly count: number }[];
  /** Mean and count include the values outside all bins. */
  readonly mean: number | undefined;
  readonly count: number;
}

export const histogram = (all: readonly number[], bins: number, min?: number, max?: number): Histogram => {
  const values = all.filter(Number.isFinite);
  const count = values.length;
  if (count === 0) return { bins: [], mean: undefined, count };
  const [low, high] = [min ?? lowest(values), max ?? highest(values)];
  // A width of 0 would lead to 0 / 0 below, so a single bin takes everything.
  if (low === high) return { bins: [{ from: low, to: low, count }], mean: mean(values), count };

  const length = Math.min(60, Math.max(2, Math.floor(bins)));
  const width = (high - low) / length;
  const edge = (place: number) => round(low + place * width, 3);
  const filled = Array.from({ length }, (_, place) => ({ from: edge(place), to: edge(place + 1), count: 0 }));
  for (const value of values) {
    // The cap is for the highest value itself. Without the range check it would also catch 31 in
    // two bins from 0 to 10, whose place of 6 would become 1.
    const bin =
      value >= low && value <= high && filled[Math.min(length - 1, Math.floor((value - low) / width))];
    if (bin) bin.count++;
  }
  return { bins: filled, mean: round(mean(values), 3), count };
};
