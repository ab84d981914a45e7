import { S } from "@/generated/S";
import { isForbidden } from "../brand/whyNotDone";
import { HeldBack } from "../kiosk/HeldBack";
import { DeviceRefusal, isDenied, isGone } from "./callDevice";

/**
 * Why a command to a device was not done, told alike everywhere: in the device's own words, where it has any, or that
 * a right or the device is missing; else in the sentence that the page has for it.
 */
export const whyNotSwitched = (error: unknown, name: string, fallback = S.dvCantReach(name)): string => {
  if (error instanceof HeldBack) return S.wdLockOn;
  if (error instanceof DeviceRefusal && error.said) return [name, error.said].filter(Boolean).join(": ");
  if (isGone(error)) return S.cwGoneAny;
  return isForbidden(error) || isDenied(error) ? S.cmNoAccess : fallback;
};
