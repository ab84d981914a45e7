/*
 * Draws a loaded history as two charts over the same labels, power as an area and energy as bars.
 * Loaded takes the load itself, along with a skeleton and a title for failures, and the inner
 * function picks between the charts and a card of text. Both charts go through ChartCard, which
 * fixes what they have in common.
 */
import type { ComponentProps } from "react";
import { Ks, KsCard, KsSkeleton } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { indexed } from "@/widgets/chart/Chart";
import { LateChart } from "@/widgets/chart/LateChart";
import { Loaded } from "@/widgets/page/Loaded";
import { powerText } from "../energyWording";
import type { History } from "./History";
import styles from "./HistoryCharts.module.css";

/** As high as the charts, so that nothing below moves when they come. */
const placeholders = (
  <div className={styles.charts}>
    {["power", "energy"].map((name) => (
      <KsCard key={name}>
        <KsSkeleton height={190} />
      </KsCard>
    ))}
  </div>
);

/**
 * Text replaces the charts when peak and total are both 0, whether no meter reported or all of
 * them reported zeros.
 */
export function HistoryCharts({ history }: { history: Load<History> }) {
  // The axes leave room above the highest value: 2000 W gives a maximum of 2300. The `|| 1` keeps
  // an axis from having no height, as when there is use but no power reading.
  return (
    <Loaded small load={history} failedTitle={S.egHistoryFailed} skeleton={placeholders}>
      {({ labels, daily, power, energy, peak, total }) =>
        peak > 0 || total > 0 ? (
          <div className={styles.charts}>
            <ChartCard
              label={S.egDemand}
              labels={labels}
              series={[{ points: indexed(power), kind: "area", color: Ks.palette.warning, fill: 0.14 }]}
              max={1.15 * (Math.max(...power.map((watts) => watts ?? 0)) || 1)}
              unit=" W"
              valueText={powerText}
            />
            <ChartCard
              label={daily ? S.egPerDay : S.egPerHour}
              labels={labels}
              series={[{ points: indexed(energy), kind: "bars", color: Ks.palette.success }]}
              max={1.2 * (Math.max(...energy) || 1)}
              valueText={(used) => `${used.toFixed(2)} kWh`}
            />
          </div>
        ) : (
          <KsCard className={styles.none}>{S.egNoHistory}</KsCard>
        )
      }
    </Loaded>
  );
}

/**
 * `min` and `height` come after the spread, so a `min` from the caller has no effect.
 */
const ChartCard = (chart: Omit<ComponentProps<typeof LateChart>, "height">) => (
  <KsCard>
    <h3 className={styles.title}>{chart.label}</h3>
    <LateChart {...chart} min={0} height={160} />
  </KsCard>
);
