import type { JsonObject } from "@kestrin/client";
import { withIds, type ConfigRpc } from "./ConfigRpc";

/** A section with its slots under one key. `toWire` converts each slot for saving. */
export const slotTable = (section: string, key: string, toWire: (slot: JsonObject) => JsonObject) => ({
  read: async (rpc: ConfigRpc) => withIds(await rpc.getList(section, key)),
  write: (rpc: ConfigRpc, slots: JsonObject[]) => rpc.set(section, { [key]: slots.map(toWire) }),
});
