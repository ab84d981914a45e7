/*
 * Shows use, cost, peak, average and carbon of a range in one card, computed from a history and a
 * tariff that may each be absent.
 */
import { KsCard, KsFigure, KsFigures, useGridColumns } from "@/config/themes";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import { carbonAmount, powerAmount } from "../energyWording";
import { currencySymbol, type LocalTariff } from "../tariff/localTariff";
import type { History } from "./History";

interface Props {
  history: History | undefined;
  tariff: LocalTariff | undefined;
  /** Says what is missing in the figures. */
  note: string | undefined;
}

/** Quick estimates at the flat price. Without any reports they show dashes, because unknown isn't 0. */
export function RangeFigures({ history, tariff, note }: Props) {
  // Five columns hold all the figures in one row; on a phone they wrap after three.
  const columns = useGridColumns({ phone: 3, tablet: 5, large: 5 });
  // The zeros only fill the gap until there is a history: with `isKnown` false they are never
  // shown.
  const { isKnown, total, peak, average } = history ?? { isKnown: false, total: 0, peak: 0, average: 0 };
  // Without a tariff just cost and carbon lose their values, since the other three need nothing
  // but the history.
  const figures = [
    { label: S.egUsed, value: fixed(total, 2), unit: "kWh", note },
    { label: S.egEstCost, value: tariff && currencySymbol(tariff.currency) + fixed(total * tariff.rate, 0) },
    { label: S.egPeak, ...powerAmount(peak) },
    { label: S.egAverage, ...powerAmount(average) },
    { label: S.egCarbon, ...(tariff ? carbonAmount(total * tariff.co2) : { value: undefined }) },
  ];
  // When nothing is known, the unit and the note are dropped together with the value.
  return (
    <KsCard>
      <KsFigures plain columns={columns}>
        {figures.map(({ label, ...amount }) => (
          <KsFigure key={label} label={label} {...(isKnown ? amount : { value: undefined })} />
        ))}
      </KsFigures>
    </KsCard>
  );
}
