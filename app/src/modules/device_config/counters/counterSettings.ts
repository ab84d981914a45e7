import type { JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import { DeviceRefusal } from "@/utils/services/device/callDevice";
import { isDeviceOffline } from "@/utils/services/failure/failureOf";
import { mergeBy } from "@/utils/mergeEdits";
import { withIds, type ConfigRpc, type Written } from "../frame/ConfigRpc";
import { cfgInt, cfgStr } from "../frame/values";

/** The section stores names and counts, but a running counter only takes a count by a command of its own. */
export function counterSettings() {
  /** Each count as it was read or last set. Sent again, it would undo what was counted in between. */
  let counts: number[] = [];
  /** Counters that haven't taken their stored count yet. */
  const behind = new Set<number>();

  const read = async (rpc: ConfigRpc) => {
    const counters = withIds(await rpc.getList("counters", "counters"));
    counts = counters.map(({ value }) => cfgInt(value));
    return counters;
  };

  /** Where its field was emptied, a counter keeps its count. */
  const toWire = (rows: JsonObject[]) =>
    rows.map((row, at) => ({
      ...row,
      name: cfgStr(row["name"]),
      value: cfgInt(row["value"], counts[at]),
    }));

  const write = async (rpc: ConfigRpc, rows: JsonObject[]): Promise<Written | void> => {
    const counters = toWire(rows);
    const changed = [...counters.entries()].filter(
      ([at, { value }]) => value !== counts[at] || behind.has(at),
    );
    // A failure doesn't stop the others.
    const failures: unknown[] = [];
    const note = (failure: unknown) => void failures.push(failure);
    const written = await rpc.set("counters", { counters }).catch(note);
    // These commands can't be stored for later, and for an offline device each would wait until its timeout.
    if (written === "kept" && changed.length > 0) throw new DeviceRefusal({ msg: S.dctCountsWait });
    if (failures.some(isDeviceOffline)) throw failures[0];
    for (const [at, { value }] of changed) {
      const id = cfgInt(rows[at]?.["id"], at + 1);
      behind.add(at);
      try {
        await rpc.ask("setCounter", { id, value });
        counts[at] = value;
        behind.delete(at);
      } catch (failure) {
        note(failure);
      }
    }
    if (failures.length > 0) throw failures[0];
    return written;
  };

  return { read, write, merge: mergeBy<JsonObject[]>({ run: ["value"], slots: true }) };
}
