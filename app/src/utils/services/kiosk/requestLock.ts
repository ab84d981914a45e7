import type { Hold } from "@kestrin/client";
import { inputCount } from "@/config/themes/taps/touch";
import { passedSince } from "@/utils/passedSince";
import type { ChildLock } from "./childLock";
import { HeldBack } from "./HeldBack";

/** One tap can send several requests, and what nobody has answered goes out again. */
const countsFor = 5_000;

/** Every change passes here, whichever page it comes from, unless its call says that it is free. */
export const createRequestLock = (passes: () => Promise<boolean>): Hold => {
  let answer: Promise<boolean> | undefined;
  let underWay = 0;
  /** Undefined while people are asked. */
  let last: { readonly at: number; readonly inputs: number } | undefined;
  return async (send) => {
    const isOver = last && passedSince(last.at) >= countsFor;
    // A server may take long. Whoever touches the wall meanwhile may be somebody else.
    if (isOver && (underWay === 0 || last?.inputs !== inputCount())) answer = last = undefined;
    let isRight = false;
    try {
      isRight = await (answer ??= passes());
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
export const passesWallLock = async ({ kiosk, kioskPin }: ChildLock): Promise<boolean> => {
  if (kioskPin.isOpen.getState() || !(await kiosk.mayBeWall())) return true;
  const { passesChildLock } = await import("./childLock");
  return passesChildLock({ kiosk, kioskPin });
};
