import { FormatError, isTimeout, OrvantaError, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { KestrinBackendException } from "../brand/KestrinBackendException";
import { DeviceRefusal } from "../device/DeviceRefusal";
import { HeldBack } from "../kiosk/HeldBack";

export type FailureKind =
  /** Nobody has answered. What was asked for may have been done all the same. */
  | "unanswered"
  /** Trouble that passes: the server can't just now, or something on the way has answered in its place. */
  | "trouble"
  /** Whoever was asked said no, and would say it again. */
  | "refused"
  | "forbidden"
  | "gone"
  /** The child lock got no PIN, and nothing has left this phone. */
  | "held"
  /** The app's own, or the phone's. */
  | "fault";

interface Failure {
  readonly kind: FailureKind;
  readonly status?: number | undefined;
  /** What the server or the device says of it in words. */
  readonly said?: string | undefined;
  /** The device itself has answered, and the answer is no. */
  readonly isDevice?: boolean;
  /** The device that was to be asked wasn't there to hear it. */
  readonly isAway?: boolean;
  /** The server's codes for it, the most telling first. */
  readonly codes?: readonly string[] | undefined;
  readonly reply?: JsonObject;
  /** For so many milliseconds the server doesn't want to be asked again. */
  readonly wait?: number | undefined;
}

const noConnection =
  /^unable to connect$|connect(ion)? time(d |)out|failed host lookup|network is unreachable|no address associated with hostname/i;

const kindOfStatus = (status: number): FailureKind => {
  if (status === 403) return "forbidden";
  if (status === 404 || status === 410) return "gone";
  return status >= 400 && status < 500 && status !== 408 && status !== 429 ? "refused" : "trouble";
};

const ofBackend = ({ status, reply, retryAfter: wait }: KestrinBackendException): Failure => {
  // What others answer in its place means nothing for the request.
  if (!reply) return { kind: "trouble", wait };
  // A second step can be made up for.
  const isStep = status === 403 && reply["error"] === "two_factor_required";
  return {
    kind: isStep ? "refused" : kindOfStatus(status),
    status,
    said: read.text(reply["message"] ?? reply["error"]),
    codes: [reply["error"], reply["why"]].filter((code) => typeof code === "string"),
    reply,
    wait,
  };
};

const ofPlatform = (error: OrvantaError): Failure => {
  const { errorCode, replyStatus, isFromPlatform, retryAfter: wait } = error;
  const message = error.message.trim();
  const status = error.status ?? replyStatus;
  if (status === undefined && errorCode === "general")
    return { kind: noConnection.test(message) ? "unanswered" : "trouble", wait };
  const isWorded = (isFromPlatform || replyStatus === undefined) && !message.startsWith("[");
  return {
    kind:
      errorCode === "permissionDenied" ? "forbidden" : status === undefined ? "fault" : kindOfStatus(status),
    status,
    said: isWorded ? read.text(message) : undefined,
    codes: errorCode && [errorCode],
    isAway: [408, 409, 504].includes(status ?? 0) || /timeout|not connected|offline/i.test(message),
    wait,
  };
};

/** The one place that knows what a failure means, whatever was thrown. */
export const failureOf = (error: unknown): Failure => {
  if (error instanceof HeldBack) return { kind: "held" };
  if (error instanceof DeviceRefusal)
    return { kind: "refused", said: error.said, reply: error.reply, isDevice: true };
  if (error instanceof KestrinBackendException) return ofBackend(error);
  if (error instanceof OrvantaError) return ofPlatform(error);
  if (isTimeout(error)) return { kind: "unanswered" };
  return { kind: error instanceof FormatError ? "trouble" : "fault" };
};

/** The server or the device said no, as opposed to saying nothing or having trouble of its own. */
export const isRefused = (error: unknown): boolean =>
  ["refused", "forbidden", "gone"].includes(failureOf(error).kind);

/** Whether it is worth asking again. */
export const mayPass = (error: unknown): boolean => !isRefused(error) && failureOf(error).kind !== "held";

/** No answer to what was asked, or none yet: what stops a thing is asked for again. */
export const isUndecided = (error: unknown): boolean =>
  ["unanswered", "trouble"].includes(failureOf(error).kind);

/** Nobody has said whether it was done, so it may have been. A server in a hurry has said that it wasn't. */
export const mayBeDone = (error: unknown): boolean => isUndecided(error) && failureOf(error).status !== 429;

/** Nothing was heard of the server itself. All that a page shows is then old together. */
export const isUnanswered = (error: unknown): boolean => {
  const { kind, status = 502 } = failureOf(error);
  return kind === "unanswered" || (kind === "trouble" && [502, 503, 504].includes(status));
};

/** The server is out of reach, as opposed to every other failure. */
export const isConnectionError = (error: unknown): boolean => failureOf(error).kind === "unanswered";

/** Whoever asks lacks the right, which no other try changes. */
export const isForbidden = (error: unknown): boolean => failureOf(error).kind === "forbidden";

export const isGone = (error: unknown): boolean => failureOf(error).kind === "gone";

/** There is no such thing, or none for whoever asks. */
export const isMissing = (error: unknown): boolean => isGone(error) || isForbidden(error);

export const isDeviceNo = (error: unknown): boolean => failureOf(error).isDevice === true;

/** A call failed because the device wasn't there to hear it, or nobody knows whether it was. */
export const isDeviceOffline = (error: unknown): boolean =>
  isTimeout(error) || failureOf(error).isAway === true;

/** For `catch`: what stands in for such a failure. Every other one stays a failure. */
export const when =
  <T>(isSuch: (error: unknown) => boolean, instead: T) =>
  (error: unknown): T => {
    if (isSuch(error)) return instead;
    throw error;
  };
