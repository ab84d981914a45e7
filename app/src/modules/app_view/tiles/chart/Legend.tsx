/*
 * Pairs a swatch with a label for each entry, keyed by position because labels and colours may
 * repeat.
 */
import { Swatch } from "@/widgets/chart/ChartLegend";
import styles from "./ChartShell.module.css";

export const Legend = ({ entries }: { entries: readonly { color: string; label: string }[] }) => (
  <div className={styles.legend}>
    {[...entries.entries()].map(([place, { color, label }]) => (
      <span key={place}>
        <Swatch color={color} />
        <bdi>{label}</bdi>
      </span>
    ))}
  </div>
);
