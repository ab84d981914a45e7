import { useQueryClient } from "@tanstack/react-query";
import type { Load } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { serverNow } from "@/utils/serverTime";
import type { AppBinding } from "../../design/AppBinding";
import type { AppLive } from "../../live/AppLive";
import { useIsNear } from "../../live/TileSight";
import type { AppPoint } from "../../math/series";
import { valueTypeOf } from "../../values/codec";

export interface Histories<Entry = AppPoint> {
  /** When they were requested, which is the end of their time range. */
  readonly at: number;
  /** One for each read, in their order. */
  readonly lists: readonly (readonly Entry[])[];
  /** Some of the reads failed, and their lists are those of the last time. */
  readonly isPartial: boolean;
}

/** Several reads as one load, repeated every half minute. A series that fails doesn't affect the others. */
export const usePolled = <Entry>(
  subject: unknown,
  reads: readonly ((now: number) => Promise<Entry[]>)[],
): Load<Histories<Entry>> => {
  const queries = useQueryClient();
  const isNear = useIsNear();
  const key = ["appHistories", subject];
  return useLoad({
    key,
    every: 30_000,
    enabled: isNear && reads.length > 0,
    async load(): Promise<Histories<Entry>> {
      const at = serverNow();
      const outcomes = await Promise.allSettled(reads.map((read) => read(at)));
      const failures = outcomes.filter((outcome) => outcome.status === "rejected");
      if (failures.length === reads.length) throw failures[0]?.reason;
      const before = queries.getQueryData<Histories<Entry>>(key)?.lists;
      const lists = outcomes.map((one, place) =>
        one.status === "fulfilled" ? one.value : (before?.[place] ?? []),
      );
      return { at, lists, isPartial: failures.length > 0 };
    },
  });
};

interface Wanted {
  readonly bind: AppBinding;
  readonly hours: number;
  readonly points?: number;
  readonly agg?: "MIN" | "MAX";
}

const subjectOf = ({ bind, ...window }: Wanted) => {
  const { key, source, transform, scale, offset } = bind;
  return { key, source, transform, scale, offset, type: valueTypeOf(bind), ...window };
};

/** The numbers that bindings reported in their last hours. Without a binding nothing is read. */
export const useHistories = (live: AppLive, wanted: readonly Wanted[]): Load<Histories> => {
  const bound = wanted.filter(({ bind }) => bind.key !== undefined);
  return usePolled(
    bound.map(subjectOf),
    bound.map((one) => () => live.history(one.bind, one.hours, one.points, one.agg)),
  );
};
