/*
 * Follows security data from the backend's JSON to the texts on the page, without rendering
 * anything. `answering` plays the backend: it gives a fixed reply and records the requests. Most
 * other cases build a home with `readPlace` and check the wording or the comparison of modes.
 */
import { expect, test } from "vitest";
import { knownOf } from "@/utils/known";
import { KestrinBackendException } from "@/utils/services/brand/KestrinBackendException";
import { answering } from "@/utils/testing/answering";
import { readPlace, SecPlace } from "./SecPlace";
import { SecurityApi } from "./SecurityApi";
import { eventText, sensorLine, statusLine } from "./securityWording";

/**
 * The least that `readPlace` accepts: `home` and `security` must both be objects, and all else
 * takes its default.
 */
const bare = { home: { id: "h" }, security: {} };

test("an odd field takes its default, and only what is no place is left out", async () => {
  // The first sensor has a reading with an unreadable time, which counts as read now. The second
  // has none, so it is unknown, and its name 3 is no text. The 7 is no object and drops out.
  const odd = {
    ...bare,
    settings: { exitDelaySec: "30" },
    sensors: [{ reading: { ts: "x" } }, { name: 3 }, 7],
    events: [{ kind: "armed", mode: 1, by: {} }],
  };
  const places = await SecurityApi.list(answering({ places: [odd, { home: {} }, null] }).backend);
  // `toMatchObject` compares array lengths too, so this also proves that the home without
  // `security` and the null are gone.
  expect(places).toMatchObject([
    {
      status: "disarmed",
      sensors: [
        { tripped: { is: "live", value: false } },
        { name: "", kind: "other", tripped: { is: "unknown" } },
      ],
      events: [{ mode: undefined, by: undefined }],
    },
  ]);
});

test("ids are encoded, and force is always sent", async () => {
  // The reply has to be a place: otherwise each command would read the list again and add a GET to
  // `sent`.
  const { backend, sent } = answering(bare);
  await SecurityApi.arm(backend, "a/b", "night");
  await SecurityApi.disarm(backend, "a/b");
  await SecurityApi.panic(backend, "a/b");
  await SecurityApi.setSharing(backend, "a/b", true);
  expect(sent).toEqual([
    'POST /api/home-security/a%2Fb/arm {"mode":"night","force":false}',
    "POST /api/home-security/a%2Fb/disarm",
    "POST /api/home-security/a%2Fb/panic",
    'PUT /api/presence/a%2Fb/sharing {"sharing":true}',
  ]);
});

// The same reply answers the command and the list that is read after it. Neither holds a place, so
// the command fails instead of filling in the default "disarmed".
test("a reply that is no place doesn't count as disarmed", async () => {
  await expect(SecurityApi.disarm(answering({ ok: true }).backend, "h")).rejects.toThrow("no place");
});

// Only status 409 with a known error becomes an `ArmRefused`; the same error with 500 stays the
// backend's exception. The name 2 arrives as the text "2".
test.each<[object, number, unknown]>([
  [
    { error: "sensors_open", details: { open: ["Door", 2] } },
    409,
    expect.objectContaining({ open: ["Door", "2"], alarmActive: false }),
  ],
  [{ error: "alarm_active" }, 409, expect.objectContaining({ open: [], alarmActive: true })],
  [{ error: "other" }, 409, expect.any(KestrinBackendException)],
  [{ error: "alarm_active" }, 500, expect.any(KestrinBackendException)],
])("arming refused with %j, %i", async (reply, status, failure) => {
  await expect(SecurityApi.arm(answering(reply, status).backend, "h", "away")).rejects.toEqual(failure);
});

// Seconds are rounded up, so 2500 ms gives 3 and 900 ms gives 1, and a time already past stops at
// 0.
test.each([
  [30_000, "Door opened: disarm within 30 seconds"],
  [2500, "Door opened: disarm within 3 seconds"],
  [900, "Door opened: disarm within 1 second"],
  [-4000, "Door opened: disarm within 0 seconds"],
])("%i ms before the end", (left, line) => {
  // The time is passed in, so the result doesn't depend on the clock.
  const now = Date.parse("2026-06-01T12:00:00Z");
  const entryUntil = new Date(now + left).toISOString();
  const security = { status: "entry", entryUntil, cause: { name: "Door" } };
  expect(statusLine(readPlace({ ...bare, security })!, now)).toBe(line);
});

// "Door" is the one name in the bypass list, so it is no alert although it has tripped. A reading
// without a value isn't taken for calm.
test.each([
  ["Door", "door", true, "Left out until it closes", false],
  ["Hall", "motion", undefined, "No reading yet", false],
  ["Attic", "smoke", true, "Smoke!", true],
  ["Gas", "gas", false, "All clear", false],
])("the sensor %s", (name, kind, tripped, text, isAlert) => {
  const known = knownOf({ value: tripped, ts: Date.now() });
  expect(sensorLine({ name, kind, tripped: known, unwatched: [] }, ["Door"])).toEqual({ text, isAlert });
});

// `readPlace` trusts a reading for one hour, so after three days even `false` reads as unknown.
test("what a sensor said days ago isn't calm", () => {
  const reading = { tripped: false, ts: Date.now() - 3 * 86_400_000 };
  const { sensors } = readPlace({ ...bare, sensors: [{ name: "Attic", kind: "smoke", reading }] })!;
  expect(sensorLine(sensors[0]!, []).text).toMatch(/^Unknown · 3/);
});

// Only an explicit `false` makes a mode unwatched: "away", which isn't mentioned, counts as
// watched. `always` overrides the modes.
test.each([
  [{ modes: { home: false, night: true } }, ["home"]],
  [{ modes: { home: false }, always: true }, []],
  [{}, []],
])("the sensor %j may be silent in %j", (sensor, modes) => {
  expect(readPlace({ ...bare, sensors: [sensor] })!.sensors).toMatchObject([{ unwatched: modes }]);
});

// Who is named depends on the kind: arming takes the outer `by`, panic the one in `detail`. An
// unknown kind is shown as it is.
test.each([
  [{ kind: "armed", mode: "away" }, "Armed (Away) by KESTRIN (automatic)"],
  [{ kind: "arming", mode: "away", by: "Dana", detail: { by: "Sam" } }, "Dana started arming (Away)"],
  [{ kind: "panic", by: "Dana", detail: { by: "Sam" } }, "Panic from Sam"],
  [{ kind: "alarm", detail: { name: "Door" } }, "Alarm: Door"],
  [{ kind: "tamper" }, "tamper"],
])("the event %j", (event, text) => {
  expect(readPlace({ ...bare, events: [event] })!.events.map(eventText)).toEqual([text]);
});

// Nothing is lost from a disarmed home, nor from "home" to "night", where the hallway is unwatched
// in both. "away" counts as less even though it watches the hallway.
test.each([
  ["disarmed", "off", "away", false],
  ["armed", "home", "night", false],
  ["armed", "night", "away", true],
  ["armed", "away", "home", true],
  ["arming", "away", "night", true],
])("a home that is %s for %s is less watched in %s: %s", (status, mode, next, expected) => {
  const hallway = { modes: { home: false, night: false, away: true } };
  // The empty sensor is watched in all modes, so only the hallway can make a difference.
  const place = readPlace({ ...bare, security: { status, mode }, sensors: [{}, hallway] })!;
  expect(SecPlace.watchesLess(place, next)).toBe(expected);
});
