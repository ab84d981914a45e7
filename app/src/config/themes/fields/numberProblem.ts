import { S } from "@/generated/S";
import { typedNumber } from "@/utils/read";

export interface NumberRule {
  min?: number | undefined;
  max?: number | undefined;
  /** Takes no fractions. */
  whole?: boolean | undefined;
}

/** Why a text is not a number within the rule. An empty one is no number, and no problem. */
export function numberProblem(text: string, { min, max, whole }: NumberRule): string | undefined {
  if (text.trim() === "") return undefined;
  const value = typedNumber(text);
  if (value === undefined || (whole && !Number.isInteger(value)))
    return whole ? S.fieldWholeNumber : S.fieldNoNumber;
  if (min !== undefined && max !== undefined)
    return value < min || value > max ? S.avRangeHint(min, max) : undefined;
  if (min !== undefined && value < min) return S.fieldAtLeast(min);
  return max !== undefined && value > max ? S.fieldAtMost(max) : undefined;
}
