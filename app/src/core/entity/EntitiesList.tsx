import type { CSSProperties, ReactNode } from "react";
import InboxIcon from "~icons/material-symbols/inbox-outline-rounded";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import {
  KsCard,
  KsEmptyState,
  KsSkeletonList,
  useGridColumns,
  useLandscape,
  useTabletDevice,
} from "@/config/themes";
import { S } from "@/generated/S";
import { EndlessList } from "@/widgets/EndlessList";
import { Loaded } from "@/widgets/page/Loaded";
import { MorePages } from "@/widgets/page/MorePages";
import { PullToRefresh } from "@/widgets/PullToRefresh";
import styles from "./Entities.module.css";
import type { Entities } from "./useEntities";

interface Props<T> {
  entities: Entities<T>;
  /** Draws the content of a card. */
  children: (entity: T) => ReactNode;
  onEntityTap?: ((entity: T) => void) | undefined;
  noItemsFoundText: string;
  /** The list shows search results: it says so when it is empty, and offers no reload. */
  searching?: boolean | undefined;
  /** What else a pull to refresh loads again. */
  onRefresh?: (() => Promise<unknown>) | undefined;
  /** A card's width divided by its height. With it, cards stand side by side on a phone, too. */
  ratio?: number;
}

const useGrid = () => {
  const isWide = useLandscape();
  return useTabletDevice() ? (isWide ? 5 : 4) : isWide ? 4 : 2;
};

/** Entities in rows, on a tablet side by side, loaded as people scroll. Place it inside the element that scrolls. */
export const EntitiesList = <T,>({ entities, searching = false, ratio, onEntityTap, ...props }: Props<T>) => {
  const { name, reload } = entities;
  const inRows = useGridColumns({ phone: 1, tablet: 2, large: 3 });
  const inGrid = useGrid();
  const columns = ratio ? inGrid : inRows;

  return (
    <PullToRefresh onRefresh={() => Promise.all([reload(), props.onRefresh?.()])}>
      {searching && <p className={styles.results}>{S.searchResults}</p>}
      <div className={styles.list} style={{ "--ratio": ratio } as CSSProperties}>
        <Loaded
          load={entities}
          skeleton={<KsSkeletonList count={4} columns={columns} />}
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
              <EndlessList items={items} columns={columns} gap={ratio ? 16 : 8} place={name}>
                {(entity) => (
                  <KsCard
                    padding={0}
                    className={ratio ? styles.cell : styles.row}
                    onTap={onEntityTap && (() => onEntityTap(entity))}
                  >
                    {props.children(entity)}
                  </KsCard>
                )}
              </EndlessList>
              <MorePages pages={entities} />
            </>
          )}
        </Loaded>
      </div>
    </PullToRefresh>
  );
};
