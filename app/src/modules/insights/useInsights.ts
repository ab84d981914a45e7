import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { useAcks } from "@/widgets/alerts/useAcks";
import { feedKey, InsightsApi } from "./InsightsApi";

/** Both lists of the page, and acknowledging. */
export const useInsights = () => {
  const { backend } = useServices();
  const load = () => InsightsApi.feed(backend);
  const feed = useLoad({ key: feedKey, load });
  const acks = useAcks({
    at: "/api/insights",
    load: async () => (await load()).insights,
    reload: feed.reload,
    hide: (ids) =>
      feed.showAtOnce((all) => ({ ...all, insights: all.insights.filter(({ id }) => !ids.has(id)) })),
    allDone: S.igAllAcked,
  });
  return { feed, ...acks };
};
