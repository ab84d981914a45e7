import { pause, type Hold } from "@kestrin/client";
import { passedSince } from "@/utils/passedSince";
import { deviceIdsIn } from "@/utils/deviceIdsIn";
import { isUndecided, mayBeDone } from "../failure/failureOf";
import { isWithin, thing, type Thing } from "./thing";

export interface Command<Reply = unknown> {
  readonly to: Thing | readonly Thing[];
  /**
   * It stops something, or takes back what is dangerous either way. Always stated, never derived from a value: a gate's
   * "Close" is 0, and 1 stops an engine.
   */
  readonly stops: boolean;
  /** What people call it. */
  readonly name?: string;
  /** What it says to whom, or the stored steps that it starts. For some of them a wall asks for its PIN, once. */
  readonly does?: unknown;
  /**
   * Every press counts, as with scenes and a remote control's keys: it is sent at once, once, over one connection, and
   * replaces no other command. Many gates read a second push as "Stop".
   */
  readonly each?: boolean;
  /**
   * Without an answer it isn't sent again by itself: somebody else may want the opposite by now, and would be in
   * danger.
   */
  readonly once?: boolean;
  /**
   * Tries each connection in turn. Before a second one it asks `isWished`, which is false after a newer wish, and once
   * the thing has started: somebody may have stopped it by hand since. `isNewest` only knows of newer wishes.
   */
  readonly send: (isWished: () => boolean, isNewest?: () => boolean) => Promise<Reply>;
  /** Debounce: for so many milliseconds a newer command may replace it, while a finger looks for the right value. */
  readonly pause?: number | undefined;
  /** Whether the thing itself has reported the wished state since. Then nothing is sent again. */
  readonly isThere?: (() => boolean) | undefined;
  /** Called once, when a stop gets no answer and is sent again. */
  readonly onSilence?: (error: unknown) => void;
}

type IsHeld = (command: Command) => boolean | Promise<boolean>;

/** A command that runs stored steps, such as those of a scene. */
export const settingOff = (does: unknown) => ({
  to: deviceIdsIn(does).map((id) => thing(id)),
  stops: false,
  each: true,
  does,
});

/** A newer wish has replaced the command, so there is no failure to show. */
export class TakenBack extends Error {
  override name = "TakenBack";
}

interface Given {
  readonly to: readonly Thing[];
  readonly stops: boolean;
  readonly name?: string | undefined;
  /** Never fails. For a stop without an answer, it gives that failure. */
  answer: Promise<unknown>;
  /** It has left the phone, and may still arrive. */
  hasGone?: boolean;
  /** It is to stop something, and nobody has answered yet. */
  isSilent?: boolean;
  /** Its answer is lost. A server may carry out what waits there after the connection to it has broken. */
  isLost?: boolean;
  /** Only the answer will tell whether it commands anything. */
  isGuess?: boolean;
  /** It isn't sent any more: there is a newer wish. */
  isOver?: boolean;
  /** A newer command replaces all of it, and reports its own outcome. */
  isTakenBack?: boolean;
}

/** Whether people still expect what they began at that time. While the phone slept, an hour may have passed. */
export const isExpected = (begunAt: number) => passedSince(begunAt) < 60_000;
/** After a tap, people look at what it does for so many milliseconds. */
const whileSeen = 5000;
const untilNext = 2000;

/** Waits until the command has arrived, or nobody need expect that any more. */
const arrivalOf = async (given: Given) => {
  await given.answer;
  if (given.isLost) await pause(whileSeen);
};

const covers = (one: Given, other: Given) =>
  other.to.every((part) => one.to.some((whole) => isWithin(part, whole)));
const meets = (one: Pick<Given, "to">, other: Pick<Given, "to">) =>
  one.to.some((a) => other.to.some((b) => isWithin(a, b) || isWithin(b, a)));

/**
 * The command queue of each thing, whoever gives the commands and from wherever: the last wish wins. A stop never
 * waits, and is sent until it has arrived, also after a command that it takes back. Any other waits for its turn: then
 * only the newest is sent, once.
 */
export class Commands {
  /** Commands that wait, are under way or may have to be sent again. The newest is last. */
  #open: readonly Given[] = [];
  /** Called for each command, so that no older one that is stored for later undoes it. */
  onCommand: (isTo: (thing: Thing) => boolean) => void = () => undefined;
  readonly #hold: Hold;
  readonly #isHeld: IsHeld;

  /** `hold` gets the commands that need the wall's PIN. */
  constructor(hold: Hold = (send) => send(), isHeld: IsHeld = () => false) {
    this.#hold = hold;
    this.#isHeld = isHeld;
  }

  /** The names of those that are to stop something and get no answer: one notice lists them all. */
  get silent(): readonly string[] {
    return this.#open.flatMap(({ isSilent, name = "" }) => (isSilent && name ? [name] : []));
  }

  /** Whether a command to any part of it is under way. People who take that back have no time for questions. */
  isOpen(to: Command["to"]): boolean {
    return this.#open.some((given) => !given.isGuess && meets(given, { to: [to].flat() }));
  }

