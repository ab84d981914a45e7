/*
 * Shows the plan's name, its status and what is paid for it. The texts are worked out first, and
 * each part whose text is undefined is left out, down to the whole list of facts.
 */
import PlanIcon from "~icons/material-symbols/workspace-premium-outline-rounded";
import { Ks, KsCard, KsIconChip, KsLine, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { dateText } from "@/utils/format";
import styles from "./billing.module.css";
import type { Billing } from "./BillingApi";
import { planLine, priceText, statusLook } from "./billingWording";

export const PlanCard = ({ billing: { plan, subscription, isAdmin } }: { billing: Billing }) => {
  const description = planLine(plan);
  const status = statusLook(subscription);
  // A price of 0 becomes a word for free and not undefined, so a free plan still has its price
  // row.
  const price = priceText(subscription);
  // Dropped here for anyone but an admin, so the checks below need to look only at the date.
  const paidUntil = isAdmin ? subscription.currentPeriodEnd : undefined;
  return (
    <KsCard gap={10}>
      <KsLine gap="6px 12px" wrap>
        <KsIconChip icon={PlanIcon} color={Ks.palette.accent} />
        <h2 className={styles.plan}>{plan.name ? S.bilPlan(plan.name) : S.bilCustom}</h2>
        {status && <KsStatusPill {...status} dot />}
      </KsLine>
      {description && <p className={styles.note}>{description}</p>}
      {(price !== undefined || paidUntil !== undefined) && (
        <dl className={styles.facts}>
          {price && <Fact label={S.bilPrice} value={price} />}
          {paidUntil !== undefined && <Fact label={S.bilPaidUntil} value={dateText(paidUntil, "date")} />}
        </dl>
      )}
    </KsCard>
  );
};

const Fact = ({ label, value }: { label: string; value: string }) => (
  <div>
    <dt>{label}</dt>
    <dd>{value}</dd>
  </div>
);
