/*
 * Loads the feed page by page, with a separate cache key for each filter.
 */
import { usePages } from "@/core/data/usePages";
import { activityKeys, fetchFeed, type FeedFilter } from "./ActivityApi";
import { feedItemId, type FeedPage } from "./FeedItem";

export const useFeed = (filter: FeedFilter) =>
  usePages<FeedPage, number | "newest">({
    key: activityKeys.feed(filter),
    first: "newest",
    // "newest" marks the first page, which has no time to start before; later pages pass the
    // `next` of the page before them.
    load: (before, { backend }) => fetchFeed(backend, filter, before === "newest" ? undefined : before),
    idOf: feedItemId,
  });
