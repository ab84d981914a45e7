/*
 * Turns an item of the report into the texts of its row, with fewer decimals for larger numbers.
 */
import { S } from "@/generated/S";
import { moneyText, numberText } from "@/utils/format";
import { round } from "@/utils/round";
import type { UnusualUse } from "./fetchUnusualUse";

/**
 * From 10 up without decimals: 9.5 keeps two, 12.4 none.
 */
const moneyWords = (currency: string, amount: number) => moneyText(amount, currency, amount >= 10 ? 0 : 2);

/**
 * One decimal below 100, none from there on.
 */
const kwhWords = (kwh: number) => numberText(round(kwh, kwh >= 100 ? 0 : 1));

/**
 * An extra cost of 0 or less gives undefined, and the card leaves it out.
 */
export const unusualWords = (use: UnusualUse, currency: string) => ({
  name: use.name ?? use.deviceId,
  verdict: use.percentMore === undefined ? S.uuFromNothing : S.uuMore(use.percentMore),
  detail: S.uuDetail(kwhWords(use.kwh), kwhWords(use.usualKwh)),
  cost: use.extraCost > 0 ? S.uuExtraCost(moneyWords(currency, use.extraCost)) : undefined,
});
