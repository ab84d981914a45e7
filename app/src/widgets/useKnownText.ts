import { S } from "@/generated/S";
import { agoText } from "@/utils/format";
import { saidLast, type Known } from "@/utils/known";
import { useTimeText } from "@/utils/useNow";

/** What is known, as text, with its age if it may have changed since: "Off · 2 h ago". */
export const useKnownText = <T>(
  known: Known<T>,
  words: (said: T) => string,
  unknown: string = S.cpUnknown,
): string =>
  useTimeText((now) => {
    const said = saidLast(known);
    if (said === undefined) return unknown;
    return known.is === "old" ? `${words(said)} · ${agoText(known.at, now)}` : words(said);
  });
