import type { Fields, Message } from "./message";
import type { Session } from "./Security1";

/** A network that the device sees. */
export type WifiNetwork = Readonly<ReturnType<typeof readNetwork>>;

const WiFiScanPayload = { msg: 1, status: 2 } as const;
/** The answer to each request is in the field after that of the request. */
const commands = {
  start: { msg: 0, field: 10 },
  status: { msg: 2, field: 12 },
  result: { msg: 4, field: 14 },
} as const;
const Start = { blocking: 1, passive: 2, groupChannels: 3, periodMs: 4 } as const;
const Status = { finished: 1, count: 2 } as const;
const Range = { start: 1, count: 2 } as const;
const Result = { entries: 1 } as const;
const Entry = { ssid: 1, rssi: 3, auth: 5 } as const;

/** More don't fit into one Bluetooth read. */
const perReply = 4;

const readNetwork = (entry: Message) => ({
  name: new TextDecoder().decode(entry.bytes(Entry.ssid)),
  /** The name as it is broadcast, which need not be UTF-8. */
  ssid: entry.bytes(Entry.ssid),
  rssi: entry.number(Entry.rssi),
  isOpen: entry.number(Entry.auth) === 0,
});

/** Strongest first, each name once, without hidden networks. */
const tidy = (networks: WifiNetwork[]) =>
  networks
    .toSorted((a, b) => b.rssi - a.rssi)
    .filter(({ name }, at, all) => name !== "" && all.findIndex((other) => other.name === name) === at);

/** Lets the device search for networks. `pause` is awaited between the questions whether it has finished. */
export const scanNetworks = async (session: Session, pause: () => Promise<void>): Promise<WifiNetwork[]> => {
  const ask = async ({ msg, field }: { msg: number; field: number }, command: Fields = {}) => {
    const reply = await session("prov-scan", { [WiFiScanPayload.msg]: msg, [field]: command });
    return reply.accepted(WiFiScanPayload.status).message(field + 1);
  };

  // A few channels at a time: in between, the device returns to its hotspot, or the phone would lose it.
  await ask(commands.start, { [Start.blocking]: true, [Start.groupChannels]: 5, [Start.periodMs]: 120 });
  let status = await ask(commands.status);
  while (!status.number(Status.finished)) {
    await pause();
    status = await ask(commands.status);
  }

  const total = status.number(Status.count);
  const networks: WifiNetwork[] = [];
  while (networks.length < total) {
    const count = Math.min(perReply, total - networks.length);
    const result = await ask(commands.result, { [Range.start]: networks.length, [Range.count]: count });
    const entries = result.messages(Result.entries);
    if (entries.length === 0) break;
    networks.push(...entries.map(readNetwork));
  }
  return tidy(networks);
};
