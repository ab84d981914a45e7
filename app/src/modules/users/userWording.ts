/*
 * Turns a user's record, permission map or failed save into what the pages show.
 */
import type { User } from "@kestrin/client";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { inItsWords } from "@/utils/services/failure/whyNotDone";
import { detectAccessTier, type PermissionMap } from "./PermissionMap";

/** Empty for users who have only an email address. */
export const fullName = ({ firstName, lastName }: User) => [firstName, lastName].filter(Boolean).join(" ");

/**
 * Only an explicit `false` blocks the sign-in: a record without the flag, or without
 * `additionalInfo`, counts as enabled.
 */
export const canSignIn = ({ additionalInfo }: User) => additionalInfo?.["userCredentialsEnabled"] !== false;

/**
 * A map that matches no tier gets the "custom" badge in the warning colour.
 */
export const tierBadge = (map: PermissionMap) => {
  const tier = detectAccessTier(map);
  return tier
    ? { label: tier.label(), color: Ks.palette.accent }
    : { label: S.uacCustom, color: Ks.palette.warning };
};

export const whyNotSaved = (error: unknown) =>
  S.uacSaveFailed(inItsWords(error, { gone: S.requestedEntityDoesNotExists }));
