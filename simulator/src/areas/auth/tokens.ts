import { createHmac, randomBytes, timingSafeEqual } from "node:crypto";
import type { Context } from "hono";
import { type Account, type Authority, type Clock, forbidden, Refusal } from "../../area";

/** What a token is for, if not for a user who is fully signed in. */
type Scope = Authority | "REFRESH_TOKEN" | "PRE_VERIFICATION_TOKEN" | "MFA_CONFIGURATION_TOKEN";

/** In seconds. `secondFactor` is for a token that only lets its owner pass or set up the second factor. */
const lifetimes = { access: 9000, refresh: 604_800, secondFactor: 1800 };

export interface Claims {
  readonly sub: string;
  readonly scopes: readonly [Scope];
  readonly userId: string;
  readonly tenantId: string;
  readonly customerId?: string;
  readonly firstName?: string;
  readonly lastName?: string;
  readonly enabled: boolean;
  readonly isPublic: boolean;
  /** Both tokens of a pair, and those that replace them, share it. */
  readonly sessionId: string;
  readonly iss: string;
  readonly iat: number;
  readonly exp: number;
}

export interface TokenPair {
  token: string;
  refreshToken?: string;
  scope?: Scope;
}

type Holder = Omit<Claims, "scopes" | "sessionId" | "iss" | "iat" | "exp" | "enabled" | "isPublic">;

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString("base64url");
const HEAD = encode({ alg: "HS512" });
const invalid = () => new Refusal(401, 10, "Authentication failed");

/** The platform's header, or the brand backend's. */
export function tokenOf({ req }: Context) {
  const token = req.header("X-Authorization")?.replace(/^Bearer /, "") ?? req.header("X-OV-Token");
  if (!token) throw invalid();
  return token;
}

/** Signs and checks the tokens, and remembers which sessions have ended. The key lives as long as the process. */
export function createTokens(clock: Clock) {
  const key = randomBytes(64);
  const sessions = new Map<string, string>();

  const signature = (text: string) => createHmac("sha512", key).update(text).digest();

  const sign = (holder: Holder, scope: Scope, sessionId: string, lifetime: number) => {
    const iat = Math.floor(clock.now() / 1000);
    const claims: Claims = {
      ...holder,
      scopes: [scope],
      enabled: true,
      isPublic: false,
      sessionId,
      iss: "orvanta",
      iat,
      exp: iat + lifetime,
    };
    const text = `${HEAD}.${encode(claims)}`;
    return `${text}.${signature(text).toString("base64url")}`;
  };

  /** The claims of a token that this server signed, that hasn't expired and whose session is still active. */
  const read = (token: string): Claims => {
    const end = token.lastIndexOf(".");
    const given = Buffer.from(token.slice(end + 1), "base64url");
    const expected = signature(token.slice(0, Math.max(0, end)));
    if (given.length !== expected.length || !timingSafeEqual(given, expected)) throw invalid();
    const claims = JSON.parse(
      Buffer.from(token.slice(token.indexOf(".") + 1, end), "base64url").toString(),
    ) as Claims;
    if (clock.now() >= claims.exp * 1000) throw new Refusal(401, 11, "Token has expired");
    if (!sessions.has(claims.sessionId)) throw new Refusal(401, 11, "Token is outdated");
    return claims;
  };

  const callerOfToken = (token: string): Account => {
    const { scopes, userId, tenantId, customerId = "", sub } = read(token);
    const authority = scopes[0];
    if (authority === "REFRESH_TOKEN") throw invalid();
    if (authority === "PRE_VERIFICATION_TOKEN" || authority === "MFA_CONFIGURATION_TOKEN") throw forbidden();
    return { userId, tenantId, customerId, email: sub, authority };
  };

  return {
    read,
    callerOfToken,
    start(
      holder: Holder,
      authority: Authority,
      sessionId: string = randomBytes(16).toString("hex"),
    ): TokenPair {
      sessions.set(sessionId, holder.userId);
      return {
        token: sign(holder, authority, sessionId, lifetimes.access),
        refreshToken: sign(holder, "REFRESH_TOKEN", sessionId, lifetimes.refresh),
      };
    },
    /** A session that only permits to enter, or set up, the second factor. */
    startSecondFactor(
      holder: Holder,
      scope: "PRE_VERIFICATION_TOKEN" | "MFA_CONFIGURATION_TOKEN",
    ): TokenPair {
      const sessionId = randomBytes(16).toString("hex");
      sessions.set(sessionId, holder.userId);
      return { token: sign(holder, scope, sessionId, lifetimes.secondFactor), scope };
    },
    end: (sessionId: string) => void sessions.delete(sessionId),
    endAllOf: (userId: string) => {
      for (const [sessionId, owner] of sessions) if (owner === userId) sessions.delete(sessionId);
    },
  };
}
