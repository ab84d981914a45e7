import { isObject } from "@kestrin/client";
import { sameJson } from "./sameJson";

const secretName = '(pass|[^"]*(passw|passphrase|secret|token|psk)[^"]*)';
const isSecret = new RegExp(`^${secretName}$`, "i");
const isJsonWithSecret = new RegExp(`"${secretName}"\\s*:`, "i");

/** Settings contain passwords, in fields whose names say so. */
export const withoutSecretFields = (value: unknown): unknown => {
  if (typeof value === "string" && isJsonWithSecret.test(value)) return "";
  if (Array.isArray(value)) return value.map(withoutSecretFields);
  if (!isObject(value)) return value;
  const open = Object.entries(value).filter(([name]) => !isSecret.test(name));
  return Object.fromEntries(open.map(([name, held]) => [name, withoutSecretFields(held)]));
};

/** Puts the secrets of what is stored `now` back into what was kept without them: a list is saved as a whole. */
export const withSecretsOf = <T>(value: T, now: unknown): T => {
  const isOf = (one: unknown, stored: unknown) => sameJson(one, withoutSecretFields(stored));
  const fill = (value: unknown, now: unknown): unknown => {
    if (isOf(value, now)) return now;
    if (Array.isArray(value) && Array.isArray(now))
      return value.map((entry, place) => {
        const same = [now[place], ...now].find((stored) => isOf(entry, stored));
        // What stands in its place may be another entry.
        return same ?? (value.some((other) => isOf(other, now[place])) ? entry : fill(entry, now[place]));
      });
    if (!isObject(value) || !isObject(now)) return value;
    const secrets = Object.entries(now).filter(([name]) => isSecret.test(name));
    const open = Object.entries(value).map(([name, held]) => [name, fill(held, now[name])]);
    return Object.fromEntries([...secrets, ...open]);
  };
  return fill(value, now) as T;
};
