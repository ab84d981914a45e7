/*
 * Shows the totals of one vehicle and a card for each day over a chosen range. useRange supplies
 * the chips and the loaded report, and calls `load` with a number of days, 7 at first. fetchReport
 * has already read the numbers and put the newest day first, so what is left here is formatting.
 * The totals become figures and the days become cards in the order in which they arrive.
 */
import HarshIcon from "~icons/material-symbols/error-outline-rounded";
import FuelIcon from "~icons/material-symbols/local-gas-station-outline-rounded";
import IdleIcon from "~icons/material-symbols/pause-circle-outline-rounded";
import MovingIcon from "~icons/material-symbols/play-circle-outline-rounded";
import TripsIcon from "~icons/material-symbols/route-outline";
import SpeedIcon from "~icons/material-symbols/speed-outline-rounded";
import DistanceIcon from "~icons/material-symbols/straighten-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-outline-rounded";
import { Ks, KsCard, KsFigure, KsSectionHeader } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { isoDayText } from "@/utils/isoDayText";
import { Cards } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { fixed } from "@/utils/fixed";
import { fleetKeys } from "../data/FleetRepository";
import { useVehicleAtAddress } from "../data/useFleet";
import { Note } from "../office/parts";
import { dayRanges, useRange } from "../office/useRange";
import styles from "./FleetReportsPage.module.css";
import { fetchReport, type Report } from "./Report";

const { accent, violet, success, warning, teal, danger } = Ks.palette;

export const FleetReportsPage = () => {
  const { backend } = useServices();
  const { deviceId, deviceName } = useVehicleAtAddress();
  // The key is made from the vehicle's id, so that the reports of two vehicles are kept apart.
  const { loaded, chips } = useRange({
    key: fleetKeys.of(deviceId, "report"),
    ranges: dayRanges(),
    first: 7,
    // No time is passed, so fetchReport takes the current one at each call. A page left open past
    // midnight moves on to the new day with its next load.
    load: (days) => fetchReport(backend, deviceId, days),
  });
  // A report without days still shows its totals, with a note where the cards would be.
  return (
    <KsPage wide title={S.flReport} subtitle={deviceName} top={chips} load={loaded} skeleton="chart">
      {({ totals, days }) => (
        <>
          <Totals {...totals} />
          <KsSectionHeader title={S.fxByDay} />
          {days.length === 0 && <Note text={S.fxNoData} />}
          <Cards>
            {days.map(({ day, distanceKm, tripCount }) => (
              <KsCard key={day} padding={14} className={styles.day}>
                <bdi>{isoDayText(day, "weekdayDay")}</bdi>
                <strong style={{ color: Ks.ink(accent) }}>
                  <bdi>{fixed(distanceKm)} km</bdi>
                </strong>
                <small>{S.fxTripsCount(tripCount)}</small>
              </KsCard>
            ))}
          </Cards>
        </>
      )}
    </KsPage>
  );
};

/**
 * Turns seconds into hours before formatting: 5400 / 3600 gives 1.5.
 */
const hours = (seconds: number) => fixed(seconds / 3600);

/**
 * Counts and the top speed are shown as they were read, while distance, hours and cost go through
 * `fixed`. The cost is compared with undefined and not tested for truth, so a cost of 0 keeps its
 * figure and only a missing one is left out.
 */
const Totals = (totals: Report["totals"]) => (
  <div className={styles.totals}>
    <KsFigure
      label={S.fxDistance}
      value={fixed(totals.distanceKm)}
      unit="km"
      icon={DistanceIcon}
      color={accent}
    />
    <KsFigure label={S.flTrips} value={totals.tripCount} icon={TripsIcon} color={violet} />
    <KsFigure label={S.flMoving} value={hours(totals.movingSec)} unit="h" icon={MovingIcon} color={success} />
    <KsFigure label={S.vsIdling} value={hours(totals.idleSec)} unit="h" icon={IdleIcon} color={warning} />
    <KsFigure label={S.fxTopSpeed} value={totals.maxSpeed} unit="km/h" icon={SpeedIcon} color={teal} />
    <KsFigure label={S.vsOverspeedShort} value={totals.overspeedCount} icon={WarningIcon} color={warning} />
    <KsFigure label={S.drHarsh} value={totals.harshCount} icon={HarshIcon} color={danger} />
    {totals.costEst !== undefined && (
      <KsFigure label={S.fxFuelCost} value={fixed(totals.costEst, 0)} icon={FuelIcon} color={teal} />
    )}
  </div>
);
