/*
 * Renders one line of the table: the name, the value with its bar and unit, and the trend and age
 * cells if their columns are shown. The line is wrapped in `memo` and gets its row as flat props,
 * while the age cell keeps its own clock.
 */
import type { CSSProperties } from "react";
import { Ks } from "@/config/themes";
import { memo } from "@/utils/locale/memo";
import { serverNow } from "@/utils/serverTime";
import { useTicking } from "../../live/TileSight";
import { dur, noValue } from "../../values/formats";
import styles from "./AppTableTile.module.css";
import type { TableRow } from "./tableRows";

const [width, height] = [56, 16];

/**
 * Needs at least two numbers, which `TableLine` checks, because a single one would divide 0 by 0.
 * The lowest lies at y = 15 and the highest at y = 1: [3, 5, 4] gives the points 0,15 and 28,1 and
 * 56,8.
 */
const Spark = ({ numbers }: { numbers: readonly number[] }) => {
  const low = Math.min(...numbers);
  // Equal numbers have a span of 0, so 1 replaces it as the divisor.
  const span = Math.max(...numbers) - low || 1;
  const points = numbers.map((number, place) => [
    (place / (numbers.length - 1)) * width,
    height - 1 - ((number - low) / span) * (height - 2),
  ]);
  return (
    <svg className={styles.spark} width={width} height={height} aria-hidden>
      <polyline points={points.join(" ")} />
    </svg>
  );
};

/** Updates by itself, because the age of an offline device must go on growing. */
const Age = ({ ts }: { ts: number }) =>
  useTicking("second", () => (ts < 1 ? noValue : dur(Math.max(0, serverNow() - ts))));

interface Props extends TableRow {
  /** Absent without that column. */
  trend: readonly number[] | undefined;
  showsAge: boolean;
}

/**
 * An undefined `trend` drops the cell, while an empty one keeps it and shows `noValue`, so the
 * cells stay under their headings.
 */
export const TableLine = memo(({ name, text, number, unit, color, share, ts, trend, showsAge }: Props) => (
  <tr style={{ "--row": color ?? Ks.palette.accent } as CSSProperties}>
    <th scope="row" className={styles.name}>
      <bdi>{name}</bdi>
    </th>
    <td
      className={styles.value}
      data-words={(text !== "" && number === undefined) || undefined}
      style={{ color: color && Ks.ink(color) }}
    >
      {share !== undefined && <span className={styles.bar} style={{ width: `${share * 100}%` }} />}
      <bdi>
        {text || noValue}
        {number !== undefined && <small>{unit}</small>}
      </bdi>
    </td>
    {trend && <td className={styles.trend}>{trend.length > 1 ? <Spark numbers={trend} /> : noValue}</td>}
    {showsAge && (
      <td className={styles.updated}>
        <Age ts={ts} />
      </td>
    )}
  </tr>
));
