import { useQueryClient, type QueryKey } from "@tanstack/react-query";
import { say, showNotification, showSnack } from "@/config/themes";
import { inputCount, lastAction } from "@/config/themes/taps/touch";
import { useServices, type Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { thud } from "@/platform/haptics";
import { useIsOpen } from "@/utils/useIsOpen";
import type { Command } from "@/utils/services/device/Commands";
import { commandThing, type Provisional } from "@/utils/services/device/commandThing";
import { failureOf } from "@/utils/services/failure/failureOf";
import { sayWhy } from "@/utils/services/failure/whyNotDone";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { idOf as ownId } from "@/widgets/idOf";
import { isSecondTap, sameWish, useWishes, type CommandState } from "./useWishes";

/** A command to something that moves, heats, opens or rings. */
export interface Order extends Pick<Command, "to" | "stops" | "each" | "once" | "pause" | "does"> {
  /** The thing's name, for when it doesn't answer. */
  readonly name: string;
}

export interface ActionOptions<Input, Result> {
  /** `isWished` turns false after a newer wish: then don't try a second connection. */
  readonly run: (input: Input, services: Services, isWished: () => boolean) => Promise<Result>;
  /** Needed for whatever commands a thing: it then goes through the thing's queue, where a stop never waits. */
  readonly command?: (input: Input) => Order | undefined;
  /** Each thing is busy by itself. Needed where the input has no `id` that tells which it is. */
  readonly idOf?: (input: Input) => string;
  /** While one is under way, the others do nothing either, except what stops. */
  readonly oneAtATime?: boolean;
  /** A tap soon after means it once more, as with a remote control. Else it is the second half of a double tap. */
  readonly repeats?: boolean;
  /**
   * Asked first; nothing happens without a yes. People who stop what is still under way aren't asked. What it loads goes
   * through `whileExpected`, whose failure is told like one of the action.
   */
  readonly confirm?: (input: Input) => Promise<boolean>;
  /** The `showAtOnce` of a load, or a wish for a reading. It is undone when the action fails. */
  readonly atOnce?: (input: Input) => Provisional | undefined;
  /** Said after the reply. */
  readonly done?: string | ((result: Result, input: Input) => string | undefined);
  /** Like `Why`, and can depend on the input. */
  readonly failed: string | ((error: unknown, input: Input) => string);
  /** Shows both messages, where a snack bar isn't the place. `isOpen` tells whether people still see the view. */
  readonly tell?: (outcome: "success" | "error", sentence: string, isOpen: boolean) => void;
  /** What is loaded again afterwards, also after a failure: without an answer it may have been done. */
  readonly reloads?: readonly QueryKey[];
  /**
   * After a success it stays busy until this has reloaded, so that no button offers it again. Alone, it needs no
   * `reloads`.
   */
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

  /** Gives the last phase; undefined where people have changed their mind. */
  const perform = async (input: Input, order: Order | undefined, isLast: () => boolean, late?: unknown) => {
    const { stay } = client;
    const tell = (outcome: "success" | "error", sentence: string) => {
      if (stay.aborted || !sentence) return;
      // A vibration when a control jumps back, for those who have looked away, too.
      if (order && outcome === "error") thud();
      if (options.tell) options.tell(outcome, sentence, isOpen.current);
      else showSnack(sentence);
    };
    const reload = () => {
      for (const queryKey of reloads) void queries.invalidateQueries({ queryKey });
    };
    let phase: CommandState | undefined;
    const fail = (error: unknown, unsure?: (names: string) => string) => {
      // People have cancelled a question of the action itself, or the one for a wall's PIN.
      if (error instanceof SaveCalledOff || (order && failureOf(error).kind === "held")) return;
      phase = "failed";
      reload();
      // One notice names all that is sent again.
      const names = order && [...new Set([...(order.stops ? commands.silent : []), order.name])].join(", ");
      // After a sign-out or a change of the site nothing is sent again, so the thing may still run.
      if (order?.stops && stay.aborted) showSnack(S.cmNoAnswer(order.name), { duration: 8000 });
      const why = typeof failed === "function" ? (error: unknown) => failed(error, input) : failed;
      tell("error", names && unsure ? unsure(names) : sayWhy(error, why));
    };
    if (late) {
      fail(late);
      return phase;
    }
    let isSettled = false;
    const shown = atOnce?.(input);
    const send = (isWished: () => boolean) => {
      const sent = options.run(input, services, isWished);
      // A stop may be sent again, after a command that it has overtaken, and while nobody answers. Each further try may
      // have been carried out, and somebody else may undo that.
      const look = () => {
        shown?.undo();
        reload();
      };
      sent.then(
        () => isSettled && reload(),
        () => phase && look(),
      );
      return sent;
    };
    const answer = await commandThing(services, { order, shown, send, onTrouble: fail });
    isSettled = true;
    // Only now: a load that began before `shown` was confirmed would be restarted.
    if (answer || !phase) reload();
    if (!answer) return phase;
    if (order) void review.controlSucceeded();
    // There is a newer wish, and this message would seem to be about that.
    if (!isLast()) return undefined;
    const said = typeof done === "function" ? done(answer.reply, input) : done;
    // A visible result, such as a row that disappears, is announced only to screen readers.
    if (said) tell("success", said);
    else say(S.done);
    return "done";
  };

  return {
    state: wishes.state,
    isBusy: (of) => wishes.all().some(({ id, phase }) => phase === "sent" && (of ?? id) === id),
    async run(input) {
      const order = command?.(input);
      const id = idOf ? idOf(input) : String(ownId(input) ?? "");
      const wish = { thing: order ? String(order.to) : id, id, input, inputs: inputCount() };
      const mayOvertake = order?.stops && !order.once;
      const isRepeated = (last: ReturnType<typeof wishes.all>[number]) => {
        const isSame = sameWish(last.input, input);
        if (last.phase === "sent" && !mayOvertake) return !order || oneAtATime || (isSame && !repeats);
        return isSame && (last.phase === "asked" || (isSecondTap(last) && !repeats));
      };
      if (wishes.all().some((last) => (oneAtATime || last.thing === wish.thing) && isRepeated(last))) {
        console.debug("A tap was dropped: what it asks for is under way, or was done just then");
        return false;
      }

      let late: unknown;
      if (confirm && !(order?.stops && commands.isOpen(order.to))) {
        const { move } = wishes.put({ ...wish, phase: "asked" });
        const isMeant = await confirm(input).catch((error: unknown) => {
          late = error;
          return true;
        });
        // There may be a newer wish since the question, or since the app began to find out whether to ask.
        if (!move() || !isMeant) return false;
      }
      const { isLast, move } = wishes.put({ ...wish, phase: "sent" });
      lastAction.setState({ begun: performance.now() });
      const phase = await perform(input, order, isLast, late);
      lastAction.setState({ done: performance.now() });
      // Joins the load that is under way.
      if (phase === "done" && busyUntilReloaded)
        await queries.refetchQueries({ queryKey: busyUntilReloaded }, { cancelRefetch: false });
      move(phase);
      return phase === "done";
    },
  };
};
