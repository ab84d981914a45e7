import type { Context, Hono } from "hono";
import { badRequest, bodyOf, type Clock, notFound } from "./area";
import type { Gate } from "./areas/brand/gate";
import { ACCOUNTS, DEMO_PASSWORD } from "./areas/demoAccounts";
import type { MobileSettings } from "./areas/mobile";
import type { People } from "./areas/people";
import type { SecondFactor } from "./areas/secondFactor";
import type { SignIn } from "./areas/signIn";
import type { SignUp } from "./areas/signUp";
import type { Outbox } from "./outbox";
import type { FrameTrouble, RequestTrouble, Trouble } from "./trouble";

interface Controlled {
  clock: Clock;
  trouble: Trouble;
  outbox: Outbox;
  people: People;
  secondFactor: SecondFactor;
  signIn: SignIn;
  signUp: SignUp;
  mobile: MobileSettings;
  gate: Gate;
  origin: () => string;
  reset: (seed?: number) => void;
}

interface TroubleBody {
  requests?: RequestTrouble;
  frames?: FrameTrouble | null;
  dropSockets?: boolean;
  silenceDevice?: string;
  wakeDevice?: string;
  clear?: boolean;
}

const FRAMES: readonly FrameTrouble[] = ["silent", "repeated", "half"];

/**
 * What a test in a browser does to this world from outside; a test in Node has the same at hand as functions.
 * No token is asked for. Bodies and replies are JSON.
 *
 * - `POST /simulator/trouble` with any of
 *   - `requests`: `{path, method, times, delay, status, errorCode, message, body, html, drop}`, see `RequestTrouble`
 *   - `frames`: "silent", "repeated", "half", or null for none: what happens to frames of the websocket
 *   - `dropSockets`: true breaks every open websocket off
 *   - `silenceDevice`, `wakeDevice`: the id of a device that stops answering, or answers again
 *   - `clear`: true ends all trouble, before the rest is done
 * - `POST /simulator/clock` `{advance}`: moves time on by milliseconds; gives `{now}`
 * - `POST /simulator/reset` `{seed}`: a new world, with everybody signed out
 * - `GET /simulator/accounts`: the demo accounts, `{demo: {email, who, password}, …}`
 * - `GET /simulator/outbox?to=`: mails and text messages, the newest last
 * - `GET /simulator/codes?email=`: the second-factor codes that this user could enter now
 * - `POST /simulator/qr` `{email}`: a QR code's `{secret, link}`, good for one sign-in within two minutes
 * - `POST /simulator/approve` `{email}`: lets a business that signed up in
 * - `POST /simulator/gate` `{forgetConsent, requireSecondFactor}`: an email to ask for consent again; whether the
 *   company demands a second factor of everyone
 * - `POST /simulator/mobile` `{platformVersion, versionInfo, pages}`: what the server tells the app about itself
 */
export function control(http: Hono, world: Controlled) {
  const { trouble, clock, people } = world;

  const userAt = (email: unknown) => {
    const user = typeof email === "string" ? people.byEmail(email) : undefined;
    if (!user) throw notFound("Nobody has this address");
    return user;
  };
  const done = (request: Context) => request.json({});

  http.post("/simulator/trouble", async (request) => {
    const wanted: TroubleBody = await bodyOf(request);
    if (wanted.frames && !FRAMES.includes(wanted.frames)) throw badRequest("Unknown trouble");
    const { status = 200 } = wanted.requests ?? {};
    if (!(Number.isInteger(status) && status >= 200 && status <= 599)) throw badRequest("Unknown status");
    if (wanted.clear) trouble.clear();
    if (wanted.requests) trouble.requests(wanted.requests);
    if (wanted.frames !== undefined) trouble.frames(wanted.frames ?? undefined);
    if (wanted.dropSockets) trouble.dropSockets();
    if (wanted.silenceDevice) trouble.silenceDevice(wanted.silenceDevice);
    if (wanted.wakeDevice) trouble.wakeDevice(wanted.wakeDevice);
    return done(request);
  });

  http.post("/simulator/clock", async (request) => {
    const { advance } = await bodyOf(request);
    if (typeof advance !== "number" || !(advance >= 0)) throw badRequest("Time only moves on");
    clock.advance(advance);
    return request.json({ now: clock.now() });
  });

  http.post("/simulator/reset", async (request) => {
    const { seed } = await bodyOf(request);
    world.reset(typeof seed === "number" ? seed : undefined);
    return done(request);
  });

  http.get("/simulator/accounts", (request) => {
    const accounts = Object.entries(ACCOUNTS).map(([name, { email, who }]) => [
      name,
      { email, who, password: DEMO_PASSWORD },
    ]);
    return request.json(Object.fromEntries(accounts));
  });
  http.get("/simulator/outbox", (request) => request.json(world.outbox.to(request.req.query("to"))));
  http.get("/simulator/codes", (request) =>
    request.json(world.secondFactor.codesOf(userAt(request.req.query("email")))),
  );

  http.post("/simulator/qr", async (request) => {
    const secret = world.signIn.qrSecret(userAt((await bodyOf(request)).email));
    return request.json({ secret, link: `${world.origin()}/api/noauth/qr?secret=${secret}` });
  });
  http.post("/simulator/approve", async (request) => {
    world.signUp.approve(String((await bodyOf(request)).email));
    return done(request);
  });
  http.post("/simulator/gate", async (request) => {
    const { forgetConsent, requireSecondFactor } = await bodyOf(request);
    if (typeof forgetConsent === "string") world.gate.forgetConsent(forgetConsent);
    if (typeof requireSecondFactor === "boolean") world.gate.requireSecondFactor(requireSecondFactor);
    return done(request);
  });
  http.post("/simulator/mobile", async (request) => {
    Object.assign(world.mobile, await bodyOf(request));
    return done(request);
  });
}
