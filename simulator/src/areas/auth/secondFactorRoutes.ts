/*
 * Exposes the second factor over HTTP in two groups of routes. Those under /api/auth/2fa serve a
 * user who is signing in: list the methods, send a code, check it and swap the limited session for
 * a full one. Those under /api/2fa manage the methods, and are closed to someone who still has to
 * pass a code. Refusals are thrown by the helpers, so the handlers contain only the successful
 * path.
 */
import type { Context } from "hono";
import { badRequest, bodyOf, forbidden, type Simulator } from "../../area";
import { type Config, PROVIDERS, providerOf, type SecondFactor, secretOf, SEND_PERIOD } from "./secondFactor";
import type { Sessions } from "./sessions";

const hidden = (contact: string) => contact.replace(/^(.).*?(@.*|.{2})$/, "$1*****$2");

/**
 * Rebuilds the config from the body, taking just the field that belongs to its provider, so other
 * members sent along are dropped.
 */
function configOf(body: Record<string, unknown>): Config {
  const providerType = providerOf(body.providerType);
  const { authUrl, phoneNumber, email, codes } = body as Partial<Config>;
  const config = { providerType, useByDefault: body.useByDefault === true };
  // A link counts only if a key can be read from it, since codes could not be checked without one.
  if (providerType === "TOTP" && secretOf({ authUrl })) return { ...config, authUrl };
  if (providerType === "SMS" && /^\+[\d ]{7,}$/.test(String(phoneNumber))) return { ...config, phoneNumber };
  if (providerType === "EMAIL" && /^\S+@\S+$/.test(String(email))) return { ...config, email };
  if (providerType === "BACKUP_CODE" && Array.isArray(codes)) return { ...config, codes: codes.map(String) };
  throw badRequest("The method's own field is missing or malformed");
}

/** Entering a code at sign-in, and setting methods up. */
export function secondFactorRoutes({ http }: Simulator, sessions: Sessions, secondFactor: SecondFactor) {
  const { isOn, settingsOf, configured, generate, send, check, save, remove } = secondFactor;

  /** Who may change these settings: a signed-in user, or one who must set a method up first. */
  const owner = (request: Context) => {
    const { claims, user } = sessions.holder(request);
    // This scope means that a method exists but has not been passed. Letting it in would allow
    // someone with only the password to replace or remove that method.
    if (claims.scopes[0] === "PRE_VERIFICATION_TOKEN") throw forbidden();
    return user;
  };
  const providerIn = (request: Context) => providerOf(request.req.query("providerType"));

  http.get("/api/auth/2fa/providers", (request) => {
    const { configs } = settingsOf(sessions.holder(request).user);
    // Contacts are masked because the caller may have given no more than a password so far.
    return request.json(
      Object.values(configs).map(({ providerType, useByDefault, phoneNumber, email }) => ({
        type: providerType,
        default: useByDefault,
        ...((phoneNumber ?? email) && {
          contact: hidden(phoneNumber ?? email ?? ""),
          minVerificationCodeSendPeriod: SEND_PERIOD,
        }),
      })),
    );
  });
  http.post("/api/auth/2fa/verification/send", (request) => {
    const { user } = sessions.holder(request);
    send(user, configured(user, providerIn(request)));
    return request.body(null, 200);
  });
  http.post("/api/auth/2fa/verification/check", (request) => {
    const { user, claims } = sessions.holder(request);
    check(user, configured(user, providerIn(request)), request.req.query("verificationCode") ?? "");
    // Reached only with a right code; a wrong one throws above and leaves the limited session for
    // another try. Ending it here means that its tokens cannot be used again.
    sessions.end(claims.sessionId);
    return request.json(sessions.start(user));
  });

  http.get("/api/2fa/providers", (request) => {
    owner(request);
    return request.json(PROVIDERS);
  });
  http.get("/api/2fa/account/settings", (request) => {
    const user = owner(request);
    // A user without methods gets an empty body, not an empty settings object.
    return isOn(user) ? request.json(settingsOf(user)) : request.body(null, 200);
  });
  http.post("/api/2fa/account/config/generate", (request) =>
    request.json(generate(owner(request), providerIn(request))),
  );
  http.post("/api/2fa/account/config/submit", async (request) => {
    // Sends to the address in the body, before anything is saved. For TOTP there is nothing to
    // send and the reply is still 200.
    send(owner(request), configOf(await bodyOf(request)));
    return request.body(null, 200);
  });
  http
    .post("/api/2fa/account/config", async (request) => {
      const user = owner(request);
      const config = configOf(await bodyOf(request));
      // The code is checked against the submitted config, so a mistyped number is never saved. The
      // address must be spelled as on submit, because sent codes are kept by the exact text.
      if (config.providerType !== "BACKUP_CODE")
        check(user, config, request.req.query("verificationCode") ?? "");
      else if (!isOn(user)) throw badRequest("Set up another method before backup codes");
      save(user, config);
      return request.json(settingsOf(user));
    })
    .put(async (request) => {
      const user = owner(request);
      const { useByDefault } = await bodyOf(request);
      // Saves a changed copy; a method that is not set up is refused before anything changes.
      save(user, { ...configured(user, providerIn(request)), useByDefault: useByDefault === true });
      return request.json(settingsOf(user));
    })
    .delete((request) => {
      const user = owner(request);
      remove(user, providerIn(request));
      return request.json(settingsOf(user));
    });
}
