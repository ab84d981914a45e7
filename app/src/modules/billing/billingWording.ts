/*
 * Turns billing figures and codes into the texts and colours that the cards show. Meters, plan,
 * status, price and refused requests each have a function without state. An undefined result means
 * that there is nothing to show, and the cards rely on that to leave a part out.
 */
import { palette } from "@/config/themes/Ks";
import { S } from "@/generated/S";
import { moneyText, numberText } from "@/utils/format";
import { clamp } from "@/utils/round";
import { isFull, type Quota } from "@/utils/services/brand/quota";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { Billing } from "./BillingApi";

// Plans are sold in India, and their figures read as on the invoice in every language.
const invoiceLocale = "en-IN";
const count = (amount: number) => numberText(amount, 0, invoiceLocale);

/**
 * Without a positive limit there is nothing to divide by. A limit of 0 gives 1 once something is
 * used, and a negative limit gives 0.
 */
export const fraction = ({ used, limit }: Quota) =>
  limit > 0 ? clamp(used / limit, 0, 1) : Number(limit === 0 && used > 0);

/**
 * Being full is tested first, because 0 of 0 is at its limit although its fraction is 0.
 */
export const meterColor = (meter: Quota) =>
  isFull(meter) ? palette.danger : fraction(meter) >= 0.8 ? palette.warning : palette.accent;

export const meterValue = ({ used, limit }: Quota) =>
  limit < 0 ? S.bilNoLimit(count(used)) : S.bilOf(count(used), count(limit));

export const meterNote = ({ used, limit }: Quota) => {
  // Must come first: with a limit of -1, a use of 4 would otherwise read as 5 over.
  if (limit < 0) return undefined;
  if (used > limit) return S.bilOver(String(used - limit));
  return used === limit ? S.bilAtLimit : S.bilLeft(count(limit - used));
};

export const planDescFor = (id: string | undefined, serverText: string) =>
  new Map([
    ["basic", S.bilDescBasic],
    ["starter", S.bilDescStarter],
    ["growth", S.bilDescGrowth],
    ["business", S.bilDescBusiness],
    ["enterprise", S.bilDescEnterprise],
    ["legacy_starter", S.bilDescLegacyStarter],
  ]).get(id ?? "") ?? serverText;

export const planLine = ({ id, desc, legacy }: Billing["plan"]) => {
  // Without a description from the server there is no line at all, not even for a legacy plan.
  if (desc === undefined) return undefined;
  return legacy ? S.bilLegacy : planDescFor(id, desc);
};

export const statusLook = ({ status }: Billing["subscription"]) =>
  status &&
  {
    active: { label: S.cpActive, color: palette.success },
    past_due: { label: S.bilOverdue, color: palette.warning },
    cancelled: { label: S.bilCancelled, color: "var(--ks-text-lo)" },
  }[status];

export const priceText = ({ priceInr, isYearly }: Billing["subscription"]) => {
  if (priceInr === undefined) return undefined;
  // An unknown price and a price of 0 differ: the first shows nothing, the second reads as free.
  if (priceInr === 0) return S.prmFree;
  const price = moneyText(priceInr, "INR", 0, invoiceLocale);
  return isYearly ? S.bilPerYear(price) : S.bilPerMonth(price);
};

export const upgradeWhy = (error: unknown) =>
  whyNotDone(error, S.wtSaveFailed, {
    already_requested: S.bilWhyAlready,
    demo_off: S.bilWhyDemo,
    no_company: S.bilWhyNoCompany,
    not_a_plan: S.bilWhyNotAPlan,
    forbidden: S.bilWhyForbidden,
  });
