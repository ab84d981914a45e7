import { KestrinBackendException } from "./KestrinBackendException";
import { whyNotDone } from "./whyNotDone";

/** For calls of the brand backend whose refusals differ by their status alone. */
export const whyByStatus =
  (fallback: string, sentences: Readonly<Record<number, string>> = {}) =>
  (error: unknown): string =>
    error instanceof KestrinBackendException
      ? (sentences[error.status] ?? fallback)
      : whyNotDone(error, fallback);
