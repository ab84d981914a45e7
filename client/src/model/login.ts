import { flag, listOf, object, oneOf, optional, record, text, type Read } from "./read";

/** The role of a user, or what a token is good for. */
export const authorities = [
  "SYS_ADMIN",
  "TENANT_ADMIN",
  "CUSTOMER_USER",
  "REFRESH_TOKEN",
  "ANONYMOUS",
  "PRE_VERIFICATION_TOKEN",
  "MFA_CONFIGURATION_TOKEN",
] as const;

export type Authority = (typeof authorities)[number];
export const authorityFromString = oneOf(authorities);

export interface LoginRequest {
  readonly username: string;
  readonly password: string;
}

/** The reply to a sign-in, a refresh, a new password, a second factor and a QR code. */
export const readLoginResponse = record({
  token: text,
  refreshToken: optional(text),
  scope: optional(authorityFromString),
});
export type LoginResponse = Read<typeof readLoginResponse>;

const claims = {
  sub: text,
  scopes: listOf(text),
  userId: optional(text),
  firstName: optional(text),
  lastName: optional(text),
  enabled: optional(flag),
  tenantId: text,
  customerId: optional(text),
  isPublic: optional(flag),
};
const readClaims = record(claims);

/** Enough to recognise an account while another one is signed in. */
export interface Account {
  readonly server: string;
  readonly userId?: string | undefined;
  /** The name that they sign in with. */
  readonly sub?: string | undefined;
}

/** The user that an access token speaks for. */
export interface AuthUser extends Read<typeof readClaims> {
  readonly authority: Authority;
  /** Every claim without a field of its own. */
  readonly additionalData: Readonly<Record<string, unknown>>;
}

export const readAuthUser = (value: unknown): AuthUser => {
  const known = readClaims(value);
  const [scope] = known.scopes;
  return {
    ...known,
    authority: scope === undefined ? "ANONYMOUS" : authorityFromString(scope),
    additionalData: Object.fromEntries(
      Object.entries(object(value)).filter(([key]) => !Object.hasOwn(claims, key)),
    ),
  };
};
