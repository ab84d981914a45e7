/*
 * Pins down what is posted for each kind of override, how the list and the reply to an ending are
 * read, and how commands and remaining times are worded. A fake backend gives a fixed reply and
 * collects the requests as text in sent. The expected wording is English, so a change to those
 * strings shows up here as well.
 */
import { expect, it } from "vitest";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { answering } from "@/utils/testing/answering";
import { newOverride, OverrideApi } from "./OverrideApi";
import { overrideTitle, remaining } from "./overrideWording";

/**
 * A device that counts its outputs from 0 and has its own name for the command.
 */
const fromZero = DeviceCapabilities.tryParse({ io_map: { out_rpc: "setRelay", out_base: 0 } });
/**
 * The label is a single space, which is trimmed away: no label appears in the expected body.
 */
const draft = { ...newOverride({ id: "d", name: "Dock", active: true }), index: 3, label: " " };

// The device's numbering applies to outputs alone: with fromZero, output 3 becomes index 2, but
// flag 3 stays 3.
it.each([
  ["output", undefined, "setOutput", { index: 3, value: 1 }, { index: 3, value: 0 }],
  ["output", fromZero, "setRelay", { index: 2, value: 1 }, { index: 2, value: 0 }],
  ["flag", fromZero, "setFlag", { index: 3, value: 1 }, { index: 3, value: 0 }],
  ["dac", undefined, "setDac", { index: 3, value: 50 }, { index: 3, value: 0 }],
  ["siren", undefined, "setSiren", { on: 1, duration_s: 0 }, { on: 0, duration_s: 0 }],
] as const)(
  "sends %s with the command that takes it back",
  async (kind, told, method, params, revertParams) => {
    const { backend, sent } = answering({});
    await OverrideApi.apply(backend, { ...draft, kind }, told);
    await OverrideApi.apply(backend, { ...draft, kind, autoRevert: false }, told);
    // Compared as JSON text, so the order of the keys matters too.
    const body = { deviceId: "d", deviceName: "Dock", method, params, durationMin: 30 };
    expect(sent).toEqual(
      [{ ...body, revertMethod: method, revertParams }, body].map(
        (one) => `POST /api/overrides ${JSON.stringify(one)}`,
      ),
    );
  },
);

// Entry "b" is dropped for its status and the last one for its missing id. A label that is a
// number isn't taken as text.
it("lists the active ones, with parameters that came as a text", async () => {
  const { backend } = answering({
    overrides: [
      { id: "a", params: '{"index":2}', label: 4, revertMethod: "" },
      { id: "b", status: "expired" },
      {},
    ],
  });
  expect(await OverrideApi.active(backend)).toEqual([
    { id: "a", method: "", params: { index: 2 }, status: "active", hasRevert: true },
  ]);
});

it.each([
  ["cancel", { status: "released" }, false],
  ["cancel", undefined, true],
  ["release", { status: "cancelled" }, true],
] as const)("a device stays as it is after %s is answered with %j: %s", async (ending, reply, isLeft) =>
  expect(await OverrideApi.end(answering(reply).backend, "a", ending)).toBe(isLeft),
);

it.each([
  ["setOutput", { index: "2", value: true }, "Output 2 on"],
  ["setRelay", { on: 1 }, "Output on"],
  ["setDac", { index: 1, value: 40 }, "Analog output 1 set to 40%"],
  ["setFlag", { index: 4, value: 0 }, "Flag 4 · Off"],
  ["setSiren", { on: 0 }, "Siren off"],
  ["openGate", {}, "openGate"],
])("names %s", (method, params, title) =>
  expect(overrideTitle(method, params, DeviceCapabilities.standard)).toBe(title),
);

it("names an output as people count them, and none while nobody knows how the device does", () => {
  const title = (capabilities?: DeviceCapabilities) =>
    overrideTitle("setRelay", { index: 2, value: 1 }, capabilities);
  // Index 2 counted from 0 is the third output.
  expect([title(fromZero), title()]).toEqual(["Output 3 on", "Output on"]);
});

// Fractions are cut off, so 0.9 s already counts as over. From an hour on the seconds are dropped:
// 5430 s is 90 min 30 s, shown as 1 h 30 min.
it.each([
  [0.9, "ending…"],
  [59, "59 s"],
  [60, "1 min 0 s"],
  [3599, "59 min 59 s"],
  [5430, "1 h 30 min"],
])("counts down %d s", (seconds, text) => expect(remaining(seconds * 1000)).toBe(text));
