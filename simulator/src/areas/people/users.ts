/*
 * Serves the platform's user routes: the caller's own record, push tokens of mobile apps, and the
 * administrators' work of creating, changing, blocking and deleting users. Handlers first turn the
 * caller or the path into a user through me, reached or managed, and then act on that record. The
 * records live in people and are changed in place; blocking or deleting a user also ends their
 * sessions. Only the push tokens are kept here.
 */
import type { Context } from "hono";
import { badRequest, bodyOf, forbidden, notFound, type Simulator } from "../../area";
import { isRecord } from "../../json";
import { mapPage, pageOf } from "../../paging";
import { administratorsOnly, idIn } from "../../entities";
import type { Passwords } from "../auth/passwords";
import { type People, type User, userJson } from "./people";
import type { Sessions } from "../auth/sessions";

/**
 * Without a second argument, anything but a string becomes undefined, which clears the field when
 * it is assigned.
 */
const textOr = (value: unknown, other?: string) => (typeof value === "string" ? value : other);

/** The users of the platform, with the routes for administrators and for each user's own record. */
export function usersArea(
  { http, caller }: Simulator,
  people: People,
  sessions: Sessions,
  passwords: Passwords,
) {
  // By push token, so a device has one user at a time: when someone else signs in on it and posts
  // the same token, their entry replaces the earlier one.
  const mobileSessions = new Map<string, { user: User; fcmTokenTimestamp: number }>();

  const me = (request: Context) => people.userOf(caller(request));

  /** The user in the path, for an administrator of the same tenant or the user themselves. */
  const reached = (request: Context) => {
    const { userId, authority, tenantId } = caller(request);
    const user = people.users.get(request.req.param("id") ?? "");
    // An unknown id gives 404 before any rights are looked at. After that, customer users reach
    // only themselves, and administrators only users of their own tenant.
    if (!user) throw notFound();
    if (user.id !== userId && (authority === "CUSTOMER_USER" || user.tenantId !== tenantId))
      throw forbidden();
    return user;
  };
  // Stricter than reached: the check for an administrator comes first and also covers the caller's
  // own record.
  const managed = (request: Context) => {
    administratorsOnly(caller(request));
    return reached(request);
  };

  http.get("/api/auth/user", (request) => request.json(userJson(me(request))));

  http.get("/api/user/mobile/session", (request) => {
    const found = mobileSessions.get(request.req.header("X-Mobile-Token") ?? "");
    // A token that is unknown or belongs to another user gets the same empty 200. Comparing
    // objects works because users are changed in place and not replaced.
    if (found?.user !== me(request)) return request.body(null, 200);
    return request.json({ fcmTokenTimestamp: found.fcmTokenTimestamp });
  });
  http.post("/api/user/mobile/session", async (request) => {
    const token = request.req.header("X-Mobile-Token");
    const { fcmTokenTimestamp } = await bodyOf(request);
    if (!token || typeof fcmTokenTimestamp !== "number")
      throw badRequest("The push token or its time is missing");
    mobileSessions.set(token, { user: me(request), fcmTokenTimestamp });
    return request.body(null, 200);
  });
  http.delete("/api/user/mobile/session", (request) => {
    me(request);
    mobileSessions.delete(request.req.header("X-Mobile-Token") ?? "");
    return request.body(null, 200);
  });

  http.post("/api/user/sendActivationMail", (request) => {
    administratorsOnly(caller(request));
    const user = people.byEmail(request.req.query("email") ?? "");
    if (!user) throw notFound();
    passwords.sendActivationMail(user);
    return request.body(null, 200);
  });

  http.post("/api/user", async (request) => {
    const account = caller(request);
    const body = await bodyOf(request);
    const id = idIn(body.id);
    const known = people.users.get(id);
    // A body without an id means a new user; an id that isn't known must not create one.
    if (id && !known) throw notFound();
    // Without a known user the left side is undefined and differs from any caller, so creating is
    // for administrators, while users may save their own record.
    if (known?.id !== account.userId) administratorsOnly(account);

    // A missing email keeps the known one, but a new user has none to fall back on and is refused.
    // The pattern asks only for text around an @, so "a@b" passes.
    const email = textOr(body.email, known?.email)?.trim();
    if (!email || !/^\S+@\S+$/.test(email)) throw badRequest("Invalid email address format");
    const namesake = people.byEmail(email);
    // Finding the user being saved is no clash, otherwise nobody could save without changing their
    // email.
    if (namesake && namesake !== known)
      throw badRequest(`User with email '${email}' already present in database!`);

    // Replaces these fields as a whole: a name or phone missing from the body is cleared, and a
    // missing additionalInfo becomes empty.
    const details = {
      email,
      firstName: textOr(body.firstName),
      lastName: textOr(body.lastName),
      phone: textOr(body.phone),
      additionalInfo: isRecord(body.additionalInfo) ? body.additionalInfo : {},
    };
    // Customer and authority are set only at creation, and any authority but TENANT_ADMIN becomes
    // CUSTOMER_USER.
    const user = known
      ? Object.assign(known, details)
      : people.add({
          ...details,
          customerId: idIn(body.customerId),
          authority: body.authority === "TENANT_ADMIN" ? "TENANT_ADMIN" : "CUSTOMER_USER",
        });
    if (request.req.query("sendActivationMail") === "true") passwords.sendActivationMail(user);
    return request.json(userJson(user));
  });

  http.get("/api/user/:id", (request) => request.json(userJson(reached(request))));
  http.delete("/api/user/:id", (request) => {
    const user = managed(request);
    people.users.delete(user.id);
    sessions.endAllOf(user.id);
    return request.body(null, 200);
  });
  http.get("/api/user/:id/activationLink", (request) =>
    request.text(passwords.activationLink(managed(request))),
  );
  http.post("/api/user/:id/userCredentialsEnabled", (request) => {
    const user = managed(request);
    // Anything but "false" enables the user, even a missing parameter.
    user.enabled = request.req.query("userCredentialsEnabled") !== "false";
    user.additionalInfo.userCredentialsEnabled = user.enabled;
    // Enabling also lifts the lock left by wrong passwords.
    if (user.enabled) user.locked = false;
    else sessions.endAllOf(user.id);
    return request.body(null, 200);
  });

  http.get("/api/customer/:id/users", (request) => {
    const { tenantId } = administratorsOnly(caller(request));
    const customerId = request.req.param("id");
    // The tenant is compared too, so the id of another tenant's customer gives an empty page.
    const found = [...people.users.values()].filter(
      (user) => user.tenantId === tenantId && user.customerId === customerId,
    );
    const page = pageOf(found, request.req.query(), undefined, ["email", "firstName", "lastName"]);
    return request.json(mapPage(page, userJson));
  });
}
