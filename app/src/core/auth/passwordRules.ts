import type { UserPasswordPolicy } from "@kestrin/client";
import { S } from "@/generated/S";

const defaultNeeds: UserPasswordPolicy = {
  minimumLength: 8,
  minimumUppercaseLetters: 1,
  minimumLowercaseLetters: 1,
  minimumDigits: 1,
};
const longest = 72;

/** As people count: an emoji is one character. */
const lengthOf = (password: string) => Array.from(password).length;

export interface PasswordCheck {
  readonly rule: string;
  readonly isMet: boolean;
  /** What to do about it. */
  readonly problem: string;
}

/** Each rule of the policy, and whether the password complies. */
export const passwordChecks = (password: string, policy?: UserPasswordPolicy | null): PasswordCheck[] => {
  const needs = policy ?? defaultNeeds;
  const atLeast = (wanted = 0, kind: RegExp, rule: string, problem: (count: number) => string) => ({
    // The short rules are for a single character. For more, the text of the problem serves.
    rule: wanted === 1 ? rule : problem(wanted),
    problem: problem(wanted),
    isMet: (password.match(kind)?.length ?? 0) >= wanted,
    wanted,
  });
  return [
    {
      rule: S.pwRuleLength(needs.minimumLength),
      problem: S.pwTooShort(needs.minimumLength),
      isMet: lengthOf(password) >= needs.minimumLength,
      wanted: needs.minimumLength,
    },
    atLeast(needs.minimumUppercaseLetters, /\p{Lu}/gu, S.pwRuleUpper, S.pwUpper),
    atLeast(needs.minimumLowercaseLetters, /\p{Ll}/gu, S.pwRuleLower, S.pwLower),
    atLeast(needs.minimumDigits, /\p{Nd}/gu, S.pwRuleDigit, S.pwDigit),
    atLeast(needs.minimumSpecialCharacters, /[^\p{L}\p{N}\s]/gu, S.pwRuleSymbol, S.pwSymbol),
  ].filter(({ wanted }) => wanted > 0);
};

/** The first thing to mend about a new password. */
export const ruleProblem = (password: string, policy?: UserPasswordPolicy | null): string | undefined => {
  const unmet = passwordChecks(password, policy).find(({ isMet }) => !isMet);
  if (unmet) return unmet.problem;
  if (lengthOf(password) > longest) return S.pwTooLong(longest);
  return /\s/u.test(password) ? S.pwSpaces : undefined;
};
