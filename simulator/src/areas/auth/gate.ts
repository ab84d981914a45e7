/*
 * Guards the brand backend with two middlewares and offers the privacy and second-factor calls
 * between them. Hono runs handlers in the order of registration, so the place of each call decides
 * which checks come before it. Consents and the company's demand for a second factor live in
 * memory, shared by the routes and the functions returned at the end.
 */
import type { Context } from "hono";
import { badRequest, bodyOf, Refusal, type Simulator } from "../../area";
import { isAdministrator } from "../../entities";
import type { People, User } from "../people/people";
import type { SecondFactor } from "./secondFactor";
import { twoStepSetUp } from "./twoStepSetUp";

const NOTICE_VERSION = "2";
const METHODS = ["TOTP", "BACKUP_CODE"] as const;

export type Gate = ReturnType<typeof createGate>;

/**
 * Checks every request to the brand backend: the caller's account must be in order. Registered first, so that no
 * endpoint can be reached without it.
 */
export function createGate({ brand, caller, clock }: Simulator, people: People, secondFactor: SecondFactor) {
  // Keyed by the user object itself, so lookups depend on people returning the same object each
  // time. Users who exist now start with consent; one who joins later has no entry and is asked.
  const consents = new Map<User, { version: string; ai: boolean; at: string }>();
  for (const user of people.users.values())
    consents.set(user, { version: NOTICE_VERSION, ai: true, at: new Date(user.createdTime).toISOString() });
  let companyWantsSecondFactor = false;

  const me = (request: Context) => people.userOf(caller(request));
  // Administrators are exempt, even when the company demands a second factor.
  const mustSetUp = (user: User) =>
    companyWantsSecondFactor && !isAdministrator(user) && !secondFactor.isOn(user);

  // Stands before the first check, so it answers without an account or the X-OV-Url header.
  brand.get("/api/health", (request) => request.json({ status: "ok" }));

  brand.use(async (request, next) => {
    if (!URL.canParse(request.req.header("X-OV-Url") ?? ""))
      throw badRequest("X-OV-Url must name the platform server");
    // A suspended user is known to the platform but is stopped here with a 401, before the routes
    // that are registered below.
    if (me(request).suspended) return request.json({ error: "account_suspended" }, 401);
    return next();
  });

  brand.get("/api/privacy/notice", (request) => {
    const consent = consents.get(me(request));
    // A missing consent and one for another notice version both lead to needsConsent, since
    // undefined differs from the version too.
    return request.json({
      version: NOTICE_VERSION,
      needsConsent: consent?.version !== NOTICE_VERSION,
      consent: consent ?? null,
      responseDays: 30,
      contact: "privacy@kestrin.example",
    });
  });

  brand.post("/api/privacy/consent", async (request) => {
    const { ai } = await bodyOf(request);
    // Only a literal true allows AI; a missing value or the text "true" is stored as a refusal.
    const consent = { version: NOTICE_VERSION, ai: ai === true, at: new Date(clock.now()).toISOString() };
    consents.set(me(request), consent);
    return request.json({ consent });
  });

  brand.get("/api/security/me", (request) => {
    const user = me(request);
    const methods = METHODS.filter((method) => method in secondFactor.settingsOf(user).configs);
    return request.json({
      available: METHODS,
      enabled: secondFactor.isOn(user),
      required: companyWantsSecondFactor,
      methods,
    });
  });

  // Has to come before the last middleware. A user who must set up a second factor could otherwise
  // not reach the calls for doing so.
  twoStepSetUp({ brand, caller, clock }, people, secondFactor);

  const refuseToGoOn = (request: Context) => request.json({ error: "two_factor_required" }, 403);

  brand.delete("/api/security/two-factor", (request) => {
    // This asks for the company's demand alone and not mustSetUp, so administrators cannot remove
    // theirs either while it holds.
    if (companyWantsSecondFactor) return refuseToGoOn(request);
    secondFactor.reset(me(request));
    return request.body(null, 204);
  });

  // After this, a second factor that the company requires must be set up.
  brand.use((request, next) => (mustSetUp(me(request)) ? Promise.resolve(refuseToGoOn(request)) : next()));

  return {
    // A function and not a value, so that callers see the setting as it is at that moment.
    requiresSecondFactor: () => companyWantsSecondFactor,
    /** Whether the company demands a second factor of everyone. */
    requireSecondFactor(required: boolean) {
      companyWantsSecondFactor = required;
    },
    allowsAi: (user: User) => consents.get(user)?.ai === true,
    /** Has the app ask for consent again, as after a new privacy notice. */
    forgetConsent(email: string) {
      const user = people.byEmail(email);
      if (!user) throw new Refusal(404, 32, `Nobody has the address ${email}`);
      // Without an entry, needsConsent becomes true and allowsAi false until the user consents
      // again.
      consents.delete(user);
    },
  };
}
