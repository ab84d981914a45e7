/*
 * Draws the reasons for lost time as bars measured against the longest one, and marks the vital
 * few among them.
 */
import type { CSSProperties } from "react";
import { KsCard } from "@/config/themes";
import { S } from "@/generated/S";
import { clamp } from "@/utils/round";
import type { ParetoBar } from "./Downtime";
import styles from "./downtime.module.css";
import { barFigures, barName } from "./downtimeWording";
import { vitalFew, withShares } from "./pareto";
import { Section } from "./Section";

const mostBars = 10;

export const ParetoCard = ({ bars }: { bars: readonly ParetoBar[] }) => {
  // Counted over all bars, not just those shown, and matched by position below, so `withShares`
  // must keep the order.
  const vital = vitalFew(bars);
  // At least 1, so bars without time do not divide by zero. With a top of 600, a bar of 300 fills
  // half, and one of 6 is raised from 0.01 to 0.02 to stay visible.
  const top = Math.max(1, ...bars.map(({ ms }) => ms));
  // False flags become undefined, because React would write `data-fault="false"`, which a plain
  // attribute selector still matches.
  return (
    <KsCard className={styles.pareto}>
      <Section title={S.dtParetoTitle} hint={bars.length > 1 && S.dtVital}>
        {bars.length === 0 ? (
          <p className={styles.quiet}>{S.dtParetoEmpty}</p>
        ) : (
          <ol className={styles.bars}>
            {withShares(bars)
              .slice(0, mostBars)
              .map(({ bar, share }, index) => (
                // oxlint-disable-next-line react/no-array-index-key -- Bars have no ids, and glide in their places.
                <li key={index}>
                  <div className={styles.line}>
                    <span className={styles.barName} data-unsaid={bar.state}>
                      <bdi>{barName(bar)}</bdi>
                    </span>{" "}
                    <span className={styles.small}>{barFigures(bar, share)}</span>
                  </div>
                  <div
                    className={styles.bar}
                    data-fault={bar.isFault || undefined}
                    data-vital={index < vital || undefined}
                    style={{ "--share": clamp(bar.ms / top, 0.02, 1), "--index": index } as CSSProperties}
                  />
                </li>
              ))}
          </ol>
        )}
      </Section>
    </KsCard>
  );
};
