import { S } from "@/generated/S";
import { whyNotDone } from "../failure/whyNotDone";

/**
 * Why a command to a device was not done, told alike everywhere: in the device's own words, where it has any, or that
 * a right or the device is missing; else in the sentence that the page has for it.
 */
export const whyNotSwitched = (error: unknown, name: string, fallback = S.dvCantReach(name)): string =>
  whyNotDone(error, fallback, {
    device: (_, said) => (said ? [name, said].filter(Boolean).join(": ") : undefined),
    gone: S.cwGoneAny,
    401: S.cmNoAccess,
    unanswered: fallback,
    trouble: fallback,
  });
