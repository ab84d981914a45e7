/*
 * Holds the password policy and checks a new password against it, throwing at the first broken
 * rule and returning nothing when all pass.
 */
import { Refusal } from "../../area";

export const PASSWORD_POLICY = {
  minimumLength: 8,
  minimumUppercaseLetters: 1,
  minimumLowercaseLetters: 1,
  minimumDigits: 1,
  minimumSpecialCharacters: 0,
  passwordExpirationPeriodDays: 365,
  passwordReuseFrequencyDays: 30,
};

export const violation = (message: string) => new Refusal(400, 45, message);
/**
 * The pattern needs the g flag, or match would not list every hit; no hit gives null, hence the 0.
 */
const count = (text: string, kind: RegExp) => text.match(kind)?.length ?? 0;

/** Refuses a password that breaks the policy, with the first rule that it breaks. */
export function checkRules(password: string) {
  const rules = PASSWORD_POLICY;
  // Array.from splits by code point, so an emoji stored as two UTF-16 units counts as one
  // character.
  if (Array.from(password).length < rules.minimumLength)
    throw violation(`Password must be ${rules.minimumLength} or more characters in length.`);
  if (count(password, /\p{Lu}/gu) < rules.minimumUppercaseLetters)
    throw violation("Password must contain 1 or more uppercase characters.");
  if (count(password, /\p{Ll}/gu) < rules.minimumLowercaseLetters)
    throw violation("Password must contain 1 or more lowercase characters.");
  if (count(password, /\p{Nd}/gu) < rules.minimumDigits)
    throw violation("Password must contain 1 or more digit characters.");
  if (/\s/u.test(password)) throw violation("Password must not contain spaces.");
}
