/*
 * Joins one load of the feed with the acknowledging of its insights. Acknowledged ones are
 * filtered out of the loaded data by id, while the rest of the feed stays as it is.
 */
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { useAcks } from "@/widgets/alerts/useAcks";
import { feedKey, InsightsApi } from "./InsightsApi";

/** The two lists of the page, and how to acknowledge insights. */
export const useInsights = () => {
  const feed = useLoad({ key: feedKey, load: ({ backend }) => InsightsApi.feed(backend) });
  const acks = useAcks({
    at: "/api/insights",
    reload: feed.reload,
    hide: (ids) =>
      feed.showAtOnce((all) => ({ ...all, insights: all.insights.filter(({ id }) => !ids.has(id)) })),
    allDone: S.igAllAcked,
  });
  return { feed, ...acks };
};
