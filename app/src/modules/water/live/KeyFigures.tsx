import { KsFigure, KsFigures } from "@/config/themes";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import { meanOf } from "@/widgets/trends/fetchBuckets";
import type { Tank } from "../sensors/Sensor";
import { fillOf, type Readings } from "./Readings";

export function KeyFigures({ tanks, readings }: { tanks: readonly Tank[]; readings: Readings }) {
  const fills = tanks.flatMap((tank) => fillOf(tank, readings) ?? []);
  const levels = fills.map(({ levelPct }) => levelPct);
  const litres = fills.reduce((sum, fill) => sum + fill.litres, 0);
  const stored =
    litres >= 1000 ? { value: fixed(litres / 1000), unit: "kL" } : { value: fixed(litres, 0), unit: "L" };
  const lowest = levels.length > 0 ? { value: fixed(Math.min(...levels), 0), unit: "%" } : { value: "—" };
  return (
    <KsFigures>
      <KsFigure label={S.wtStored} {...stored} />
      <KsFigure label={S.wtAvgLevel} value={fixed(meanOf(levels) ?? 0, 0)} unit="%" />
      <KsFigure label={S.wtTanks} value={tanks.length} />
      <KsFigure label={S.wtLowest} {...lowest} />
    </KsFigures>
  );
}
