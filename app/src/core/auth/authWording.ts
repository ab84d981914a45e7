import { OrvantaError } from "@kestrin/client";
import { S } from "@/generated/S";
import { isConnectionError } from "@/utils/connectionError";

const messageOf = (error: unknown) => (error instanceof OrvantaError && error.message) || S.unknownError;

/** Why a sign-in was refused, as one sentence. */
export const signInProblem = (error: unknown): string => {
  if (isConnectionError(error)) return S.cwNetwork;
  if (!(error instanceof OrvantaError)) return S.unknownError;
  if (error.status === 429) return S.loginTooMany;
  // Only the server's own words tell what to do about an expired password.
  if (error.status !== 401 || error.errorCode === "credentialsExpired") return messageOf(error);
  return /locked/i.test(error.message) ? S.loginLocked : S.loginWrongCredentials;
};

/** Why a one-time code was not accepted, or not sent. */
export const codeProblem = (error: unknown): string => {
  if (isConnectionError(error)) return S.cwNetwork;
  const status = error instanceof OrvantaError ? error.status : undefined;
  if (status === 429) return S.verificationCodeManyRequest;
  return status === 400 ? S.verificationCodeInvalid : S.rstError(messageOf(error));
};

/** Why the link to a new password was not sent. */
export const resetProblem = (error: unknown): string => {
  if (isConnectionError(error)) return S.cwNetwork;
  return error instanceof OrvantaError && error.status === 429 ? S.rpTooMany : S.rpNotSent;
};
