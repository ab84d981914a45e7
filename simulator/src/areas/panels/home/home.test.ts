/*
 * Reads the live states of the hub's home before and after devices are handed over, and compares
 * how many there are and how many refuse their token.
 */
import { gunzipSync } from "node:zlib";
import { expect, test } from "vitest";
import { simulatorForTests } from "../../../testing";

const server = simulatorForTests();

test("devices that a hub is handed join its home once, and a new token is taken", async () => {
  const { panels, devices } = server.simulator.world;
  const entry = (name: string) => {
    const { ip, token } = devices.network.pairingOf(devices.named(name)!)!;
    return { name, host: ip, token };
  };
  const live = async () => {
    const { result } = (await panels.hub.device.call("devices.live", {}, 1000)) as {
      result: { gzip?: string };
    };
    // A reply can come as gzip in base64, so both forms are brought to the same JSON.
    const json = result.gzip
      ? String(gunzipSync(Buffer.from(result.gzip, "base64")))
      : JSON.stringify(result);
    const states = JSON.parse(json) as { error?: string }[];
    return { all: states.length, refused: states.filter(({ error }) => error === "token").length };
  };
  const { all, refused } = await live();
  expect(refused).toBe(1);

  // The first entry replaces the outdated token under its existing id. The second is new, and
  // adding it again by a direct call finds the same address, so the total grows by one.
  panels.hub.device.share({ panel_setup: { ver: 1, devices: [entry("KT1-4002"), entry("KL1-3001")] } });
  await panels.hub.device.call("addDevice", entry("KL1-3001"), 1000);
  expect(await live()).toEqual({ all: all + 1, refused: 0 });
});
