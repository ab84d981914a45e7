/*
 * Takes one device through the possible answers to a claim; each step builds on the state left by
 * the one before.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";
import { NEW_DEVICE } from "./newDevice";

const at = simulatorForTests();

test("a device is claimed only when it is online, with its own code, and once", async () => {
  const { newDevice, devices } = at.simulator.world;
  const { token } = (await at.signIn()).body;
  const { deviceName, deviceSecretKey } = NEW_DEVICE;
  const claim = async (secretKey: string = deviceSecretKey) =>
    (await at.post("/brand/api/claim", { deviceName, secretKey }, token)).status;

  expect(await claim()).toBe(404);
  newDevice.online = true;
  // The calls run in this order, and the first success uses up the code.
  expect([await claim("guessed"), await claim(), await claim()]).toEqual([404, 200, 409]);
  // Deleting the device doesn't free its code.
  devices.all.delete(devices.named(deviceName)!.record.id);
  expect(await claim()).toBe(410);
});
