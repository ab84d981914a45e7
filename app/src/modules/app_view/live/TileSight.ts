import { createContext, use, useSyncExternalStore } from "react";

/** Changes of one tile that are told together count as one. */
const together = 50;
/** A figure that changes sooner than this would never finish its roll. */
const leastRest = 400;
/** With more changes than this, an eye follows none. Counted over some seconds: devices report many values at once. */
const [mostMoving, within] = [32, 4000];

/** Tiles just beyond the screen draw together, this long after the first of them changed. */
const unseenWait = 1000;

const unseen = new Set<() => void>();

const drawAll = (waiting: Set<() => void>) => {
  const all = [...waiting];
  waiting.clear();
  for (const draw of all) draw();
};

/** When the last few tiles in view changed, oldest first. */
const lastChanges: number[] = [];

/**
 * What people can see of one tile, which decides what a reading may cost there: far from the screen it isn't drawn,
 * just beyond it only once a second, and in a crowd of changes without motion.
 */
export class TileSight {
  readonly #waiting = new Set<() => void>();
  readonly #nearListeners = new Set<() => void>();
  readonly #onHurry: ((isHurried: boolean) => void) | undefined;
  #isNear = true;
  #isInView = true;
  #isHurried = false;
  #changedAt = -Infinity;

  constructor(onHurry?: (isHurried: boolean) => void) {
    this.#onHurry = onHurry;
  }

  /** Whether a change should roll or glide now. */
  get moves(): boolean {
    return this.#isInView && !this.#isHurried;
  }

  readonly isNear = (): boolean => this.#isNear;

  readonly onNearChange = (listener: () => void): (() => void) => {
    this.#nearListeners.add(listener);
    return () => void this.#nearListeners.delete(listener);
  };

  setInView(isInView: boolean) {
    this.#isInView = isInView;
    if (isInView) this.#catchUp();
  }

  setNear(isNear: boolean) {
    this.#isNear = isNear;
    if (isNear) this.#catchUp();
    for (const tell of this.#nearListeners) tell();
  }

  /** Draws a change at once, or when it is its turn. */
  show(draw: () => void) {
    if (this.#isNear && this.#isInView) {
      this.#count(performance.now());
      return draw();
    }
    this.#waiting.add(draw);
    if (!this.#isNear) return;
    if (unseen.size === 0) setTimeout(() => drawAll(unseen), unseenWait);
    unseen.add(this.#catchUp);
  }

  forget(draw: () => void) {
    this.#waiting.delete(draw);
  }

  readonly #catchUp = () => drawAll(this.#waiting);

  #count(now: number) {
    const rested = now - this.#changedAt;
    if (rested < together) return;
    this.#changedAt = now;
    // One restless tile doesn't take the motion from its neighbours.
    if (rested >= leastRest) lastChanges.push(now);
    const isCrowded = lastChanges.length > mostMoving && now - (lastChanges.shift() ?? 0) < within;
    const isHurried = rested < leastRest || isCrowded;
    if (isHurried !== this.#isHurried) this.#onHurry?.(isHurried);
    this.#isHurried = isHurried;
  }
}

/** Outside a tile's box there is none, and every change is drawn. */
export const InSight = createContext<TileSight | undefined>(undefined);

const alwaysNear = new TileSight();

/** Whether the tile is on the screen or a short scroll from it. One that isn't needn't ask the server again. */
export const useIsNear = (): boolean => {
  const sight = use(InSight) ?? alwaysNear;
  return useSyncExternalStore(sight.onNearChange, sight.isNear);
};
