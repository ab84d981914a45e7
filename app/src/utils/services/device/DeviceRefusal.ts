import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

/** The device answered, and the answer is no. */
export class DeviceRefusal extends Error {
  override name = "DeviceRefusal";
  readonly reply: JsonObject;
  /** The device's own words, where it has any. */
  readonly said: string | undefined;

  constructor(reply: JsonObject) {
    // Without the reply, which may repeat a secret and must reach no log.
    super("The device refused");
    this.reply = reply;
    this.said = [reply["msg"], reply["message"], reply["error"], reply["reason"]]
      .map(read.trimmed)
      .find(Boolean);
  }
}
