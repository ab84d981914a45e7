import { OrvantaError } from "@kestrin/client";
import { isTimeout } from "./inTime";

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
