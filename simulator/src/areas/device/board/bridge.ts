import { SECOND } from "../signals";
import type { Housing } from "./board";
import { done, type Params, type Part, refused } from "./part";

type Rows = Record<string, unknown>[];
const isRows = (rows: unknown): rows is Rows => Array.isArray(rows);

const RESTART = 8 * SECOND;
const MATTER_CODE = "3497-011-2332";
/** The same passcode and discriminator as a QR payload, with the vendor number that is set aside for trials. */
const MATTER_QR = "MT:-24J0AFN00KA0648G00";

interface Bridge {
  readonly name: string;
  /** The number of channels in each table. */
  readonly channels: Record<string, number>;
  /** One with Matter firmware is already paired. */
  readonly matter: boolean;
}

/** The bridge to smart-home apps: its pairing code, and which channels it shows them. */
export function smartHomeBridge(housing: Housing, { name, channels, matter }: Bridge): Part {
  const settings: Record<string, unknown> = {
    homekit_enable: 1,
    homekit_name: name,
    homekit_setup_code: "482-19-375",
    homekit_debug_log: 0,
  };
  let isPaired = matter;
  const pairing = () => {
    if (settings.homekit_enable !== 1) return { homekit_status: 0, homekit_active_pin: "" };
    return {
      homekit_status: isPaired ? 2 : 1,
      homekit_active_pin: matter ? MATTER_CODE : settings.homekit_setup_code,
      ...(matter && { matter_qr: MATTER_QR }),
    };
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
        return { ...done, fabric: matter ? "matter" : "homekit", ...settings, ...pairing() };
      case "set":
        if (!matter && !/^\d{3}-\d{2}-\d{3}$/.test(String(changes.homekit_setup_code)))
          return refused("The setup code must look like 123-45-678");
        Object.assign(settings, changes);
        return done;
      case "map_get":
        return { ...done, rows: shown.get(String(table)) ?? [] };
      case "map_set":
        if (!isRows(rows)) return refused("No rows");
        shown.set(String(table), rows);
        return done;
      case "unpair":
        isPaired = false;
        housing.clock.after(SECOND, () => housing.restart(RESTART));
        return done;
      default:
        return refused("Unknown action");
    }
  };
  return { info: { homekit: Number(!matter), matter: Number(matter) }, commands: { homekit } };
}
