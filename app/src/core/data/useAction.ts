import { useQueryClient, type QueryKey } from "@tanstack/react-query";
import { say, showNotification, showSnack } from "@/config/themes";
import { inputCount, lastAction } from "@/config/themes/taps/touch";
import { useServices, type Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { thud } from "@/platform/haptics";
import { useIsOpen } from "@/utils/useIsOpen";
import type { Command } from "@/utils/services/device/Commands";
import { commandThing } from "@/utils/services/device/commandThing";
import { failureOf } from "@/utils/services/failure/failureOf";
import { sayWhy, type Why } from "@/utils/services/failure/whyNotDone";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { idOf as ownId } from "@/widgets/idOf";
import type { Provisional } from "./Load";
import { isSecondTap, sameWish, useWishes, type CommandState } from "./useWishes";

/** A command to something that moves, heats, opens or rings. */
export interface Order extends Pick<Command, "to" | "stops" | "each" | "once" | "pause" | "does"> {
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
  /** Says both where a snack bar isn't the place. `isOpen` tells whether people still see the view. */
  readonly tell?: (outcome: "success" | "error", sentence: string, isOpen: boolean) => void;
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

/** For `tell`: a toast, green or red. */
export const toast: NonNullable<ActionOptions<never, never>["tell"]> = (outcome, sentence) =>
  showNotification(sentence, outcome);

/** The way to act from a button, a switch or a swipe. A form that saves stays open instead: see the form sheet. */
export const useAction = <Input = void, Result = unknown>(
  options: ActionOptions<Input, Result>,
): Action<Input> => {
  const { command, idOf, confirm, atOnce, done, failed, oneAtATime, repeats, busyUntilReloaded } = options;
  const { reloads = busyUntilReloaded ? [busyUntilReloaded] : [] } = options;
  const services = useServices();
  const { client, commands, review } = services;
  const queries = useQueryClient();
  const isOpen = useIsOpen();
  const wishes = useWishes<Input>();

  /** Undefined where people have thought better of it. */
  const perform = async (input: Input, order: Order | undefined, isLast: () => boolean) => {
    const { stay } = client;
    const tell = (outcome: "success" | "error", sentence: string) => {
      if (stay.aborted) return;
      // Felt where a control goes back, also by who has looked away.
      if (order && outcome === "error") thud();
      if (options.tell) options.tell(outcome, sentence, isOpen.current);
      else showSnack(sentence);
    };
    const reload = () => {
      for (const queryKey of reloads) void queries.invalidateQueries({ queryKey });
    };
    let hasFailed = false;
    const fail = (error: unknown, unsure?: (names: string) => string) => {
      reload();
      // They have closed a question of the action's own, or that for a wall's PIN.
      if (error instanceof SaveCalledOff || (order && failureOf(error).kind === "held")) return;
      hasFailed = true;
      // One notice names all that is sent again.
      const names = order && [...new Set([...(order.stops ? commands.silent : []), order.name])].join(", ");
      // Nothing of whoever has signed out, or is in another site, is sent again: it may still run.
      if (order?.stops && stay.aborted) showSnack(S.cmNoAnswer(order.name), { duration: 8000 });
      const why: Why = typeof failed === "function" ? (error) => failed(error, input) : failed;
      tell("error", names && unsure ? unsure(names) : sayWhy(error, why));
    };
    const send = (isWished = () => true) => {
      const sent = options.run(input, services, isWished);
      // What stops may go out once more, after what it has overtaken.
      void sent.then(reload, () => undefined);
      return sent;
    };
    const shown = atOnce?.(input);
    let answer: { readonly reply: Result } | undefined;
    if (order) answer = await commandThing(services, { ...order, shown, send, onTrouble: fail });
    else
      try {
        answer = { reply: await send() };
        shown?.confirm();
      } catch (error) {
        shown?.undo();
        fail(error);
      }
    if (!answer) return hasFailed ? false : undefined;
    if (order) void review.controlSucceeded();
    // People have wished something else since, and would take this for the answer to that.
    if (!isLast()) return undefined;
    const said = typeof done === "function" ? done(answer.reply, input) : done;
    // What others see, such as a row that goes, has no words of its own.
    if (said) tell("success", said);
    else say(S.done);
    return true;
  };

  return {
    state: wishes.state,
    isBusy: (of) => wishes.all().some(({ id, phase }) => phase === "sent" && (of ?? id) === id),
    async run(input) {
      const order = command?.(input);
      const wish = { input, id: idOf ? idOf(input) : String(ownId(input) ?? ""), inputs: inputCount() };
      const thing = order ? String(order.to) : wish.id;
      const mayOvertake = order?.stops && !order.once;
      const isRepeated = (last: ReturnType<typeof wishes.all>[number]) => {
        const isSame = sameWish(last.input, input);
        if (last.phase === "sent" && !mayOvertake) return !order || oneAtATime || (isSame && !repeats);
        return isSame && (last.phase === "asked" || (isSecondTap(last) && !repeats));
      };
      if ((oneAtATime ? wishes.all() : wishes.of(thing)).some(isRepeated)) {
        console.debug("A tap was dropped: what it asks for is under way, or was done just then");
        return false;
      }

      if (confirm && !(order?.stops && commands.isOpen(order.to))) {
        const { move } = wishes.ask(thing, wish);
        const isMeant = await confirm(input);
        // Something else may have been wished while people were asked, or while it was found out whether to ask.
        if (!move() || !isMeant) return false;
      }
      const { isLast, move } = wishes.begin(thing, wish);
      lastAction.setState({ begun: performance.now() });
      const isDone = await perform(input, order, isLast);
      lastAction.setState({ done: performance.now() });
      // Joins the load that is under way.
      if (isDone && busyUntilReloaded)
        await queries.refetchQueries({ queryKey: busyUntilReloaded }, { cancelRefetch: false });
      move(isDone === undefined ? undefined : isDone ? "done" : "failed");
      return isDone === true;
    },
  };
};
