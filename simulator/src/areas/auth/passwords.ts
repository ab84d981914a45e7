/*
 * Sets passwords in two ways: through links that arrive by mail, and through a signed-in user who
 * gives the current password. Both end in the same setter, which applies the rules, records the
 * password and ends the user's sessions, so a new session has to be started after it. Links are
 * kept in memory for a day, one per user and purpose.
 */
import { randomBytes } from "node:crypto";
import { badRequest, bodyOf, notFound, type Simulator } from "../../area";
import type { Outbox } from "../../outbox";
import { passwordPage } from "./pages";
import { checkRules, PASSWORD_POLICY, violation } from "./passwordRules";
import type { People, User } from "../people/people";
import type { Sessions } from "./sessions";
import type { SignIn } from "./signIn";

const DAY = 86_400_000;

type Purpose = "activate" | "reset";

export type Passwords = ReturnType<typeof passwordsArea>;

/** New passwords: the user's own change, and the links that arrive by mail. `origin` is where links lead. */
export function passwordsArea(
  { clock, http, caller }: Simulator,
  people: People,
  sessions: Sessions,
  signIn: SignIn,
  outbox: Outbox,
  origin: () => string,
) {
  // Keyed by the token in the link. An entry goes when its password is set or a newer link
  // replaces it; an expired one may stay here, so each lookup compares the time.
  const links = new Map<string, { user: User; purpose: Purpose; until: number }>();

  // All checks come before the first change, so a refused password leaves the user, the lock and
  // the sessions as they were.
  const setPassword = (user: User, password: unknown) => {
    if (typeof password !== "string") throw badRequest("Password is missing");
    checkRules(password);
    // The list holds the current password as well as earlier ones, the newest last.
    if (user.passwords.includes(password)) throw violation("Password was already used");
    user.passwords.push(password);
    user.passwordSince = clock.now();
    user.locked = false;
    sessions.endAllOf(user.id);
  };

  /** Replaces the earlier link of its kind. */
  const newLink = (user: User, purpose: Purpose) => {
    // A Map allows entries to be deleted while it is being walked. A reset link leaves an
    // activation link of the same user alone.
    for (const [token, link] of links)
      if (link.user === user && link.purpose === purpose) links.delete(token);
    const token = randomBytes(24).toString("base64url");
    links.set(token, { user, purpose, until: clock.now() + DAY });
    return `${origin()}/api/noauth/${purpose === "activate" ? "activate?activateToken" : "resetPassword?resetToken"}=${token}`;
  };

  const activationLink = (user: User) => {
    // Only a user without a password can be activated; others get a reset link instead.
    if (user.passwords.length) throw badRequest("User is already activated!");
    return newLink(user, "activate");
  };

  const linkOf = (token: string, purpose: Purpose) => {
    const link = links.get(token);
    // All four cases give the same answer. The user is looked up again because the account may
    // have gone since the mail was sent.
    if (!link || !people.users.has(link.user.id) || link.purpose !== purpose || link.until < clock.now())
      throw notFound("The link has been used or has expired");
    return link;
  };

  // One path serves both steps: GET shows the form, and POST takes the token and the new password
  // from that form or from the app's JSON.
  const answerLink = (path: string, member: string, purpose: Purpose) => {
    http.get(path, (request) => {
      const token = request.req.query(member) ?? "";
      // Opening the page only checks the link, so it can be loaded again before the form is sent.
      const { user } = linkOf(token, purpose);
      return request.html(passwordPage(user.email, path, member, token));
    });
    http.post(path, async (request) => {
      const fromPage = request.req.header("content-type")?.startsWith("application/x-www-form-urlencoded");
      const fields: Record<string, unknown> = fromPage
        ? await request.req.parseBody()
        : await bodyOf(request);
      const given = fields[member];
      const token = typeof given === "string" ? given : "";
      const { user } = linkOf(token, purpose);
      setPassword(user, fields.password);
      // Deleted only after the password was accepted: one that is too short throws above, and the
      // user can try again with the same link.
      links.delete(token);
      return fromPage
        ? request.text("Your password is set. You can sign in now.")
        : request.json(signIn.admit(user));
    });
  };
  answerLink("/api/noauth/activate", "activateToken", "activate");
  answerLink("/api/noauth/resetPassword", "resetToken", "reset");

  const sendActivationMail = (user: User) => {
    const link = activationLink(user);
    const text = `Set your password: ${link}`;
    outbox.send({ kind: "email", to: user.email, subject: "Your account is ready", text, link });
  };

  /** For a first password, or for a new one. */
  const sendPasswordMail = (user: User) => {
    if (!user.passwords.length) return sendActivationMail(user);
    const link = newLink(user, "reset");
    const text = `Set a new password: ${link}`;
    outbox.send({ kind: "email", to: user.email, subject: "Reset your password", text, link });
  };

  http.get("/api/noauth/userPasswordPolicy", (request) => request.json(PASSWORD_POLICY));

  // The answer is the same whether or not the address has an account: strangers learn nothing.
  http.post("/api/noauth/resetPasswordByEmail", async (request) => {
    const { email } = await bodyOf(request);
    if (typeof email !== "string") throw badRequest("Email is missing");
    const user = people.byEmail(email);
    // Nothing is sent for an unknown or disabled account, yet the reply below does not differ.
    if (user?.enabled) sendPasswordMail(user);
    return request.body(null, 200);
  });

  http.post("/api/auth/changePassword", async (request) => {
    const { currentPassword, newPassword } = await bodyOf(request);
    const user = people.userOf(caller(request));
    if (user.passwords.at(-1) !== currentPassword) throw badRequest("Current password doesn't match!");
    if (currentPassword === newPassword) throw badRequest("New password should be different from existing!");
    setPassword(user, newPassword);
    // The setter has just ended every session, including the one that made this request, so the
    // caller gets new tokens.
    return request.json(sessions.start(user));
  });

  return { activationLink, sendActivationMail, sendPasswordMail };
}
