/*
 * Covers how `tryParse` turns loose device reports into typed capabilities, and how `setCall` and
 * `outputKey` then use them to address a channel.
 */
import { expect, test } from "vitest";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { setCall } from "./setCommand";

test("abilities are yes, no, or not told; counts may be texts", () => {
  // Only `true` and numbers above 0 mean yes, so the text "1" becomes false. `null` counts as not
  // told: `matter` is missing from the result, as is the unreadable `dac_num`.
  const flags = { wled: 1, lora: true, gps: 2, water: 0, energy: "1", matter: null, fleet: false };
  const info = { ...flags, output_num: "8", input_num: 4.7, dac_num: "many", firmware: " 2.4.1 " };
  const expected = {
    ...{ wled: true, lora: true, gps: true, water: false, energy: false, fleet: false },
    ...{ output_num: 8, input_num: 4, firmware: "2.4.1" },
    io_map: { out_rpc: "setOutput", out_base: 1, out_key: "do" },
  };
  expect(DeviceCapabilities.tryParse(info)).toEqual(expected);
  expect(DeviceCapabilities.tryParse(JSON.stringify(info))).toEqual(expected);
  // A parsed result must survive being parsed again unchanged.
  expect(DeviceCapabilities.tryParse(expected)).toEqual(expected);
});

test.each([undefined, null, "", "{", "[]", 7])("%j tells nothing about a device", (value) => {
  expect(DeviceCapabilities.tryParse(value)).toBeUndefined();
});

test("an output is called the way the device counts", () => {
  const counted = DeviceCapabilities.tryParse({
    io_map: { out_rpc: "setRelay", out_base: 0, out_key: "relay" },
  });
  // Channel 3 with base 0 is index 3 - 1 + 0 = 2, but the key below keeps the channel's own
  // number.
  expect(counted && setCall("output", 3, true, counted)).toEqual({
    method: "setRelay",
    params: { index: 2, value: 1 },
  });
  expect(counted && DeviceCapabilities.outputKey(counted, 3)).toBe("relay3");
  expect(setCall("output", 1, false)).toEqual({
    method: "setOutput",
    params: { index: 1, value: 0 },
  });
  // No outputs plus `wled` makes it a light, so the light's command is sent.
  const strip = DeviceCapabilities.tryParse({ output_num: 0, wled: 1 });
  expect(setCall("output", 1, true, strip)).toEqual({ method: "setWled", params: { id: 1, on: 1 } });
});
