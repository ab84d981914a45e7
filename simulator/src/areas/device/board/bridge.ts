import { done, type Params, type Part, refused } from "./part";

type Rows = Record<string, unknown>[];
const isRows = (rows: unknown): rows is Rows => Array.isArray(rows);

/** The bridge to smart-home apps: its pairing code, and which channels it shows them. */
export function smartHomeBridge(name: string, channels: Record<string, number>): Part {
  const settings: Record<string, unknown> = {
    fabric: "homekit",
    homekit_status: 1,
    homekit_active_pin: "482-19-375",
    homekit_enable: 1,
    homekit_name: name,
    homekit_setup_code: "482-19-375",
    homekit_debug_log: 0,
  };
  const shown = new Map(
    Object.entries(channels).map(([table, count]): [string, Rows] => [
      table,
      Array.from({ length: count }, (_, at) => ({ id: at + 1, enable: 1, name: `${table} ${at + 1}` })),
    ]),
  );
  const homekit = ({ action, table, rows, ...changes }: Params) => {
    switch (action) {
      case "get":
        return { ...done, ...settings };
      case "set":
        Object.assign(settings, changes);
        return done;
      case "map_get":
        return { ...done, rows: shown.get(String(table)) ?? [] };
      case "map_set":
        if (!isRows(rows)) return refused("No rows");
        shown.set(String(table), rows);
        return done;
      case "unpair":
        settings.homekit_status = 1;
        return done;
      default:
        return refused("Unknown action");
    }
  };
  return { info: { homekit: 1, matter: 0 }, commands: { homekit } };
}
