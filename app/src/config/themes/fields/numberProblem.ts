import { S } from "@/generated/S";
import { typedNumber } from "@/utils/read";

export interface NumberRule {
  min?: number | undefined;
  max?: number | undefined;
  /** Takes no fractions. */
  whole?: boolean | undefined;
}

const grouped = /^[+-]?[1-9]\d{0,2}([.,])(\d{2,3}\1)*\d{3}$/;

/** Where no fraction is possible, "10,000" is ten thousand and not ten. */
export const numberTyped = (text: string, { whole }: NumberRule): number | undefined =>
  typedNumber(whole && grouped.test(text.trim()) ? text.replaceAll(/[.,]/g, "") : text);

/** Why a text is not a number within the rule. An empty one is no number, and no problem. */
export function numberProblem(text: string, rule: NumberRule): string | undefined {
  if (text.trim() === "") return undefined;
  const { min, max, whole } = rule;
  const value = numberTyped(text, rule);
  if (value === undefined || (whole && !Number.isInteger(value)))
    return whole ? S.fieldWholeNumber : S.fieldNoNumber;
  if (min !== undefined && max !== undefined)
    return value < min || value > max ? S.avRangeHint(min, max) : undefined;
  if (min !== undefined && value < min) return S.fieldAtLeast(min);
  return max !== undefined && value > max ? S.fieldAtMost(max) : undefined;
}
