/*
 * Charts the history of each quantity over the range that `TrendsSection` hands down, with the
 * chosen locations pooled into one line. `Trends` decides whose ids count, `TrendCards` loads
 * their series through `fetchTrends`, and each quantity with readings gets a `TrendCard`. If some
 * devices fail while others answer, the cards still show, below a notice that offers a reload. The
 * key of the load starts with `trendsKey`, which the section and `useReturns` are given too.
 */
import { KsCard, KsNote, KsSkeleton } from "@/config/themes";
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { useReturns } from "@/core/data/useReturns";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import { isLive } from "@/utils/known";
import { CardHead } from "@/widgets/CardHead";
import { Loaded } from "@/widgets/page/Loaded";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { rangeBounds, type Range } from "@/widgets/trends/buckets";
import { meanOf, valuesOf, type Series } from "@/widgets/trends/fetchBuckets";
import { TrendChart } from "@/widgets/trends/TrendChart";
import { TrendsSection } from "@/widgets/trends/TrendsSection";
import { serverNow } from "@/utils/serverTime";
import styles from "./environment.module.css";
import { fetchTrends } from "./fetchTrends";
import type { EnvKey, Location } from "./Location";
import { quantities } from "./quantities";

export const trendsKey = ["environment", "trends"] as const;

/** Aggregating the history of more sensors takes too long. */
const most = 300;

interface Props {
  locations: readonly Location[];
  /** Those of the chosen zone. */
  visible: readonly Location[];
}

/** The trends of all locations. If there are too many, only those of the chosen zone. */
export const Trends = ({ locations, visible }: Props) => {
  // Up to 300 locations, the chosen zone makes no difference here. With 400 and a zone of 20, just
  // those 20 are pooled; a zone that itself has more than 300 gets a note instead of cards.
  const summed = locations.length > most ? visible : locations;
  useReturns(locations.filter((location) => !isLive(location)).length, trendsKey);
  return (
    <TrendsSection title={S.evTrends} reloads={trendsKey}>
      {(range) =>
        summed.length > most ? (
          <KsNote text={S.evTrendsOfZone} />
        ) : (
          <TrendCards deviceIds={summed.map(({ id }) => id)} range={range} />
        )
      }
    </TrendsSection>
  );
};

const placeholder = (
  <KsCard>
    <KsSkeleton height={200} radius={10} />
  </KsCard>
);

function TrendCards({ deviceIds, range }: { deviceIds: readonly string[]; range: Range }) {
  // The result depends on the range and the ids, so both belong to the key; otherwise one zone
  // could be shown the figures of another.
  const load = useLoad({
    key: [...trendsKey, range, deviceIds],
    // The bounds are worked out inside the load, so a reload starts from the time it runs at, not
    // from that of the first rendering.
    load: ({ client }, signal) => fetchTrends(client, deviceIds, rangeBounds(range, serverNow()), signal),
    every: rarely,
  });
  return (
    <Loaded small load={load} failedTitle={S.egHistoryFailed} skeleton={placeholder}>
      {({ labels, trends, failure }) => (
        <>
          {/* Figures that lack a sensor must not pass for the whole. */}
          {failure !== undefined && (
            <LoadFailed small title={S.evSomeFailed} error={failure} onRetry={load.reload} />
          )}
          {trends.map(({ key, ...trend }) => (
            <TrendCard key={key} quantity={key} labels={labels} {...trend} />
          ))}
        </>
      )}
    </Loaded>
  );
}

interface Trend {
  quantity: EnvKey;
  labels: readonly string[];
  values: Series;
  /**
   * The lowest and highest readings of each device over the whole range, filled only where buckets
   * are longer than 12 hours. With daily means of 20 and 22 and ends of 14 and 29, the card's
   * range runs from 14 to 29; without the ends it would run from 20 to 22.
   */
  ends: readonly number[];
}

function TrendCard({ quantity, ends, ...chart }: Trend) {
  const { label, unit, icon } = quantities[quantity];
  // Buckets without readings are undefined and would turn the minimum and maximum into NaN.
  // Something is left to compare, since `fetchTrends` drops a quantity without values.
  const known = valuesOf(chart.values);
  const whole = (value: number | undefined) => fixed(value, 0) + unit;
  return (
    <KsCard gap={12}>
      <CardHead as="h3" icon={icon} title={label()}>
        <p className={styles.range}>
          {S.evRange(
            whole(Math.min(...known, ...ends)),
            whole(meanOf(known)),
            whole(Math.max(...known, ...ends)),
          )}
        </p>
      </CardHead>
      <TrendChart
        {...chart}
        label={label()}
        unit={unit}
        valueText={(value) => fixed(value) + unit}
        height={150}
      />
    </KsCard>
  );
}
