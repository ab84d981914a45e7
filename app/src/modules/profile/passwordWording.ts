import type { UserPasswordPolicy } from "@kestrin/client";
import { ruleProblem } from "@/core/auth/passwordRules";
import { S } from "@/generated/S";
import { failureOf, isUnanswered } from "@/utils/services/failure/failureOf";

export interface Passwords {
  readonly current: string;
  readonly wanted: string;
  readonly again: string;
}

/** A sentence for each field that is wrong, and for the whole form. */
export type PasswordProblems = Partial<Record<keyof Passwords | "form", string | undefined>>;

/** What can be checked without the server. */
export const passwordProblems = (
  { current, wanted, again }: Passwords,
  policy?: UserPasswordPolicy | null,
): PasswordProblems => ({
  current: current ? undefined : S.pwCurrentRequired,
  wanted: !wanted ? S.newPasswordRequireText : wanted === current ? S.pwSame : ruleProblem(wanted, policy),
  again: !again ? S.newPassword2RequireText : again === wanted ? undefined : S.pwMismatch,
});

/** The server's reasons differ only in their English text. */
export const passwordRefusal = (error: unknown): PasswordProblems => {
  const { status, said = "", codes } = failureOf(error);
  if (isUnanswered(error)) return { form: S.pwNetwork };
  if (status !== 400) return { form: S.pwFailed };
  if (/current password/i.test(said)) return { current: S.pwWrongCurrent };
  if (/different from/i.test(said)) return { wanted: S.pwSame };
  if (/already used/i.test(said)) return { wanted: S.pwUsedBefore };
  return codes?.includes("passwordViolation") ? { wanted: said } : { form: S.pwFailed };
};
