import { pause, type Hold } from "@kestrin/client";
import { passedSince } from "@/utils/passedSince";
import { deviceIdsIn } from "@/utils/deviceIdsIn";
import { isUndecided, mayBeDone } from "../failure/failureOf";
import { isWithin, thing, type Thing } from "./thing";

export interface Command<Reply = unknown> {
  readonly to: Thing | readonly Thing[];
  /**
   * It stops something, or takes back what is dangerous either way. Stated, never derived from a value: a gate's "Close"
   * is 0, and 1 stops an engine.
   */
  readonly stops: boolean;
  /** What people call it. */
  readonly name?: string;
  /** What it says to whom, or the stored steps that it sets off: for some of them, a wall wants its PIN, once. */
  readonly does?: unknown;
  /**
   * Each one counts, as of scenes and a remote control's keys: it goes out now, once and by one road, and takes no other's
   * place. Many a gate takes a second push for "Stop".
   */
  readonly each?: boolean;
  /**
   * Somebody else may wish otherwise by now, which nothing tells, and would be in danger: without an answer it isn't sent
   * again by itself.
   */
  readonly once?: boolean;
  /**
   * By all roads in turn. Before a second one it asks whether people still wish it: not what has started already, and may
   * have been stopped at the thing itself since. `isNewest` only tells whether they have wished otherwise.
   */
  readonly send: (isWished: () => boolean, isNewest?: () => boolean) => Promise<Reply>;
  /** For so many milliseconds a newer one may still take its place, while a finger looks for the right value. */
  readonly pause?: number | undefined;
  /** Whether the thing itself has reported since that it is as wished. Then nothing goes out again. */
  readonly isThere?: (() => boolean) | undefined;
  /** Hears, once, that nobody has answered what stops, and that it is sent again. */
  readonly onSilence?: (error: unknown) => void;
}

type IsHeld = (command: Command) => boolean | Promise<boolean>;

/** Of what has stored steps done, such as those of a scene. */
export const settingOff = (does: unknown) => ({
  to: deviceIdsIn(does).map((id) => thing(id)),
  stops: false,
  each: true,
  does,
});

/** People have wished something else since: there is nothing to tell. */
export class TakenBack extends Error {
  override name = "TakenBack";
}

interface Given {
  readonly to: readonly Thing[];
  readonly stops: boolean;
  readonly name?: string | undefined;
  /** Never fails. Of what stops and nobody has answered, it gives that failure. */
  answer: Promise<unknown>;
  /** It has left the phone, and may arrive yet. */
  hasGone?: boolean;
  /** It is to stop something, and nobody has answered yet. */
  isSilent?: boolean;
  /** Its answer is lost. What waits at a server is done after the connection to it has broken. */
  isLost?: boolean;
  /** Nobody can tell before the answer whether it commands anything. */
  isGuess?: boolean;
  /** It goes out no more: something newer was wished. */
  isOver?: boolean;
  /** For all of it, which tells by itself what becomes of that. */
  isTakenBack?: boolean;
}

/** Whether people still expect what they have begun then. While the phone slept an hour may have passed. */
export const isExpected = (begunAt: number) => passedSince(begunAt) < 60_000;
/** After a tap, people look at what it does for so many milliseconds. */
const whileSeen = 5000;
const untilNext = 2000;

/** Until it has arrived, or nobody need expect that any more. */
const arrivalOf = async (given: Given) => {
  await given.answer;
  if (given.isLost) await pause(whileSeen);
};

const covers = (one: Given, other: Given) =>
  other.to.every((part) => one.to.some((whole) => isWithin(part, whole)));
const meets = (one: Pick<Given, "to">, other: Pick<Given, "to">) =>
  one.to.some((a) => other.to.some((b) => isWithin(a, b) || isWithin(b, a)));

/**
 * The one line of commands to each thing, whoever gives them and from wherever: the last wish wins. What stops waits for
 * nothing, and goes out until it has arrived, also after what it takes back. Anything else waits for its turn, from
 * which only the newest goes out, once.
 */
export class Commands {
  /** What waits, is under way, or may have to go out again. The newest is last. */
  #open: readonly Given[] = [];
  /** Hears what is commanded, so that nothing older that is kept for later undoes it. */
  onCommand: (isTo: (thing: Thing) => boolean) => void = () => undefined;
  readonly #hold: Hold;
  readonly #isHeld: IsHeld;

  /** `hold` gets those that are held. */
  constructor(hold: Hold = (send) => send(), isHeld: IsHeld = () => false) {
    this.#hold = hold;
    this.#isHeld = isHeld;
  }

  /** What people call those that don't answer though they are to stop: one notice tells of them all. */
  get silent(): readonly string[] {
    return this.#open.flatMap(({ isSilent, name = "" }) => (isSilent && name ? [name] : []));
  }

  /** Whether something is under way to any of it. Whoever takes that back has no time for questions. */
  isOpen(to: Command["to"]): boolean {
    return this.#open.some((given) => !given.isGuess && meets(given, { to: [to].flat() }));
  }

  /**
   * What others decide, such as an assistant, and may command any of it. What people stop meanwhile is stopped once more
   * after their answer.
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
  send<Reply>(command: Command<Reply>): Promise<Reply> {
    const send = () => this.#send(command);
    const isHeld = this.#isHeld(command);
    if (typeof isHeld === "boolean") return isHeld ? this.#hold(send, command) : send();
    return this.#sendOnceKnown(command, isHeld, send);
  }

  /** What is wished while it is found out whether to hold it takes its place. */
  async #sendOnceKnown<Reply>(command: Command<Reply>, isHeld: Promise<boolean>, send: () => Promise<Reply>) {
    const own: Given = { to: [command.to].flat(), stops: false, answer: isHeld };
    this.#open = [...this.#open, own];
    const holds = await isHeld;
    this.#close(own);
    if (own.isOver) throw new TakenBack();
    return holds ? this.#hold(send, command) : send();
  }

  #send<Reply>(command: Command<Reply>): Promise<Reply> {
    const { stops, name } = command;
    const own: Given = { to: [command.to].flat(), stops, name, answer: Promise.resolve() };
    const earlier = this.#open.filter((given) => meets(given, own));
    for (const given of earlier) {
      if (command.each && !given.stops) continue;
      // The other lamps of a room are still switched with it, unless its "off" would come after the "on" of one.
      given.isOver ||= (given.stops && !stops) || given.to.every((part) => meets(own, { to: [part] }));
      given.isTakenBack ||= !command.each && covers(own, given);
    }
    // Two that are under way together may arrive in any order, whichever is answered first.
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

  /** Nothing goes out again in the name of whoever comes next. What was to stop has failed, and may still run. */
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
  // A silent lamp keeps nobody from switching on its room, or another lamp of it.
  const before = each ? [] : earlier.filter((given) => covers(given, own) && covers(own, given));
  const answers = before.length > 0 ? await Promise.all(before.map((given) => given.answer)) : [];
  if (own.isOver) throw new TakenBack();
  if (!isExpected(begunAt)) throw new Error("It would start when nobody expects it");
  // It runs still, or it stands, and somebody else may have stopped it: it isn't started when nobody looks any more.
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
