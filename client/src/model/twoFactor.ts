/*
 * Reads what the server tells about second factors: the providers on offer and the ones an account
 * has set up. The list of provider types is the base of it all: its reader checks the `type` of a
 * provider, picks the reader for a config and checks the keys of the settings map. The static
 * types follow from the readers, except for the settings, whose interface is written out.
 */
import {
  flag,
  FormatError,
  integer,
  listOf,
  mapOf,
  object,
  oneOf,
  optional,
  record,
  text,
  type Read,
} from "./read";

export const twoFaProviderTypeFromString = oneOf(["TOTP", "SMS", "EMAIL", "BACKUP_CODE"]);
export type TwoFaProviderType = Read<typeof twoFaProviderTypeFromString>;

const readProviderInfo = record({
  type: twoFaProviderTypeFromString,
  default: flag,
  contact: optional(text),
  /** Seconds between two requests for a code. */
  minVerificationCodeSendPeriod: optional(integer),
});

/**
 * `default` is a reserved word and can't name a variable, so the flag is renamed while the object
 * is taken apart and goes on as `isDefault`.
 */
export const readTwoFaProviderInfo = (value: unknown) => {
  const { default: isDefault, ...info } = readProviderInfo(value);
  return { ...info, isDefault };
};
/** A second factor that can be used to sign in. */
export type TwoFaProviderInfo = Read<typeof readTwoFaProviderInfo>;

/**
 * Missing or null codes become an empty list, so callers need no check. Repeated codes are dropped
 * and the first of each keeps its place: ["a", "b", "a"] gives ["a", "b"].
 */
const uniqueCodes = (value: unknown): readonly string[] =>
  value === undefined || value === null ? [] : [...new Set(listOf(text)(value))];

const configReaders = {
  TOTP: record({ providerType: () => "TOTP" as const, useByDefault: flag, authUrl: text }),
  SMS: record({ providerType: () => "SMS" as const, useByDefault: flag, phoneNumber: optional(text) }),
  EMAIL: record({ providerType: () => "EMAIL" as const, useByDefault: flag, email: text }),
  BACKUP_CODE: record({
    // The reader ignores its input and gives the literal, since the type was already checked when
    // this entry was picked. The literal type lets callers narrow the union by `providerType`.
    providerType: () => "BACKUP_CODE" as const,
    useByDefault: flag,
    codes: uniqueCodes,
  }),
};

/** A second factor that the account has set up. Written as it is. */
export type TwoFaAccountConfig = ReturnType<(typeof configReaders)[TwoFaProviderType]>;

export const readTwoFaAccountConfig = (value: unknown): TwoFaAccountConfig => {
  const { providerType } = object(value);
  if (providerType === undefined) throw new FormatError("Missing providerType!");
  // The whole value is read again here, now with the fields that belong to its own type.
  return configReaders[twoFaProviderTypeFromString(providerType)](value);
};

export interface AccountTwoFaSettings {
  readonly configs: Readonly<Partial<Record<TwoFaProviderType, TwoFaAccountConfig>>>;
}

const readConfigs = mapOf(readTwoFaAccountConfig);

export const readAccountTwoFaSettings = (value: unknown): AccountTwoFaSettings => ({
  configs: Object.fromEntries(
    Object.entries(readConfigs(object(value)["configs"])).map(([type, config]) => [
      twoFaProviderTypeFromString(type),
      config,
    ]),
  ),
});
