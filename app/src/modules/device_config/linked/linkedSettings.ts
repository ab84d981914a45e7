/*
 * Reads and writes the table of linked devices and makes the row for a newly picked one. Reading
 * numbers the rows and notes which are empty; writing sends all `rows`, including the hidden ones.
 */
import type { JsonObject } from "@kestrin/client";
import type { ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgStr } from "../frame/values";
import { nameWithin, numberedDevices } from "../neighbours/freeSlot";
import { usualPort, type Linkable } from "./findLinkable";

export interface LinkedTable {
  readonly rows: JsonObject[];
  /** The numbers of empty slots. They aren't shown, but are saved under the same numbers. */
  readonly hidden: readonly number[];
}

export const slotCount = 16;
export const longestName = 15;

/**
 * `has_token` isn't looked at, so a slot with only that flag counts as empty.
 */
const isEmpty = (row: JsonObject) => !cfgStr(row["name"]) && !cfgStr(row["ip"]) && row["token"] == null;

export const linkedSettings = {
  async read(this: void, rpc: ConfigRpc): Promise<LinkedTable> {
    const rows = numberedDevices(await rpc.getObject("extdev"));
    return { rows, hidden: rows.filter(isEmpty).map((row) => cfgInt(row["id"])) };
  },

  // Spreading an empty string adds no key, so a row without a token is sent without `token`. A
  // port that can't be read becomes 80, and a missing `enable` becomes 1.
  write: (rpc: ConfigRpc, { rows }: LinkedTable) =>
    rpc.set("extdev", {
      devices: rows.map((row) => ({
        id: row["id"],
        name: cfgStr(row["name"]).trim(),
        ip: cfgStr(row["ip"]).trim(),
        port: cfgInt(row["port"], usualPort),
        enable: cfgInt(row["enable"], 1),
        ...(cfgStr(row["token"]) && { token: row["token"] }),
      })),
    }),
};

export const linkedRow = (id: number, { name, ip, port, token }: Linkable): JsonObject => ({
  id,
  name: nameWithin(name, longestName),
  ip,
  port,
  enable: 1,
  token,
});
