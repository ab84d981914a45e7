import { OrvantaError } from "@kestrin/client";
import { isTimeout } from "./inTime";
import { KestrinBackendException } from "./services/brand/KestrinBackendException";
import { DeviceRefusal } from "./services/device/DeviceRefusal";

const unreachable = [
  "connection timed out",
  "connection timeout",
  "connect timeout",
  "failed host lookup",
  "network is unreachable",
  "no address associated with hostname",
];

/** The one test that tells "the server can't be reached" from every other failure. */
export const isConnectionError = (error: unknown): boolean => {
  if (isTimeout(error)) return true;
  if (!(error instanceof OrvantaError) || error.errorCode !== "general") return false;
  const message = error.message.toLowerCase();
  return message === "unable to connect" || unreachable.some((sign) => message.includes(sign));
};

const gatewayAlone = new Set([502, 503, 504]);

/**
 * Whether a load heard nothing of its server: it is out of reach, or a gateway or a public network answered for it. All
 * that a page shows is then old together.
 */
export const isUnanswered = (error: unknown): boolean => {
  if (error instanceof KestrinBackendException) return gatewayAlone.has(error.status);
  if (!(error instanceof OrvantaError)) return isTimeout(error);
  const { errorCode, replyStatus } = error;
  return replyStatus === undefined ? errorCode === "general" : gatewayAlone.has(replyStatus);
};

/** The server said no, and would say it again. Any other failure may be over in a minute. */
export const isRefusal = (status = 0): boolean =>
  status >= 400 && status < 500 && status !== 408 && status !== 429;

/**
 * Whether it is worth asking again: after no answer, half a reply, the page of a public network, or a gateway that
 * answers for a server that is down. Not after a no.
 */
export const mayPass = (error: unknown): boolean => {
  const isAnswer = error instanceof KestrinBackendException || error instanceof OrvantaError;
  return !(error instanceof DeviceRefusal || (isAnswer && isRefusal(error.status)));
};
