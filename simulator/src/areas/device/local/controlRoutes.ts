/*
 * Lets a phone read a device's state and command it on the routes that the devices of a network
 * share. The network finds the device by the address that was asked and puts it into
 * `request.env`, so the token is compared with that one device's pairing only. Both routes do this
 * first. Then one builds a snapshot from settings and signals at the clock's time, and the other
 * turns a kind number into a method and calls the device directly.
 */
import { badRequest, bodyOf, type Clock, forbidden } from "../../../area";
import type { Device } from "../device";
import { isRecord, type JsonRecord, listOf } from "../../../json";
import type { Network } from "./network";

/** Commands by their number in the local network, where channels are counted from 0. */
const KINDS: Readonly<
  Record<number, (channel: number, body: JsonRecord) => [method: string, params: JsonRecord]>
> = {
  // The index arrives here already raised by 1: kind 1 with index 6 and mode 1 becomes `setOutput`
  // with index 7 and value 1.
  1: (index, { mode }) => ["setOutput", { index, value: mode }],
  4: (id) => ["runLocalScene", { id }],
  9: (index, { value }) => ["setDac", { index, value }],
  10: (index, { mode }) => ["setFlag", { index, value: mode }],
  17: (id, { mode }) => ["setWled", { id, on: mode }],
};

/** The kind of sensor that measures humidity, too. */
const CLIMATE = 3;

function stateOf(device: Device, clock: Clock) {
  const { signals } = device;
  // A key without a signal reads as 0, so a configured channel keeps its row.
  const valueAt = (key: string) => Number(signals.get(key)?.at(clock.now()) ?? 0);
  const settings = (section: string, list: string) => {
    const reply = device.settings(section);
    return listOf(isRecord(reply) ? reply[list] : undefined).filter(isRecord);
  };
  // `i` counts from 0 but signal keys from 1: the third output has `i` 2 and reads `do3`.
  const channels = (rows: readonly JsonRecord[], key: string) =>
    rows.map(({ name }, i) => ({ i, n: name, v: valueAt(`${key}${i + 1}`) }));
  // Flags are numbered by their order among the signals, not by the digits in their keys.
  const flags = [...signals.keys()].filter((key) => key.startsWith("flag"));
  const info = device.attributes.get("device_info")?.value;
  return {
    name: device.record.label || device.record.name,
    fw: isRecord(info) ? info.firmware : "",
    out: channels(settings("output", "data"), "do"),
    in: channels(settings("input", "inputs"), "di"),
    dac: channels(settings("adc_dac", "dac"), "dac"),
    flags: flags.map((key, i) => ({ i, n: "", v: valueAt(key) })),
    scenes: settings("local_scenes", "scenes").map(({ name }, i) => ({ i, n: name })),
    wled: channels(settings("wled", "devices"), "light"),
    sensors: settings("sensor", "sensors").map(({ name, type }, i) => ({
      i,
      n: name,
      type,
      t: valueAt(`sensor${i + 1}`),
      ...(type === CLIMATE && { h: 48 }),
    })),
    energy: settings("addon", "data").map(({ name }, i) => ({
      i,
      n: name,
      p: valueAt(`addon${i + 1}_power`),
      v: valueAt(`addon${i + 1}_voltage`),
      e: valueAt(`addon${i + 1}_energy`),
    })),
  };
}

/** What a device reports and does for a phone that knows its token. */
export function controlRoutes({ server, pairingOf }: Network, clock: Clock) {
  const opened = (device: Device, token: unknown) => {
    if (token !== pairingOf(device)?.token) throw forbidden();
    return device;
  };

  server.get("/ext_state", (request) =>
    request.json(stateOf(opened(request.env.device, request.req.query("token")), clock)),
  );

  server.post("/ext_control", async (request) => {
    const body = await bodyOf(request);
    const device = opened(request.env.device, body.token);
    const command = KINDS[Number(body.kind)]?.(Number(body.index) + 1, body);
    if (!command) throw badRequest("Unknown kind");
    return request.json(device.callLocally(...command));
  });
}
