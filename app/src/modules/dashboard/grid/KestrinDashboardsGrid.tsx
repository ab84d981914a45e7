/*
 * Filters the cards by search text and by one chosen tag, then draws a message, a plain list or a
 * long grid, depending on how many are left. The search comes from the page; the tag is state of
 * this component. Opening, the menu and the busy marks come from `grid`.
 */
import { lazy, Suspense, useState } from "react";
import NoMatchIcon from "~icons/material-symbols/search-off-rounded";
import { KsChoiceChips, KsEmptyState, KsSectionHeader, KsSkeleton } from "@/config/themes";
import { S } from "@/generated/S";
import { useSteady } from "@/utils/useSteady";
import { matches, tagsOf, type Card } from "../cards";
import { DashboardCard } from "./DashboardCard";
import styles from "./KestrinDashboardsGrid.module.css";
import type { Grid } from "./useGrid";

/** With more cards, only those in view are rendered. */
const most = 60;

// The grid is the first screen, and few people have so many.
const LongGrid = lazy(async () => ({
  default: (await import("@/widgets/cards/Cards")).LongCardGrid<Card>,
}));

interface Props {
  cards: readonly Card[];
  search: string;
  grid: Grid;
}

export const KestrinDashboardsGrid = ({ cards, search, grid }: Props) => {
  // The cards are memoised; handlers with a new identity on each render would make all of them
  // render again.
  const open = useSteady(grid.open);
  const showMenu = useSteady(grid.showMenu);
  const tags = tagsOf(cards);
  const [chosen, setChosen] = useState<string | null>(null);
  // The chosen tag may be gone from the last dashboard that had it.
  const tag = tags.find((one) => one === chosen) ?? null;
  // A card must pass both filters. The number left decides the layout: 60 cards still make a plain
  // list, 61 the long grid.
  const shown = cards.filter(
    (card) => matches(card, search) && (tag === null || card.choice.tags.includes(tag)),
  );
  // Shared by both layouts. The busy mark is worked out for each card here, so a change reaches
  // only the cards whose own value differs.
  const draw = (card: Card) => (
    <DashboardCard card={card} isBusy={grid.isBusy(card.id)} onOpen={open} onMenu={showMenu} />
  );

  return (
    <section className={styles.section}>
      {!search && <KsSectionHeader title={S.chbMyDash} />}
      {tags.length > 0 && (
        <div className={styles.tags}>
          <KsChoiceChips<string | null>
            label={S.desTags}
            options={[{ value: null, label: S.all }, ...tags.map((value) => ({ value, label: value }))]}
            value={tag}
            onChange={setChosen}
          />
        </div>
      )}
      {shown.length === 0 ? (
        <KsEmptyState icon={NoMatchIcon} title={S.dbgNoMatches} message={S.dbgTryOther} />
      ) : shown.length > most ? (
        <Suspense fallback={<GridSkeleton />}>
          <LongGrid items={shown} narrowest={() => (innerWidth < 600 ? 9.25 : 13)} place="dashboards">
            {draw}
          </LongGrid>
        </Suspense>
      ) : (
        <ul className={styles.grid} aria-label={S.dashboards(2)}>
          {shown.map((card) => (
            <li key={card.id} data-dashboard>
              {draw(card)}
            </li>
          ))}
        </ul>
      )}
    </section>
  );
};

/**
 * Stands in both while the page has no cards and while the code of the long grid is being fetched.
 * The places never change order, so they can serve as keys.
 */
export const GridSkeleton = () => (
  <output className={styles.grid} aria-label={S.alTileLoading}>
    {Array.from({ length: 6 }, (_, place) => (
      <KsSkeleton key={place} height={172} radius={22} />
    ))}
  </output>
);
