/*
 * Sends the details of a new account to the server without a session, and puts a failure into
 * words.
 */
import { isObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";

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

/** Requests an account, which may have to be approved first. */
export const signUp = async (
  backend: Pick<KestrinBackend, "callPublic">,
  path: string,
  account: NewAccount,
): Promise<{ readonly isPending: boolean }> => {
  // Only a literal `true` counts as pending. An empty reply, or one that isn't an object, gives
  // `isPending: false` and not an error.
  const reply = await backend.callPublic("POST", path, account);
  return { isPending: isObject(reply) && reply["pending"] === true };
};

/**
 * A 429, too many requests, has its own text; failures without a special one get the general
 * `S.suErrFailed`.
 */
export const signUpProblem = (error: unknown): string =>
  whyNotDone(error, S.suErrFailed, { unanswered: S.cwNetwork, forbidden: S.suErrClosed, 429: S.suErrBusy });
