/*
 * Turns a password, a refresh token or a QR secret into tokens, and ends sessions. The password
 * and QR routes both finish in `admit`, which chooses between a full session and a token for the
 * second factor, while a refresh token goes through `sessions.renew`. Wrong tries and QR secrets
 * live in two maps in memory, and all times are read from the simulator's clock.
 */
import { randomBytes } from "node:crypto";
import { bodyOf, notFound, Refusal, type Simulator } from "../../area";
import { PASSWORD_POLICY } from "./passwordRules";
import type { People, User } from "../people/people";
import type { SecondFactor } from "./secondFactor";
import type { Sessions } from "./sessions";

const MINUTE = 60_000;
/** Wrong passwords in a minute before further tries are delayed, and in total before the account is locked. */
const TRIES_A_MINUTE = 5;
const TRIES_IN_ALL = 10;
const QR_SECRET_LIFE = 2 * MINUTE;

export type SignIn = ReturnType<typeof signInArea>;

/** Passwords, refreshed tokens, sign-out and QR codes. */
export function signInArea(
  { clock, http }: Simulator,
  people: People,
  sessions: Sessions,
  secondFactor: SecondFactor,
) {
  // The times of wrong passwords since the last right one, by trimmed lower-case name.
  const wrongTries = new Map<string, number[]>();
  const qrSecrets = new Map<string, { user: User; until: number }>();

  const checkPassword = (username: string, password: unknown) => {
    const user = people.byEmail(username);
    const name = username.trim().toLowerCase();
    const tries = wrongTries.get(name) ?? [];
    if (user?.locked) throw new Refusal(401, 10, "User account is locked due to security policy");
    // A delayed try isn't recorded, so it doesn't prolong the delay. After wrong passwords at 0,
    // 10, 20, 30 and 40 s, a try at 50 s is refused even with the right password; at 60 s the
    // first has left the window.
    if (tries.filter((at) => at > clock.now() - MINUTE).length >= TRIES_A_MINUTE)
      throw new Refusal(429, 33, "Too many sign-in attempts. Try again in a minute.");
    // Only the last password in the list counts. Without the length check, a user with no password
    // would match a request that sends none.
    if (!user || !user.passwords.length || user.passwords.at(-1) !== password) {
      wrongTries.set(name, [...tries, clock.now()]);
      // `tries` doesn't hold this failure yet, hence the 1: with nine recorded, the tenth locks
      // the account.
      if (user && tries.length + 1 >= TRIES_IN_ALL) user.locked = true;
      throw new Refusal(401, 10, "Invalid username or password");
    }
    wrongTries.delete(name);
    return user;
  };

  /** The tokens for a user who has proved their identity with a password or another provider. */
  const admit = (user: User) => {
    if (!user.enabled) throw new Refusal(401, 10, "User account is not active");
    // This must come before `needsSecondFactor`, or a user who already has a second factor could
    // be sent to set it up again.
    if (secondFactor.isOn(user)) return sessions.startSecondFactor(user, "PRE_VERIFICATION_TOKEN");
    if (user.needsSecondFactor) return sessions.startSecondFactor(user, "MFA_CONFIGURATION_TOKEN");
    return sessions.start(user);
  };

  http.post("/api/auth/login", async (request) => {
    const { username, password } = await bodyOf(request);
    if (typeof username !== "string") throw new Refusal(400, 31, "Username is missing");
    const user = checkPassword(username, password);
    const age = clock.now() - user.passwordSince;
    if (age > PASSWORD_POLICY.passwordExpirationPeriodDays * 24 * 60 * MINUTE)
      throw new Refusal(401, 15, "User password expired!");
    return request.json(admit(user));
  });

  http.post("/api/auth/token", async (request) => {
    const { refreshToken } = await bodyOf(request);
    const claims = sessions.read(typeof refreshToken === "string" ? refreshToken : "");
    if (claims.scopes[0] !== "REFRESH_TOKEN") throw new Refusal(401, 10, "Invalid refresh token");
    const user = people.userOf(claims);
    if (!user.enabled) throw new Refusal(401, 10, "User account is not active");
    return request.json(sessions.renew(user, claims));
  });

  http.post("/api/auth/logout", (request) => {
    sessions.end(sessions.holder(request).claims.sessionId);
    return request.body(null, 200);
  });

  http.get("/api/noauth/qr/:secret", (request) => {
    const secret = request.req.param("secret");
    const found = qrSecrets.get(secret);
    // Deleted before the checks, so a secret is spent even if it has expired or `admit` refuses
    // the user.
    qrSecrets.delete(secret);
    if (!found || found.until < clock.now()) throw notFound("The code has been used or has expired");
    return request.json(admit(found.user));
  });

  return {
    admit,
    /** The secret of a QR code that signs this user in, once. */
    qrSecret(user: User) {
      const secret = randomBytes(24).toString("base64url");
      qrSecrets.set(secret, { user, until: clock.now() + QR_SECRET_LIFE });
      return secret;
    },
  };
}
