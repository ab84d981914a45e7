import { isObject } from "@kestrin/client";
import * as read from "./read";

/** Of all devices that are named anywhere in it. */
export const deviceIdsIn = (value: unknown): string[] => {
  if (!isObject(value)) return read.list(value).flatMap(deviceIdsIn);
  return [...read.texts([value["deviceId"]]), ...Object.values(value).flatMap(deviceIdsIn)];
};
