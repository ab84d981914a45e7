import type { Hold } from "@kestrin/client";
import type { ChildLock } from "./childLock";
import { HeldBack } from "./HeldBack";

/** One tap can send several requests, and what nobody has answered goes out again. */
const countsFor = 5_000;

/** Every change passes here, whichever page it comes from, unless its call says that it is free. */
export const createRequestLock = (passes: () => Promise<boolean>): Hold => {
  let answer: Promise<boolean> | undefined;
  let underWay = 0;
  let forgetting: ReturnType<typeof setTimeout> | undefined;
  return async (send) => {
    clearTimeout(forgetting);
    underWay++;
    let isRight = false;
    try {
      isRight = await (answer ??= passes());
      if (!isRight) throw new HeldBack("The child lock needs its PIN");
      return await send();
    } finally {
      underWay--;
      if (!isRight) answer = undefined;
      else if (underWay === 0) forgetting = setTimeout(() => (answer = undefined), countsFor);
    }
  };
};

/** Most phones hang on no wall, and never load the question. */
export const passesWallLock = async ({ kiosk, kioskPin }: ChildLock): Promise<boolean> => {
  if (kioskPin.isOpen.getState() || !(await kiosk.mayBeWall())) return true;
  const { passesChildLock } = await import("./childLock");
  return passesChildLock({ kiosk, kioskPin });
};
