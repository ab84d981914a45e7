import type { JsonObject } from "@kestrin/client";
import { withIds, type ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt } from "../frame/values";

/** Seconds. */
export const usualWait = 120;

const toWire = (rule: JsonObject) => ({
  ...rule,
  timeout_s: cfgInt(rule["timeout_s"], usualWait),
  output: cfgInt(rule["output"]),
});

export const failsafeSettings = {
  read: async (rpc: ConfigRpc) => withIds(await rpc.getList("failsafe", "rules")),
  write: (rpc: ConfigRpc, rules: JsonObject[]) => rpc.set("failsafe", { rules: rules.map(toWire) }),
};
