export type KsBuddyMood = "idle" | "listening" | "thinking" | "speaking" | "happy" | "sad";

/** Each from 0 to 1: how wide the mouth is open, and how loud people speak. */
export interface Levels {
  readonly talk: number;
  readonly listen: number;
}

/** All that a frame of the mascot depends on. */
export interface Pose extends Levels {
  readonly mood: KsBuddyMood;
  /** The phase, with one cycle in eight seconds. */
  readonly t: number;
  /** From 0, open, to 1, closed. */
  readonly blink: number;
  /** The progress of the wobble after a tap, from 0 to 1. */
  readonly poke: number;
}

export const colors = {
  blue: "#4a6cff",
  violet: "#7c5cff",
  teal: "#18c8c8",
  green: "#22c58b",
  red: "#ff5a65",
  pink: "#ff7da0",
  features: "light-dark(#1b2030, #fff)",
  plate: "light-dark(#fffffff7, #10131d)",
};

// The drawing is 100 wide and 118 high; x counts from its middle.
export const headRadius = 18.5;
export const headY = 0.3 * 118;
export const torsoTop = headY + 0.78 * headRadius;

const cycle = 8000;
const wobble = 650;
const blinkSteps = [0.5, 1, 0.5];

/** Calculates the moving parts of the pose. Times are in milliseconds, and must increase. */
export function createMotion(born: number, random = Math.random) {
  let blinked = -Infinity;
  let nextBlink = born + 2000;
  let poked = -Infinity;
  let isResting = false;
  return {
    /** Pauses until the next call of `at`, which starts a new cycle. */
    rest: () => void (isResting = true),
    poke: (now: number) => void (poked = now),
    /** Wobbles even if animations are off, because that answers a tap. */
    at(now: number, isStill: boolean): Pick<Pose, "t" | "blink" | "poke"> {
      const poke = now >= poked && now - poked < wobble ? (now - poked) / wobble : 0;
      if (isStill) return { t: 0, blink: 0, poke };
      if (isResting) [isResting, born] = [false, now];
      if (now >= nextBlink) [blinked, nextBlink] = [now, now + 2500 + Math.floor(random() * 2500)];
      const blink = blinkSteps[Math.floor((now - blinked) / 40)] ?? 0;
      return { t: (((now - born) % cycle) / cycle) * 2 * Math.PI, blink, poke };
    },
  };
}
