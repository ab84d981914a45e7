/*
 * Shows the same week of daily kWh in two tiles: one gives the total with a bar for each day, the
 * other turns the total into money. Both load it through useEnergyWeek and take a total of 0 for
 * no energy, with a note in place of a figure.
 */
import type { CSSProperties } from "react";
import BoltIcon from "~icons/material-symbols/bolt-rounded";
import CostIcon from "~icons/material-symbols/savings-rounded";
import { Ks } from "@/config/themes";
import { useViewer, whoMayOpen } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { currencySymbol } from "@/modules/energy/tariff/localTariff";
import { navigateTo } from "@/utils/appRouter";
import { round } from "@/utils/round";
import { useEnergyWeek, useSetTariff } from "../loads";
import { Body, deepFill, Figure, Line, Note, Tile, Title } from "./Tile";
import styles from "./tiles.module.css";

const { warning: amber, success: green } = Ks.palette;

const sumOf = (days: readonly number[]) => days.reduce((sum, day) => sum + day, 0);
const isEmpty = ({ energy }: { energy: readonly number[] }) => sumOf(energy) === 0;

export const EnergyTile = () => {
  // Undefined for a viewer who may not open the energy page, so the tile then has no tap handler.
  const open = whoMayOpen("energy")(useViewer()) ? () => navigateTo("/energy") : undefined;
  return (
    <Tile label={S.whEnergy} onTap={open}>
      <Title icon={BoltIcon} color={amber}>
        {S.whEnergy}
      </Title>
      <Body load={useEnergyWeek()} isCalm={isEmpty}>
        {({ energy: days }) => (
          <>
            <Line color={amber}>{S.whLast7}</Line>
            {sumOf(days) === 0 ? (
              <Note>{S.whNoEnergy}</Note>
            ) : (
              <>
                <Figure value={sumOf(days).toFixed(2)} unit="kWh" />
                <MiniBars values={days} />
              </>
            )}
          </>
        )}
      </Body>
    </Tile>
  );
};

/**
 * A bar's share is its day's part of the largest day, but at least 0.06, so that a day without use
 * still shows a sliver: 2, 4 and 0 give 0.5, 1 and 0.06. EnergyTile leaves the bars out for a sum
 * of 0, where 0 / 0 would make the shares NaN.
 */
const MiniBars = ({ values }: { values: readonly number[] }) => (
  <div className={styles.bars}>
    {[...values.entries()].map(([day, value]) => (
      <i
        key={day}
        style={{ "--day": day, "--share": Math.max(0.06, value / Math.max(...values)) } as CSSProperties}
      />
    ))}
  </div>
);

export const CostTile = () => {
  // Undefined until it has loaded, and the tile then shows plain kWh. The whSetTariff note needs a
  // loaded tariff whose rate isn't above 0, so it doesn't flash up during loading. With a rate of
  // 8, 12.5 kWh become a cost of 100.
  const tariff = useSetTariff().data;
  return (
    <Tile fill={deepFill(green)}>
      <Title icon={CostIcon}>{S.whThisWeek}</Title>
      <Body load={useEnergyWeek()} isCalm={isEmpty}>
        {({ energy: days }) =>
          sumOf(days) === 0 ? (
            <Note>{S.whNoEnergy}</Note>
          ) : tariff && tariff.rate > 0 ? (
            <>
              <Figure value={`${currencySymbol(tariff.currency)}${round(sumOf(days) * tariff.rate)}`} />
              <Line>
                <bdi>{sumOf(days).toFixed(1)} kWh</bdi>
              </Line>
            </>
          ) : (
            <>
              <Figure value={sumOf(days).toFixed(1)} unit="kWh" />
              {tariff && <Note>{S.whSetTariff}</Note>}
            </>
          )
        }
      </Body>
    </Tile>
  );
};
