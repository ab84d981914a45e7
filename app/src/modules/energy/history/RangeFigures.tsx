import { KsCard, KsFigure, KsFigures, useGridColumns } from "@/config/themes";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import { carbonAmount, powerAmount } from "../energyWording";
import { currencySymbol, type LocalTariff } from "../tariff/localTariff";
import type { History } from "./History";

interface Props {
  history: History | undefined;
  tariff: LocalTariff;
  /** Of what is missing in them. */
  note: string | undefined;
}

/** Quick estimates at the flat price. Where nothing was heard they show dashes: unknown isn't 0. */
export function RangeFigures({ history, tariff, note }: Props) {
  const columns = useGridColumns({ phone: 3, tablet: 5, large: 5 });
  const amounts = history?.isKnown && {
    used: { value: fixed(history.total, 2), unit: "kWh", note },
    cost: { value: currencySymbol(tariff.currency) + fixed(history.total * tariff.rate, 0) },
    peak: powerAmount(history.peak),
    average: powerAmount(history.average),
    carbon: carbonAmount(history.total * tariff.co2),
  };
  const unknown = { value: undefined };
  return (
    <KsCard>
      <KsFigures plain columns={columns}>
        <KsFigure label={S.egUsed} {...(amounts ? amounts.used : unknown)} />
        <KsFigure label={S.egEstCost} {...(amounts ? amounts.cost : unknown)} />
        <KsFigure label={S.egPeak} {...(amounts ? amounts.peak : unknown)} />
        <KsFigure label={S.egAverage} {...(amounts ? amounts.average : unknown)} />
        <KsFigure label={S.egCarbon} {...(amounts ? amounts.carbon : unknown)} />
      </KsFigures>
    </KsCard>
  );
}
