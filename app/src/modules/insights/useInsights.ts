import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { feedKey, InsightsApi, type Insight } from "./InsightsApi";

/** Both lists of the page, and acknowledging: a card goes at once, and comes back if the server refuses. */
export const useInsights = () => {
  const { backend } = useServices();
  const feed = useLoad({ key: feedKey, load: () => InsightsApi.feed(backend) });

  const hide = (gone: readonly Insight[]) => {
    const ids = new Set(gone.map(({ id }) => id));
    return feed.showAtOnce((all) => ({ ...all, insights: all.insights.filter(({ id }) => !ids.has(id)) }));
  };
  const ack = useAction({
    run: ({ id }: Insight) => InsightsApi.ack(backend, id),
    idOf: ({ id }) => id,
    atOnce: (insight) => hide([insight]),
    failed: S.egAckFailed,
  });
  const ackAll = useAction({
    run: () => InsightsApi.ackAll(backend),
    atOnce: hide,
    done: S.igAllAcked,
    failed: S.egAckFailed,
  });
  return { feed, ack, ackAll };
};
