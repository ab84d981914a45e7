import { isObject, type JsonObject } from "@kestrin/client";

const objectIn = (text: string): JsonObject => {
  try {
    const value: unknown = JSON.parse(text);
    return isObject(value) ? value : {};
  } catch {
    return {};
  }
};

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
    this.reply = objectIn(body);
  }
}
