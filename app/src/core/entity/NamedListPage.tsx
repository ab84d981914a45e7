/*
 * Filters a list that is already in memory and shows the matches inside a page. The search field
 * writes the text, each render derives `found` from it, and the rows come from there, while the
 * page itself gets the unfiltered `load`. So the subtitle counts all items during a search, and an
 * empty list has other words than a search without matches.
 */
import type { ReactNode } from "react";
import { KsEmptyState, KsSearchField, type Icon } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { useVisitState } from "@/core/navigation/useVisitState";
import { S } from "@/generated/S";
import { searchable } from "@/utils/searchable";
import { EndlessList } from "@/widgets/EndlessList";
import { KsPage } from "@/widgets/page/KsPage";

interface Props<T> {
  title: string;
  load: Load<readonly T[]>;
  countText: (count: number) => string;
  searchHint: string;
  emptyIcon: Icon;
  emptyTitle: string;
  emptyMessage?: string;
  /** More than one makes a grid. */
  columns?: number;
  children: (item: T) => ReactNode;
}

/** A list that is loaded whole, and searched by name on the phone. */
export const NamedListPage = <T extends { readonly name: string }>({
  load,
  columns = 1,
  ...page
}: Props<T>) => {
  const [search, setSearch] = useVisitState("search", "");
  const wanted = searchable(search);
  // Name and search text both go through `searchable`, so they are compared in the same form.
  // Without data the result is an empty array.
  const found = load.data?.filter(({ name }) => searchable(name).includes(wanted)) ?? [];
  return (
    <KsPage
      title={page.title}
      subtitle={(all) => page.countText(all.length)}
      top={<KsSearchField instant initial={search} placeholder={page.searchHint} onSearch={setSearch} />}
      wide={columns > 1}
      load={load}
      empty={<KsEmptyState icon={page.emptyIcon} title={page.emptyTitle} message={page.emptyMessage} />}
    >
      {() =>
        found.length === 0 ? (
          <KsEmptyState icon={page.emptyIcon} title={S.dvNoMatches} />
        ) : (
          <EndlessList items={found} columns={columns} gap={10} place={search}>
            {page.children}
          </EndlessList>
        )
      }
    </KsPage>
  );
};
