import type { ReactNode } from "react";
import { useLocation } from "react-router";
import InboxIcon from "~icons/material-symbols/inbox-outline-rounded";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import { KsEmptyState, KsSkeletonList, useGridColumns } from "@/config/themes";
import { S } from "@/generated/S";
import { EndlessList } from "@/widgets/EndlessList";
import { Loaded } from "@/widgets/page/Loaded";
import { MorePages } from "@/widgets/page/MorePages";
import { PullToRefresh } from "@/widgets/PullToRefresh";
import styles from "./Entities.module.css";
import { EntityGridCard, EntityListCard } from "./EntityCard";
import type { Entities } from "./useEntities";
import { useEntityColumns } from "./useEntityColumns";

interface Props<T> {
  entities: Entities<T>;
  /** What a card shows. */
  children: (entity: T) => ReactNode;
  onEntityTap?: ((entity: T) => void) | undefined;
  noItemsFoundText: string;
  /** The list answers a search: it says so, and offers no reload when it is empty. */
  searching?: boolean | undefined;
  /** What else a pull loads again. */
  onRefresh?: (() => Promise<unknown>) | undefined;
}

interface Layout<T> extends Props<T> {
  columns: number;
  gap: number;
  card: (entity: T) => ReactNode;
}

const EntitiesView = <T,>({ entities, card, columns, gap, searching = false, ...props }: Layout<T>) => {
  const { name, reload } = entities;
  const { key: visit } = useLocation();

  return (
    <PullToRefresh onRefresh={() => Promise.all([reload(), props.onRefresh?.()])}>
      {searching && <p className={styles.results}>{S.searchResults}</p>}
      <div className={styles.list}>
        <Loaded
          load={entities}
          skeleton={<KsSkeletonList count={4} columns={columns} padding={0} />}
          empty={
            <KsEmptyState
              icon={InboxIcon}
              title={props.noItemsFoundText}
              message={S.listIsEmptyText}
              actionLabel={S.tryAgain}
              actionIcon={RefreshIcon}
              onAction={searching ? undefined : () => void reload()}
            />
          }
        >
          {(items) => (
            <>
              <EndlessList items={items} columns={columns} gap={gap} place={`${visit} ${name}`}>
                {card}
              </EndlessList>
              <MorePages pages={entities} />
            </>
          )}
        </Loaded>
      </div>
    </PullToRefresh>
  );
};

/** Entities in rows, on a tablet side by side too, loaded as people scroll. Stands inside what scrolls. */
export const EntitiesList = <T,>(props: Props<T>) => {
  const { onEntityTap } = props;
  const columns = useGridColumns({ phone: 1, tablet: 2, large: 3 });
  const card = (entity: T) => (
    <EntityListCard onTap={onEntityTap && (() => onEntityTap(entity))}>
      {props.children(entity)}
    </EntityListCard>
  );
  return <EntitiesView {...props} columns={columns} gap={8} card={card} />;
};

/** The same side by side. `ratio` is a card's width to its height. */
export const EntitiesGrid = <T,>({ ratio, ...props }: Props<T> & { ratio?: number }) => {
  const { onEntityTap } = props;
  const card = (entity: T) => (
    <EntityGridCard ratio={ratio} onTap={onEntityTap && (() => onEntityTap(entity))}>
      {props.children(entity)}
    </EntityGridCard>
  );
  return <EntitiesView {...props} columns={useEntityColumns()} gap={16} card={card} />;
};
