/*
 * Turns the backend's ids, reasons, times and phone numbers into what the settings page shows,
 * with a fallback for values it doesn't know.
 */
import { S } from "@/generated/S";
import type { Category, Choices, Delivery, TestResult } from "./DeliveryApi";

/**
 * Looks at own members only. Otherwise an id such as "constructor" would find an inherited one,
 * and the callers' `??` would not take effect.
 */
const among = (id: string, names: Record<string, string>) =>
  Object.hasOwn(names, id) ? names[id] : undefined;

export const channelName = (id: string) =>
  among(id, {
    email: S.ndEmail,
    push: S.ndApp,
    inapp: S.ndBell,
    sms: "SMS",
    whatsapp: "WhatsApp",
    telegram: "Telegram",
  }) ?? id;

export const ndCategoryName = ({ id, label }: Category) =>
  among(id, {
    announcement: S.ndCatAnnouncement,
    maintenance: S.ndCatMaintenance,
    account: S.ndCatAccount,
    billing: S.ndCatBilling,
    security: S.ndCatSecurity,
    alarm: S.ndCatAlarm,
    insight: S.ndCatInsight,
    report: S.ndCatReport,
  }) ?? label;

/**
 * The keys must match the backend's sentences to the letter. Another wording, or no reason, gives
 * the general `S.ndNotSent`.
 */
const ndReason = (reason = "") =>
  among(reason, {
    "No email address": S.ndWhyNoEmail,
    "The app is not installed or notifications are off": S.ndWhyNoApp,
    "The app was uninstalled from every device": S.ndWhyNoApp,
    "Telegram not linked": S.ndWhyNoTelegram,
    "Turned off by them": S.ndWhyOff,
    "Their quiet hours": S.ndWhyQuiet,
    "No phone number": S.ndWhyNoPhone,
    "Has not agreed to WhatsApp messages": S.ndWhyNoWa,
  }) ?? S.ndNotSent;

export const resultLine = ({ channel, going, reason }: TestResult) =>
  S.ndChannelResult(channelName(channel), going ? S.ndOnItsWay : ndReason(reason));

/**
 * Counts digits and ignores other characters, so "+91 98765 43210" passes with 12. Text without
 * digits, such as "abc", fails because it isn't blank.
 */
export const ndPhoneOk = (text: string) => text.trim() === "" || /^\d{10,15}$/.test(text.replace(/\D/g, ""));

export function phoneHint({ profilePhone, channels }: Delivery, { phone }: Choices) {
  if (profilePhone) return S.ndPhoneProfile(profilePhone);
  const isNeeded = channels.includes("sms") || channels.includes("whatsapp");
  return isNeeded && !phone.trim() ? S.ndNoPhoneYet : S.ndCountryCode;
}

/** "7:5" as "07:05". Undefined for an invalid time. */
export function timeOf(text: string): string | undefined {
  // Seconds are accepted and dropped. "24:00" doesn't match, and the empty array then leaves
  // `hour` undefined, which `&&` passes on as the result.
  const [, hour, minute] = /^([01]?\d|2[0-3]):([0-5]?\d)(?::|$)/.exec(text) ?? [];
  return hour && minute && `${hour.padStart(2, "0")}:${minute.padStart(2, "0")}`;
}
