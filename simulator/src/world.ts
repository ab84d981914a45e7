import type { WebSocket } from "ws";
import type { Simulator } from "./area";
import { alarms } from "./areas/alarms";
import { audit } from "./areas/audit";
import { brandBackend } from "./areas/brand";
import { company } from "./areas/company";
import { dashboards } from "./areas/dashboards";
import { type Crowd, devices } from "./areas/devices/devices";
import { images } from "./areas/images";
import { mobile } from "./areas/mobile";
import { notifications } from "./areas/notifications";
import { passwords } from "./areas/passwords";
import { people } from "./areas/people";
import { providers } from "./areas/providers";
import { secondFactor } from "./areas/secondFactor";
import { secondFactorRoutes } from "./areas/secondFactorRoutes";
import { sessions } from "./areas/sessions";
import { signIn } from "./areas/signIn";
import { signUp } from "./areas/signUp";
import { users } from "./areas/users";
import { userSettings } from "./areas/userSettings";
import { web } from "./areas/web/web";
import { createClock } from "./clock";
import { control } from "./control";
import { createOutbox } from "./outbox";
import { createRandom } from "./random";
import { createRoutes } from "./server";
import { type Lifetimes, tokenOf } from "./tokens";
import { createTrouble } from "./trouble";

export interface WorldOptions {
  seed: number;
  lifetimes: Lifetimes;
  /** Shared with the app, which signs with it what it asks of other sign-in providers. */
  oauthSecret: string;
  /** Where links in mails lead. */
  origin: () => string;
  reset: (seed?: number) => void;
  crowd?: Crowd;
}

export type World = ReturnType<typeof createWorld>;

/** Everything behind the door, from its first moment. */
export function createWorld({ seed, lifetimes, oauthSecret, origin, reset, crowd }: WorldOptions) {
  const clock = createClock();
  const random = createRandom(seed);
  const trouble = createTrouble();
  const outbox = createOutbox(clock);
  const http = createRoutes();
  const brand = createRoutes();
  const sockets = new Map<string, (socket: WebSocket) => void>();

  const everyone = people({ clock, random });
  const signedIn = sessions({ clock }, everyone, lifetimes);
  const simulator: Simulator = {
    clock,
    random,
    http,
    brand,
    caller: (request) => signedIn.callerOfToken(tokenOf(request)),
    callerOfToken: signedIn.callerOfToken,
    deviceAnswers: trouble.deviceAnswers,
    onSocket: (path, accept) => void sockets.set(path, accept),
  };

  // Each area after those that it needs. Of two routes that fit a request, the first registered answers.
  const trail = audit(simulator, everyone);
  const factor = secondFactor(simulator, everyone, outbox);
  secondFactorRoutes(simulator, signedIn, factor);
  const signingIn = signIn(simulator, everyone, signedIn, factor);
  const newPasswords = passwords(simulator, everyone, signedIn, signingIn, outbox, origin);
  const signingUp = signUp(simulator, everyone, newPasswords);
  const app = mobile(simulator, everyone);
  providers(simulator, everyone, signingIn, oauthSecret);
  // Before the users, whose "/api/user/:id" would take its path.
  const keptSettings = userSettings(simulator);
  users(simulator, everyone, signedIn, newPasswords);

  const business = company(simulator, everyone);
  const equipment = devices(simulator, everyone, business, crowd);
  const inboxes = notifications(simulator, everyone);
  const warnings = alarms(simulator, everyone, trail, inboxes, business, equipment);
  const screens = dashboards(simulator, everyone, trail, business, equipment);
  images(simulator);
  web(simulator);

  const areas = {
    people: everyone,
    company: business,
    devices: equipment,
    audit: trail,
    notifications: inboxes,
    alarms: warnings,
    dashboards: screens,
    secondFactor: factor,
    signIn: signingIn,
    signUp: signingUp,
    mobile: app,
    userSettings: keptSettings,
  };
  const backend = brandBackend(simulator, { ...areas, sessions: signedIn });
  control(http, { clock, trouble, outbox, origin, reset, gate: backend.gate, ...areas });
  // Last, because it takes the routes that are there by now.
  http.route("/brand", brand);
  return { clock, trouble, outbox, http, sockets, ...areas, brand: backend };
}
