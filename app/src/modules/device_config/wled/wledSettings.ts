/*
 * Keeps the table of WLED lights that the page edits. read pairs the rows with the number of
 * slots, taking 8 if the reply gives none, and write sends the rows without that number. Between
 * the two, withLight adds rows, and scanForLights supplies names and addresses for it without
 * touching the table.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import type { ConfigRpc } from "../frame/ConfigRpc";
import { cfgInt, cfgStr } from "../frame/values";
import { freeSlot, nameWithin, numberedDevices } from "../neighbours/freeSlot";

export interface WledTable {
  readonly rows: JsonObject[];
  /** How many slots the controller has. */
  readonly total: number;
}

/**
 * Used by the name field and by withLight; write itself only trims.
 */
export const longestName = 19;

export const wledSettings = {
  async read(this: void, rpc: ConfigRpc): Promise<WledTable> {
    const reply = await rpc.getObject("wled");
    return { rows: numberedDevices(reply), total: cfgInt(reply["total"], 8) };
  },

  write: (rpc: ConfigRpc, { rows }: WledTable) =>
    rpc.set("wled", {
      devices: rows.map((row) => ({
        id: row["id"],
        name: cfgStr(row["name"]).trim(),
        host: cfgStr(row["host"]).trim(),
        enable: cfgInt(row["enable"], 1),
      })),
    }),
};

/** A full table stays as it is. */
export const withLight = (table: WledTable, name = "", host = ""): WledTable => {
  const id = freeSlot(table.rows, table.total);
  // The same object comes back, so nothing has changed for the caller.
  if (id === undefined) return table;
  // Builds a new table and a new array, so the one passed in stays untouched.
  return { ...table, rows: [...table.rows, { id, name: nameWithin(name, longestName), host, enable: 1 }] };
};

/** The controller looks around in its own network, where the phone may not be. */
export const scanForLights = async (rpc: ConfigRpc) =>
  read
    .objects((await rpc.call("wledScan"))["found"])
    .map((found) => ({ name: cfgStr(found["name"], "WLED"), where: cfgStr(found["host"]) }));
