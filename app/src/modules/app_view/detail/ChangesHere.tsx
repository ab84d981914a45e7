/*
 * Lists the commands sent to one channel within a span, newest page first, as a timeline. The
 * device's activity is fetched page by page with a timestamp as the cursor, then filtered here by
 * time and by channel. Two limits work together: how many items are loaded, and how many of those
 * are shown. "Show more" raises the second and fetches another page when the first can't keep up.
 */
import { useState } from "react";
import SwitchIcon from "~icons/material-symbols/power-settings-new-rounded";
import { Ks, KsSectionHeader, KsTimeline, KsTimelineRow } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { usePages } from "@/core/data/usePages";
import { S } from "@/generated/S";
import { feedItemId, type FeedItem } from "@/modules/activity/FeedItem";
import { feedLine } from "@/modules/activity/feedWording";
import { DeviceHistoryApi } from "@/modules/device/history/DeviceHistoryApi";
import { dateText } from "@/utils/format";
import { Loaded } from "@/widgets/page/Loaded";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { serverNow } from "@/utils/serverTime";
import type { AppBinding } from "../design/AppBinding";
import { isAbout } from "./isAbout";
import { ShowMore } from "./PastParts";
import { periodOf, type Span } from "./span";
import { pastKey } from "./usePast";

/**
 * Failure comes first: a failed command takes the danger colour and the full feed line, even if it
 * was meant to switch something on. A missing actor simply drops out of the subtitle.
 */
const Change = ({ item }: { item: FeedItem }) => {
  const { say, actor, automationId, failed, at } = item;
  const on = say?.key === "outOn";
  const who = actor && automationId !== undefined ? S.avByAutomation(actor) : actor;
  return (
    <KsTimelineRow
      icon={SwitchIcon}
      color={failed ? Ks.palette.danger : on ? Ks.palette.success : "var(--ks-text-lo)"}
      title={
        failed ? feedLine(item) : on ? S.avTurnedOn : say?.key === "outOff" ? S.avTurnedOff : feedLine(item)
      }
      subtitle={[failed && S.hsDidNotWork, who].filter(Boolean).join(" · ")}
      time={dateText(at, "day", "time24")}
    />
  );
};

/** Who sent which command to a channel in the span. Nothing where nobody did. */
export const ChangesHere = ({ deviceId, bind, span }: { deviceId: string; bind: AppBinding; span: Span }) => {
  // How many loaded items are shown, apart from how many were fetched.
  const [count, setCount] = useState(4);
  const changes = usePages({
    key: [...pastKey, "commands", bind.key, span],
    first: null as number | null,
    idOf: feedItemId,
    // `before` is null for the first page and then the `next` of the page before it.
    async load(before: number | null, { backend }: Services) {
      const { from, to } = periodOf(span, serverNow());
      // This phone's clock may be behind the server's, so a span that ends now has no end here.
      const end = before ?? (to < serverNow() - 1000 ? to : undefined);
      // No answer counts as an empty page without a `next`, which ends the paging.
      const { items = [], next } =
        (await DeviceHistoryApi.activity(backend, deviceId, ["command"], end)) ?? {};
      // The filter runs after the fetch, so a page can come out empty and still have a successor.
      // Paging stops once `next` is no later than the start: with `from` at 1000, a `next` of 1200
      // goes on and 1000 ends it.
      return {
        items: items.filter((item) => item.at >= from && isAbout(bind, item)),
        next: next !== undefined && next > from ? next : undefined,
      };
    },
  });
  // An empty result with more pages keeps the section, or else its "show more" button would vanish
  // before older commands were reached.
  if (changes.error === undefined && !changes.data?.length && !changes.hasMore) return null;
  const loaded = changes.data?.length ?? 0;
  const showMore = () => {
    // With 4 shown and 10 loaded, the count becomes 24 and another page is fetched. With 30
    // loaded, the next 20 are just uncovered.
    setCount(count + 20);
    // `count` is still the old value here, because the new state arrives with the next render;
    // hence the same sum again.
    if (loaded < count + 20) changes.loadMore();
  };
  return (
    <section>
      <KsSectionHeader title={S.avChangesHere} />
      <Loaded small load={changes}>
        {(items) =>
          items.length > 0 && (
            <KsTimeline>
              {items.slice(0, count).map((item) => (
                <Change key={feedItemId(item)} item={item} />
              ))}
            </KsTimeline>
          )
        }
      </Loaded>
      {changes.moreError === undefined ? (
        (changes.hasMore || loaded > count) && <ShowMore onClick={showMore} />
      ) : (
        <LoadFailed small message={S.avHistoryFailed} onRetry={async () => changes.loadMore()} />
      )}
    </section>
  );
};
