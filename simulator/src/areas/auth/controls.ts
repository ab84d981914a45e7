import { bodyOf, notFound, type Simulator } from "../../area";
import { ACCOUNTS, DEMO_PASSWORD } from "../people/demoAccounts";
import type { People } from "../people/people";
import type { Gate } from "./gate";
import type { SecondFactor } from "./secondFactor";
import type { SignIn } from "./signIn";
import type { SignUp } from "./signUp";

interface Controlled extends Simulator {
  people: People;
  secondFactor: SecondFactor;
  signIn: SignIn;
  signUp: SignUp;
  gate: Gate;
}

/**
 * - `GET /simulator/accounts`: the demo accounts, `{demo: {email, who, password}, …}`
 * - `GET /simulator/codes?email=`: the second-factor codes that this user could enter now
 * - `POST /simulator/qr` `{email}`: a QR code's `{secret, link}`, good for one sign-in within two minutes
 * - `POST /simulator/approve` `{email}`: lets a business that signed up in
 * - `POST /simulator/gate` `{forgetConsent, requireSecondFactor}`: an email to ask for consent again; whether the
 *   company demands a second factor of everyone
 */
export function signInControls({ controls, origin, people, secondFactor, signIn, signUp, gate }: Controlled) {
  const userAt = (email: unknown) => {
    const user = typeof email === "string" ? people.byEmail(email) : undefined;
    if (!user) throw notFound("Nobody has this address");
    return user;
  };

  controls.get("/accounts", (request) => {
    const accounts = Object.entries(ACCOUNTS).map(([name, { email, who }]) => [
      name,
      { email, who, password: DEMO_PASSWORD },
    ]);
    return request.json(Object.fromEntries(accounts));
  });
  controls.get("/codes", (request) => request.json(secondFactor.codesOf(userAt(request.req.query("email")))));

  controls.post("/qr", async (request) => {
    const secret = signIn.qrSecret(userAt((await bodyOf(request)).email));
    return request.json({ secret, link: `${origin()}/api/noauth/qr?secret=${secret}` });
  });
  controls.post("/approve", async (request) => {
    signUp.approve(String((await bodyOf(request)).email));
    return request.json({});
  });
  controls.post("/gate", async (request) => {
    const { forgetConsent, requireSecondFactor } = await bodyOf(request);
    if (typeof forgetConsent === "string") gate.forgetConsent(forgetConsent);
    if (typeof requireSecondFactor === "boolean") gate.requireSecondFactor(requireSecondFactor);
    return request.json({});
  });
}
