/*
 * Gives QuickPower.read various device replies and checks both the position it returns and what it
 * shares through `live`, where other views would hear it.
 */
import { expect, test } from "vitest";
import type { Services } from "@/core/context/services";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { QuickPower } from "./QuickPower";

test.each([
  [{ values: [{ id: 0, value: 1 }] }, 1, [["relay1", "1"]]],
  [{ values: [{ id: 0, value: 0 }, { id: 1 }] }, undefined, [["relay1", "0"]]],
  [{ values: [] }, undefined, []],
  [{ status: "success" }, "no answer", []],
  [{ status: "error" }, "no answer", []],
])("after %j the one output is %j, and every view hears %j", async (reply, only, heard) => {
  // Collects key and value of each shared position, in order. An output without a value, such as
  // `{ id: 1 }`, is never shared.
  const told: string[][] = [];
  const services = {
    client: { getDeviceService: () => ({ handleTwoWayDeviceRPCRequest: async () => reply }) },
    live: { answer: (_: string, key: string, value: string) => void told.push([key, value]) },
  } as unknown as Pick<Services, "client" | "live">;
  // With base 0, id 0 becomes channel 0 - 0 + 1 = 1, hence the key "relay1".
  const capabilities = DeviceCapabilities.tryParse({ io_map: { out_base: 0, out_key: "relay" } });
  // Turns a failure into text, so that it can't be mistaken for `undefined`, which is a valid
  // result.
  const read = QuickPower.read(services, "pump", capabilities).catch(() => "no answer");
  expect(await read.then((found) => (typeof found === "string" ? found : found?.channel))).toEqual(only);
  expect(told).toEqual(heard);
});
