import { agoText } from "@/utils/format";
import { useTimeText } from "@/utils/useNow";

/** Follows the word for a state that nobody knows any more: " · 2 h ago". Empty for one that is live. */
export const useOldAge = (oldSince: number | undefined): string =>
  useTimeText((now) => (oldSince === undefined ? "" : ` · ${agoText(oldSince, now)}`));
