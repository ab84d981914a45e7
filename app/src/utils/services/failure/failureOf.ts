import { FormatError, isTimeout, OrvantaError, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { KestrinBackendException } from "../brand/KestrinBackendException";
import { DeviceRefusal } from "../device/DeviceRefusal";
import { HeldBack } from "../kiosk/HeldBack";

export type FailureKind =
  /** No answer. The request may have been carried out. */
  | "unanswered"
  /** A temporary failure: the server can't answer just now, or something else has answered in its place. */
  | "trouble"
  /** The server or the device said no, and would say it again. */
  | "refused"
  | "forbidden"
  | "gone"
  /** Nobody entered the PIN of the child lock, and nothing was sent. */
  | "held"
  /** A fault of the app or the phone. */
  | "fault";

interface Failure {
  readonly kind: FailureKind;
  readonly status?: number | undefined;
  /** The server's or the device's own text. */
  readonly said?: string | undefined;
  /** The device itself has answered, and the answer is no. */
  readonly isDevice?: boolean;
  /** The device was offline and didn't receive the request. */
  readonly isAway?: boolean;
  /** The server's error codes, the most specific first. */
  readonly codes?: readonly string[] | undefined;
  readonly reply?: JsonObject;
  /** How many milliseconds the server wants to be left alone. */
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
  // If something else has answered in its place, the status says nothing about the request.
  if (!reply) return { kind: "trouble", wait };
  // The user can still set up the second step.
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

/** The only place that decides what a failure means, whatever was thrown. */
export const failureOf = (error: unknown): Failure => {
  if (error instanceof HeldBack) return { kind: "held" };
  if (error instanceof DeviceRefusal)
    return { kind: "refused", said: error.said, reply: error.reply, isDevice: true };
  if (error instanceof KestrinBackendException) return ofBackend(error);
  if (error instanceof OrvantaError) return ofPlatform(error);
  if (isTimeout(error)) return { kind: "unanswered" };
  return { kind: error instanceof FormatError ? "trouble" : "fault" };
};

/** The server or the device refused, as opposed to a missing answer or a failure of its own. */
export const isRefused = (error: unknown): boolean =>
  ["refused", "forbidden", "gone"].includes(failureOf(error).kind);

/** Whether a retry makes sense. */
export const mayPass = (error: unknown): boolean => !isRefused(error) && failureOf(error).kind !== "held";

/** There is no final answer: a command that stops something is sent again. */
export const isUndecided = (error: unknown): boolean =>
  ["unanswered", "trouble"].includes(failureOf(error).kind);

/** Without an answer the request may have been carried out. After a 429 it surely wasn't. */
export const mayBeDone = (error: unknown): boolean => isUndecided(error) && failureOf(error).status !== 429;

/** The server itself didn't answer, so everything on a page is equally old. */
export const isUnanswered = (error: unknown): boolean => {
  const { kind, status = 502 } = failureOf(error);
  return kind === "unanswered" || (kind === "trouble" && [502, 503, 504].includes(status));
};

/** The server is out of reach, as opposed to every other failure. */
export const isConnectionError = (error: unknown): boolean => failureOf(error).kind === "unanswered";

/** The user lacks the right, which no retry changes. */
export const isForbidden = (error: unknown): boolean => failureOf(error).kind === "forbidden";

export const isGone = (error: unknown): boolean => failureOf(error).kind === "gone";

/** It doesn't exist, or not for this user. */
export const isMissing = (error: unknown): boolean => isGone(error) || isForbidden(error);

export const isDeviceNo = (error: unknown): boolean => failureOf(error).isDevice === true;

/** A call failed because the device was offline, or may have been. */
export const isDeviceOffline = (error: unknown): boolean =>
  isTimeout(error) || failureOf(error).isAway === true;

/** For `catch`: replaces such a failure with a value. Any other failure is thrown again. */
export const when =
  <T>(isSuch: (error: unknown) => boolean, instead: T) =>
  (error: unknown): T => {
    if (isSuch(error)) return instead;
    throw error;
  };
