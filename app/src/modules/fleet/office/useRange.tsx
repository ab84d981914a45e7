import { useState } from "react";
import { KsChoiceChips, type Choice } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";

export const dayRanges = (): Choice<number>[] => [
  { value: 1, label: S.acToday },
  { value: 7, label: S.eg7d },
  { value: 30, label: S.eg30d },
];

interface Options<T> {
  readonly key: readonly unknown[];
  readonly ranges: readonly Choice<number>[];
  readonly first: number;
  readonly load: (range: number) => Promise<T>;
}

/** Chips that choose a span of time, and what is loaded for it. Each tap loads anew, also on the chosen one. */
export const useRange = <T,>({ key, ranges, first, load }: Options<T>) => {
  const [{ range, taps }, setAsked] = useState({ range: first, taps: 0 });
  const loaded: Load<T> = useLoad({ key: [...key, range, taps], load: () => load(range), forget: true });
  const chips = (
    <KsChoiceChips
      wrap
      label={S.avTimeRange}
      options={ranges}
      value={range}
      onChange={(chosen) => setAsked({ range: chosen, taps: taps + 1 })}
    />
  );
  return { loaded, chips };
};
