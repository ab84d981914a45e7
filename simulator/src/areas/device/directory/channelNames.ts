/*
 * Keeps the names that people give to device channels, in memory and by device id, and serves them
 * over two brand routes. Reading takes a list of ids and skips those out of reach, while writing
 * replaces the whole list of one device. The map is returned so that other code can fill it
 * directly, past the checks of `channelOf`.
 */
import { badRequest, bodyOf } from "../../../area";
import { sees } from "../../../entities";
import type { Ground } from "../../../ground";

export interface ChannelName {
  readonly key: string;
  readonly name: string;
  /** Asks for a confirmation before switching. */
  readonly confirm: boolean;
}

const IDS_AT_ONCE = 150;

/**
 * Keys are "di" or "do" and a number from 1 without leading zeros: "do1" and "di12" pass, "do0"
 * and "do01" don't. Anything but true counts as no confirmation.
 */
const channelOf = (entry: unknown): ChannelName => {
  const { key, name, confirm } = (entry ?? {}) as Record<string, unknown>;
  if (typeof key !== "string" || !/^d[io][1-9]\d*$/.test(key)) throw badRequest("A channel has no valid key");
  if (typeof name !== "string" || name.length > 60) throw badRequest(`The name of ${key} is not valid`);
  return { key, name, confirm: confirm === true };
};

/** The company's names for the inputs and outputs of its devices. */
export function channelNames({ brand, caller, devices }: Ground) {
  const names = new Map<string, readonly ChannelName[]>();

  brand.get("/api/devices/channels", (request) => {
    const account = caller(request);
    const ids = (request.req.query("ids") ?? "").split(",").filter(Boolean);
    if (ids.length > IDS_AT_ONCE) throw badRequest(`At most ${IDS_AT_ONCE} devices at once`);
    // Unknown and foreign ids are dropped without an error, so one of them doesn't spoil the whole
    // answer.
    const own = ids.filter((id) => {
      const device = devices.all.get(id);
      return device && sees(account, device.record);
    });
    return request.json({ channels: Object.fromEntries(own.map((id) => [id, names.get(id) ?? []])) });
  });

  brand.put("/api/devices/:id/channels", async (request) => {
    const { id } = devices.get(caller(request), request.req.param("id")).record;
    const { channels } = await bodyOf(request);
    if (!Array.isArray(channels)) throw badRequest("The channels are missing");
    // `channelOf` throws before anything is stored, so one bad entry leaves the old names in
    // place.
    names.set(id, channels.map(channelOf));
    return request.json({ channels: names.get(id) });
  });

  return names;
}
