import type { JsonObject } from "@kestrin/client";
import type { ConfigRpc } from "./ConfigRpc";
import { cfgStr } from "./values";

/** A section of "rows" with one text in each, saved as typed. */
export const textTable = (section: string, key: string) => ({
  read: (rpc: ConfigRpc) => rpc.getList(section, "rows"),

  write: (rpc: ConfigRpc, rows: JsonObject[]) =>
    rpc.set(section, { rows: rows.map((row) => ({ ...row, [key]: cfgStr(row[key]) })) }),
});
