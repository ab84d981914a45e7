import { isObject, type JsonObject } from "@kestrin/client";
import { readJson } from "@/utils/readJson";

/** The brand backend answered, and the answer is no. */
export class KestrinBackendException extends Error {
  override name = "KestrinBackendException";
  readonly status: number;
  readonly body: string;
  /** The body as the object that it often is, with `error`, `details`, `why` or `message`; else empty. */
  readonly reply: JsonObject;

  constructor(status: number, body: string) {
    super(`The brand backend answered ${status}`);
    this.status = status;
    this.body = body;
    const reply = readJson(body);
    this.reply = isObject(reply) ? reply : {};
  }
}
