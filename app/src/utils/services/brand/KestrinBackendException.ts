import { isObject, type JsonObject } from "@kestrin/client";
import { readJson } from "@/utils/readJson";

/** The brand backend didn't do what it was asked for. `failureOf` tells what that means. */
export class KestrinBackendException extends Error {
  override name = "KestrinBackendException";
  readonly status: number;
  /**
   * What it says, with `error`, `details`, `why` or `message`, if anything. Undefined where a proxy or a public network
   * has answered in its place.
   */
  readonly reply: JsonObject | undefined;
  /** For so many milliseconds it doesn't want to be asked again. */
  readonly retryAfter: number | undefined;

  constructor(status: number, body: string, retryAfter?: number) {
    super(`The brand backend answered ${status}`);
    this.status = status;
    const reply = body.trim() === "" ? {} : readJson(body);
    this.reply = isObject(reply) ? reply : undefined;
    this.retryAfter = retryAfter;
  }
}
