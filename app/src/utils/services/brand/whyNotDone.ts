import { OrvantaError } from "@kestrin/client";
import { S } from "@/generated/S";
import { isConnectionError } from "@/utils/connectionError";
import { KestrinBackendException } from "./KestrinBackendException";

const isTimeout = (error: unknown) => error instanceof DOMException && error.name === "TimeoutError";

/**
 * One sentence for a call that failed, of the brand backend or of the platform. `fallback` says what did not
 * work; `gone`, that the thing isn't there any more.
 */
export const whyNotDone = (error: unknown, fallback: string, { gone }: { gone?: string } = {}): string => {
  if (isTimeout(error)) return S.cmTimeout;
  if (isConnectionError(error)) return S.cmOffline;
  const isBrand = error instanceof KestrinBackendException;
  if (!isBrand && !(error instanceof OrvantaError)) return fallback;
  if (error.status === 403 || (!isBrand && error.errorCode === "permissionDenied")) return S.cmNoAccess;
  if (isBrand && error.status === 404 && gone !== undefined) return gone;
  return (error.status ?? 0) >= 500 ? S.cmServerProblem : fallback;
};
