/*
 * Creates the sample automations, all owned by the demo account. Small builders produce the JSON
 * for actions, steps and readings, and `add` wraps it with a name, a kind and a time zone. Devices
 * and scenes must exist beforehand, because their ids are looked up here by name. `demoRuns` finds
 * several of these automations by their names, so a name changed here must change there too.
 */
import type { JsonRecord } from "../../json";
import { DAY } from "../device/signals";
import { accountOf } from "../people/people";
import type { World } from "./automation";
import type { Automations } from "./automations";

const PLANT = { lat: 20.5937, lng: 78.9629 };
const HOME = "harbour-house";

/** One of every kind. The active ones rarely run, so that the demo devices stay as people leave them. */
export function demoAutomations({ clock, devices, people, scenes }: World, automations: Automations) {
  const author = accountOf(people.demo.demo);
  const id = (name: string) => devices.named(name)?.record.id;
  const [line, chillRoom] = [id("KC8-1001"), id("KT1-4001")];

  const tell = (deviceId: unknown, method: string, params: JsonRecord) => ({
    type: "device",
    deviceId,
    method,
    params,
  });
  const output = (deviceId: unknown, index: number, value: number) =>
    tell(deviceId, "setOutput", { index, value });
  const notify = (title: string, body = "") => ({ type: "notify", title, body });
  // A flow takes its actions wrapped as steps, whereas a plain `actions` list takes them bare.
  const step = (action: JsonRecord) => ({ type: "action", action });
  const reading = (deviceId: unknown, key: string, op: string, value: number) => ({
    deviceId,
    key,
    op,
    value,
  });
  // Trigger and condition share the shape of a reading. Only the type differs, and for a trigger
  // `add` supplies it.
  const state = (...seen: Parameters<typeof reading>) => ({ type: "deviceState", ...reading(...seen) });

  // The creation dates are spread out by the number of automations so far: with none, the date is
  // 28 days ago, with one 26 days, with two 24.
  const add = (name: string, enabled: boolean, kind: string, trigger: JsonRecord, rest: JsonRecord) =>
    automations.create(
      author,
      { name, kind, tz: "Asia/Kolkata", trigger: { type: kind, ...trigger }, ...rest },
      { enabled, at: clock.now() - (28 - 2 * automations.all.size) * DAY },
    );

  const chill = add("Chill room too warm", true, "device", reading(chillRoom, "temperature", ">", 10), {
    cooldownSec: 1800,
    conditions: [{ type: "timeWindow", from: "05:00", to: "23:00" }],
    actions: [output(id("KS1-2002"), 1, 1), output(line, 3, 1)],
  });
  // Lowers the limit from 10 to 8 and saves it as the admin's change nine days ago. The sample
  // runs depend on it: their readings of 8.6, 8.2 and 9.1 exceed 8 but not 10, and all are more
  // recent than the change.
  const stricter = { ...chill.definition, trigger: { ...chill.definition.trigger, value: 8 } };
  automations.update(chill, stricter, accountOf(people.demo.admin), { at: clock.now() - 9 * DAY });

  add(
    "Morning shift",
    false,
    "schedule",
    { time: "06:30", days: [1, 2, 3, 4, 5] },
    {
      actions: [{ type: "scene", sceneId: scenes.named("Start of shift")?.id }, notify("The line is ready")],
    },
  );

  // Waits up to six hours for flag4, then branches on do1. At 0, output 4 is switched on for 120
  // seconds in each of three rounds, and the notice follows. Otherwise the flow stops with a note.
  const draining = {
    mode: "single",
    steps: [
      { type: "waitUntil", conditions: [state(line, "flag4", "==", 1)], timeoutSec: 6 * 3600 },
      {
        type: "if",
        conditions: [state(line, "do1", "==", 0)],
        // oxlint-disable-next-line unicorn/no-thenable -- the backend's own word for a branch
        then: [
          {
            type: "repeat",
            times: 3,
            steps: [step(output(line, 4, 1)), { type: "wait", seconds: 120 }, step(output(line, 4, 0))],
          },
        ],
        else: [{ type: "stop", note: "The conveyor is still running" }],
      },
      step(notify("Rinse finished")),
    ],
  };
  add("Rinse cycle", true, "device", reading(line, "sensor2", ">", 1500), { flow: draining });

  // The negative offset places the trigger 15 minutes before sunset.
  add(
    "Hall lights at dusk",
    false,
    "sun",
    { event: "sunset", offsetMin: -15, ...PLANT },
    {
      actions: [output(line, 2, 1)],
    },
  );
  add(
    "Close the dock in a storm",
    true,
    "weather",
    { ...PLANT, key: "wind_speed_10m", op: ">", value: 60 },
    {
      cooldownSec: 3600,
      actions: [output(line, 7, 0), tell(line, "setSiren", { on: 1, duration_s: 5 })],
    },
  );
  add(
    "Fresh air when I arrive",
    false,
    "geofence",
    { ...PLANT, radiusM: 300, on: "enter" },
    {
      actions: [output(line, 3, 1), tell(line, "setDac", { index: 2, value: 60 })],
    },
  );
  // The date is counted from the clock at the start, so the timer still lies ahead whenever the
  // simulator is started.
  add(
    "Change the filter",
    true,
    "timer",
    { fireAt: new Date(clock.now() + 120 * DAY).toISOString() },
    {
      actions: [notify("Change the filter", "Exhaust fan, packing hall")],
    },
  );
  add(
    "Lock up after the last one",
    true,
    "presence",
    { event: "lastLeave", homeId: HOME },
    {
      actions: [
        output(line, 2, 0),
        { type: "security", homeId: HOME, mode: "away" },
        notify("The plant is locked"),
      ],
    },
  );
  add(
    "Lights on when the alarm goes off",
    true,
    "security",
    { on: "alarm", homeId: HOME },
    {
      actions: [output(line, 2, 1), tell(line, "setSiren", { on: 1, duration_s: 60 })],
    },
  );
}
