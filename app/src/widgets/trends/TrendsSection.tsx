import { useQueryClient, type QueryKey } from "@tanstack/react-query";
import { useDeferredValue, useState, type ReactNode } from "react";
import { KsChoiceChips, KsSectionHeader } from "@/config/themes";
import { S } from "@/generated/S";
import { useOnScreen } from "../useOnScreen";
import type { Range } from "./buckets";
import styles from "./TrendsSection.module.css";

interface Props {
  title: string;
  /** What a tap on the current chip loads again. */
  reloads: QueryKey;
  /** The cards, rendered once they are near: history takes long to load, and many people never scroll that far. */
  children: (range: Range) => ReactNode;
}

export function TrendsSection({ title, reloads, children }: Props) {
  const queries = useQueryClient();
  const [range, setRange] = useState<Range>("h24");
  // Deferred, so that the chip answers the tap before anything else is drawn.
  const shown = useDeferredValue(range);
  const [cards, setCards] = useState<Element | null>(null);
  const isNear = useOnScreen(cards);
  const [wasNear, setWasNear] = useState(false);
  if (isNear && !wasNear) setWasNear(true);
  return (
    <section aria-label={title}>
      <div className={styles.bar}>
        <KsSectionHeader title={title} />
        <KsChoiceChips<Range>
          wrap
          label={title}
          options={[
            { value: "h24", label: S.ev24h },
            { value: "d7", label: S.eg7d },
            { value: "d30", label: S.eg30d },
          ]}
          value={range}
          onChange={(chosen) =>
            chosen === range ? void queries.invalidateQueries({ queryKey: reloads }) : setRange(chosen)
          }
        />
      </div>
      <div ref={setCards} className={styles.cards}>
        {wasNear && children(shown)}
      </div>
    </section>
  );
}
