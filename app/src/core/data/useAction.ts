import { useQueryClient, type QueryKey } from "@tanstack/react-query";
import { useRef, useState } from "react";
import { say, showNotification, showSnack } from "@/config/themes";
import { inputCount, lastAction } from "@/config/themes/taps/touch";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { alike } from "@/utils/sameJson";
import { sayWhy, whyNotDone } from "@/utils/services/failure/whyNotDone";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import type { Provisional } from "./Load";

export interface ActionOptions<Input, Result> {
  readonly run: (input: Input) => Promise<Result>;
  /** For an action on the things of a list: each is busy by itself. */
  readonly idOf?: (input: Input) => string;
  /** While one is under way, the others do nothing either. */
  readonly oneAtATime?: boolean;
  /** A tap soon after means it once more, as with a remote control. Else it is the second half of a double tap. */
  readonly repeats?: boolean;
  /** Asked first; nothing happens without a yes. */
  readonly confirm?: (input: Input) => Promise<boolean>;
  /** The `showAtOnce` of a load. It is put back when the action fails. */
  readonly atOnce?: (input: Input) => Provisional;
  /** Said after the reply. */
  readonly done?: string | ((result: Result, input: Input) => string | undefined);
  /** What did not work, for `whyNotDone`; or the whole sentence for a failure. */
  readonly failed: string | ((error: unknown, input: Input) => string);
  /** Both are said in a toast, green or red, in place of the snack bar. */
  readonly toasts?: boolean;
  /** For how many milliseconds the snack bar shows them, where they take long to read. */
  readonly duration?: number;
  /** What is loaded anew afterwards, also after a failure: without an answer nobody knows what happened. */
  readonly reloads?: readonly QueryKey[];
  /** One of the `reloads`. After a success it stays busy until that shows it, so that no button offers it again. */
  readonly busyUntilReloaded?: QueryKey;
}

export interface Action<Input> {
  /** Whether it was done. Never fails, and does nothing while the same is under way. */
  readonly run: (input: Input) => Promise<boolean>;
  /** Without an id: whether any is under way. */
  readonly isBusy: (id?: string) => boolean;
}

/** For so many milliseconds after it was done, the same isn't done again. */
const settled = 1000;

/** A function among what an action is given is made anew at each tap, and says nothing of what is wished. */
const sameWish = (a: unknown, b: unknown): boolean =>
  a === b || (typeof a === "function" && typeof b === "function") || alike(a, b, sameWish);

/** The way to act from a button, a switch or a swipe. A form that saves stays open instead: see the form sheet. */
export const useAction = <Input = void, Result = unknown>(
  options: ActionOptions<Input, Result>,
): Action<Input> => {
  const { run, idOf, confirm, atOnce, done, failed, reloads = [], oneAtATime, busyUntilReloaded } = options;
  const { login } = useServices();
  const queries = useQueryClient();
  // Two taps can come before the view is drawn again.
  const begun = useRef(new Set<string>());
  const last = useRef<{ input: Input; doneAt: number }>(undefined);
  const asked = useRef(0);
  const [busy, setBusy] = useState<readonly string[]>([]);

  const perform = async (input: Input) => {
    const who = () => login.state.getState().user?.id?.id;
    const actor = who();
    const tell = (outcome: "success" | "error", sentence: string | undefined) => {
      if (!sentence || who() !== actor) return;
      if (options.toasts) showNotification(sentence, outcome);
      else showSnack(sentence, options);
    };
    const shown = atOnce?.(input);
    try {
      const result = await run(input);
      lastAction.setState({ done: performance.now() });
      shown?.keep();
      const outcome = typeof done === "function" ? done(result, input) : done;
      // What others see, such as a row that goes, has no words of its own.
      if (outcome) tell("success", outcome);
      else say(S.done);
      return true;
    } catch (error) {
      shown?.undo();
      const why = (failure: unknown) =>
        typeof failed === "function" ? failed(failure, input) : whyNotDone(failure, failed);
      if (!(error instanceof SaveCalledOff)) tell("error", sayWhy(error, why));
      return false;
    } finally {
      for (const queryKey of reloads) void queries.invalidateQueries({ queryKey });
    }
  };

  return {
    isBusy: (id) => (id === undefined ? busy.length > 0 : busy.includes(id)),
    async run(input) {
      const id = idOf?.(input) ?? "";
      // Whoever has typed or tapped elsewhere since means it, and may have changed what a save saves.
      const isSecondTap = inputCount() - asked.current === 1;
      asked.current = inputCount();
      if (oneAtATime ? begun.current.size > 0 : begun.current.has(id)) return false;
      const isSettled = last.current && performance.now() - last.current.doneAt < settled;
      if (isSecondTap && isSettled && !options.repeats && sameWish(last.current!.input, input)) return false;
      begun.current.add(id);
      try {
        if (confirm && !(await confirm(input))) return false;
        lastAction.setState({ begun: performance.now() });
        setBusy((ids) => [...ids, id]);
        const isDone = await perform(input);
        last.current = isDone ? { input, doneAt: performance.now() } : undefined;
        // Joins the load that is under way.
        if (isDone && busyUntilReloaded)
          await queries.refetchQueries({ queryKey: busyUntilReloaded }, { cancelRefetch: false });
        return isDone;
      } finally {
        begun.current.delete(id);
        setBusy((ids) => ids.filter((other) => other !== id));
      }
    },
  };
};
