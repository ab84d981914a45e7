/*
 * Keeps the rules in a map by slot and serves them as a list, one by one, and with the sources
 * they can use. Commands on the list look up the rule first and then switch, delete or run it. The
 * neighbours arrive through fitted, which has to happen before a rule runs or the sources are
 * read.
 */
import { isRecord, type JsonRecord, listOf } from "../../../../json";
import { type Circuit, type Neighbours, type Part, type Section, whole } from "../part";
import { demoRules } from "./demoRules";
import { perform } from "./perform";
import { SLOTS, sourcesOf } from "./sources";

const summary = ({ id, name, enable, if_items, then_items, else_items }: JsonRecord) => ({
  id,
  name,
  enable,
  if_num: listOf(if_items).length,
  then_num: listOf(then_items).length,
  else_num: listOf(else_items).length,
});

/** The IF-THEN-ELSE rules that the board stores. They only run on command, not by their conditions. */
export function rules({ clock }: Circuit): Part {
  let board: Neighbours;
  const kept = demoRules();

  // A run takes the actions under "then" without looking at the conditions or at whether the rule
  // is enabled.
  const commands = new Map<unknown, (id: number, rule: JsonRecord) => unknown>([
    ["run", (_, rule) => perform(board, clock, listOf(rule.then_items).filter(isRecord))],
    ["enable", (id, rule) => kept.set(id, { ...rule, enable: 1 })],
    ["disable", (id, rule) => kept.set(id, { ...rule, enable: 0 })],
    ["delete", (id) => kept.delete(id)],
  ]);
  // Pages go by slot number, not by position among the stored rules: offset 20 with limit 20
  // covers slots 21 to 40 and finds only the demo rule in 21.
  const list: Section = {
    read: ({ offset, limit }) => ({
      total: SLOTS,
      rules: [...kept]
        .filter(([id]) => id > whole(offset) && id <= whole(offset) + whole(limit, 20))
        .toSorted(([one], [other]) => one - other)
        .map(([, rule]) => summary(rule)),
    }),
    write(data) {
      const { cmd, ids } = isRecord(data) ? data : {};
      for (const id of listOf(ids).map(Number)) {
        const [command, rule] = [commands.get(cmd), kept.get(id)];
        // Ids are handled in turn, so those before a failing one stay changed.
        if (!command || !rule) throw new Error("No such rule or command");
        command(id, rule);
      }
    },
  };
  const one: Section = {
    read: ({ id }) => ({ ...kept.get(whole(id)) }),
    write(data) {
      if (!isRecord(data) || whole(data.id) < 1 || whole(data.id) > SLOTS) throw new Error("No such slot");
      kept.set(whole(data.id), data);
    },
  };

  return {
    info: { ifttt_enable: 1 },
    fitted: (neighbours) => void (board = neighbours),
    sections: {
      ifttt: list,
      ifttt_rule: one,
      ifttt_source: { read: () => ({ sources: sourcesOf(board) }), write: () => undefined },
    },
  };
}
