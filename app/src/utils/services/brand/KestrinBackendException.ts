import { isObject, type JsonObject } from "@kestrin/client";
import { readJson } from "@/utils/readJson";

/** The brand backend refused a call or failed. `failureOf` says what that means. */
export class KestrinBackendException extends Error {
  override name = "KestrinBackendException";
  readonly status: number;
  /**
   * Its reply, with `error`, `details`, `why` or `message`, if any. Undefined if a proxy or a public network has
   * answered in its place.
   */
  readonly reply: JsonObject | undefined;
  /** How many milliseconds it wants to be left alone. */
  readonly retryAfter: number | undefined;

  constructor(status: number, body: string, retryAfter?: number) {
    super(`The brand backend answered ${status}`);
    this.status = status;
    const reply = body.trim() === "" ? {} : readJson(body);
    this.reply = isObject(reply) ? reply : undefined;
    this.retryAfter = retryAfter;
  }
}
