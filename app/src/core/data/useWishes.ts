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
  /** The id of what the view shows as busy. */
  readonly id: string;
  readonly input: Input;
  readonly phase: CommandState;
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

const questionFor = (thing: string) => `? ${thing}`;

/**
 * The last wish for each thing, and its phase. A question is stored beside the command under way, until people agree.
 */
export const useWishes = <Input>() => {
  const [store] = useState(() => createStore<Readonly<Record<string, Wish<Input> | undefined>>>(() => ({})));
  useStore(store);
  const listed = (places = Object.keys(store.getState())) =>
    places.flatMap((place) => store.getState()[place] ?? []);

  /** Gives `move`, which sets the next phase and tells whether the wish was still the last one. */
  const put = (place: string, wish: Wish<Input>) => {
    let own = wish;
    store.setState({ [place]: own });
    const isLast = () => store.getState()[place] === own;
    const move = (phase?: CommandState) => {
      if (!isLast()) return false;
      if (phase) own = { ...own, phase };
      store.setState({ [place]: phase && own });
      if (phase === "done" || phase === "failed") setTimeout(move, shownFor[phase]);
      return true;
    };
    return { isLast, move };
  };

  const phases = listed().map(({ phase }) => phase);
  return {
    /** A question comes first: people see at once that their tap was taken. */
    state: phases.find((phase) => phase === "asked") ?? phases[0],
    all: () => listed(),
    of: (thing: string) => listed([thing, questionFor(thing)]),
    ask: (thing: string, wish: Omit<Wish<Input>, "phase">) =>
      put(questionFor(thing), { ...wish, phase: "asked" }),
    begin(thing: string, wish: Omit<Wish<Input>, "phase">) {
      store.setState({ [questionFor(thing)]: undefined });
      return put(thing, { ...wish, phase: "sent" });
    },
  };
};
