/*
 * Shows the billing cycle so far: units, cost and projected cost, priced by the backend for the
 * devices behind the meters. The tariff passed in changes no amount; it gives only the currency
 * symbol and the wording of the pill. With no cycle, nothing is drawn.
 */
import WarningIcon from "~icons/material-symbols/error-outline-rounded";
import ReceiptIcon from "~icons/material-symbols/receipt-long-outline-rounded";
import { Ks, KsCard, KsFigure, KsFigures, KsNote, KsStatusPill } from "@/config/themes";
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import { CardHead } from "@/widgets/CardHead";
import { Loaded } from "@/widgets/page/Loaded";
import { energyKeys } from "../energyKeys";
import { devicesOf, type Meter } from "../meters/Meter";
import { currencySymbol } from "../tariff/localTariff";
import type { Tariff } from "../tariff/Tariff";
import { fetchCycle } from "./BillingApi";

const { accent, danger } = Ks.palette;

export function CycleCard({ meters, tariff }: { meters: readonly Meter[]; tariff: Tariff | undefined }) {
  // One device can have several slots that are meters, but the backend is asked by device.
  const ids = devicesOf(meters).map(({ id }) => id);
  // The ids in the key are sorted, so the same devices in another order share one cached result,
  // while a device more or less loads anew. toSorted returns a copy and leaves ids alone.
  const load = useLoad({
    key: [...energyKeys.cycle, ids.toSorted()],
    // The order of ids doesn't matter here either, as fetchCycle adds up its parts.
    load: ({ backend }) => fetchCycle(backend, ids),
    every: rarely,
  });
  // Before there is a tariff, currencySymbol gets undefined and has to choose a symbol itself.
  const money = (amount: number) => currencySymbol(tariff?.currency) + fixed(amount, 0);
  return (
    <Loaded small load={load} failedTitle={S.egCycleFailed} skeleton={null}>
      {(cycle) =>
        cycle && (
          <KsCard gap={12}>
            <CardHead as="h3" icon={ReceiptIcon} color={accent} title={S.egCycle}>
              <KsStatusPill label={tariff?.touEnabled ? S.egTouRates : S.egFromServer} color={accent} />
            </CardHead>
            <KsFigures plain columns={3}>
              <KsFigure label={S.egUnits} value={fixed(cycle.kwh)} unit="kWh" />
              <KsFigure label={S.egCostSoFar} value={money(cycle.cost)} />
              <KsFigure
                label={S.egProjected}
                value={money(cycle.projectedCost)}
                color={cycle.overBudget ? danger : undefined}
              />
            </KsFigures>
            {cycle.overBudget && <KsNote text={S.egOverBudget} icon={WarningIcon} color={danger} />}
          </KsCard>
        )
      }
    </Loaded>
  );
}
