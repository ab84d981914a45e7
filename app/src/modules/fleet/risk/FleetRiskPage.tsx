// oxlint-disable react/no-array-index-key -- Two vehicles can have one name, and no card has a state.
import SpeedIcon from "~icons/material-symbols/speed-outline-rounded";
import { Ks, KsCard, KsEmptyState, KsLine, KsSectionHeader } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { clamp } from "@/utils/round";
import { KsPage } from "@/widgets/page/KsPage";
import { Place } from "../office/parts";
import { dayRanges, useRange } from "../office/useRange";
import styles from "./FleetRiskPage.module.css";
import { hotspotsOf, readRisk, riskColor, riskFacts, type VehicleRisk } from "./VehicleRisk";
import { Cards } from "@/widgets/cards/Cards";

/**
 * Loads the risk of the vehicles for the chosen number of days. One list feeds both sections, so a
 * vehicle that is picked as a hotspot still has its card among all vehicles.
 */
export const FleetRiskPage = () => {
  const { backend } = useServices();
  const { loaded, chips } = useRange({
    key: ["fleet", "risk"],
    ranges: dayRanges(),
    first: 7,
    async load(days) {
      // The reply is unpacked within the load, so that the page is given an array of VehicleRisk
      // and not the object around it.
      return read.objectsIn(await backend.get(`/api/fleet/risk?days=${days}`), "vehicles").map(readRisk);
    },
  });
  return (
    <KsPage
      wide
      title={S.fxRiskTitle}
      subtitle={S.fxRiskSub}
      top={chips}
      load={loaded}
      empty={<KsEmptyState icon={SpeedIcon} title={S.fxNoRiskData} />}
    >
      {(vehicles) => (
        <>
          <Hotspots hotspots={hotspotsOf(vehicles)} />
          <KsSectionHeader title={S.fxAllVehicles} />
          <Cards>
            {vehicles.map((vehicle, index) => (
              <RiskCard key={index} vehicle={vehicle} />
            ))}
          </Cards>
        </>
      )}
    </KsPage>
  );
};

/**
 * Colours for the first, second and third place, taken by index. The list has to be as long as the
 * most that hotspotsOf can return, as a fourth place would get undefined.
 */
const badges = [Ks.palette.danger, "#ff8a3d", Ks.palette.warning];

/**
 * Without hotspots the result is `false`, which React renders as nothing, so the heading goes away
 * too. The place is the position in the array, so the order has to be settled before.
 */
const Hotspots = ({ hotspots }: { hotspots: readonly VehicleRisk[] }) =>
  hotspots.length > 0 && (
    <>
      <KsSectionHeader title={S.fxHotspots} />
      <Cards>
        {hotspots.map((vehicle, index) => (
          <KsCard key={index}>
            <KsLine gap={12}>
              <Place number={index + 1} color={badges[index]} />
              <Score {...vehicle} />
            </KsLine>
          </KsCard>
        ))}
      </Cards>
    </>
  );

/**
 * The text of a fact is also its key, so one vehicle must not have the same text twice. A fact
 * without a colour skips Ks.ink and keeps the colour of the paragraph.
 */
const RiskCard = ({ vehicle }: { vehicle: VehicleRisk }) => (
  <KsCard>
    <Score {...vehicle} />
    <p className={styles.facts}>
      {riskFacts(vehicle).map(({ text, color }) => (
        <bdi key={text} style={{ color: color && Ks.ink(color) }}>
          {text}
        </bdi>
      ))}
    </p>
  </KsCard>
);

const Score = ({ deviceName, riskScore }: VehicleRisk) => {
  // Cut off, not rounded, and done before the colour is chosen, so that number, colour and bar
  // rest on the same value: 69.9 is shown and coloured as 69.
  const score = Math.trunc(riskScore);
  const color = riskColor(score);
  // Only the bar is limited: a score of 120 would be printed as 120 beside a bar of 100%, and a
  // negative one would leave the bar empty.
  return (
    <div className={styles.score}>
      <h3>
        <bdi>{deviceName}</bdi>
      </h3>
      <strong style={{ color: Ks.ink(color) }}>{score}</strong>
      <div className={styles.bar}>
        <div style={{ width: `${clamp(score, 0, 100)}%`, background: color }} />
      </div>
    </div>
  );
};
