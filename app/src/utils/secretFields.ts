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

/**
 * Puts the secrets of what is stored `now` back into edits that were kept without them: a list is saved as a whole. Where
 * an entry with a secret was changed or deleted, `before` stays without them, so that the save asks.
 */
export const withSecretsOf = <T>({ before, draft }: { before: T; draft: T }, now: T) => {
  const isOf = (one: unknown) => (stored: unknown) => sameJson(one, withoutSecretFields(stored));
  let isWhole = true;
  const fill = (value: unknown, now: unknown): unknown => {
    if (isOf(value)(now)) return now;
    if (Array.isArray(value) && Array.isArray(now)) {
      isWhole &&= now.every((stored) => [...value, stored].some((one) => isOf(one)(stored)));
      return value.map((entry, place) => [now[place], ...now].find(isOf(entry)) ?? entry);
    }
    if (!isObject(value) || !isObject(now)) return value;
    const secrets = Object.entries(now).filter(([name]) => isSecret.test(name));
    const open = Object.entries(value).map(([name, held]) => [name, fill(held, now[name])]);
    return Object.fromEntries([...secrets, ...open]);
  };
  const filled = fill(draft, now) as T;
  return { draft: filled, before: isWhole ? (fill(before, now) as T) : before };
};
