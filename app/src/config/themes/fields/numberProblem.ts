import { S } from "@/generated/S";
import { numbersMeant, typedNumber } from "@/utils/typedNumber";

export interface NumberRule {
  min?: number | undefined;
  max?: number | undefined;
  /** Takes no fractions. */
  whole?: boolean | undefined;
  /** An empty field is wrong too. For one that starts with a number. */
  needed?: boolean | undefined;
}

/** The phone's keyboard. Some phones have the minus only on the one with letters. */
export const numberKeys = ({ min = -1, whole }: NumberRule) =>
  min < 0 ? "text" : whole ? "numeric" : "decimal";

/** Where no fraction is possible, "10,000" and "10.000" are ten thousand and not ten, and "0x10" is hexadecimal. */
export const numberTyped = (text: string, { whole }: NumberRule): number | undefined => {
  if (!whole) return typedNumber(text);
  return /^\s*0x[\da-f]{1,8}\s*$/i.test(text) ? Number(text) : numbersMeant(text.replaceAll(".", ","))[0];
};

/** The text to show if a number can be read in two ways. */
export const numberDoubt = (text: string): string | undefined => {
  const [number, other] = numbersMeant(text);
  return other === undefined ? undefined : S.fieldWhichNumber(String(number), String(other));
};

/** Why a text is not a number within the rule. */
export function numberProblem(text: string, rule: NumberRule): string | undefined {
  if (text.trim() === "") return rule.needed ? S.fieldNoNumber : undefined;
  const { min, max, whole } = rule;
  const doubt = whole ? undefined : numberDoubt(text);
  if (doubt !== undefined) return doubt;
  const value = numberTyped(text, rule);
  if (value === undefined || (whole && !Number.isSafeInteger(value)))
    return whole ? S.fieldWholeNumber : S.fieldNoNumber;
  if (min !== undefined && max !== undefined)
    return value < min || value > max ? S.avRangeHint(min, max) : undefined;
  if (min !== undefined && value < min) return S.fieldAtLeast(min);
  return max !== undefined && value > max ? S.fieldAtMost(max) : undefined;
}
