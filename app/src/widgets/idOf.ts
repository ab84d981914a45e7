import { isObject } from "@kestrin/client";
import type { Key } from "react";

/** Identifies an item in its list; undefined if it has no `id`. */
export const idOf = (item: unknown): Key | undefined => {
  const id = isObject(item) ? item["id"] : undefined;
  // The platform's ids are objects around the text.
  return typeof id === "string" || typeof id === "number" ? id : isObject(id) ? idOf(id) : undefined;
};
