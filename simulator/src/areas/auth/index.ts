import type { Simulator } from "../../area";
import type { People } from "../people/people";
import { signInControls } from "./controls";
import { createGate } from "./gate";
import { passwordsArea } from "./passwords";
import { providersArea } from "./providers";
import { secondFactorArea } from "./secondFactor";
import { secondFactorRoutes } from "./secondFactorRoutes";
import type { Sessions } from "./sessions";
import { signInArea } from "./signIn";
import { signUpArea } from "./signUp";

/** Every way in: passwords, second factors, other providers, QR codes, signing up. */
export function authArea(world: Simulator & { people: People; sessions: Sessions }, oauthSecret: string) {
  const { people, sessions, outbox, origin } = world;
  const secondFactor = secondFactorArea(world, people, outbox);
  secondFactorRoutes(world, sessions, secondFactor);
  const signIn = signInArea(world, people, sessions, secondFactor);
  const passwords = passwordsArea(world, people, sessions, signIn, outbox, origin);
  const signUp = signUpArea(world, people, passwords);
  providersArea(world, people, signIn, oauthSecret);
  // After the sign-up, which needs no account: every later route of the brand backend is protected by this.
  const gate = createGate(world, people, secondFactor);

  const share = { secondFactor, signIn, passwords, signUp, gate };
  signInControls({ ...world, ...share });
  return share;
}
