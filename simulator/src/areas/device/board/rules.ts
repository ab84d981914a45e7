/*
 * Answers three settings sections about the board's rules: a paged list of short summaries, the
 * sources that rules can use, and one full rule by id. The list and the single rule share one map,
 * so an edit through either shows in both. A slot without an entry reads as an empty, disabled
 * rule.
 */
import { type Params, type Part, type Section, whole } from "./part";

const SLOTS = 250;

interface Rule extends Record<string, unknown> {
  id: number;
  name: string;
  enable: number;
}

const count = (items: unknown) => (Array.isArray(items) ? items.length : 0);
const summary = ({ id, name, enable, if_items, then_items, else_items }: Rule) => ({
  id,
  name,
  enable,
  if_num: count(if_items),
  then_num: count(then_items),
  else_num: count(else_items),
});

const condition = (type: number, more: Record<string, number>) => ({
  type,
  index: 0,
  triggle: 8,
  value: 0,
  ...more,
});
const FIRST: Rule = {
  id: 1,
  name: "Fan when warm",
  enable: 1,
  relation: 1,
  scenario_mode: 0,
  cooldown_s: 60,
  if_items: [condition(5, { triggle: 2, threshold: 27 })],
  then_items: [{ type: 9, index: 2, mode: 1, value: 0, pulse_ms: 0, delay_ms: 0 }],
  else_items: [],
};

/** The IF-THEN-ELSE rules that the board keeps. They are stored and switched, not run. */
export function rules(sources: Record<string, unknown>): Part {
  const kept = new Map<number, Rule>([[1, { ...FIRST }]]);
  const empty = (id: number): Rule => ({
    id,
    name: "",
    enable: 0,
    if_items: [],
    then_items: [],
    else_items: [],
  });
  const at = (id: number) => kept.get(id) ?? empty(id);

  const list: Section = {
    read({ offset, limit }: Params) {
      const from = whole(offset);
      // Cuts the page at the last slot: offset 240 with limit 20 gives 10 rules, ids 241 to 250.
      // An offset past the end gives none.
      const size = Math.max(0, Math.min(whole(limit, 20), SLOTS - from));
      return {
        total: SLOTS,
        rules: Array.from({ length: size }, (_, place) => summary(at(from + place + 1))),
      };
    },
    write(data) {
      const { cmd, ids } = data as { cmd: string; ids: number[] };
      // A run leaves the map as it is. Of the other commands, "enable" switches on and the rest
      // switch off; either one stores an empty rule in a slot that had none.
      for (const id of ids)
        if (cmd === "delete") kept.delete(id);
        else if (cmd !== "run") kept.set(id, { ...at(id), enable: cmd === "enable" ? 1 : 0 });
    },
  };
  return {
    info: { ifttt_enable: 1 },
    sections: {
      ifttt: list,
      ifttt_source: { read: () => ({ sources: { ...sources, rule_num: SLOTS } }), write: () => undefined },
      ifttt_rule: {
        read: ({ id }) => at(whole(id)),
        write(data) {
          const rule = data as Rule;
          kept.set(rule.id, rule);
        },
      },
    },
  };
}
