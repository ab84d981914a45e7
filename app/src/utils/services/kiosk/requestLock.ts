import type { Hold } from "@kestrin/client";
import { inputCount } from "@/config/themes/taps/touch";
import { passedSince } from "@/utils/passedSince";
import type { ChildLock } from "./childLock";
import { HeldBack } from "./HeldBack";

/** One tap can send several requests, and what nobody has answered goes out again. */
const countsFor = 5_000;

/** Everything passes here that wants the PIN, whichever page it comes from. `passes` is told what it is for. */
export const createRequestLock = (passes: (wish?: string) => Promise<boolean>): Hold => {
  let answer: Promise<boolean> | undefined;
  let underWay = 0;
  /** Undefined while people are asked. */
  let last: { readonly at: number; readonly inputs: number } | undefined;
  return async (send, { name } = {}) => {
    const isOver = last && passedSince(last.at) >= countsFor;
    // A server may take long. Whoever touches the wall meanwhile may be somebody else.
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
