import { useQueryClient, type QueryKey } from "@tanstack/react-query";
import { useDeferredValue, useState, type ReactNode } from "react";
import { KsChoiceChips, KsSectionHeader } from "@/config/themes";
import type { Range } from "./buckets";
import styles from "./TrendsSection.module.css";

interface Props {
  title: string;
  /** Of the chips for 24 hours, 7 days and 30 days. */
  labels: readonly [string, string, string];
  /** What a tap on the chosen chip loads anew. */
  reloads: QueryKey;
  /** The cards. */
  children: (range: Range) => ReactNode;
}

const ranges = ["h24", "d7", "d30"] as const;

export function TrendsSection({ title, labels, reloads, children }: Props) {
  const queries = useQueryClient();
  const [range, setRange] = useState<Range>("h24");
  // Deferred, so that the chip answers the tap before anything else is drawn.
  const shown = useDeferredValue(range);
  return (
    <section aria-label={title}>
      <div className={styles.bar}>
        <KsSectionHeader title={title} />
        <KsChoiceChips<Range>
          wrap
          label={title}
          options={ranges.map((value, at) => ({ value, label: labels[at]! }))}
          value={range}
          onChange={(chosen) =>
            chosen === range ? void queries.invalidateQueries({ queryKey: reloads }) : setRange(chosen)
          }
        />
      </div>
      <div className={styles.cards}>{children(shown)}</div>
    </section>
  );
}
