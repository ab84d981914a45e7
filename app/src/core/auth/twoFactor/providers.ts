/*
 * Supplies the icon and texts of each second factor, and reads a provider from an address. Pages
 * usually get the type from `providerIn` or from the server, then look up its words with
 * `wordingOf`, which has an entry for each type and needs no fallback.
 */
import type { TwoFaProviderType } from "@kestrin/client";
import BackupIcon from "~icons/material-symbols/password-2-rounded";
import EmailIcon from "~icons/material-symbols/mail-outline-rounded";
import SmsIcon from "~icons/material-symbols/sms-outline-rounded";
import AppIcon from "~icons/material-symbols/phonelink-lock-outline-rounded";
import type { Icon } from "@/config/themes";
import { S } from "@/generated/S";

interface Wording {
  readonly icon: Icon;
  readonly name: string;
  /** Asks for the code at sign-in; `contact` is where it was sent. */
  ask: (contact: string) => string;
  readonly codeLabel: string;
  readonly successText: string;
}

/** The words of each second factor, in the current language. */
export const wordingOf = (provider: TwoFaProviderType): Wording => wordings[provider]();

/**
 * Functions, not finished objects: the texts are read at each call, so they aren't fixed in the
 * language that was set when the module loaded. The Record type refuses to compile until a new
 * provider type has its entry.
 */
const wordings: Record<TwoFaProviderType, () => Wording> = {
  TOTP: () => ({
    icon: AppIcon,
    name: S.mfaProviderTopt,
    ask: () => S.totpAuthDescription,
    codeLabel: S.toptAuthPlaceholder,
    successText: S.totpSetupSuccessDescription,
  }),
  SMS: () => ({
    icon: SmsIcon,
    name: S.mfaProviderSms,
    ask: (contact) => S.smsAuthDescription(contact),
    codeLabel: S.smsAuthPlaceholder,
    successText: S.smsSetupSuccessDescription,
  }),
  EMAIL: () => ({
    icon: EmailIcon,
    name: S.mfaProviderEmail,
    ask: (contact) => S.emailAuthDescription(contact),
    codeLabel: S.emailAuthPlaceholder,
    successText: S.emailSetupSuccessDescription,
  }),
  BACKUP_CODE: () => ({
    icon: BackupIcon,
    name: S.mfaProviderBackupCode,
    ask: () => S.backupCodeAuthDescription,
    codeLabel: S.backupCodeAuthPlaceholder,
    successText: S.backupCodeSetupSuccessDescription,
  }),
};

/**
 * Typed as plain strings so that `includes` takes any text. `satisfies` catches a misspelt type
 * but not a missing one, so a new type has to be added here by hand.
 */
const types: readonly string[] = ["TOTP", "SMS", "EMAIL", "BACKUP_CODE"] satisfies TwoFaProviderType[];

/**
 * Upper and lower case are equal here: `totp` gives TOTP. A missing or unknown name gives
 * undefined, so the cast applies to listed names only.
 */
export const providerIn = (query: URLSearchParams): TwoFaProviderType | undefined => {
  const name = query.get("selectedProvider")?.toUpperCase() ?? "";
  return types.includes(name) ? (name as TwoFaProviderType) : undefined;
};

/** Codes of these have to be sent in a message first. */
export const isSent = (provider: TwoFaProviderType): boolean => provider === "SMS" || provider === "EMAIL";
