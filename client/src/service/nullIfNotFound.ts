import { OrvantaError } from "../error/OrvantaError";
import type { RequestConfig } from "../http/request";
import type { Reader } from "../model/read";

/**
 * Reads a reply that may be empty: no body, or "not found", gives `null`. A missing item is no error worth a toast, so
 * failures only go to the caller unless the config says otherwise.
 */
export const nullIfNotFound = async <T>(
  read: Reader<T>,
  request: (config: RequestConfig) => Promise<unknown>,
  config: RequestConfig = { ignoreErrors: true },
): Promise<T | null> => {
  try {
    const body = await request(config);
    return body === undefined || body === null ? null : read(body);
  } catch (error) {
    if (error instanceof OrvantaError && error.errorCode === "itemNotFound") return null;
    throw error;
  }
};
