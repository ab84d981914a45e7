/*
 * Builds the starting rules as a map from slot to rule, with small helpers that fill in the usual
 * fields of rules, conditions and actions. Each call makes new objects, so boards don't share
 * their edits.
 */
import type { JsonRecord } from "../../../../json";

/**
 * Gives an entry for the map. The extra fields come last and win over the defaults, which is how
 * slot 5 starts disabled.
 */
const rule = (id: number, name: string, more: JsonRecord): [number, JsonRecord] => [
  id,
  { id, name, enable: 1, relation: 1, scenario_mode: 0, cooldown_s: 0, else_items: [], ...more },
];
const when = (type: number, index: number, more: JsonRecord) => ({
  type,
  index,
  triggle: 8,
  value: 0,
  ...more,
});
const act = (type: number, index: number, more: JsonRecord) => ({ type, index, mode: 1, value: 0, ...more });
/**
 * Bits 1 to 5 of the week mask are set, bits 0 and 6 are clear: five days out of seven.
 */
const workdaysAt = (hour: number, minute: number) => when(6, 0, { week: 0b011_1110, hour, minute });

/** The rules of a packing line, by slot. The last stands on the second page of the list. */
export const demoRules = () =>
  new Map([
    rule(1, "Fan when warm", {
      cooldown_s: 60,
      if_items: [when(5, 0, { triggle: 2, threshold: 27 }), when(1, 0, { triggle: 9 })],
      then_items: [act(9, 2, {})],
      else_items: [act(9, 2, { mode: 0, delay_ms: 30_000 })],
    }),
    rule(2, "Emergency stop", {
      if_items: [when(1, 1, { triggle: 6 })],
      then_items: [act(9, 0, { mode: 0 }), act(9, 5, { mode: 3, pulse_ms: 2000 }), act(19, 0, {})],
    }),
    rule(3, "Start of shift", {
      if_items: [workdaysAt(5, 45)],
      then_items: [act(9, 1, {}), act(28, 1, { mode: 3 })],
    }),
    rule(5, "Rinse when low", {
      enable: 0,
      if_items: [when(2, 0, { triggle: 3, threshold: 4.5 })],
      then_items: [act(9, 3, { mode: 3, pulse_ms: 20_000 })],
    }),
    rule(21, "Lights out", { if_items: [workdaysAt(20, 0)], then_items: [act(9, 1, { mode: 0 })] }),
  ]);
