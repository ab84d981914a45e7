import * as read from "@/utils/read";

/** How much of something a plan includes, and how much of that is used. */
export interface Quota {
  readonly used: number;
  /** Below 0 if the plan has no limit. */
  readonly limit: number;
}

/** `counted` is the number of existing items, in case the server doesn't say how many are used. */
export const readQuota = (value: unknown, counted = 0): Quota => {
  const { used, limit } = read.object(value);
  return { used: read.whole(used) ?? counted, limit: read.whole(limit) ?? -1 };
};

export const isFull = ({ used, limit }: Quota): boolean => limit >= 0 && used >= limit;
