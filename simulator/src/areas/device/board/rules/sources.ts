/*
 * Describes the board to a rule editor: how many inputs, outputs and flags it has, and the names
 * of its sensors, meters and other parts. Counts come from the names of its signals, lists from
 * its settings sections, both read afresh at each call.
 */
import { toText } from "../../../../json";
import { FRAMES } from "../customProtocol";
import { type Neighbours, rowsOf, whole } from "../part";

export const SLOTS = 250;

/** What rules can read and change, with the board's current settings. */
export function sourcesOf(board: Neighbours) {
  const count = (key: RegExp) => [...board.signals.keys()].filter((name) => key.test(name)).length;
  /** By slot: an empty one leaves a gap, so that the indexes in rules stay valid. */
  const names = (section: string, list: string) => {
    const rows = rowsOf(board, section, list);
    // The row's position, counted from 1, stands in for an id.
    const named = new Map(rows.map(({ id, name }, at) => [whole(id, at + 1), toText(name)]));
    // Rows with ids 1 and 3 give three names, the middle one empty. The lengths below therefore
    // tell the highest used slot, not the number of rows.
    return Array.from({ length: Math.max(0, ...named.keys()) }, (_, at) => named.get(at + 1) ?? "");
  };
  const sensors = names("sensor", "sensors");
  const meters = names("addon", "data");
  const counters = names("counters", "counters");
  const linked = names("extdev", "devices");
  const strips = names("wled", "devices");
  return {
    di_num: count(/^di\d+$/),
    do_num: count(/^do\d+$/),
    ai_num: count(/^adc\d+$/),
    ao_num: count(/^dac\d+$/),
    vflag_num: count(/^flag\d+$/),
    sensor_num: sensors.length,
    sensor_names: sensors,
    energy_num: meters.length,
    energy_names: meters,
    counter_num: counters.length,
    counter_names: counters,
    ext_num: linked.length,
    ext_devices: linked.map((name) => ({ name })),
    wled_num: strips.length,
    wled_devices: strips.map((name) => ({ name })),
    lora_num: names("lora", "nodes").length,
    zb_num: 4,
    loop_num: 2,
    loop_names: ["Rinse cycle", ""],
    rule_num: SLOTS,
    have_ir: 1,
    ir_num: 8,
    have_rf: 1,
    rf_num: 8,
    protocol_num: FRAMES,
    protocol_custom_rx_num: FRAMES,
    max_conditions: 8,
    max_actions: 8,
  };
}
