/*
 * Lays out the tiles of Home and turns a long press in the area into editing or, on a locked wall,
 * into a tap on the control beneath it. The pointer-down handler records the pressed element
 * first, and the long press then uses it to choose between the two. Each tile stands in its own
 * error boundary, so one that fails is replaced by its name and a retry while the others stay.
 */
import TouchIcon from "~icons/material-symbols/touch-app-outline-rounded";
import { KsAppearIn, KsSkeleton } from "@/config/themes";
import { useLongPress } from "@/config/themes/surfaces/useLongPress";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import type { Entry } from "./catalogue";
import styles from "./TileGrid.module.css";
import { useRef, type ReactNode } from "react";
import { useIsLocked } from "@/widgets/page/useIsLocked";
import { RetryBoundary } from "@/widgets/RetryBoundary";
import { Failed, Name, Tile } from "../tiles/Tile";

const TileBoundary = ({ name, children }: { name: string; children: ReactNode }) => (
  <RetryBoundary
    renderInstead={(retry) => (
      <Tile>
        <Name>{name}</Name>
        <Failed onRetry={retry} />
      </Tile>
    )}
  >
    {children}
  </RetryBoundary>
);

interface Props {
  entries: readonly Entry[];
  wide: readonly string[];
  onEdit: () => void;
}

/** The finger is still down when the edit list replaces the grid. Lifting it must not remove a tile. */
const ignoreThisClick = () => {
  // The first click or the next pointerdown aborts this signal, which removes both listeners. So
  // at most one click is swallowed, and a later tap works normally.
  const over = new AbortController();
  const options = { capture: true, signal: over.signal };
  const ignore = (click: MouseEvent) => {
    over.abort();
    // A click with detail 0 comes from the keyboard or from click() in code, not from the lifted
    // finger, so it goes through.
    if (click.detail === 0) return;
    click.preventDefault();
    click.stopPropagation();
  };
  window.addEventListener("click", ignore, options);
  window.addEventListener("pointerdown", () => over.abort(), options);
};

/** The controls that switch or run something. */
const acts = "[role=switch], [data-runs] button";

export const TileGrid = ({ entries, wide, onEdit }: Props) => {
  const isLocked = useIsLocked();
  const pressed = useRef<Element>(null);
  const press = useLongPress(undefined, () => {
    // A locked wall takes a long press on a control as a tap: children, old people and gloves press that long, and no
    // passer-by may edit it.
    const control = isLocked && pressed.current?.closest<HTMLElement>(acts);
    if (control) control.click();
    else onEdit();
    // This has to come after control.click(). That click has detail 0 and would use up the
    // listeners, and the click of the lifted finger would then switch the control back.
    ignoreThisClick();
  });
  return (
    <div
      className={styles.area}
      {...press}
      onPointerDownCapture={({ target }) => void (pressed.current = target as Element)}
    >
      <button type="button" className={styles.edit} onClick={onEdit}>
        {S.hmEditHome}
      </button>
      {entries.length === 0 ? (
        <p className={styles.hint}>
          <TouchIcon />
          {S.whLongPress}
        </p>
      ) : (
        <ul className={styles.grid}>
          {entries.map((entry, index) => (
            <Cell key={entry.key} entry={entry} index={index} isWide={wide.includes(entry.key)} />
          ))}
        </ul>
      )}
    </div>
  );
};

/**
 * data-runs is undefined rather than false because React writes false out as text, which
 * [data-runs] would match. "scene:5", "scenes:" and "dnd:" get the mark, "sensors:" doesn't.
 */
const Cell = memo(({ entry, index, isWide }: { entry: Entry; index: number; isWide: boolean }) => (
  <li
    aria-label={entry.title}
    data-wide={isWide || undefined}
    data-runs={/^(dnd|scenes?):/.test(entry.key) || undefined}
  >
    <KsAppearIn index={index} className={styles.cell}>
      <TileBoundary name={entry.name}>{entry.tile}</TileBoundary>
    </KsAppearIn>
  </li>
));

export const GridSkeleton = () => (
  <output className={styles.grid} aria-label={S.alLoading}>
    {Array.from({ length: 12 }, (_, place) => (
      <KsSkeleton key={place} height={220} radius={22} />
    ))}
  </output>
);
