/*
 * Tells a blank address from a malformed one, each with its own message.
 */
import { S } from "@/generated/S";

/**
 * Trims only for the check: the caller's text keeps its spaces.
 */
export const isEmail = (value: string): boolean => /^[^\s@]+@[^\s@]+$/.test(value.trim());

export const isRequired = (label: string): string => `${label} ${S.isRequiredText}`;

export const emailProblem = (email: string): string | undefined =>
  isEmail(email) ? undefined : email.trim() ? S.emailInvalidText : isRequired(S.email);
