import type { JsonObject } from "@kestrin/client";
import { withIds, type ConfigRpc } from "../frame/ConfigRpc";
import { decimals, wholes } from "../frame/values";

const toWire = (block: JsonObject) => ({
  ...block,
  ...wholes(block, ["srcIdx", "outDac", "period_s"]),
  ...decimals(block, ["setpoint", "kp", "ki", "kd", "outMin", "outMax"]),
});

export const pidSettings = {
  read: async (rpc: ConfigRpc) => withIds(await rpc.getList("pid", "pids")),
  write: (rpc: ConfigRpc, blocks: JsonObject[]) => rpc.set("pid", { pids: blocks.map(toWire) }),
};
