/*
 * Reads the reader slots and writes them all back, with other keys passed through.
 */
import type { JsonObject } from "@kestrin/client";
import type { ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgStr } from "../frame/values";

/**
 * Saved for a pin that has no number.
 */
const noPin = -1;

export const wiegandSettings = {
  read: (rpc: ConfigRpc) => rpc.getList("protocol_wiegand", "slots"),

  // The spread comes first, so the converted values replace the raw ones.
  write: (rpc: ConfigRpc, readers: JsonObject[]) =>
    rpc.set("protocol_wiegand", {
      slots: readers.map((reader) => ({
        ...reader,
        name: cfgStr(reader["name"]),
        d0_pin: cfgInt(reader["d0_pin"], noPin),
        d1_pin: cfgInt(reader["d1_pin"], noPin),
      })),
    }),
};
