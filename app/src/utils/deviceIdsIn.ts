import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "./read";

/** The value itself, if it is an object, and all objects inside it. */
export const objectsIn = (value: unknown): JsonObject[] =>
  isObject(value) ? [value, ...Object.values(value).flatMap(objectsIn)] : read.list(value).flatMap(objectsIn);

/** The ids of all devices that are named anywhere in a value. */
export const deviceIdsIn = (value: unknown): string[] =>
  read.texts(objectsIn(value).map(({ deviceId }) => deviceId));
