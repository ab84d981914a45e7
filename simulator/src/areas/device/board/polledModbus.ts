import { isRecord, type JsonRecord, listOf, toText } from "../../../json";
import { drift, MINUTE, round } from "../signals";
import { type Circuit, type Part, table, whole } from "./part";

/** The devices that answer, as "<host>/<slave>" with no host on the RS485 bus, and the values of their registers. */
const STATIONS = new Map([
  ["/1", 65],
  ["/2", 412],
  ["192.168.1.50/1", 742],
]);

const USED: JsonRecord[] = [
  { enable: 1, name: "Chiller", scale: 0.1 },
  { enable: 1, name: "Compressor", host: "192.168.1.50", fc: 4, reg: 30, scale: 0.01, interval_s: 5 },
];

/** Values that the board reads from other makers' devices. Only existing stations answer. */
export function polledModbus({ clock, seed }: Circuit): Part {
  const wander = drift(seed + 40, MINUTE);
  const kept = table(
    "rows",
    Array.from({ length: 8 }, (_, at) => ({
      id: at + 1,
      enable: 0,
      name: "",
      host: "",
      tcpport: 502,
      slave: 1,
      fc: 3,
      reg: 0,
      type: 0,
      scale: 1,
      offset: 0,
      interval_s: 10,
      ...USED[at],
    })),
  );
  const polled = (row: JsonRecord) => {
    const register = STATIONS.get(`${toText(row.host)}/${whole(row.slave)}`);
    if (register === undefined || whole(row.enable) !== 1) return { ...row, ok: 0, value: 0 };
    const raw = register + Math.round(2 * wander(clock.now()));
    return { ...row, ok: 1, value: round(raw * Number(row.scale ?? 1) + Number(row.offset ?? 0), 3) };
  };
  return {
    sections: {
      gmod: {
        ...kept,
        read: (params) => ({ rows: listOf(kept.read(params).rows).filter(isRecord).map(polled) }),
      },
    },
  };
}
