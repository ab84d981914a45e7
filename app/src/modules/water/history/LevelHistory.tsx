/*
 * Draws a level chart for each tank over the range picked in the trends section. The section hands
 * the range to its children, and each card loads its own series, so one tank's failure shows in
 * its own card. The scale is exported because the tank's detail sheet draws its chart with it as
 * well.
 */
import { KsCard, KsSkeleton } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { CardHead } from "@/widgets/CardHead";
import { Loaded } from "@/widgets/page/Loaded";
import { rangeBounds, type Range } from "@/widgets/trends/buckets";
import { valuesOf } from "@/widgets/trends/fetchBuckets";
import { TrendChart } from "@/widgets/trends/TrendChart";
import { TrendsSection } from "@/widgets/trends/TrendsSection";
import { serverNow } from "@/utils/serverTime";
import { hkey, type Tank } from "../sensors/Sensor";
import { waterKeys } from "../waterKeys";
import { sensorIcons, waterBlue } from "../waterLooks";
import { percentText } from "../waterWording";
import { fetchLevels } from "./levels";

/**
 * Fixed at 0 to 100, so that charts of different tanks can be compared by eye.
 */
export const levelScale = { min: 0, max: 100, unit: "%", valueText: percentText };

export const LevelHistory = ({ tanks }: { tanks: readonly Tank[] }) => (
  <TrendsSection title={S.wtLevelHistory} reloads={waterKeys.history}>
    {(range) => tanks.map((tank) => <LevelCard key={hkey(tank)} tank={tank} range={range} />)}
  </TrendsSection>
);

function LevelCard({ tank, range }: { tank: Tank; range: Range }) {
  // The levels are computed from distances by the tank's calibration, so `emptyDist` and
  // `fullDist` belong to the key: after an edit, levels from the old calibration must not be
  // shown.
  const levels = useLoad({
    key: [...waterKeys.history, range, hkey(tank), tank.emptyDist, tank.fullDist],
    load: ({ client }) => fetchLevels(client, tank, rangeBounds(range, serverNow())),
  });
  // A tank without a single value in the range gets no card. While loading or after an error the
  // card stays, so that the skeleton or the failure can be seen.
  if (levels.data && levels.error === undefined && valuesOf(levels.data.values).length === 0) return null;
  return (
    <KsCard gap={12}>
      <CardHead as="h3" icon={sensorIcons.tank} color={waterBlue} title={tank.label} />
      <Loaded small load={levels} failedTitle={S.egHistoryFailed} skeleton={<KsSkeleton height={150} />}>
        {(history) => <TrendChart {...history} {...levelScale} label={tank.label} height={150} />}
      </Loaded>
    </KsCard>
  );
}
