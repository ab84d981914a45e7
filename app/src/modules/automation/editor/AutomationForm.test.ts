/*
 * Checks the way of an automation through the editor: `newForm` or `formOf` makes the form,
 * `problemOf` checks it and `documentOf` writes it back. The main promise tested is that a stored
 * automation returns unchanged except for what was edited, even where its values are odd.
 * Capabilities are passed in as functions, so a device that answers, says nothing or fails can
 * each be played without a network. The time zone is fixed for the whole run.
 */
import { afterAll, beforeAll, describe, expect, it, vi } from "vitest";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { Automation } from "../Automation";
import { channelOf, type EditorAction, type OutputAction } from "./action";
import { asRow, documentOf, formOf, newForm, problemOf, type AutomationForm } from "./AutomationForm";
import type { EditorTrigger } from "./trigger";

/**
 * With a base of 0, channel 1 is output 0 on the device, so a mix-up of the two ways of counting
 * shows in the results.
 */
const fromZero = DeviceCapabilities.tryParse({ io_map: { out_rpc: "setRelay", out_base: 0 } });
/**
 * A device that couldn't be asked, as opposed to one that answers with nothing.
 */
const unknown = () => Promise.reject(new Error("no answer"));
const sent = (form: AutomationForm, capabilities = async () => fromZero) => documentOf(form, capabilities);

// A new form takes its zone from the phone, so without a fixed one the expected documents would
// depend on the machine.
beforeAll(() => void vi.stubEnv("TZ", "Asia/Kolkata"));
afterAll(() => void vi.unstubAllEnvs());

const wait = (seconds: number): EditorAction => ({ kind: "delay", seconds });
/**
 * The blanks around the name are there to be trimmed: " Test " must be saved as "Test". The given
 * trigger parts replace the defaults of a new form.
 */
const made = (trigger: Partial<EditorTrigger>, actions = [wait(5)]): AutomationForm => {
  const form = newForm();
  return { ...form, name: " Test ", trigger: { ...form.trigger, ...trigger }, actions: actions.map(asRow) };
};
/**
 * As people may type it, with a decimal comma and a stray blank. `there` is the same place as
 * numbers.
 */
const place = { lat: "12,5", lng: " -77.25" };
const there = { lat: 12.5, lng: -77.25 };

describe("a new automation", () => {
  it.each<[Partial<EditorTrigger>, object, object?]>([
    [
      { kind: "schedule", time: "07:05", days: [6, 1, 0] },
      { time: "07:05", days: [0, 1, 6] },
    ],
    [{ kind: "timer", fireAt: 0 }, { fireAt: "1970-01-01T00:00:00.000Z" }, { oneShot: true }],
    [
      { kind: "device", deviceId: "d", key: " level ", value: "30,5" },
      { deviceId: "d", key: "level", op: ">", value: 30.5 },
      { cooldownSec: 300 },
    ],
    [
      { kind: "sun", ...place, offsetMin: -30 },
      { event: "sunset", offsetMin: -30, ...there },
    ],
    [
      { kind: "weather", ...place, op: "changed" },
      { ...there, key: "temperature_2m", op: "changed" },
      { cooldownSec: 300 },
    ],
    [
      { kind: "geofence", ...place },
      { ...there, radiusM: 150, on: "enter" },
    ],
  ])("is written key by key for %j", async (entered, trigger, more = {}) => {
    const { kind } = entered;
    const actions = [{ type: "delay", seconds: 5 }];
    const expected = {
      name: "Test",
      kind,
      tz: "Asia/Kolkata",
      actions,
      ...more,
      trigger: { type: kind, ...trigger },
    };
    // Compared as text, because `toEqual` would ignore the order of keys. That is why `more`
    // stands between the actions and the trigger, just where `documentOf` puts it.
    expect(JSON.stringify(await sent(made(entered)))).toBe(JSON.stringify(expected));
  });

  it("addresses only outputs in the device's own way", async () => {
    const at = { deviceId: "d", deviceName: "Dock", index: 1, on: true };
    const { actions } = await sent(
      made({}, [
        { kind: "output", ...at },
        { kind: "flag", ...at },
        { kind: "dac", ...at, value: 40 },
        { kind: "siren", ...at, on: false, seconds: 10 },
      ]),
    );
    // Channel 1 goes out as index 0 for the output alone. The flag and the dac keep index 1, and
    // the siren has no index.
    expect(actions).toEqual(
      [
        { method: "setRelay", params: { index: 0, value: 1 } },
        { method: "setFlag", params: { index: 1, value: 1 } },
        { method: "setDac", params: { index: 1, value: 40 } },
        { method: "setSiren", params: { on: 0, duration_s: 10 } },
      ].map((call) => ({ type: "device", deviceId: "d", ...call })),
    );
  });

  it("guesses an output only for a device that says nothing, not for one that wasn't heard", async () => {
    // This preset gives a form with one new output, channel 1, which is the kind of action that
    // needs capabilities.
    const form = newForm({ deviceId: "d" });
    expect((await sent(form, async () => undefined)).actions).toMatchObject([
      { method: "setOutput", params: { index: 1 } },
    ]);
    // The failure has to reach the caller, since a guessed number could switch the wrong output.
    await expect(sent(form, unknown)).rejects.toThrow("no answer");
  });

  it("starts from a reading", () => {
    expect(newForm({ deviceId: "d", kind: "device", readingKey: "level", title: "Tank low" })).toMatchObject({
      name: "Tank low",
      trigger: { kind: "device", deviceId: "d", key: "level", op: ">", value: "" },
      actions: [{ kind: "notify", title: "Tank low" }],
    });
  });
});

