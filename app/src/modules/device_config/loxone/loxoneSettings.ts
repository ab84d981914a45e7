/*
 * Reads the "loxone" section of the configuration as a single object and writes it back, with no
 * slots involved.
 */
import type { JsonObject } from "@kestrin/client";
import type { ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgStr } from "../frame/values";

export const loxoneSettings = {
  read: (rpc: ConfigRpc) => rpc.getObject("loxone"),

  // Sends these six keys and nothing else from the edited object. The address loses the blanks
  // around it.
  write: (rpc: ConfigRpc, link: JsonObject) =>
    rpc.set("loxone", {
      loxone_server_enable: cfgInt(link["loxone_server_enable"]),
      loxone_client_enable: cfgInt(link["loxone_client_enable"]),
      loxone_address: cfgStr(link["loxone_address"]).trim(),
      loxone_port: cfgInt(link["loxone_port"]),
      local_port: cfgInt(link["local_port"]),
      // A blank is a delimiter, too.
      delimiter: cfgStr(link["delimiter"]),
    }),
};
