import { Refusal, type Simulator } from "../../area";
import { createTokens, type Claims, type TokenPair, tokenOf } from "./tokens";
import type { People, User } from "../people/people";

export type Sessions = ReturnType<typeof sessionsArea>;

/** Who is signed in, and with which tokens. */
export function sessionsArea({ clock }: Pick<Simulator, "clock">, people: People) {
  const tokens = createTokens(clock);

  const holderOf = (user: User, customerId = user.customerId) => ({
    sub: user.email,
    userId: user.id,
    tenantId: user.tenantId,
    ...(customerId && { customerId }),
    firstName: user.firstName,
    lastName: user.lastName,
  });

  return {
    callerOfToken: tokens.callerOfToken,
    endAllOf: tokens.endAllOf,
    end: tokens.end,
    /** A full session; with the id of another customer, in that site of the company. */
    start(user: User, customerId?: string): TokenPair {
      user.lastLoginTs = clock.now();
      return tokens.start(holderOf(user, customerId), user.authority);
    },
    startSecondFactor: (user: User, scope: "PRE_VERIFICATION_TOKEN" | "MFA_CONFIGURATION_TOKEN"): TokenPair =>
      tokens.startSecondFactor(holderOf(user), scope),
    renew: (user: User, claims: Claims): TokenPair =>
      tokens.start(holderOf(user, claims.customerId), user.authority, claims.sessionId),
    read: tokens.read,
    /** The claims of a request's access token, also one that only serves the second factor, and its user. */
    holder(request: Parameters<typeof tokenOf>[0]) {
      const claims = tokens.read(tokenOf(request));
      if (claims.scopes[0] === "REFRESH_TOKEN") throw new Refusal(401, 10, "Authentication failed");
      return { claims, user: people.userOf(claims) };
    },
  };
}
