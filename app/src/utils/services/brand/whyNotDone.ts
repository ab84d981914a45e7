import { OrvantaError, type JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { isConnectionError } from "@/utils/connectionError";
import { isTimeout } from "@/utils/inTime";
import { DeviceRefusal } from "../device/DeviceRefusal";
import { HeldBack } from "../kiosk/HeldBack";
import { KestrinBackendException } from "./KestrinBackendException";

interface OwnWords {
  /** That the thing isn't there any more. */
  gone?: string;
  /** That people may not do this. */
  forbidden?: string;
}

/** The server answered that whoever asks lacks the right, which no other try changes; a second step can be made up for. */
export const isForbidden = (error: unknown): boolean =>
  error instanceof KestrinBackendException
    ? error.status === 403 && error.reply["error"] !== "two_factor_required"
    : error instanceof OrvantaError && (error.status === 403 || error.errorCode === "permissionDenied");

/**
 * What a feature says of a failure. Where that would be the same for any other, a device's own words or a missing right
 * are told in place of it: nobody should look for another fault, or try again. Nor was it one that the child lock got no
 * PIN.
 */
export const sayWhy = (error: unknown, why: (error: unknown) => string): string => {
  if (error instanceof HeldBack) return S.wdLockOn;
  const said = why(error);
  if (!said || said !== why(undefined)) return said;
  if (error instanceof DeviceRefusal) return error.said ?? said;
  return isForbidden(error) ? S.cmNoAccess : said;
};

/** What a feature knows of a refusal beyond the missing right, such as the plan that would bring it. */
export const whyForbidden = (error: unknown, why: (error: unknown) => string): string | undefined => {
  const said = why(error);
  return [S.cmNoAccess, why(new KestrinBackendException(403, ""))].includes(said) ? undefined : said;
};

/** One sentence for a call that failed, of the brand backend or of the platform. `fallback` says what did not work. */
export const whyNotDone = (error: unknown, fallback: string, { gone, forbidden }: OwnWords = {}): string => {
  if (error instanceof HeldBack) return S.wdLockOn;
  if (isTimeout(error)) return S.cmTimeout;
  if (isConnectionError(error)) return S.cmOffline;
  const isBrand = error instanceof KestrinBackendException;
  if (!isBrand && !(error instanceof OrvantaError)) return fallback;
  if (error.status === 403 || (!isBrand && error.errorCode === "permissionDenied"))
    return forbidden ?? S.cmNoAccess;
  if (isBrand && error.status === 404 && gone !== undefined) return gone;
  return (error.status ?? 0) >= 500 ? S.cmServerProblem : fallback;
};

/** The same, but a server that refused in words of its own has the say. */
export const backendMessage = (error: unknown, fallback = S.cmSomethingWrong): string => {
  const reply = error instanceof KestrinBackendException ? error.reply : {};
  const isWorded =
    error instanceof OrvantaError && !isConnectionError(error) && !error.message.trim().startsWith("[");
  const said = isWorded ? error.message.trim() : (reply["message"] ?? reply["error"]);
  return typeof said === "string" && said.trim() ? said : whyNotDone(error, fallback);
};

/** A feature's sentences by the code of a refusal. One that needs the reply's details is a function of the reply. */
export type Refusals = Readonly<Record<string, string | ((reply: JsonObject) => string)>>;

/** The feature's own sentence for a refusal of the brand backend that it knows; else that of `whyNotDone`. */
export const whyRefused = (
  error: unknown,
  refusals: Refusals,
  fallback: string,
  options?: OwnWords,
): string => {
  const reply = error instanceof KestrinBackendException ? error.reply : {};
  const code = [reply["error"], reply["why"]].find(
    (said): said is string => typeof said === "string" && Object.hasOwn(refusals, said),
  );
  const sentence = code === undefined ? undefined : refusals[code];
  return typeof sentence === "function"
    ? sentence(reply)
    : (sentence ?? whyNotDone(error, fallback, options));
};
