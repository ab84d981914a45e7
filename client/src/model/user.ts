/*
 * Reads users, the password policy and the push token's registration time from unknown input. Each
 * reader is also the source of its static type, so the two change together. A user has an email
 * and an authority, while the tenant, the customer, the names and the phone may be absent.
 */
import { additionalInfoBased } from "./base";
import { CustomerId, TenantId, UserId } from "./ids";
import { authorityFromString } from "./login";
import { integer, optional, record, text, type Read } from "./read";

export const readUser = record({
  ...additionalInfoBased(UserId.read),
  tenantId: optional(TenantId.read),
  customerId: optional(CustomerId.read),
  email: text,
  authority: authorityFromString,
  firstName: optional(text),
  lastName: optional(text),
  phone: optional(text),
});
export type User = Read<typeof readUser>;

/**
 * Only the minimum length is required. A form that checks passwords must treat each other limit as
 * possibly undefined.
 */
export const readUserPasswordPolicy = record({
  minimumLength: integer,
  minimumUppercaseLetters: optional(integer),
  minimumLowercaseLetters: optional(integer),
  minimumDigits: optional(integer),
  minimumSpecialCharacters: optional(integer),
  passwordExpirationPeriodDays: optional(integer),
  passwordReuseFrequencyDays: optional(integer),
});
export type UserPasswordPolicy = Read<typeof readUserPasswordPolicy>;

/** When the phone's push token was last registered for the signed-in user. */
export const readMobileSessionInfo = record({ fcmTokenTimestamp: integer });
export type MobileSessionInfo = Read<typeof readMobileSessionInfo>;
