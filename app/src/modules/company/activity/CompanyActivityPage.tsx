/*
 * Shows the company's log page by page, filtered by category and split by day. The chosen category
 * is part of the load's key, so each filter has its own pages, and it also keys the list, so React
 * builds that afresh on a change. The items pass through ActivityCard, with a day heading wherever
 * the day differs from the item before.
 */
import { useState } from "react";
import EndIcon from "~icons/material-symbols/check-rounded";
import HistoryIcon from "~icons/material-symbols/history-rounded";
import { KsChoiceChips, KsEmptyState, KsNote, KsSectionHeader } from "@/config/themes";
import { usePages } from "@/core/data/usePages";
import { S } from "@/generated/S";
import { dayOf } from "@/utils/days";
import { useNow } from "@/utils/useNow";
import { EndlessList } from "@/widgets/EndlessList";
import { KsPage } from "@/widgets/page/KsPage";
import { MorePages } from "@/widgets/page/MorePages";
import { CompanyApi, companyKeys } from "../CompanyApi";
import { companyWhyAny } from "../companyWhy";
import { noCompany } from "../noCompany";
import { ActivityCard } from "./ActivityCard";
import { activityFilters, dayLabel } from "./activityWording";

/** A list this short needs no note at its end. */
const few = 10;

export const CompanyActivityPage = () => {
  const [category, setCategory] = useState("all");
  const now = useNow();
  const log = usePages({
    key: companyKeys.activity(category),
    first: "",
    // The empty first cursor becomes undefined, so the first request carries no cursor at all.
    load: (cursor: string, { backend }) => CompanyApi.activity(backend, category, cursor || undefined),
  });

  // The headings rely on neighbouring items being in time order. The first item has no predecessor
  // and is compared with the day of NaN, which has to differ from a real day for its heading to
  // appear. The closing note needs both the last page and more than ten items: ten get none,
  // eleven do.
  return (
    <KsPage
      title={S.activity}
      subtitle={S.caSubtitle}
      top={
        <KsChoiceChips
          label={S.a11yFilter}
          options={activityFilters()}
          value={category}
          onChange={setCategory}
        />
      }
      load={log}
      failedTitle={S.caLoadFailed}
      why={companyWhyAny}
      instead={noCompany}
      empty={<KsEmptyState icon={HistoryIcon} title={S.caNothing} message={S.caNothingBody} />}
    >
      {(items) => (
        <>
          <EndlessList key={category} items={items} gap={8}>
            {(item, index) => (
              <>
                {dayOf(item.at) !== dayOf(items[index - 1]?.at ?? NaN) && (
                  <KsSectionHeader title={dayLabel(item.at, now)} />
                )}
                <ActivityCard item={item} />
              </>
            )}
          </EndlessList>
          <MorePages pages={log} />
          {!log.hasMore && items.length > few && <KsNote icon={EndIcon} text={S.caEnd} />}
        </>
      )}
    </KsPage>
  );
};
