import { FormatError, OrvantaError, UnsupportedVersionError } from "@kestrin/client";
import { S } from "@/generated/S";
import { isConnectionError } from "@/utils/services/failure/failureOf";

/** The server's own words. */
const messageOf = (error: unknown) => (error instanceof OrvantaError && error.message) || S.unknownError;

/**
 * Nobody answered, or only somebody in the server's place, whose words help nobody: "502: Bad Gateway". Nor does a
 * reply that is empty or can't be read.
 */
const outage = (error: unknown): string | undefined => {
  if (isConnectionError(error)) return S.cwNetwork;
  if (error instanceof FormatError) return S.cmServerProblem;
  if (!(error instanceof OrvantaError) || error instanceof UnsupportedVersionError) return undefined;
  const { isFromPlatform, errorCode, replyStatus = errorCode === "general" ? 500 : 0 } = error;
  return !isFromPlatform && replyStatus >= 500 ? S.cmServerProblem : undefined;
};

/** Why a sign-in was refused, as one sentence. */
export const signInProblem = (error: unknown): string => {
  const out = outage(error);
  if (out) return out;
  if (!(error instanceof OrvantaError)) return S.unknownError;
  if (error.status === 429) return S.loginTooMany;
  // Only the server's own words tell what to do about an expired password.
  if (error.status !== 401 || error.errorCode === "credentialsExpired") return messageOf(error);
  return /locked/i.test(error.message) ? S.loginLocked : S.loginWrongCredentials;
};

const isRefusal = (error: unknown, status: number) =>
  error instanceof OrvantaError && error.status === status;

/** Why a second factor was not loaded, saved or asked to send a code. */
export const factorProblem = (error: unknown): string =>
  outage(error) ?? (isRefusal(error, 429) ? S.verificationCodeManyRequest : S.rstError(messageOf(error)));

/** Why a one-time code was not accepted. */
export const codeProblem = (error: unknown): string =>
  isRefusal(error, 400) ? S.verificationCodeInvalid : factorProblem(error);

/** Why the link to a new password was not sent. */
export const resetProblem = (error: unknown): string => {
  if (isConnectionError(error)) return S.cwNetwork;
  return error instanceof OrvantaError && error.status === 429 ? S.rpTooMany : S.rpNotSent;
};