describe("a stored automation", () => {
  // Holds values that the form can't show faithfully, such as the hours "8:5" and "late", a
  // `pulse` and a "setWled" command. It has no time zone, so the phone's is added on saving.
  const stored = {
    name: "Night",
    kind: "presence",
    cooldownSec: 60,
    oneShot: true,
    trigger: { event: "lastLeave", homeId: "h" },
    conditions: [
      { type: "security", mode: "off" },
      { type: "timeWindow", from: "8:5", to: "late", days: [1] },
    ],
    actions: [
      { type: "device", deviceId: "d", method: "setWled", params: { bri: 40 } },
      { type: "security", homeId: "h", mode: "away" },
      { type: "device", deviceId: "d", method: "setRelay", params: { index: 7, value: 1, pulse: 5 } },
    ],
  };
  const opened = (more = {}) => formOf(Automation.fromJson({ ...stored, ...more }));

  it("goes back as it came, also while its devices can't be asked", async () => {
    // `unknown` rejects when called, so this passes only if stored actions go back without asking
    // their device.
    expect(await sent(opened(), unknown)).toEqual({ ...stored, tz: "Asia/Kolkata" });
    expect(await sent(opened({ tz: "Europe/London" }))).toEqual({ ...stored, tz: "Europe/London" });
  });

  it("shows its outputs from 1", () => {
    // The stored index is 7 and the base 0, so the channel is 7 - 0 + 1 = 8.
    expect(channelOf(opened().actions[2] as OutputAction, fromZero)).toBe(8);
  });

  it("changes in just what was changed", async () => {
    // "007" and `forSec` show whether untouched keys survive: a trigger rewritten in full could
    // turn the value into 7.
    const trigger = { type: "device", deviceId: "d", key: "level", op: ">", value: "007", forSec: 30 };
    const form = opened({ kind: "device", trigger });
    const changed = (part: Partial<EditorTrigger>) =>
      sent({ ...form, trigger: { ...form.trigger, ...part } });
    expect((await changed({ op: "<" })).trigger).toEqual({ ...trigger, op: "<" });
    expect((await changed({ op: "changed" })).trigger).not.toHaveProperty("value");
    // The stored 60 seconds belong to the old kind of trigger, and a schedule writes no cooldown
    // of its own.
    expect(await changed({ kind: "schedule" })).not.toHaveProperty("cooldownSec");

    // Only the end of the window is edited, so its odd start "8:5" must still come back as it was
    // stored.
    const conditions = form.conditions.map((one) =>
      one.type === "timeWindow" ? { ...one, to: "22:00" } : one,
    );
    expect((await sent({ ...form, conditions })).conditions).toEqual([
      stored.conditions[0],
      { ...stored.conditions[1], to: "22:00" },
    ]);
  });

  it.each([
    ["9", "09:00"],
    ["x:y", "18:30"],
  ])("reads the time %s as %s", (time, shown) => {
    // A lone hour gets its minutes, while a time that can't be read falls back to the default.
    expect(opened({ kind: "schedule", trigger: { time } }).trigger.time).toBe(shown);
  });
});

it("reads as the same a moment later, so that nobody else seems to have changed it", () => {
  // Only the date is faked. The minute that passes would show in any field that reading fills from
  // the clock.
  vi.useFakeTimers({ toFake: ["Date"] });
  const stored = Automation.fromJson({ kind: "device", trigger: { deviceId: "d", key: "level" } });
  const first = formOf(stored);
  vi.advanceTimersByTime(60_000);
  expect(formOf(stored)).toEqual(first);
  vi.useRealTimers();
});

/**
 * Passed as the present moment, so the timer rows don't depend on when the tests run.
 */
const noon = Date.parse("2026-03-05T12:00Z");

// Several forms have more than one problem, so the order of the checks is tested too: the first
// has neither name nor action, and the name is reported. The stored timer of 2025 is long past but
// unchanged, so it gets as far as the missing action.
it.each<[AutomationForm, string | undefined]>([
  [{ ...made({}, []), name: "  " }, "Give it a name"],
  [made({ kind: "device", deviceId: "d", key: " " }), "Choose a device and a reading"],
  [made({ kind: "sun", lat: "", lng: "77" }), "Set a location"],
  [made({ kind: "geofence", lat: "90.1", lng: "77" }), "Set a location"],
  [made({ kind: "weather", lat: "12", lng: "-181" }), "Set a location"],
  [made({ kind: "timer", fireAt: noon - 1 }), "Not before Mar 5, 2026"],
  [
    formOf(Automation.fromJson({ kind: "timer", trigger: { fireAt: "2025-01-01T00:00Z" } })),
    "Add at least one thing for it to do",
  ],
  [made({}, []), "Add at least one thing for it to do"],
  [made({}, [wait(0), { kind: "notify", title: "", body: "" }]), "A wait must be 1 to 3600 seconds"],
  [made({}, [wait(3600)]), undefined],
  [
    formOf(Automation.fromJson({ actions: [{ type: "security" }], conditions: [{ type: "deviceState" }] })),
    "Choose a device for every device-reading condition",
  ],
])("form %# is checked before it is saved", (form, problem) => {
  // Compares only the start of the message, as some go on after it. For an expected undefined the
  // slice has no end, so any message at all fails.
  expect(problemOf(form, noon)?.slice(0, problem?.length)).toBe(problem);
});
