/*
 * Shows the fuel level of one vehicle: the latest value, the average and extremes, a chart, and
 * the jumps that look like refuelling or loss. The vehicle comes from the address, the span from
 * the chips at the top. fetchFuel supplies the readings of that span and the newest reading of
 * all, and the components below derive the rest from these two.
 */
import { useMemo } from "react";
import FuelIcon from "~icons/material-symbols/local-gas-station-outline-rounded";
import DropIcon from "~icons/material-symbols/trending-down-rounded";
import { Ks, KsCard, KsEmptyState, KsFigure, KsFigures, KsSectionHeader } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import { isRecent } from "@/utils/known";
import { useNow } from "@/utils/useNow";
import { Cards } from "@/widgets/cards/Cards";
import { ItemCard } from "@/widgets/cards/ItemCard";
import { Chart } from "@/widgets/chart/Chart";
import { KsPage } from "@/widgets/page/KsPage";
import { fixed } from "@/utils/fixed";
import { fleetKeys } from "../data/FleetRepository";
import { useVehicleAtAddress } from "../data/useFleet";
import { Note } from "../office/parts";
import { useRange } from "../office/useRange";
import { lastSeenText } from "../vehicle/vehicleWording";
import { fetchFuel, fuelEvents, fuelFigures, type FuelEvent, type FuelReading } from "./fuelReadings";

const { accent, teal, warning, success, danger } = Ks.palette;

/**
 * Works with two values that can be empty independently. Without last the vehicle has never
 * reported a level and the empty state appears. With last but no readings in the span, the current
 * figure stays and a note replaces the chart.
 */
export const FleetFuelPage = () => {
  const { client } = useServices();
  const { deviceId, deviceName } = useVehicleAtAddress();
  // The ranges are in hours, so 168 is seven days; fetchFuel takes the chosen value as it is.
  const { loaded, chips } = useRange({
    key: fleetKeys.of(deviceId, "fuel"),
    ranges: [
      { value: 24, label: S.ev24h },
      { value: 168, label: S.eg7d },
    ],
    first: 24,
    load: (hours) => fetchFuel(client, deviceId, hours),
  });
  return (
    <KsPage wide title={S.flFuel} subtitle={deviceName} top={chips} load={loaded} skeleton="chart">
      {({ last, readings }) =>
        last ? (
          <>
            <KsFigures columns={4}>
              <Now reading={last} />
              {readings.length > 0 && <Figures readings={readings} />}
            </KsFigures>
            {readings.length > 0 ? <History readings={readings} /> : <Note text={S.avNoReadings} />}
          </>
        ) : (
          <KsEmptyState icon={FuelIcon} title={S.fxNoFuel} />
        )
      }
    </KsPage>
  );
};

/**
 * The reading may be older than the chosen span, because fetchFuel falls back to the latest one
 * known. The note with its age then keeps it from passing as current.
 */
const Now = ({ reading: [ts, level] }: { reading: FuelReading }) => {
  // Taken from a hook and not from the clock directly, so the age can grow while the page stays
  // open.
  const now = useNow();
  const age = isRecent(ts, undefined, now) ? undefined : lastSeenText(ts, now);
  return <KsFigure label={S.fxNow} value={fixed(level, 0)} unit="%" note={age} color={accent} />;
};

interface Span {
  readings: readonly FuelReading[];
}

/**
 * Must be given at least one reading: the average divides by their number, and the minimum of
 * nothing would be Infinity. The page checks this before it draws the figures.
 */
const Figures = ({ readings }: Span) => {
  const { average, lowest, highest } = fuelFigures(readings);
  return (
    <>
      <KsFigure label={S.egAverage} value={fixed(average, 0)} unit="%" color={teal} />
      <KsFigure label={S.evMin} value={fixed(lowest, 0)} unit="%" color={warning} />
      <KsFigure label={S.evMax} value={fixed(highest, 0)} unit="%" color={success} />
    </>
  );
};

/**
 * The chart and the event list use the same readings, so an event below has its jump in the curve
 * above.
 */
const History = ({ readings }: Span) => {
  // Compares neighbouring readings, newest event first. From 40 to 48 is a refuel of 8, while a
  // rise from 40 to 44 to 48 yields no event, as neither step reaches 8. The first reading has no
  // predecessor and can't be an event.
  const events = fuelEvents(readings);
  // Kept between renders, so the chart gets the same array until the readings change.
  const series = useMemo(() => [{ points: readings, color: accent, fill: 0.2 }], [readings]);
  return (
    <>
      <KsCard>
        <Chart
          label={S.flFuel}
          series={series}
          unit="%"
          min={0}
          max={100}
          height={220}
          valueText={(level) => `${fixed(level, 0)}%`}
        />
      </KsCard>
      <KsSectionHeader title={S.fxRefuels} />
      {events.length === 0 && <Note text={S.fxNoChanges} />}
      <Cards>
        {events.map((event) => (
          <EventCard key={event.ts} {...event} />
        ))}
      </Cards>
    </>
  );
};

/**
 * The event's time also serves as the key in the list, which relies on no two events sharing one.
 */
const EventCard = ({ kind, delta, ts }: FuelEvent) => {
  // A drop needs no sign of its own, because its delta is already negative: 12 becomes "+12%" and
  // -9 becomes "-9%". The sign is split off so that the rest can be spread into ItemCard.
  const { sign, ...look } =
    kind === "refuel"
      ? { icon: FuelIcon, color: success, title: S.fxRefuelled, sign: "+" }
      : { icon: DropIcon, color: danger, title: S.fxFuelDrop, sign: "" };
  // The amount is fixed to left-to-right, otherwise the sign could land behind the number on
  // right-to-left pages.
  return (
    <ItemCard
      {...look}
      line={dateText(ts, "day", "time24")}
      trailing={
        <strong dir="ltr" style={{ color: Ks.ink(look.color), fontSize: "1rem" }}>
          {`${sign}${fixed(delta, 0)}%`}
        </strong>
      }
    />
  );
};
