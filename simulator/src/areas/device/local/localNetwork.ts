/*
 * Serves device state and commands on the simulator's own HTTP server, where the address can't
 * tell devices apart. Each request therefore starts with a search for the device whose `ks_pair`
 * attribute holds the given token. The state is then put together from the device's `getConfig`
 * replies and its signals' present values, while a command is translated by its kind number and
 * passed on. Both go through `device.call` and wait for its reply.
 */
import { badRequest, bodyOf, type Clock, forbidden, type Simulator } from "../../../area";
import type { Device } from "../device";
import { isRecord, type JsonRecord, listOf } from "../../../json";

/**
 * Each call gets this timeout for itself, and one state request makes six calls in a row.
 */
const PATIENCE = 10_000;

/** Commands by the number that they have on this road, where channels are counted from 0. */
const KINDS: Readonly<
  Record<number, (channel: number, body: JsonRecord) => [method: string, params: JsonRecord]>
> = {
  1: (index, { mode }) => ["setOutput", { index, value: mode }],
  9: (index, { value }) => ["setDac", { index, value }],
  10: (index, { mode }) => ["setFlag", { index, value: mode }],
  17: (id, { mode }) => ["setWled", { id, on: mode }],
};

/** How a phone in the same network finds the device, and what it must know to be obeyed. */
export const pairing = (name: string, number: number, token: string) => ({
  ip: `192.168.1.${20 + number}`,
  host: name.toLowerCase(),
  port: 80,
  token,
  enabled: 1,
});

/**
 * Reads the attribute at every request, so a new token counts at once and the old one stops
 * working.
 */
const tokenOf = ({ attributes }: Device) => {
  const pair = attributes.get("ks_pair")?.value;
  return isRecord(pair) ? pair.token : undefined;
};

async function stateOf(device: Device, clock: Clock) {
  const { signals } = device;
  const valueAt = (key: string) => Number(signals.get(key)?.at(clock.now()) ?? 0);
  // A call that rejects makes the whole state request fail; there is no partial state.
  const settings = async (section: string, list: string) => {
    const reply = await device.call("getConfig", { section }, PATIENCE);
    return listOf(isRecord(reply) ? reply[list] : undefined).filter(isRecord);
  };
  // The second input has `i` 1 and reads `di2`, as signal keys count from 1.
  const channels = (rows: readonly JsonRecord[], key: string) =>
    rows.map(({ name }, i) => ({ i, n: name, v: valueAt(`${key}${i + 1}`) }));
  const flags = [...signals.keys()].filter((key) => key.startsWith("flag"));
  const info = device.attributes.get("device_info")?.value;
  return {
    name: device.record.label || device.record.name,
    fw: isRecord(info) ? info.firmware : "",
    out: channels(await settings("output", "data"), "do"),
    in: channels(await settings("input", "inputs"), "di"),
    dac: channels(await settings("adc_dac", "dac"), "dac"),
    flags: flags.map((key, i) => ({ i, n: "", v: valueAt(key) })),
    scenes: [],
    wled: channels(await settings("wled", "devices"), "light"),
    sensors: (await settings("sensor", "sensors")).map(({ name, type }, i) => ({
      i,
      n: name,
      type,
      t: valueAt(`sensor${i + 1}`),
    })),
    energy: (await settings("addon", "rows")).map(({ name }, i) => ({
      i,
      n: name,
      p: valueAt(`addon${i + 1}_power`),
      v: valueAt(`addon${i + 1}_voltage`),
      e: valueAt(`addon${i + 1}_energy`),
    })),
  };
}

/**
 * What devices answer in their own network, without the platform. All of them share this server's address;
 * the token tells which one is meant.
 */
export function localNetwork({ http, clock }: Simulator, devices: ReadonlyMap<string, Device>) {
  const deviceOf = (token: unknown) => {
    // The check for a string comes before the search because `tokenOf` gives undefined for a
    // device without a pair, which a missing token would otherwise match.
    const device = typeof token === "string" && [...devices.values()].find((one) => tokenOf(one) === token);
    if (!device) throw forbidden();
    return device;
  };

  http.get("/ext_state", async (request) =>
    request.json(await stateOf(deviceOf(request.req.query("token")), clock)),
  );

  http.post("/ext_control", async (request) => {
    const body = await bodyOf(request);
    const device = deviceOf(body.token);
    // A phone's index 0 is the device's channel 1. A kind that isn't in the table gives undefined
    // here and is turned down below.
    const command = KINDS[Number(body.kind)]?.(Number(body.index) + 1, body);
    if (!command) throw badRequest("Unknown kind");
    return request.json(await device.call(...command, PATIENCE));
  });
}
