import type { Random } from "../../../area";
import { createRoutes } from "../../../routes";
import type { Device } from "../device";

/** The address of a new device in its own Wi-Fi. */
const ACCESS_POINT = "192.168.4.1";
const FIRST_ADDRESS = 20;
const ADDRESSES_IN_A_BLOCK = 230;

export type Network = ReturnType<typeof createNetwork>;

/** The Wi-Fi in which the devices are: their addresses, and their replies without the platform. */
export function createNetwork(random: Random, answers: (device: Device) => boolean) {
  const members = new Map<Device, { ip: string; host: string; token: string }>();
  const server = createRoutes<{ Bindings: { device: Device; hangUp: () => void } }>();
  const accessPoint = createRoutes();
  let leases = 0;

  const lease = () => {
    const number = leases++;
    return `192.168.${1 + Math.floor(number / ADDRESSES_IN_A_BLOCK)}.${FIRST_ADDRESS + (number % ADDRESSES_IN_A_BLOCK)}`;
  };
  /** The device tells the platform its address, and the token that a phone needs for commands. */
  const pair = (device: Device, ip = lease(), token = random.uuid()) => {
    const member = { ip, host: device.record.name.toLowerCase(), token };
    members.set(device, member);
    device.attributes.set("CLIENT_SCOPE", { ks_pair: { ...member, port: 80, enabled: 1 } });
  };
  const deviceAt = (hostname: string) => {
    for (const [device, { ip, host }] of members)
      if ((hostname === ip || hostname === `${host}.local`) && answers(device)) return device;
    return undefined;
  };

  return {
    /**
     * The routes that every device serves; `request.env.device` is the device in question, and after `hangUp()` it
     * sends no reply.
     */
    server,
    /** The routes at 192.168.4.1. */
    accessPoint,
    /** Gives a device an address; another one, if it had one. */
    join: (device: Device) => pair(device, undefined, members.get(device)?.token),
    changeToken: (device: Device) => pair(device, members.get(device)?.ip),
    pairingOf: (device: Device) => members.get(device),
    reaches: (hostname: string) => hostname === ACCESS_POINT || deviceAt(hostname) !== undefined,

    /** `fetch` for a phone in this network: it rejects if nobody answers. */
    fetch: async (input: Request | URL | string, init?: RequestInit) => {
      const request = input instanceof Request && !init ? input : new Request(input, init);
      const { hostname } = new URL(request.url);
      if (hostname === ACCESS_POINT) return accessPoint.fetch(request);
      const device = deviceAt(hostname);
      if (!device) throw new TypeError(`Nobody answers at ${hostname}`);
      let hasHungUp = false;
      const reply = await server.fetch(request, { device, hangUp: () => (hasHungUp = true) });
      if (hasHungUp) throw new TypeError(`${hostname} broke the connection off`);
      return reply;
    },
  };
}
