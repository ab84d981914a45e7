import type { Hold } from "@kestrin/client";
import { inputCount } from "@/config/themes/taps/touch";
import { passedSince } from "@/utils/passedSince";
import type { ChildLock } from "./childLock";
import { HeldBack } from "./HeldBack";

/** One tap can send several requests, and a request without an answer is repeated. */
const countsFor = 5_000;

/**
 * Everything that needs the PIN goes through here, whichever page it comes from. `passes` gets a description for the
 * question.
 */
export const createRequestLock = (passes: (wish?: string) => Promise<boolean>): Hold => {
  let answer: Promise<boolean> | undefined;
  let underWay = 0;
  /** Undefined while the question is open. */
  let last: { readonly at: number; readonly inputs: number } | undefined;
  return async (send, { name } = {}) => {
    const isOver = last && passedSince(last.at) >= countsFor;
    // A server may take long. If somebody touches the wall meanwhile, it may be another person.
    if (isOver && (underWay === 0 || last?.inputs !== inputCount())) answer = last = undefined;
    let isRight = false;
    try {
      isRight = await (answer ??= passes(name));
    } finally {
      if (!isRight) answer = undefined;
    }
    if (!isRight) throw new HeldBack("The child lock needs its PIN");
    last = { at: Date.now(), inputs: inputCount() };
    underWay++;
    try {
      return await send();
    } finally {
      underWay--;
      if (last?.inputs === inputCount()) last = { ...last, at: Date.now() };
    }
  };
};

/** Most phones hang on no wall, and never load the question. */
export const passesWallLock = async ({ kiosk, kioskPin }: ChildLock, wish?: string): Promise<boolean> => {
  if (kioskPin.isOpen.getState() || !(await kiosk.mayBeWall())) return true;
  const { passesChildLock } = await import("./childLock");
  return passesChildLock({ kiosk, kioskPin }, wish);
};
