/*
 * Walks once through a list of actions and schedules each on the clock. Changes go back through
 * the board's own commands.
 */
import type { Clock } from "../../../../area";
import type { JsonRecord } from "../../../../json";
import { type Neighbours, whole } from "../part";

const KIND = { output: 9, delay: 11, flag: 19, counter: 28 };
const TOGGLE = 2;
const PULSE = 3;

/** Carries out a rule's actions on outputs, flags and counters. A delay also delays the actions after it. */
export function perform(board: Neighbours, clock: Clock, actions: readonly JsonRecord[]) {
  // Without a wait the action runs at once, before the next one is looked at.
  const after = (wait: number, act: () => void) => (wait > 0 ? void clock.after(wait, act) : act());
  let waited = 0;
  for (const action of actions) {
    // Actions count from 0, signals and commands from 1: index 2 switches do3.
    const index = whole(action.index) + 1;
    const mode = whole(action.mode);
    // Called when the action fires, so a toggle after a delay flips the state of that later
    // moment.
    const now = (key: string) => Number(board.signals.get(`${key}${index}`)?.at(clock.now()));
    const set = (method: string, value: number) => void board.answer(method, { index, value });
    const switched = (key: string) => Number(mode === TOGGLE ? !now(key) : mode !== 0);
    // Mode 0 sets the value, 1 adds one, 2 takes one off; others give 0.
    const counted = () => [whole(action.value), now("counter") + 1, now("counter") - 1][mode] ?? 0;

    switch (whole(action.type)) {
      case KIND.delay:
        waited += whole(action.delay_ms);
        break;
      case KIND.output:
        after(waited + whole(action.delay_ms), () => {
          set("setOutput", switched("do"));
          if (mode === PULSE) after(whole(action.pulse_ms), () => set("setOutput", 0));
        });
        break;
      case KIND.flag:
        after(waited, () => set("setFlag", switched("flag")));
        break;
      case KIND.counter:
        after(waited, () => set("setCounter", counted()));
        break;
      default:
    }
  }
}
