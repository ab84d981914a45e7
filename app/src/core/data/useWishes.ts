import { useState } from "react";
import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import { inputCount, lastAction } from "@/config/themes/taps/touch";
import { alike } from "@/utils/sameJson";

/**
 * How far a command has come, for as long as that is news. "asked" while people are asked whether they mean it, or the
 * app finds out whether to ask.
 */
export type CommandState = "asked" | "sent" | "done" | "failed";

export const isUnderWay = (state: CommandState | undefined) => state === "asked" || state === "sent";

interface Wish<Input> {
  /** What it is to. */
  readonly thing: string;
  /** The id of what the view shows as busy. */
  readonly id: string;
  readonly input: Input;
  phase: CommandState;
  /** The `inputCount` at the time of the tap. */
  readonly inputs: number;
}

/** For how long the outcome stands beside a switch. The device's own report arrives in this time. */
const shownFor = { done: 1200, failed: 4000 };

/** Functions in an input are new at each tap, so they don't count. */
export const sameWish = (a: unknown, b: unknown): boolean =>
  a === b || (typeof a === "function" && typeof b === "function") || alike(a, b, sameWish);

/** Whether the tap is the second half of the double tap that has done it: people can't have seen that yet. */
export const isSecondTap = ({ phase, inputs }: Wish<unknown>) =>
  phase === "done" && inputCount() - inputs === 1 && performance.now() - lastAction.getState().done < 600;

/** The last wish for each thing, and its phase. A question leaves the command under way until people agree. */
export const useWishes = <Input>() => {
  const [store] = useState(() => createStore<readonly Wish<Input>[]>(() => []));
  useStore(store);
  const all = () => store.getState();
  return {
    all,
    /** Of the last one, where none is "asked": people see at once that their tap was taken. */
    state: all().find(({ phase }) => phase === "asked")?.phase ?? all().at(-1)?.phase,
    /** Gives `move`, which sets the next phase and tells whether the wish was still the last one. */
    put(own: Wish<Input>) {
      const isBeside = ({ thing, phase }: Wish<Input>) =>
        thing !== own.thing || (own.phase === "asked" && phase !== "asked");
      store.setState([...all().filter(isBeside), own], true);
      const isLast = () => all().includes(own);
      const move = (phase?: CommandState) => {
        if (!isLast()) return false;
        if (phase) own.phase = phase;
        store.setState(phase ? [...all()] : all().filter((one) => one !== own), true);
        if (phase === "done" || phase === "failed") setTimeout(move, shownFor[phase]);
        return true;
      };
      return { isLast, move };
    },
  };
};
