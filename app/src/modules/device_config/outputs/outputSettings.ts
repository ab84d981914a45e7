import type { JsonObject } from "@kestrin/client";
import { clamp } from "@/utils/round";
import { withIds, type ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgStr } from "../frame/values";

/** In tenths of a second, as the device counts. */
export const withinDelays = (tenths: number) => clamp(tenths, 0, 65_535);

export const outputSettings = {
  // This section has no list key, and some firmware answers with the bare list.
  read: async (rpc: ConfigRpc) => withIds(await rpc.getEntries("output", "data")),

  write(this: void, rpc: ConfigRpc, outputs: JsonObject[]) {
    const rows = outputs.map((row) => ({
      ...row,
      name: cfgStr(row["name"]),
      delay_time: withinDelays(cfgInt(row["delay_time"])),
    }));
    return rpc.set("output", rows, { mayKeep: false });
  },
};
