import { isObject, type JsonObject } from "@kestrin/client";
import { readJson } from "@/utils/readJson";

/** The brand backend answered, and the answer is no. `failureOf` tells what that means. */
export class KestrinBackendException extends Error {
  override name = "KestrinBackendException";
  readonly status: number;
  readonly body: string;
  /** The body as the object that it often is, with `error`, `details`, `why` or `message`; else empty. */
  readonly reply: JsonObject;
  /** The page of a proxy or a public network, which speaks for itself alone. */
  readonly isForeign: boolean;
  /** For so many milliseconds it doesn't want to be asked again. */
  readonly retryAfter: number | undefined;

  constructor(status: number, body: string, retryAfter?: number) {
    super(`The brand backend answered ${status}`);
    this.status = status;
    this.body = body;
    const reply = readJson(body);
    this.reply = isObject(reply) ? reply : {};
    this.isForeign = body.trim() !== "" && !isObject(reply);
    this.retryAfter = retryAfter;
  }
}
