import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "./read";

/** It, and all objects anywhere in it. */
export const objectsIn = (value: unknown): JsonObject[] =>
  isObject(value) ? [value, ...Object.values(value).flatMap(objectsIn)] : read.list(value).flatMap(objectsIn);

/** Of all devices that are named anywhere in it. */
export const deviceIdsIn = (value: unknown): string[] =>
  read.texts(objectsIn(value).map(({ deviceId }) => deviceId));
