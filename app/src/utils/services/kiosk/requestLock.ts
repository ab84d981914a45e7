import type { ChildLock } from "./childLock";
import { HeldBack } from "./HeldBack";

/** One tap can send several requests. */
const countsFor = 5_000;

/** Every change passes here, whichever page it comes from, unless its call says that it is free. */
export const createRequestLock = (passes: () => Promise<boolean>) => {
  let answer: Promise<boolean> | undefined;
  const ask = async () => {
    let isRight = false;
    try {
      return (isRight = await passes());
    } finally {
      setTimeout(() => (answer = undefined), isRight ? countsFor : 0);
    }
  };
  return async (): Promise<void> => {
    if (!(await (answer ??= ask()))) throw new HeldBack("The child lock needs its PIN");
  };
};

/** Most phones hang on no wall, and never load the question. */
export const passesWallLock = async ({ kiosk, kioskPin }: ChildLock): Promise<boolean> => {
  if (kioskPin.isOpen.getState() || !(await kiosk.mayBeWall())) return true;
  const { passesChildLock } = await import("./childLock");
  return passesChildLock({ kiosk, kioskPin });
};
