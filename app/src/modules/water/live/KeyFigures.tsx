/*
 * Sums up the tanks in four figures: stored water, average level, number of tanks and lowest
 * level. Only live readings count, and a note says how many tanks report when some don't.
 */
import { KsFigure, KsFigures } from "@/config/themes";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import { isLive } from "@/utils/known";
import { meanOf } from "@/widgets/trends/fetchBuckets";
import type { Tank } from "../sensors/Sensor";
import { fillOf, type Readings } from "./Readings";

export function KeyFigures({ tanks, readings }: { tanks: readonly Tank[]; readings: Readings }) {
  // Tanks without a reading become an empty list and vanish in the `flatMap`; stale readings go in
  // the filter.
  const fills = tanks.flatMap((tank) => fillOf(tank, readings) ?? []).filter(isLive);
  const levels = fills.map(({ levelPct }) => levelPct);
  const litres = fills.reduce((sum, fill) => sum + fill.litres, 0);
  // Tanks that don't report must not pass for empty ones.
  const isUnread = fills.length === 0 && tanks.length > 0;
  const note = fills.length < tanks.length ? S.avReportingOf(fills.length, tanks.length) : undefined;
  // Without any tank, stored and average show 0, but the lowest level shows this dash.
  const unknown = { value: "—" };
  const stored =
    litres >= 1000 ? { value: fixed(litres / 1000), unit: "kL" } : { value: fixed(litres, 0), unit: "L" };
  const average = { value: fixed(meanOf(levels) ?? 0, 0), unit: "%" };
  // `Math.min` of no levels is Infinity, so this may be shown only when there is at least one
  // fill.
  const lowest = { value: fixed(Math.min(...levels), 0), unit: "%" };
  return (
    <KsFigures>
      <KsFigure label={S.wtStored} {...(isUnread ? unknown : stored)} />
      <KsFigure label={S.wtAvgLevel} {...(isUnread ? unknown : average)} />
      <KsFigure label={S.wtTanks} value={tanks.length} note={note} />
      <KsFigure label={S.wtLowest} {...(fills.length > 0 ? lowest : unknown)} />
    </KsFigures>
  );
}
