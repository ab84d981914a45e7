import type { Crowd } from "./areas/device/devices";
import { createDoor } from "./server";
import { createWorld, type World } from "./world";

export type { Device } from "./areas/device/device";
export type { World };
export { ACCOUNTS, type AccountName, DEMO_PASSWORD } from "./areas/people/demoAccounts";
export { firmwareImage } from "./areas/device/platform/firmware";
export { totp } from "./areas/auth/totp";
export { NEW_PANEL, NEW_PANEL_CLAIM } from "./areas/panels/panels";
export { NEW_DEVICE, NEW_DEVICE_CODES } from "./areas/provisioning/newDevice";
export { HOME_NETWORK } from "./areas/provisioning/station";

interface Options extends Crowd {
  /** 0 means any free port. */
  port?: number;
  /** By default only this machine can reach it. */
  host?: string;
  /** The same seed gives the same data. */
  seed?: number;
  oauthSecret?: string;
}

/** Starts the platform server, the brand backend and the demo company behind one port. */
export async function startSimulator({
  port = 0,
  host = "127.0.0.1",
  seed = 1,
  oauthSecret = "simulator-oauth-secret",
  devices,
  readingsPerSecond,
}: Options = {}) {
  let url = "";
  const begin = (seed: number) =>
    createWorld({
      seed,
      oauthSecret,
      origin: () => url,
      reset,
      crowd: { devices, readingsPerSecond },
    });
  let world: World;

  /** Resets everything to the initial state, with everybody signed out. */
  function reset(newSeed = seed) {
    world.clock.stop();
    world.trouble.dropSockets();
    world = begin(newSeed);
  }

  const door = createDoor(() => world);
  const openPort = await door.open(port, host);
  url = `http://localhost:${openPort}`;
  // Only now, because designs contain the addresses of pictures and cameras on this port.
  world = begin(seed);

  return {
    url,
    port: openPort,
    /** The current world; each reset creates another one. */
    get world(): World {
      return world;
    },
    get clock() {
      return world.clock;
    },
    get trouble() {
      return world.trouble;
    },
    reset,
    async stop() {
      world.clock.stop();
      await door.close();
    },
  };
}

export type RunningSimulator = Awaited<ReturnType<typeof startSimulator>>;
