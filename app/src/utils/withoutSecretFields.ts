/*
 * Copies a value of any depth and drops each object field with a secret name, going through arrays
 * and nested objects.
 */
import { isObject } from "@kestrin/client";

/**
 * `pass` counts only as the whole name, so `compass` stays, while `mqttPassword` matches by its
 * `passw`.
 */
const secretName = '(pass|[^"]*(passw|passphrase|secret|token|psk)[^"]*)';
const isSecret = new RegExp(`^${secretName}$`, "i");
const isJsonWithSecret = new RegExp(`"${secretName}"\\s*:`, "i");

/** Settings contain passwords, in fields whose names say so. */
export const withoutSecretFields = (value: unknown): unknown => {
  // JSON inside a string isn't parsed: one secret field empties the whole string.
  if (typeof value === "string" && isJsonWithSecret.test(value)) return "";
  if (Array.isArray(value)) return value.map(withoutSecretFields);
  if (!isObject(value)) return value;
  const open = Object.entries(value).filter(([name]) => !isSecret.test(name));
  return Object.fromEntries(open.map(([name, held]) => [name, withoutSecretFields(held)]));
};
