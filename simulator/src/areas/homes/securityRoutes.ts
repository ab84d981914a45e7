/*
 * Serves the alarm systems to the app and lets a simulator control trip their sensors. Arming,
 * disarming and panic share `act`, which checks access, runs the deed on the guard and answers
 * with the whole state afterwards. That answer is built by `placeJson` from the guard, the roles
 * and presence, and the list of places uses it too.
 */
import type { Context } from "hono";
import { badRequest, bodyOf, forbidden, notFound } from "../../area";
import type { Ground } from "../../ground";
import { ARMED_MODES, EXIT_DELAY, type Guard, type Sensor } from "./guard";
import type { Home, Homes } from "./homes";
import type { Presence } from "./presence";
import type { Security } from "./security";

const iso = (time: number) => new Date(time).toISOString();

/**
 * A sensor without modes is reported as `always`, with `true` for each mode, because `undefined ??
 * true` is true.
 */
function sensorJson(sensor: Sensor, guard: Guard) {
  const { name, kind, device, key, delayed = false, modes } = sensor;
  return {
    id: `${device.record.id}:${key}`,
    name,
    kind,
    delayed,
    always: !modes,
    modes: Object.fromEntries(ARMED_MODES.map((mode) => [mode, modes?.includes(mode) ?? true])),
    reading: { tripped: guard.isTripped(sensor), ts: device.lastHeard() },
  };
}

function stateJson(guard: Guard) {
  const { mode, status, until, sirenOff = false, cause, bypass } = guard.state();
  // `until` serves every countdown, so it is shown only under the matching status. In "entry",
  // `entryUntil` is set and `armingUntil` is null; in "alarm" both are null, although the siren's
  // time is running.
  const endOf = (countdown: string) => (status === countdown && until ? iso(until) : null);
  const [armingUntil, entryUntil] = [endOf("arming"), endOf("entry")];
  return { mode, status, armingUntil, entryUntil, sirenOff, bypass, cause: cause ? { name: cause } : null };
}

/** `POST /simulator/homes/<id>/sensors {name, tripped}` opens or closes a sensor. */
export function securityRoutes(world: Ground, homes: Homes, security: Security, presence: Presence) {
  const { brand, caller, clock, controls, people } = world;

  // `guardOf` creates the guard if there is none yet, so merely viewing a home starts watching its
  // inputs.
  const placeJson = (home: Home, userId: string) => {
    const guard = security.guardOf(home);
    return {
      home: presence.homeJson(home),
      role: homes.roleOf(home, userId),
      canArm: security.canArm(home, userId),
      canSetup: home.ownerId === userId,
      settings: { exitDelaySec: EXIT_DELAY / 1000 },
      security: stateJson(guard),
      presence: presence.json(home, userId),
      sensors: guard.setup.sensors.map((sensor) => sensorJson(sensor, guard)),
      sirens: guard.setup.sirens.map(({ name }) => ({ name })),
      events: guard.events.map((event) => ({ ...event, id: `${event.at}:${event.kind}`, at: iso(event.at) })),
      now: iso(clock.now()),
    };
  };

  // "everybody" still means people with access, as `homes.get` refuses others; that includes
  // guests, who may raise a panic but not arm or disarm.
  const act = (
    request: Context,
    who: "everybody" | "armers",
    deed: (guard: Guard, by: string | null) => void,
  ) => {
    const account = caller(request);
    const home = homes.get(account, request.req.param("id"));
    if (who === "armers" && !security.canArm(home, account.userId)) throw forbidden();
    // If the guard refuses, it throws here and no state is sent. Otherwise the answer below
    // already shows the result.
    deed(security.guardOf(home), people.nameOf(account));
    return request.json(placeJson(home, account.userId));
  };

  brand.get("/api/home-security", (request) => {
    const account = caller(request);
    return request.json({ places: homes.of(account).map((home) => placeJson(home, account.userId)) });
  });

  brand.post("/api/home-security/:id/arm", async (request) => {
    const sent = await bodyOf(request);
    // Takes the mode from the list and not from the body, which gives it the right type. This
    // check precedes the one for access, so an unknown mode is a bad request for anybody.
    const mode = ARMED_MODES.find((one) => one === sent.mode);
    if (!mode) throw badRequest(`A mode is one of ${ARMED_MODES.join(", ")}`);
    // Only a literal `true` arms despite open sensors; otherwise they are named in a refusal.
    return act(request, "armers", (guard, by) => guard.arm(mode, by, sent.force === true));
  });
  brand.post("/api/home-security/:id/disarm", (request) =>
    act(request, "armers", (guard, by) => guard.disarm(by)),
  );
  brand.post("/api/home-security/:id/panic", (request) =>
    act(request, "everybody", (guard, by) => guard.panic(by)),
  );

  controls.post("/homes/:id/sensors", async (request) => {
    const home = homes.all.get(request.req.param("id"));
    const { name, tripped } = await bodyOf(request);
    const guard = home && security.guardOf(home);
    // A missing `tripped` opens the sensor and only `false` closes it. An unknown home gives an
    // undefined guard and an unknown name gives `false`, so both end in the same refusal.
    if (!guard?.trip(String(name), tripped !== false)) throw notFound("There is no such home or sensor");
    // `trip` has already worked through the change, so an alarm or entry it caused is part of this
    // state.
    return request.json(stateJson(guard));
  });
}
