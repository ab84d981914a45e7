import type { JsonObject } from "@kestrin/client";
import type { ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgStr } from "../frame/values";

export const loraSettings = {
  read: (rpc: ConfigRpc) => rpc.getList("lora", "nodes"),

  write: (rpc: ConfigRpc, nodes: JsonObject[]) =>
    rpc.set("lora", {
      nodes: nodes
        .filter((node) => cfgInt(node["addr"]) !== 0)
        .map((node, at) => ({
          id: at + 1,
          name: cfgStr(node["name"]),
          room: cfgStr(node["room"]),
          addr: cfgInt(node["addr"]),
        })),
    }),
};
