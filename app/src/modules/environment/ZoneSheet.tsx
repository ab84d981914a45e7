/*
 * Shows a sheet with a chart for each quantity that one location reported during the last week.
 * The location and its level are handed in by the opener; only the history is loaded here, through
 * the same `fetchTrends` that pools many devices. Quantities without readings have no chart, and
 * if none has any, a line of text says so.
 */
import { KsSheet, KsSkeleton, KsStack, KsStatusPill, modalOf, type LayerHandle } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { CardHead } from "@/widgets/CardHead";
import { CloseButton } from "@/widgets/CloseButton";
import { Loaded } from "@/widgets/page/Loaded";
import { weekBounds } from "@/widgets/trends/buckets";
import { TrendChart } from "@/widgets/trends/TrendChart";
import { serverNow } from "@/utils/serverTime";
import { comfortLook } from "./comfortLooks";
import styles from "./environment.module.css";
import { fetchTrends } from "./fetchTrends";
import type { Location } from "./Location";
import { captionOf, quantities } from "./quantities";

/** The last week of one location. */
export function ZoneSheet({
  layer,
  location,
  level,
}: {
  layer: LayerHandle;
  location: Location;
  level: number;
}) {
  const week = useLoad({
    key: ["environment", "week", location.id],
    // With a single id, no counts are requested and each mean stands as it is. `failure` needs no
    // notice of its own here: if the one device fails, `fetchTrends` throws and the load itself
    // fails. A device that was deleted meanwhile is the exception, and gives an empty list of
    // trends.
    load: ({ client }, signal) => fetchTrends(client, [location.id], weekBounds(serverNow()), signal),
    forget: true,
  });
  return (
    <KsSheet
      {...modalOf(layer)}
      title={<bdi>{location.name}</bdi>}
      subtitle={S.evWeek}
      trailing={
        <>
          <KsStatusPill dot {...comfortLook(level)} />
          <CloseButton layer={layer} />
        </>
      }
    >
      <Loaded
        small
        load={week}
        failedTitle={S.egHistoryFailed}
        skeleton={<KsSkeleton height={160} radius={10} />}
      >
        {({ labels, trends }) => (
          <KsStack>
            {trends.length === 0 && <p className={styles.none}>{S.wtNoHistory}</p>}
            {trends.map(({ key, values }) => {
              const { icon, label, unit } = quantities[key];
              return (
                <KsStack key={key}>
                  <CardHead as="h3" icon={icon} title={captionOf(key)} />
                  <TrendChart label={label()} unit={unit} labels={labels} values={values} height={160} />
                </KsStack>
              );
            })}
          </KsStack>
        )}
      </Loaded>
    </KsSheet>
  );
}
