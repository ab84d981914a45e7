/*
 * Shows an offer in a sheet, with a search field and a partly rendered list if it is long, or all
 * rows at once if it is short. Data runs from `choices` through `entries`, which adds the
 * searchable words, to `found`, which the rows show. More than 8 choices are long, and so is a
 * list that isn't loaded yet, because its length counts as infinite. The parent owns `chosen` and
 * changes it in `onTap`.
 */
import {
  Fragment,
  useEffect,
  useEffectEvent,
  useMemo,
  useRef,
  useState,
  type ComponentProps,
  type ReactNode,
} from "react";
import NothingIcon from "~icons/material-symbols/inbox-outline-rounded";
import SearchOffIcon from "~icons/material-symbols/search-off-rounded";
import { KsEmptyState, KsSearchField, KsSheet } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { searchable } from "@/utils/searchable";
import { byPlace, EndlessList } from "../EndlessList";
import { Loaded } from "../page/Loaded";
import { MorePages } from "../page/MorePages";
import { scrollerOf } from "../scroller";
import type { Choice, Offer } from "./Choice";
import { ChoiceRow } from "./ChoiceRow";
import styles from "./pick.module.css";

interface Props<T extends Choice> {
  offer: Offer<T>;
  sheet: Omit<ComponentProps<typeof KsSheet>, "children">;
  many?: boolean;
  chosen: ReadonlySet<string>;
  /** No more can be chosen. */
  full?: boolean;
  onTap: (choice: T) => void;
}

/** Up to so many choices need no search. */
const few = 8;

const ownDetail = ({ detail }: Choice) => detail;

/** What picking one and picking many share: the search, the states of the load, the rows. */
export function ChoiceSheet<T extends Choice>({ offer, sheet, many = false, chosen, full, onTap }: Props<T>) {
  const { title, choices, onSearch, detailOf = ownDetail, leading, trailing } = offer;
  // A plain array has no `reload`, which tells it from a load; wrapped, it takes the same path
  // through `Loaded`.
  const load = "reload" in choices ? choices : atHand(choices);
  // Settled at the start: the sheet doesn't change its height under people's fingers, nor do rows jump.
  const [isLong] = useState(Boolean(onSearch) || (load.data?.length ?? Infinity) > few);
  // The ids chosen at the opening, not the current ones: a later tick must not move its row.
  const [onTop] = useState(isLong ? chosen : undefined);
  const [search, setSearch] = useState("");
  const list = useRef<HTMLDivElement>(null);

  const entries = useMemo(() => {
    const all = (load.data ?? []).map((choice) => ({
      choice,
      words: searchable(`${choice.name}\n${detailOf(choice) ?? ""}`),
    }));
    // With `d5000` chosen among 10,000, its row comes first, where people see it without
    // scrolling. Both filters keep the order within their part.
    if (!onTop?.size) return all;
    const isOnTop = ({ choice }: (typeof all)[number]) => onTop.has(choice.id);
    return [...all.filter(isOnTop), ...all.filter((entry) => !isOnTop(entry))];
  }, [load.data, detailOf, onTop]);
  // Every text includes the empty one, so what a server has found passes unfiltered, even if the
  // match is in a field that isn't shown.
  const wanted = onSearch ? "" : searchable(search);
  const found = useMemo(
    () => entries.filter(({ words }) => words.includes(wanted)).map(({ choice }) => choice),
    [entries, wanted],
  );

  // It may only turn out after people have typed something that the server has to search.
  const catchUp = useEffectEvent(() => search && onSearch?.(search));
  const isAsked = onSearch !== undefined;
  // Depends on whether there is an `onSearch`, not on the function itself, which may be new at
  // each render and would repeat the search.
  useEffect(() => {
    if (isAsked) catchUp();
  }, [isAsked]);

  const look = (text: string) => {
    // A shorter result would otherwise start somewhere in its middle. There is no list to scroll
    // while `nothing` is shown.
    if (list.current) scrollerOf(list.current).scrollTo(0, 0);
    setSearch(text);
    onSearch?.(text);
  };
  const row = (choice: T): ReactNode => (
    <ChoiceRow
      name={choice.name}
      detail={detailOf(choice)}
      search={search}
      leading={leading?.(choice)}
      trailing={trailing?.(choice)}
      many={many}
      byArrows={!isLong}
      chosen={chosen.has(choice.id)}
      disabled={Boolean(choice.disabled || (full && !chosen.has(choice.id)))}
      onTap={() => onTap(choice)}
    />
  );
  const nothing = (
    <output className={styles.nothing}>
      {search ? (
        <KsEmptyState icon={SearchOffIcon} title={S.moreNoMatch(search)} />
      ) : (
        <KsEmptyState
          icon={NothingIcon}
          title={offer.emptyTitle ?? S.noResultsFound}
          message={offer.emptyMessage}
        />
      )}
    </output>
  );

  return (
    <KsSheet
      {...sheet}
      title={title}
      tall={isLong}
      top={isLong && <KsSearchField instant={!onSearch} placeholder={offer.searchLabel} onSearch={look} />}
    >
      <Loaded load={load} failedTitle={offer.failedTitle} empty={nothing}>
        {() =>
          found.length === 0 ? (
            nothing
          ) : (
            <div ref={list} className={styles.list}>
              {isLong ? (
                <EndlessList items={found} keyOf={byPlace} gap={0} ahead={240} rowHeight={56}>
                  {row}
                </EndlessList>
              ) : (
                found.map((choice) => <Fragment key={choice.id}>{row(choice)}</Fragment>)
              )}
            </div>
          )
        }
      </Loaded>
      {"loadMore" in choices && <MorePages pages={choices} />}
    </KsSheet>
  );
}

/**
 * A load that is already complete, so `reload` has nothing to fetch.
 */
const atHand = <T,>(data: T): Load<T> => ({
  data,
  error: undefined,
  lastKnown: undefined,
  reload: () => Promise.resolve(),
});
