import { isObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { isConnectionError } from "@/utils/services/failure/failureOf";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";

export interface NewAccount {
  readonly kind: "home" | "business";
  readonly firstName: string;
  readonly lastName: string;
  /** Empty for a home. */
  readonly company: string;
  readonly email: string;
  /** With the country code. */
  readonly phone: string;
}

/** Asks for an account. It may have to wait until somebody has approved it. */
export const signUp = async (
  backend: Pick<KestrinBackend, "callPublic">,
  path: string,
  account: NewAccount,
): Promise<{ readonly isPending: boolean }> => {
  const reply = await backend.callPublic("POST", path, account);
  return { isPending: isObject(reply) && reply["pending"] === true };
};

export const signUpProblem = (error: unknown): string => {
  if (isConnectionError(error)) return S.cwNetwork;
  const status = error instanceof KestrinBackendException ? error.status : undefined;
  if (status === 403) return S.suErrClosed;
  return status === 429 ? S.suErrBusy : S.suErrFailed;
};