  /**
   * For what others decide, such as an assistant, and may command any of it. What people stop meanwhile is stopped once
   * more after the answer.
   */
  follow<Reply>(to: Command["to"], answer: Promise<Reply>): Promise<Reply> {
    const heard = answer.catch((error: unknown) => void (own.isLost = mayBeDone(error)));
    const own: Given = { to: [to].flat(), stops: false, hasGone: true, isGuess: true, answer: heard };
    this.#open = [...this.#open, own];
    void arrivalOf(own).then(() => this.#close(own));
    return answer;
  }

  #close(own: Given) {
    this.#open = this.#open.filter((given) => given !== own);
  }

  /** Gives the reply. Fails as `send` does, or with `TakenBack`. */
  async send<Reply>(command: Command<Reply>): Promise<Reply> {
    let isHeld = this.#isHeld(command);
    if (typeof isHeld !== "boolean") {
      // A newer wish can replace it while the app finds out whether it needs the PIN.
      const own: Given = { to: [command.to].flat(), stops: false, answer: isHeld };
      this.#open = [...this.#open, own];
      isHeld = await isHeld;
      this.#close(own);
      if (own.isOver) throw new TakenBack();
    }
    const send = () => this.#send(command);
    return isHeld ? this.#hold(send, command) : send();
  }

  #send<Reply>(command: Command<Reply>): Promise<Reply> {
    const { stops, name } = command;
    const own: Given = { to: [command.to].flat(), stops, name, answer: Promise.resolve() };
    const earlier = this.#open.filter((given) => meets(given, own));
    for (const given of earlier) {
      if (command.each && !given.stops) continue;
      // A command to one lamp doesn't cancel that to its room, unless the room's "off" would come after the lamp's
      // "on".
      given.isOver ||= (given.stops && !stops) || given.to.every((part) => meets(own, { to: [part] }));
      given.isTakenBack ||= !command.each && covers(own, given);
    }
    // Race: two commands under way may arrive in any order, whichever is answered first.
    const late = earlier.filter((given) => given.hasGone || !given.isOver);
    this.#open = [...this.#open, own];
    this.onCommand((thing) => meets(own, { to: [thing] }));
    const answer = command.stops ? untilAnswered(own, command) : inTurn(own, earlier, command);
    own.answer = answer.catch((error: unknown) => command.stops && isUndecided(error) && error);
    void this.#settle(own, late, command);
    return answer.catch((error: unknown) => {
      throw own.isTakenBack ? new TakenBack() : error;
    });
  }

  async #settle(own: Given, late: readonly Given[], command: Command) {
    const begunAt = Date.now();
    await arrivalOf(own);
    own.isSilent = false;
    const repeat = async () => {
      if (own.isOver || !isExpected(begunAt)) return;
      await (own.answer = untilAnswered(own, command).catch(() => undefined));
    };
    if (command.stops && late.length > 0) {
      await Promise.all(late.map((given) => given.answer));
      if (late.some(({ hasGone }) => hasGone)) await repeat();
      if (!command.once && late.some(({ isLost }) => isLost)) await pause(whileSeen).then(repeat);
    }
    this.#close(own);
  }

  /** Nothing is sent again on behalf of the next user. What was to stop has failed, and may still run. */
  clear() {
    for (const given of this.#open) {
      given.isOver = true;
      given.isTakenBack ||= !given.stops;
      given.isSilent = false;
    }
  }
}

const inTurn = async <Reply>(own: Given, earlier: readonly Given[], command: Command<Reply>) => {
  const { each, send, isThere } = command;
  const begunAt = Date.now();
  if (command.pause) await pause(command.pause);
  // A lamp that doesn't answer mustn't delay a command to its room, or to another lamp there.
  const before = each ? [] : earlier.filter((given) => covers(given, own) && covers(own, given));
  const answers = before.length > 0 ? await Promise.all(before.map((given) => given.answer)) : [];
  if (own.isOver) throw new TakenBack();
  if (!isExpected(begunAt)) throw new Error("It would start when nobody expects it");
  // It may still run, or somebody else may have stopped it: it isn't started once people no longer look.
  const silence = answers.find((answer) => answer instanceof Error);
  if (silence && passedSince(begunAt) > whileSeen) throw silence;
  own.hasGone = true;
  const isNewest = () => !own.isOver;
  try {
    return await send(() => !each && isNewest() && !isThere?.(), isNewest);
  } catch (error) {
    if (isUndecided(error) && isThere?.()) return undefined as Reply;
    own.isLost = mayBeDone(error);
    throw error;
  }
};

const untilAnswered = async <Reply>(own: Given, { once, send, isThere, onSilence }: Command<Reply>) => {
  const begunAt = Date.now();
  own.hasGone = true;
  for (let tries = 1; ; tries++)
    try {
      return await send(() => !own.isOver);
    } catch (error) {
      const goesOn = () => !once && !own.isOver && isUndecided(error) && isExpected(begunAt);
      if (!goesOn()) throw error;
      own.isSilent ??= true;
      if (tries === 1) onSilence?.(error);
      await pause(untilNext);
      if (!goesOn()) throw error;
      if (isThere?.()) return undefined as Reply;
    }
};
