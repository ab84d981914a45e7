/*
 * Draws a table of device readings, one line for each entry of the widget's `rows` option. Entries
 * and live readings are joined by position into rows, and those rows feed the heading's dot, the
 * trends, the sorted view and the copied CSV. The chosen sort and the collected trends are state
 * of the mounted tile, so both start afresh with a new mount. Sorting is applied at render to a
 * copy, which is how a third tap gets back to the designed order.
 */
import { useMemo, useState, type CSSProperties } from "react";
import ArrowIcon from "~icons/material-symbols/arrow-downward-rounded";
import TableIcon from "~icons/material-symbols/table-outline-rounded";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { useReadings } from "../../live/useReading";
import { levelColor } from "../../values/colors";
import { AppCopyButton } from "../frame/AppCopyButton";
import { AppSurface } from "../frame/AppTile";
import { TileHead, TileSay } from "../frame/TileHead";
import { Scrolling } from "../text/Scrolling";
import type { TileProps } from "../TileProps";
import styles from "./AppTableTile.module.css";
import { TableLine } from "./TableLine";
import {
  longestNumber,
  nextSort,
  rowKeyOf,
  sortedRows,
  tableAsCsv,
  tableRowOf,
  withTrends,
  worstLevel,
  type Sort,
  type SortColumn,
  type TableRow,
} from "./tableRows";

/**
 * Setting state during render makes React run the component again at once, before its children
 * render. The identity check ends that repetition, so `rows` must be memoized: a new array on each
 * render would never settle.
 */
const useTrends = (rows: readonly TableRow[]) => {
  const [seen, setSeen] = useState(() => ({ rows, trends: withTrends(new Map(), rows) }));
  if (seen.rows !== rows) setSeen({ rows, trends: withTrends(seen.trends, rows) });
  return seen.trends;
};

export const AppTableTile = ({ widget: { opts, style }, live }: TileProps) => {
  const designed = useMemo(() => read.objects(opts["rows"]), [opts]);
  const readings = useReadings(live, designed.map(rowKeyOf));
  // Pairs by index, so the keys given to `useReadings` must keep the order of `designed`.
  const rows = useMemo(
    () => designed.map((json, place) => tableRowOf(json, place, readings[place])),
    [designed, readings],
  );
  const trends = useTrends(rows);
  const [sort, setSort] = useState<Sort>();
  const shown = sortedRows(rows, sort);
  const showsTrend = opts["showTrend"] !== false;
  // A reading with `last` brings the age column back even if `showUpdated` is false, because its
  // row then shows `last` in place of the current value.
  const showsAge = opts["showUpdated"] !== false || readings.some((reading) => reading?.last !== undefined);

  // `by` also names the CSS class. Columns that aren't sorted leave `aria-sort` out.
  const sortable = (by: SortColumn, name: string) => (
    <th scope="col" className={styles[by]} aria-sort={sort?.by === by ? sort.direction : undefined}>
      <button type="button" onClick={() => setSort(nextSort(sort, by))}>
        <span>{name}</span>
        {sort?.by === by && <ArrowIcon />}
      </button>
    </th>
  );

  return (
    <AppSurface className={styles.tile}>
      <TileHead title={style.label} dot={levelColor(worstLevel(rows))}>
        {rows.length > 0 && <AppCopyButton text={() => tableAsCsv(shown)} label={S.avCopyCsv} />}
      </TileHead>
      {rows.length === 0 ? (
        <TileSay icon={TableIcon}>{S.avNoDevice}</TileSay>
      ) : (
        <Scrolling className={styles.body}>
          <table
            className={styles.table}
            aria-label={style.label}
            style={{ "--letters": longestNumber(rows) } as CSSProperties}
          >
            <thead>
              <tr>
                {sortable("name", S.avColName)}
                {sortable("value", S.avColValue)}
                {showsTrend && (
                  <th scope="col" className={styles.trend}>
                    {S.avColTrend}
                  </th>
                )}
                {showsAge && sortable("updated", S.avColUpdated)}
              </tr>
            </thead>
            <tbody>
              {shown.map((row) => (
                <TableLine
                  key={row.id}
                  {...row}
                  trend={showsTrend ? (trends.get(row.id) ?? []) : undefined}
                  showsAge={showsAge}
                />
              ))}
            </tbody>
          </table>
        </Scrolling>
      )}
    </AppSurface>
  );
};
