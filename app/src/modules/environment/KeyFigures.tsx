/*
 * Sums up the locations in four figures: how many there are, their mean temperature and humidity,
 * and a verdict on the air. The means use only live locations, while the count and the verdict
 * start from the full list.
 */
import { KsFigure, KsFigures } from "@/config/themes";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import { isLive } from "@/utils/known";
import { meanOf } from "@/widgets/trends/fetchBuckets";
import { airOf, type EnvThresholds } from "./comfort";
import { comfortLook } from "./comfortLooks";
import type { EnvKey, Location } from "./Location";
import { quantities } from "./quantities";

/** Of all locations, whichever zone is chosen. */
export function KeyFigures({
  locations,
  thresholds,
}: {
  locations: readonly Location[];
  thresholds: EnvThresholds;
}) {
  const live = locations.filter(isLive);
  // A live location without this quantity is left out of the mean instead of counting as 0: values
  // of 20, 24 and none give 22. Without any value the mean is undefined, and the unit is dropped
  // so that it doesn't stand alone.
  const average = (key: EnvKey, decimals: number) => {
    const mean = meanOf(live.flatMap(({ values }) => values[key] ?? []));
    return { value: fixed(mean, decimals), unit: mean === undefined ? undefined : quantities[key].unit };
  };
  const air = comfortLook(airOf(locations, thresholds));
  // The note appears only if some locations are not live. Otherwise the comparison gives false.
  return (
    <KsFigures>
      <KsFigure
        label={S.evLocations}
        value={locations.length}
        note={live.length < locations.length && S.avReportingOf(live.length, locations.length)}
      />
      <KsFigure label={S.evAvgTemp} {...average("temperature", 1)} />
      <KsFigure label={S.evAvgHumidity} {...average("humidity", 0)} />
      <KsFigure label={S.evAir} value={air.label} color={air.color} />
    </KsFigures>
  );
}
