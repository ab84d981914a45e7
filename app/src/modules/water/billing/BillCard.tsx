/*
 * Shows the usage and cost of the current billing cycle with their projections, and how much of
 * the budget the projected cost takes up. The figures come ready from the backend; here they are
 * just converted from litres to kilolitres, so 12500 L is shown as 12.5 kL. When the load gives no
 * bill, no card is drawn.
 */
import ReceiptIcon from "~icons/material-symbols/receipt-long-outline-rounded";
import { Ks, KsCard, KsFigure, KsFigures, KsStatusPill } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import { clamp } from "@/utils/round";
import { CardHead } from "@/widgets/CardHead";
import { Loaded } from "@/widgets/page/Loaded";
import { Gauge } from "../Gauge";
import { waterKeys } from "../waterKeys";
import styles from "../WaterPage.module.css";
import { fetchBill, type Bill } from "./WaterBillingApi";

const { accent, danger } = Ks.palette;

export function BillCard() {
  // `TariffCard` names this same key among its reloads, so a saved tariff refreshes the bill.
  const load = useLoad({ key: waterKeys.bill, load: ({ backend }) => fetchBill(backend) });
  return (
    <Loaded small load={load} failedTitle={S.egCycleFailed} skeleton={null}>
      {(bill) =>
        bill && (
          <KsCard gap={12}>
            <CardHead icon={ReceiptIcon} color={accent} title={S.wtBill}>
              <KsStatusPill label={S.wtServerTracked} color={accent} />
            </CardHead>
            <KsFigures plain columns={2}>
              <KsFigure label={S.egUsed} value={fixed(bill.usageL / 1000, 2)} unit="kL" />
              <KsFigure label={S.egCostSoFar} value={fixed(bill.cost, 0)} />
              <KsFigure label={S.egProjected} value={fixed(bill.projectedUsageL / 1000, 2)} unit="kL" />
              <KsFigure label={S.wtProjectedCost} value={fixed(bill.projectedCost, 0)} />
            </KsFigures>
            {bill.budget > 0 && <Budget {...bill} />}
          </KsCard>
        )
      }
    </Loaded>
  );
}

/**
 * Drawn only for a budget above 0, which keeps the division below from dividing by zero. The
 * warning colours follow the bill's own `overBudget` flag rather than the share.
 */
function Budget({ budget, projectedCost, overBudget }: Bill) {
  // May exceed 1: a projected cost of 600 on a budget of 500 gives 1.2. The text then says 120,
  // with 999 as its ceiling, while the gauge stops at full.
  const share = projectedCost / budget;
  return (
    <div>
      <p className={styles.budget}>
        <span>{S.wtBudget(String(budget))}</span>
        <b style={overBudget ? { color: Ks.ink(danger) } : undefined}>
          {S.wtBudgetUsed(fixed(clamp(share * 100, 0, 999), 0))}
        </b>
      </p>
      <Gauge share={share} color={overBudget ? danger : accent} height={6} />
    </div>
  );
}
