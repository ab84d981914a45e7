import { isObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { KestrinBackend } from "./KestrinBackend";

export type PrivacyNotice = Readonly<ReturnType<typeof readPrivacyNotice>>;

export const readPrivacyNotice = (json: unknown) => {
  const { version, needsConsent, consent, responseDays, contact } = read.objectOrFail(json);
  return {
    version: read.asText(version) ?? "",
    /** The app is not to be used before the user has agreed. */
    needsConsent: needsConsent === true,
    /** To this notice or an earlier one. */
    consent: isObject(consent)
      ? {
          version: read.asText(consent["version"]) ?? "",
          /** Whether AI features may see the account's data. */
          ai: consent["ai"] === true,
          at: read.time(read.text(consent["at"])),
        }
      : undefined,
    responseDays: read.whole(responseDays) ?? 30,
    /** The contact for questions; empty if the backend names none. */
    contact: read.asText(contact) ?? "",
  };
};

/** What the account has agreed to. */
export const fetchPrivacyNotice = async (backend: Pick<KestrinBackend, "get">) =>
  readPrivacyNotice(await backend.get("/api/privacy/notice"));
