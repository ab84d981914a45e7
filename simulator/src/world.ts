import type { WebSocket } from "ws";
import type { Simulator } from "./area";
import { alarmsArea } from "./areas/alarms";
import { auditArea } from "./areas/audit";
import { brandBackend } from "./areas/brand";
import { companyArea } from "./areas/company";
import { dashboardsArea } from "./areas/dashboards";
import { type Crowd, devicesArea } from "./areas/devices/devices";
import { imagesArea } from "./areas/images";
import { mobileArea } from "./areas/mobile";
import { notificationsArea } from "./areas/notifications";
import { passwordsArea } from "./areas/passwords";
import { peopleArea } from "./areas/people";
import { providersArea } from "./areas/providers";
import { secondFactorArea } from "./areas/secondFactor";
import { secondFactorRoutes } from "./areas/secondFactorRoutes";
import { sessionsArea } from "./areas/sessions";
import { signInArea } from "./areas/signIn";
import { signUpArea } from "./areas/signUp";
import { usersArea } from "./areas/users";
import { userSettingsArea } from "./areas/userSettings";
import { webArea } from "./areas/web/web";
import { createClock } from "./clock";
import { control } from "./control";
import { createOutbox } from "./outbox";
import { createRandom } from "./random";
import { createRoutes } from "./server";
import { type Lifetimes, tokenOf } from "./tokens";
import { createTrouble } from "./trouble";

interface WorldOptions {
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

  const people = peopleArea({ clock, random });
  const sessions = sessionsArea({ clock }, people, lifetimes);
  const simulator: Simulator = {
    clock,
    random,
    http,
    brand,
    caller: (request) => sessions.callerOfToken(tokenOf(request)),
    callerOfToken: sessions.callerOfToken,
    deviceAnswers: trouble.deviceAnswers,
    onSocket: (path, accept) => void sockets.set(path, accept),
  };

  // Each area after those that it needs. Of two routes that fit a request, the first registered answers.
  const audit = auditArea(simulator, people);
  const secondFactor = secondFactorArea(simulator, people, outbox);
  secondFactorRoutes(simulator, sessions, secondFactor);
  const signIn = signInArea(simulator, people, sessions, secondFactor);
  const passwords = passwordsArea(simulator, people, sessions, signIn, outbox, origin);
  const signUp = signUpArea(simulator, people, passwords);
  const mobile = mobileArea(simulator, people);
  providersArea(simulator, people, signIn, oauthSecret);
  // Before the users, whose "/api/user/:id" would take its path.
  const userSettings = userSettingsArea(simulator);
  usersArea(simulator, people, sessions, passwords);

  const company = companyArea(simulator, people);
  const devices = devicesArea(simulator, people, company, crowd);
  const notifications = notificationsArea(simulator, people);
  const alarms = alarmsArea(simulator, people, audit, notifications, company, devices);
  const dashboards = dashboardsArea(simulator, people, audit, company, devices);
  imagesArea(simulator);
  webArea(simulator);

  const areas = {
    people,
    company,
    devices,
    audit,
    notifications,
    alarms,
    dashboards,
    secondFactor,
    signIn,
    signUp,
    mobile,
    userSettings,
  };
  const backend = brandBackend(simulator, { ...areas, sessions });
  control(http, { clock, trouble, outbox, origin, reset, gate: backend.gate, ...areas });
  // Last, because it takes the routes that are there by now.
  http.route("/brand", brand);
  return { clock, trouble, outbox, http, sockets, ...areas, brand: backend };
}
