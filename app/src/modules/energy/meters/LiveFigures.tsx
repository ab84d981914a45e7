/*
 * Shows the newest readings of all meters as four figures. Power and power factor come from the
 * live meters alone, the energy total from all of them, and the count compares the two lists.
 */
import EnergyIcon from "~icons/material-symbols/electric-meter-outline-rounded";
import PowerIcon from "~icons/material-symbols/bolt-rounded";
import FactorIcon from "~icons/material-symbols/show-chart-rounded";
import MetersIcon from "~icons/material-symbols/speed-outline-rounded";
import { Ks, KsCountText, KsFigure, KsFigures } from "@/config/themes";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import { powerAmount } from "../energyWording";
import { averagePowerFactor, totalOf, type Meter } from "./Meter";

const { warning, success, accent, violet } = Ks.palette;

/**
 * `live` has to be a part of `meters`, since the count sets one length against the other.
 */
export function LiveFigures({ meters, live }: { meters: readonly Meter[]; live: readonly Meter[] }) {
  const power = powerAmount(totalOf(live, "power"));
  // With five meters this reads "5" while all are live, and "3 / 5" when two are not.
  const count = live.length === meters.length ? String(live.length) : `${live.length} / ${meters.length}`;
  // A silent meter's counter still stands where it was, so it stays in the energy total, while its
  // last power says nothing about now. A mean power factor of 0 is shown like an unknown one.
  return (
    <KsFigures>
      <KsFigure
        label={S.egLivePower}
        // A new element for each unit: the figure must not count down from 999 W to 1.00 kW.
        value={<KsCountText key={power.unit} text={power.value} />}
        unit={power.unit}
        icon={PowerIcon}
        color={warning}
      />
      <KsFigure
        label={S.egTotalEnergy}
        value={<KsCountText text={fixed(totalOf(meters, "energy"))} />}
        unit="kWh"
        icon={EnergyIcon}
        color={success}
      />
      <KsFigure
        label={S.egLiveMeters}
        value={<KsCountText text={count} />}
        icon={MetersIcon}
        color={accent}
      />
      <KsFigure
        label={S.egAvgPf}
        value={<KsCountText text={fixed(averagePowerFactor(live) || undefined, 2)} />}
        icon={FactorIcon}
        color={violet}
      />
    </KsFigures>
  );
}
