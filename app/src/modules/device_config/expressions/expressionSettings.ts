import type { JsonObject } from "@kestrin/client";
import { withIds, type ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgStr } from "../frame/values";

export const expressionSettings = {
  read: async (rpc: ConfigRpc) => withIds(await rpc.getList("expr", "exprs")),

  write: (rpc: ConfigRpc, slots: JsonObject[]) =>
    rpc.set("expr", {
      exprs: slots.map((slot) => ({
        ...slot,
        formula: cfgStr(slot["formula"]),
        target_idx: cfgInt(slot["target_idx"]),
      })),
    }),
};
