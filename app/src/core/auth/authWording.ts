import { S } from "@/generated/S";
import { itsOwn, whyNotDone, type Words } from "@/utils/services/failure/whyNotDone";

/** Why a sign-in was refused, as one sentence. */
export const signInProblem = (error: unknown): string =>
  whyNotDone(error, S.unknownError, {
    unanswered: S.cwNetwork,
    // Only the server's own text says what to do about an expired password.
    credentialsExpired: itsOwn,
    jwtTokenExpired: itsOwn,
    401: (_, said) => {
      if (/not active/i.test(said)) return S.rpNotActive;
      return /locked/i.test(said) ? S.loginLocked : S.loginWrongCredentials;
    },
    429: S.loginTooMany,
    said: itsOwn,
  });

/** Why a second factor was not loaded, saved or asked to send a code. */
export const factorProblem = (error: unknown, words: Words = {}): string =>
  whyNotDone(error, S.rstError(S.unknownError), {
    unanswered: S.cwNetwork,
    429: S.verificationCodeManyRequest,
    said: (_, said) => (said ? S.rstError(said) : undefined),
    ...words,
  });

/** Why a one-time code was not accepted. */
export const codeProblem = (error: unknown): string =>
  factorProblem(error, { 400: S.verificationCodeInvalid });

/** Why the link to a new password was not sent. */
export const resetProblem = (error: unknown): string =>
  whyNotDone(error, S.rpNotSent, { unanswered: S.cwNetwork, 429: S.rpTooMany });
