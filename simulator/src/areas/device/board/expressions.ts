/*
 * Stores formula slots and works out their results anew on each read, so that they follow the
 * signals without any timer. A read first collects the usable "gmod" rows, then evaluates the
 * slots one after another. The board has to be handed over through `fitted` before the first read.
 */
import { isRecord, type JsonRecord, listOf, toText } from "../../../json";
import { evaluate } from "./formula";
import { type Circuit, type Neighbours, type Part, rowsOf, table, whole } from "./part";

/** The signal that a letter of a formula stands for. */
const LETTERS: Readonly<Record<string, string>> = {
  s: "sensor",
  a: "adc",
  d: "dac",
  i: "di",
  o: "do",
  f: "flag",
  c: "counter",
};

const USED: JsonRecord[] = [
  { enable: 1, formula: "c2 / max(c1, 1) * 100" },
  { enable: 1, formula: "hyst(s1, 27, 25) && i1 == 0" },
  { formula: "clamp((s1 - 20) * 10, 0, 100)", target: 2, target_idx: 2 },
];

/** Formulas over the board's own signals. They are computed when they are read, and control nothing. */
export function expressions({ clock }: Circuit): Part {
  let board: Neighbours;
  const kept = table(
    "exprs",
    Array.from({ length: 8 }, (_, at) => ({
      id: at + 1,
      enable: 0,
      formula: "",
      target: 0,
      target_idx: 0,
      ...USED[at],
    })),
  );

  const withResults = (slots: JsonRecord[]) => {
    const known = new Map<string, number | undefined>();
    // A row that isn't ok is left out, so a formula that names it has no result.
    for (const { id, ok, value } of rowsOf(board, "gmod", "rows"))
      if (ok === 1) known.set(`g${whole(id)}`, Number(value));
    const valueOf = (name: string) => {
      // "s1" becomes "sensor1". The letters g and e are not in the list, so "g1" and "e1" match no
      // signal and come from `known`.
      const signal = board.signals.get(`${LETTERS[name.charAt(0)]}${name.slice(1)}`);
      return signal ? Number(signal.at(clock.now())) : known.get(name);
    };
    return slots.map((slot) => {
      const value = whole(slot.enable) === 1 ? evaluate(toText(slot.formula), valueOf) : undefined;
      // Order matters: slot 2 can use e1, but in slot 1 the name e2 is still unknown and makes the
      // formula fail.
      known.set(`e${whole(slot.id)}`, value);
      return { ...slot, ok: Number(value !== undefined), value: value ?? 0 };
    });
  };

  return {
    fitted: (neighbours) => void (board = neighbours),
    sections: {
      expr: {
        ...kept,
        read: (params) => ({ exprs: withResults(listOf(kept.read(params).exprs).filter(isRecord)) }),
      },
    },
  };
}
