/*
 * Shows the search field, the view chips and the menus for severity, site and order above the
 * alarm list. It holds no filter state of its own: what is chosen is read from `query`, and each
 * control passes its part to `change`, which hands the parent a complete new query. The views
 * overlap with the severity menu, since `viewOf` derives the chosen chip from the same fields.
 */
import { useRef } from "react";
import { KsChipRow, KsChoiceChips, KsMenuChip, KsSearchField } from "@/config/themes";
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { scrollerOf } from "@/widgets/scroller";
import { AlarmApi, alarmKeys, type AlarmCounts } from "../AlarmApi";
import type { AlarmQuery } from "../AlarmQuery";
import { severityChoices } from "../alarmWording";
import styles from "./AlarmFilters.module.css";
import { inView, viewChoices, viewOf } from "./alarmViews";

interface Props {
  query: AlarmQuery;
  /**
   * Receives the whole query, not just the changed part.
   */
  onChange: (query: AlarmQuery) => void;
  /**
   * Undefined until the summary has loaded; the chips are shown meanwhile.
   */
  counts: AlarmCounts | undefined;
  searching: boolean;
}

export const AlarmFilters = ({ query, onChange, counts, searching }: Props) => {
  // The empty default keeps the site menu hidden during loading. It appears from two sites on, as
  // with one there is nothing to choose.
  const { data: sites = [] } = useLoad({
    key: alarmKeys.sites,
    load: ({ backend }) => AlarmApi.sites(backend),
    every: rarely,
  });
  // Serves only to find the scrolling element around the filters.
  const filters = useRef<HTMLDivElement>(null);

  // Goes back to the top first, as the old scroll position means nothing in a different list. The
  // part is laid over the query, so a key given as undefined clears that filter, while a key left
  // out keeps its value.
  const change = (part: Partial<AlarmQuery>) => {
    if (filters.current) scrollerOf(filters.current).scrollTo({ top: 0, behavior: "instant" });
    onChange({ ...query, ...part });
  };

  return (
    <div ref={filters} className={styles.filters}>
      <KsSearchField
        placeholder={S.alSearchHint}
        clearLabel={S.alClearSearch}
        initial={query.search}
        pause={400}
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- People came here to search.
        autoFocus={searching}
        onSearch={(search) => change({ search })}
      />
      <KsChoiceChips
        label={S.status}
        options={viewChoices(counts, query)}
        value={viewOf(query)}
        onChange={(view) => change(inView(query, view))}
      />
      <KsChipRow label={S.filters}>
        <KsMenuChip
          any={S.alAnySeverity}
          options={severityChoices()}
          value={query.severity}
          onChange={(severity) => change({ severity })}
        />
        {sites.length > 1 && (
          <KsMenuChip
            any={S.alEverySite}
            options={sites.map(({ id, name }) => ({ value: id, label: name }))}
            value={query.site}
            onChange={(site) => change({ site })}
          />
        )}
        <KsMenuChip<AlarmQuery["sort"]>
          options={[
            { value: "severity", label: S.alSortSeverity },
            { value: "newest", label: S.alSortNewest },
          ]}
          value={query.sort}
          onChange={(sort = "severity") => change({ sort })}
        />
      </KsChipRow>
    </div>
  );
};
