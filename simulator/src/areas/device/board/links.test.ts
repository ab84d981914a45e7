/*
 * Checks that values which the board reports on its own follow the settings just written: the
 * bridge at port 502 runs without a client, and a bind code appears once all three credentials are
 * there.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../../testing";

const at = simulatorForTests();

const credentials = { product_id: "p", device_id: "d", device_secret: "s" };

test.each([
  ["rs485_bridge", { enable: 0 }, { running: 0, has_client: 0 }],
  ["rs485_bridge", { enable: 1, port: 502 }, { running: 1, has_client: 0 }],
  ["tuya", { enable: 1 }, { bind_code: "" }],
  ["tuya", { enable: 1, ...credentials }, { bind_code: expect.stringMatching(/^TY\d{6}$/) }],
])("what %s reports follows %j", async (section, data, reported) => {
  const device = at.simulator.world.devices.named("KC8-1001")!;
  await device.call("setConfig", { section, data }, 1000);
  expect(device.settings(section)).toMatchObject(reported);
});
