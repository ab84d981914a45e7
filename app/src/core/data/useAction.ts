import { useQueryClient, type QueryKey } from "@tanstack/react-query";
import { useEffect, useRef, useState } from "react";
import { say, showNotification, showSnack } from "@/config/themes";
import { inputCount, lastAction } from "@/config/themes/taps/touch";
import { useServices, type Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { thud } from "@/platform/haptics";
import { alike } from "@/utils/sameJson";
import { useIsOpen } from "@/utils/useIsOpen";
import { TakenBack, type Command } from "@/utils/services/device/Commands";
import { failureOf, mayBeDone } from "@/utils/services/failure/failureOf";
import { sayWhy } from "@/utils/services/failure/whyNotDone";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { idOf as ownId } from "@/widgets/idOf";
import type { Provisional } from "./Load";

/** What became of a command, for as long as that is news. */
export type CommandState = "sent" | "done" | "failed";

/** A command to something that moves, heats, opens or rings. */
export interface Order extends Pick<
  Command,
  "to" | "stops" | "each" | "once" | "isAlias" | "pause" | "does"
> {
  /** What people call it, where nobody answers. */
  readonly name: string;
}

export interface ActionOptions<Input, Result> {
  /** What is no longer wished, as `isWished` tells, goes no second way. */
  readonly run: (input: Input, services: Services, isWished: () => boolean) => Promise<Result>;
  /** Needed for whatever commands a thing: it then goes its one line, and what stops waits for nothing. */
  readonly command?: (input: Input) => Order | undefined;
  /** Each thing is busy by itself. Needed where the input has no `id` that tells which it is. */
  readonly idOf?: (input: Input) => string;
  /** While one is under way, the others do nothing either, except what stops. */
  readonly oneAtATime?: boolean;
  /** A tap soon after means it once more, as with a remote control. Else it is the second half of a double tap. */
  readonly repeats?: boolean;
  /** Asked first; nothing happens without a yes. Who takes back what is just under way isn't asked. */
  readonly confirm?: (input: Input) => Promise<boolean>;
  /** The `showAtOnce` of a load, or a wish for a reading. It is put back when the action fails. */
  readonly atOnce?: (input: Input) => Provisional | undefined;
  /** Said after the reply. */
  readonly done?: string | ((result: Result, input: Input) => string | undefined);
  /** As `Why`, also by what was to be done. */
  readonly failed: string | ((error: unknown, input: Input) => string);
  /** Both are said in a toast, green or red, in place of the snack bar. */
  readonly toasts?: boolean;
  /** Shows them where they stay in sight. Whoever has left that hears them all the same. */
  readonly shows?: (outcome: "success" | "error", sentence: string) => void;
  /** For how many milliseconds the snack bar shows them, where they take long to read. */
  readonly duration?: number;
  /** What is loaded anew afterwards, also after a failure: without an answer nobody knows what happened. */
  readonly reloads?: readonly QueryKey[];
  /** After a success it stays busy until this shows it, so that no button offers it again. Alone, it needs no `reloads`. */
  readonly busyUntilReloaded?: QueryKey;
}

export interface Action<Input> {
  /** Whether it was done. Never fails, and does nothing while the same is under way. */
  readonly run: (input: Input) => Promise<boolean>;
  /** Without an id: whether any is under way. */
  readonly isBusy: (id?: string) => boolean;
  /** Of the last command. */
  readonly state: CommandState | undefined;
}

/** For so many milliseconds after it was done, the same isn't done again. */
const settled = 1000;
/** How long the outcome stands beside a switch. The device's own report arrives in this time. */
const shownFor = { sent: Infinity, done: 1200, failed: 4000 };

/** A function among what an action is given is made anew at each tap, and says nothing of what is wished. */
const sameWish = (a: unknown, b: unknown): boolean =>
  a === b || (typeof a === "function" && typeof b === "function") || alike(a, b, sameWish);

/** The way to act from a button, a switch or a swipe. A form that saves stays open instead: see the form sheet. */
export const useAction = <Input = void, Result = unknown>(
  options: ActionOptions<Input, Result>,
): Action<Input> => {
  const { run, command, idOf, confirm, atOnce, done, failed, oneAtATime, busyUntilReloaded } = options;
  const { reloads = busyUntilReloaded ? [busyUntilReloaded] : [] } = options;
  const services = useServices();
  const { client, commands, cloudStatus, review } = services;
  const queries = useQueryClient();
  const isOpen = useIsOpen();
  // Two taps can come before the view is drawn again.
  const begun = useRef(new Set<string>());
  const last = useRef<{ input: Input; doneAt: number }>(undefined);
  /** Of each thing: who stops two machines in a row means both. */
  const newest = useRef(new Map<string, { input: Input; isAsked: boolean }>());
  const asked = useRef(0);
  const [busy, setBusy] = useState<readonly string[]>([]);
  const [state, setState] = useState<CommandState>();

  useEffect(() => {
    if (!state || state === "sent") return undefined;
    const timer = setTimeout(() => setState(undefined), shownFor[state]);
    return () => clearTimeout(timer);
  }, [state]);

  const perform = async (input: Input, order: Order | undefined) => {
    const { stay } = client;
    const tell = (outcome: "success" | "error", sentence: string | undefined) => {
      if (!sentence || stay.aborted) return;
      // Felt where a control goes back, also by who has looked away.
      if (order && outcome === "error") thud();
      if (options.shows && isOpen.current) options.shows(outcome, sentence);
      else if (options.toasts) showNotification(sentence, outcome);
      else showSnack(sentence, options);
    };
    const shown = atOnce?.(input);
    let isNewest = () => true;
    const reload = () => {
      for (const queryKey of reloads) void queries.invalidateQueries({ queryKey });
    };
    let isAnswered = false;
    const send = (isWished = isNewest, isStill = isWished) => {
      isNewest = isStill;
      const sent = run(input, services, isWished);
      // What stops may go out once more, after what it has overtaken.
      if (isAnswered) void sent.then(reload, reload);
      return sent;
    };
    let silent = "";
    const sayFailure = (error: unknown, unsure: (name: string) => string) =>
      order && mayBeDone(error)
        ? unsure(silent ? [...new Set(commands.silent).add(silent)].join(", ") : order.name)
        : sayWhy(error, typeof failed === "function" ? (why) => failed(why, input) : failed);
    const onSilence = (error: unknown) => {
      shown?.undo();
      // Some of what was to be stopped may stand.
      reload();
      silent = order!.name;
      // Nobody hears how it ends when it goes out again after its answer: each later notice would name it, too.
      if (!isAnswered) commands.silent.add(silent);
      tell("error", sayFailure(error, S.cmSentAgain));
    };
    try {
      const result = await (order
        ? commands.send({ ...order, isThere: shown?.isThere, send, onSilence })
        : send());
      lastAction.setState({ done: performance.now() });
      shown?.confirm();
      if (order) void review.controlSucceeded();
      // People have wished something else since, and would take this for the answer to that.
      if (!isNewest()) return undefined;
      const outcome = typeof done === "function" ? done(result, input) : done;
      // What others see, such as a row that goes, has no words of its own.
      if (outcome) tell("success", outcome);
      else say(S.done);
      return true;
    } catch (error) {
      const isTakenBack = error instanceof TakenBack;
      shown?.undo(isTakenBack);
      // Who closes the question for a wall's PIN has thought better of it.
      const isHeld = order && failureOf(error).kind === "held";
      if (isTakenBack || isHeld || error instanceof SaveCalledOff) return undefined;
      // Nothing of whoever has signed out, or is in another site, is sent again: it may still run.
      if (order?.stops && stay.aborted) showSnack(S.cmNoAnswer(order.name), { duration: 8000 });
      if (order && mayBeDone(error)) cloudStatus.reportFailure();
      tell("error", sayFailure(error, S.cmNoAnswer));
      return false;
    } finally {
      isAnswered = true;
      commands.silent.delete(silent);
      reload();
    }
  };

  return {
    state,
    isBusy: (id) => (id === undefined ? busy.length > 0 : busy.includes(id)),
    async run(input) {
      const order = command?.(input);
      const id = idOf ? idOf(input) : String(ownId(input) ?? "");
      // Whoever has typed or tapped elsewhere since means it, and may have changed what a save saves.
      const isSecondTap = inputCount() - asked.current === 1;
      asked.current = inputCount();
      const thing = order ? [order.to].flat().join() : id;
      const earlier = newest.current.get(thing);
      const isSame = earlier && sameWish(earlier.input, input);
      const isUnderWay = oneAtATime
        ? begun.current.size > 0
        : order
          ? !options.repeats && isSame
          : begun.current.has(id);
      if (isUnderWay && (!order?.stops || order.once)) return false;
      // One question is enough, also for what stops.
      if (isSame && earlier.isAsked) return false;
      const isSettled = last.current && performance.now() - last.current.doneAt < settled;
      if (isSecondTap && isSettled && sameWish(last.current!.input, input)) return false;
      // Whoever does something else in between takes it back, and may do it once more at once.
      last.current = undefined;
      const own = { input, isAsked: Boolean(confirm) };
      newest.current.set(thing, own);
      const isNewest = () => newest.current.get(thing) === own;
      begun.current.add(id);
      try {
        const asksFirst = confirm && !(order?.stops && commands.isOpen(order.to));
        if (asksFirst && !(await confirm(input))) return false;
        // Something else was wished while people were asked, or while it was found out whether to ask.
        if (order && !isNewest()) return false;
        own.isAsked = false;
        lastAction.setState({ begun: performance.now() });
        setBusy((ids) => [...ids, id]);
        if (order) setState("sent");
        const isDone = await perform(input, order);
        if (order && isNewest()) setState(isDone === undefined ? undefined : isDone ? "done" : "failed");
        last.current = isDone && !options.repeats ? { input, doneAt: performance.now() } : undefined;
        // Joins the load that is under way.
        if (isDone && busyUntilReloaded)
          await queries.refetchQueries({ queryKey: busyUntilReloaded }, { cancelRefetch: false });
        return isDone === true;
      } finally {
        if (isNewest()) newest.current.delete(thing);
        begun.current.delete(id);
        setBusy((ids) => ids.filter((other) => other !== id));
      }
    },
  };
};
