/*
 * Reads the "tuya" section as it comes and writes back six named keys, so anything else in the
 * reply stays out of the save.
 */
import type { JsonObject } from "@kestrin/client";
import type { ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgStr } from "../frame/values";

export const usualRegion = 1;

export const tuyaSettings = {
  read: (rpc: ConfigRpc) => rpc.getObject("tuya"),

  // Ids and the secret are trimmed on saving, not while the user types.
  write: (rpc: ConfigRpc, link: JsonObject) =>
    rpc.set("tuya", {
      enable: cfgInt(link["enable"]),
      use_gprs: cfgInt(link["use_gprs"]),
      region: cfgInt(link["region"], usualRegion),
      product_id: cfgStr(link["product_id"]).trim(),
      device_id: cfgStr(link["device_id"]).trim(),
      device_secret: cfgStr(link["device_secret"]).trim(),
    }),
};
