import type { JsonObject } from "@kestrin/client";
import { fromBase64 } from "@/platform/files/base64";
import * as read from "@/utils/read";

/** A panel sends an object as such or as its JSON text. */
export const members = (value: unknown): JsonObject => read.object(read.json(value));

export const text = (value: unknown): string => read.asText(value) ?? "";

/** The whole part of a number, or a text of digits; else 0. */
export const integer = (value: unknown): number => read.integer(value) ?? 0;

/** The picture in a reply's `image`, which comes as bare base64 or as a data URL. */
export const screenshotBytes = (reply: unknown): Uint8Array<ArrayBuffer> | undefined => {
  const image = read.text(members(reply)["image"])?.replace(/^data:[^,]*,/, "");
  try {
    return image ? fromBase64(image) : undefined;
  } catch {
    return undefined;
  }
};
