import { timelineLine } from "@/utils/services/brand/timeline";
import type { FeedItem } from "./FeedItem";

/** What happened, in the user's language. @public */
export const feedLine = ({ say, text }: FeedItem): string => timelineLine(say, text);

/** The second, smaller sentence, where there is one. @public */
export const feedDetailLine = ({ sayDetail, detail = "" }: FeedItem): string | undefined =>
  timelineLine(sayDetail, detail) || undefined;
