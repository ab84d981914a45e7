import type { JsonObject } from "@kestrin/client";
import { withIds, type ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgStr } from "../frame/values";
import { freeSlot } from "../neighbours/freeSlot";

/**
 * The new node gets an unused number, because rules on the device refer to nodes by number. Its address is empty: a 0
 * would delete it.
 */
export const withNode = (nodes: JsonObject[]): JsonObject[] => [
  ...nodes,
  { id: freeSlot(nodes, Infinity), name: "", room: "", addr: "" },
];

export const loraSettings = {
  read: async (rpc: ConfigRpc) => withIds(await rpc.getList("lora", "nodes")),

  write: (rpc: ConfigRpc, nodes: JsonObject[]) =>
    rpc.set("lora", {
      nodes: nodes
        .filter((node) => cfgInt(node["addr"]) !== 0)
        .map((node) => ({
          id: node["id"],
          name: cfgStr(node["name"]),
          room: cfgStr(node["room"]),
          addr: cfgInt(node["addr"]),
        })),
    }),
};
