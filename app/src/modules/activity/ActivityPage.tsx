/*
 * Shows the feed of events, newest first and split into days, under a row of filter chips. The
 * chosen filter goes into `useFeed`, and that one result drives the first load, the refresh, the
 * empty state and the loading of older pages. Within each day `FeedDay` folds long runs of
 * repeats, while the page keeps the set of runs people have unfolded.
 */
import HistoryIcon from "~icons/material-symbols/history-rounded";
import { KsAppearIn, KsChoiceChips, KsDays, KsEmptyState } from "@/config/themes";
import { useViewer, whoMayOpen } from "@/core/navigation/access";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { UnusualUseCard } from "@/modules/energy/unusual/UnusualUseCard";
import { useUnusualUse } from "@/modules/energy/unusual/useUnusualUse";
import { navigateTo } from "@/utils/appRouter";
import { KsPage } from "@/widgets/page/KsPage";
import { MorePages } from "@/widgets/page/MorePages";
import { feedFilters, type FeedFilter } from "./ActivityApi";
import styles from "./ActivityPage.module.css";
import { FeedDay } from "./FeedDay";
import { filterLabel } from "./feedWording";
import { useFeed } from "./useFeed";

export const ActivityPage = () => {
  const [filter, setFilter] = useVisitState<FeedFilter>("filter", "all");
  const feed = useFeed(filter);
  // Ids are only added, through a copy, so the stored set is never changed in place. They aren't
  // tied to a filter: a run unfolded under one is also open under another if its newest event is
  // the same.
  const [unfolded, setUnfolded] = useVisitState<ReadonlySet<string>>("unfolded", new Set());
  const showsAll = filter === "all";
  // The card belongs to the "all" view only, so `showsAll` decides three things together: whether
  // the report is asked for, shown and reloaded.
  const unusual = useUnusualUse({ enabled: showsAll });
  // Undefined for a viewer who may not open the energy page, so the card gets no way to lead
  // there.
  const openEnergy = whoMayOpen("energy")(useViewer()) ? () => navigateTo("/energy") : undefined;

  return (
    <KsPage
      title={S.acTitle}
      subtitle={S.acSubtitle}
      top={
        <>
          <KsChoiceChips
            label={S.acTitle}
            options={feedFilters.map((value) => ({ value, label: filterLabel(value) }))}
            value={filter}
            onChange={setFilter}
          />
          {showsAll && <UnusualUseCard report={unusual.data} maxRows={3} onMore={openEnergy} />}
        </>
      }
      onRefresh={() => Promise.all([feed.reload(), showsAll && unusual.reload()])}
      load={feed}
      failedTitle={S.acLoadFailed}
      // An empty first page isn't the end: the list loads the next one by itself.
      empty={
        feed.hasMore ? undefined : (
          <KsEmptyState icon={HistoryIcon} title={S.acEmpty} message={S.acEmptyBody} />
        )
      }
    >
      {(items) => (
        <>
          <KsDays items={items} timeOf={({ at }) => at}>
            {(ofDay) => (
              <KsAppearIn>
                <FeedDay
                  items={ofDay}
                  unfolded={unfolded}
                  onUnfold={(id) => setUnfolded(new Set(unfolded).add(id))}
                />
              </KsAppearIn>
            )}
          </KsDays>
          <MorePages pages={feed} failedTitle={S.acLoadFailed} />
          {!feed.hasMore && <p className={styles.end}>{S.acEnd}</p>}
        </>
      )}
    </KsPage>
  );
};
