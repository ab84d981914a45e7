import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { DeviceRefusal } from "@/utils/services/device/callDevice";
import { listInOrFail, type ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgStr } from "../frame/values";

const ask = async (rpc: ConfigRpc, params: JsonObject) =>
  read.object(await rpc.ask("homekit", params, 12_000));

/** For the actions that the bridge always answers with a status. */
const demand = async (rpc: ConfigRpc, params: JsonObject) => {
  const reply = await ask(rpc, params);
  if (reply["status"] !== "success") throw new DeviceRefusal(reply);
  return reply;
};

export const hasNoBridge = (reply: JsonObject) =>
  !Object.keys(reply).some((key) => key.startsWith("homekit_"));

/** The bridge has a call of its own, so a change to it can't be stored for an offline device. */
export const HomekitApi = {
  read: (rpc: ConfigRpc) => demand(rpc, { action: "get" }),

  async write(this: void, rpc: ConfigRpc, bridge: JsonObject, now: JsonObject) {
    // What people never touched would be sent as empty.
    if (hasNoBridge(now)) throw new DeviceRefusal({});
    await demand(rpc, {
      action: "set",
      homekit_enable: cfgInt(bridge["homekit_enable"]),
      homekit_name: cfgStr(bridge["homekit_name"]),
      homekit_setup_code: cfgStr(bridge["homekit_setup_code"]),
      homekit_debug_log: cfgInt(bridge["homekit_debug_log"]),
    });
  },

  /** Which channels of a table the smart-home app sees, and by what names. */
  readMap: async (rpc: ConfigRpc, table: string) =>
    read.objects(listInOrFail(await ask(rpc, { action: "map_get", table }), "rows")),

  async writeMap(rpc: ConfigRpc, table: string, channels: readonly JsonObject[]) {
    const rows = channels.map((row) => ({ ...row, name: cfgStr(row["name"]) }));
    await demand(rpc, { action: "map_set", table, rows });
  },

  /** The device restarts. */
  unpair: (rpc: ConfigRpc) => ask(rpc, { action: "unpair" }),
};
