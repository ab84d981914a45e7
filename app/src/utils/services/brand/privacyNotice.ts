import { isObject } from "@kestrin/client";
import type { KestrinBackend } from "./KestrinBackend";

export interface Consent {
  readonly version: string;
  /** Whether AI features may see the account's data. */
  readonly ai: boolean;
  readonly at: Date | undefined;
}

export interface PrivacyNotice {
  readonly version: string;
  /** The app is not to be used before the user has agreed. */
  readonly needsConsent: boolean;
  /** To this notice or an earlier one. */
  readonly consent: Consent | undefined;
  readonly responseDays: number;
  /** Who answers questions; empty when the backend names nobody. */
  readonly contact: string;
}

const textOf = (value: unknown) =>
  typeof value === "string" ? value : typeof value === "number" ? String(value) : "";

const dateOf = (value: unknown) => {
  const time = typeof value === "string" ? Date.parse(value) : NaN;
  return Number.isNaN(time) ? undefined : new Date(time);
};

export const readPrivacyNotice = (json: unknown): PrivacyNotice => {
  const reply = isObject(json) ? json : {};
  const { consent, responseDays } = reply;
  return {
    version: textOf(reply["version"]),
    needsConsent: reply["needsConsent"] === true,
    consent: isObject(consent)
      ? { version: textOf(consent["version"]), ai: consent["ai"] === true, at: dateOf(consent["at"]) }
      : undefined,
    responseDays: typeof responseDays === "number" ? Math.trunc(responseDays) : 30,
    contact: textOf(reply["contact"]),
  };
};

/** What the account has agreed to. */
export const fetchPrivacyNotice = async (backend: Pick<KestrinBackend, "get">) =>
  readPrivacyNotice(await backend.get("/api/privacy/notice"));
