import { expect, test, vi } from "vitest";
import type { NfcReader, NfcTag } from "@/platform/radios/nfc";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { actionIn, decodePayload, KestrinNfcAction, recordOf } from "./KestrinNfcAction";
import { buildNfcChoices } from "./nfcChoices";
import { NfcService } from "./NfcService";
import { NfcStep } from "./NfcStep";
import { isRaised } from "./readState";

const deviceId = "0A1B2C3D-0000-4000-8000-00000000000F";
const hornOn = KestrinNfcAction.of(deviceId, "Line", { kind: "output", number: 6, value: 1 }, "Horn → on");

test.each([
  ["setOutput", '{"index":2,"value":1.0}', { kind: "output", number: 2, value: 1 }],
  ["setFlag", '{"index":64,"value":0}', { kind: "flag", number: 64, value: 0 }],
  ["toggleOutput", '{"index":null,"id":3}', { kind: "output", number: 3 }],
  ["irrf", '{"kind":"rf","cmd":"transmit","id":1,"note":"\\" 2.0"}', { kind: "rf", number: 1 }],
  ["setOutput", '{"index":2.0,"value":1}', undefined],
  ["setOutput", '{"\\u0069ndex":2e0,"value":1}', undefined],
  ["setOutput", '{"index":"2","value":1}', undefined],
  ["setOutput", '{"index":0,"value":1}', undefined],
  ["setOutput", '{"index":65,"value":1}', undefined],
  ["setOutput", '{"index":2,"value":2}', undefined],
  ["toggleFlag", '{"index":"3","id":3}', undefined],
  ["irrf", '{"kind":"ir","cmd":"learn","id":1}', undefined],
  ["irrf", '{"kind":"IR","cmd":"send","id":1}', undefined],
  ["reboot", '{"index":1}', undefined],
])("%s with %s is the step %j", (method, params, step) => {
  const action = decodePayload(`{"v":2,"deviceId":"${deviceId}","method":"${method}","params":${params}}`);
  expect(NfcStep.of(action!)).toEqual(step);
});

test.each([deviceId.slice(1), `${deviceId}0`, `${deviceId}\n`, `../${deviceId}`])("%j is no device", (id) => {
  expect(NfcStep.of({ ...hornOn, deviceId: id })).toBeUndefined();
});

test("the first record that holds an action counts", () => {
  const record = recordOf(hornOn);
  const other = recordOf({ ...hornOn, label: "x" });
  const malformed = { ...other, payload: other.payload.map((byte) => (byte === 0x78 ? 0xff : byte)) };
  expect(actionIn([{ ...other, type: other.type.toUpperCase() }, malformed, record, other])).toEqual(hornOn);
});

test("states as firmware tells them", () => {
  expect([1, true, " ON ", "2", { value: "true" }].every(isRaised)).toBe(true);
  expect([0.5, "OFF", "2.5", "0", null, {}].some(isRaised)).toBe(false);
});

test("the choices: twelve outputs at most, then flags and codes", () => {
  const can = DeviceCapabilities.tryParse({ output_num: 2, rf_enable: 1 })!;
  const names = [{ key: "do1", name: " Pump ", confirm: false }];
  const labels = buildNfcChoices(can, { num_outputs: 14, num_vflags: 1 }, names).map(({ label }) => label);
  expect(labels.slice(0, 4)).toEqual(["Pump → toggle", "Pump → on", "Pump → off", "Output 2 → toggle"]);
  expect(labels.slice(35, 40)).toEqual([
    "Output 12 → off",
    "Flag 1 → toggle",
    "Flag 1 → on",
    "Flag 1 → off",
    "Send RF 1",
  ]);
  expect(buildNfcChoices(can, undefined, undefined)).toHaveLength(12);
});

const phone = () => {
  const read = vi.fn<NfcReader["read"]>(async () => undefined);
  const nfc = new NfcService({ isAvailable: async () => true, read });
  const write = vi.fn<NfcTag["write"]>(async () => undefined);
  const hold = async (tag: Partial<NfcTag>) => {
    await vi.waitFor(() => expect(read.mock.lastCall?.[2].aborted).toBe(false));
    read.mock.lastCall![1]({ records: [], isWritable: true, write, ...tag });
  };
  return { nfc, read, write, hold };
};

const size = recordOf(hornOn).payload.length + 33;

test.each([
  [{ maxSize: size }, undefined],
  [{ maxSize: size - 1 }, "The tag is too small"],
  [{ isWritable: false }, "This tag cannot be written to"],
  [{ write: () => Promise.reject(new Error("Tag lost")) }, "Writing failed: Tag lost"],
])("writing to %j gives %j, and leaves reading off", async (tag, problem) => {
  const { nfc, read, write, hold } = phone();
  await nfc.enableBackground(() => undefined);
  const writing = nfc.writeTag(hornOn);
  await hold(tag);
  expect(await writing).toBe(problem);
  expect(write).toHaveBeenCalledTimes(problem ? 0 : 1);
  // The phone detects the tag again while it lies there.
  expect(nfc.isJustWritten(actionIn([recordOf(hornOn)])!)).toBe(problem === undefined);
  expect([nfc.isReading.getState(), ...read.mock.calls.map((call) => !call[2].aborted)]).toEqual([
    false,
    false,
    false,
  ]);
});

test("a write that is called off at once starts no session", async () => {
  const { nfc, read } = phone();
  const writing = nfc.writeTag(hornOn);
  nfc.disableBackground();
  expect(await writing).toBeDefined();
  expect(read).not.toHaveBeenCalled();
});
