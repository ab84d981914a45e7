/*
 * Turns a device's raw HTTP replies into small typed results, so that the rest of the update
 * needn't know field names or status codes. A reply is first built from the status and the text,
 * then passed to the reader for the request that was made. Most readers also take undefined, which
 * stands for no answer at all. Fields that are missing get a default instead of causing an error.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

export interface Reply {
  readonly status: number;
  readonly body: JsonObject;
}

/** A sign-in that waits until somebody approves it. */
export interface PendingSignIn {
  readonly id: string;
  /** The backend derives the approval code from it. */
  readonly challenge: string;
  /** In seconds. */
  readonly expiresIn: number;
  /** An administrator can approve it on the web. */
  readonly cloud: boolean;
  /** The device's BOOT button approves it. */
  readonly button: boolean;
}

/**
 * The outcome tells which other fields exist, so check it before reading the pending sign-in or
 * the wait.
 */
export type SignInResult =
  | { readonly outcome: "ok" | "wrongPassword" | "unreachable" }
  | { readonly outcome: "approve"; readonly pending: PendingSignIn }
  | { readonly outcome: "lockedOut"; readonly retryAfter: number };

export type PendingResult =
  | { readonly outcome: "approved" | "denied" | "expired" | "unreachable" }
  | { readonly outcome: "waiting"; readonly expiresIn: number }
  | { readonly outcome: "badCode"; readonly tries: number };

export interface DeviceStatus {
  /** May be empty. */
  readonly board: string;
  readonly fw: string;
}

export interface OtaState {
  readonly busy: boolean;
  readonly locked: boolean;
  readonly lockReason: string;
}

export type InstallResult =
  | { readonly outcome: "accepted" | "noAnswer" }
  | { readonly outcome: "failed"; readonly message: string };

const textOf = (value: unknown) => read.asText(value) ?? "";
/**
 * Accepts true and the number 1. Anything else counts as off, even the text "true".
 */
const isOn = (value: unknown) => value === true || value === 1;
/**
 * Cuts decimals off, so 12.9 becomes 12, and uses the second argument where no number can be read.
 */
const count = (value: unknown, otherwise: number) => Math.trunc(read.decimal(value) ?? otherwise);

export const replyOf = (status: number, text: string): Reply => ({
  status,
  body: read.object(read.json(text)),
});

/**
 * An empty result means no token, so callers can test it like a boolean. A token in a reply with
 * another status than 200 is ignored.
 */
export const tokenIn = (reply: Reply | undefined): string =>
  reply?.status === 200 ? textOf(reply.body["token"]) : "";

export const readSignIn = (reply: Reply | undefined): SignInResult => {
  if (!reply) return { outcome: "unreachable" };
  const { status, body } = reply;
  if (tokenIn(reply)) return { outcome: "ok" };
  if (status === 202 && body["status"] === "approve") {
    const pending = {
      id: textOf(body["pending"]),
      challenge: textOf(body["challenge"]),
      expiresIn: count(body["expiresIn"], 300),
      cloud: isOn(body["cloud"]),
      button: isOn(body["button"]),
    };
    return { outcome: "approve", pending };
  }
  // The wait is taken from the message text: "retry in 45 s" gives 45. Without such a number it is
  // 60 seconds.
  if (status === 429)
    return { outcome: "lockedOut", retryAfter: Number(/(\d+)\s*s/.exec(textOf(body["msg"]))?.[1] ?? 60) };
  // Whatever wasn't recognised ends up as unreachable, such as a 500 or a 200 without a token.
  return { outcome: status === 401 ? "wrongPassword" : "unreachable" };
};

export const readPending = (reply: Reply | undefined): PendingResult => {
  if (!reply) return { outcome: "unreachable" };
  const { body } = reply;
  if (tokenIn(reply)) return { outcome: "approved" };
  // This goes by the body alone, whatever the status. A missing count reads as no tries left.
  if (body["error"] === "bad_code") return { outcome: "badCode", tries: count(body["tries"], 0) };
  if (body["status"] === "waiting") return { outcome: "waiting", expiresIn: count(body["expiresIn"], 0) };
  // Any other answer counts as expired, even a server error. Just a missing reply is unreachable.
  return { outcome: body["status"] === "denied" ? "denied" : "expired" };
};

/**
 * The version is required, and null counts as missing. The board may be absent and then becomes an
 * empty text.
 */
export const readStatus = (reply: Reply | undefined): DeviceStatus | undefined =>
  reply?.status === 200 && (reply.body["fw"] ?? undefined) !== undefined
    ? { board: textOf(reply.body["board"]), fw: textOf(reply.body["fw"]) }
    : undefined;

export const readOtaState = (reply: Reply | undefined): OtaState | undefined => {
  if (reply?.status !== 200) return undefined;
  const ota = read.object(reply.body["ota"]);
  return {
    busy: isOn(reply.body["busy"]),
    locked: isOn(ota["lock"]),
    lockReason: textOf(ota["lock_reason"]),
  };
};

/**
 * Unlike the other readers it needs a reply, so the caller has to deal with a request that got
 * none.
 */
export const readInstall = ({ status, body }: Reply): InstallResult => {
  // The reply was cut off, perhaps by the restart. The version that comes back shows whether it worked.
  if (status === 200 && Object.keys(body).length === 0) return { outcome: "noAnswer" };
  // Status 200 isn't enough, the body must confirm it too. A 500 with an empty body gives the
  // message "HTTP 500".
  return status === 200 && body["status"] === "success"
    ? { outcome: "accepted" }
    : { outcome: "failed", message: textOf(body["msg"] ?? body["error"]) || `HTTP ${status}` };
};
