import { createContext, use, useCallback, useSyncExternalStore } from "react";
import { onEvery } from "@/utils/useNow";
import { Pace } from "./Pace";

/** In milliseconds. Changes of one tile that arrive together count as one. */
const together = 50;
/** A figure that changes faster than this would never finish its animation. */
const leastRest = 400;
/** Rates are measured over some seconds, because devices report many values at once. */
const within = 4000;

/** With more changes in view than this, nobody can follow the animations. */
const seenChanges = new Pace({ most: 32, within });
/** With more changes than this on the whole page, there is no time for animations, or for tiles out of view. */
const allChanges = new Pace({ most: 100, within });

const isCrowded = (now: number) => seenChanges.isHigh(now) || allChanges.isHigh(now);

/** Whether so much changes in view that nearly every batch of readings needs a frame. */
export const isThronged = (): boolean => seenChanges.isHigh(performance.now());

/** Tiles just beyond the screen draw together, this long after the first of them changed. */
const unseenWait = 1000;

const unseen = new Set<() => void>();

const drawAll = (waiting: Set<() => void>) => {
  const all = [...waiting];
  waiting.clear();
  for (const draw of all) draw();
};

const drawUnseenLater = (): unknown =>
  setTimeout(() => (allChanges.isHigh(performance.now()) ? drawUnseenLater() : drawAll(unseen)), unseenWait);

/**
 * Decides how a new reading is rendered by how visible the tile is: far from the screen not at all, just beyond it
 * once a second at most, and without animation if too much changes at once.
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
    return this.#isInView && !this.#isHurried && !isCrowded(performance.now());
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

  /** Renders a new reading at once, or later if the tile is out of view. */
  show(draw: () => void) {
    this.#count(performance.now());
    this.inTurn(draw);
  }

  /** The same for what changes without motion, such as an age. */
  inTurn(draw: () => void) {
    if (this.#isNear && this.#isInView) return draw();
    this.#waiting.add(draw);
    if (!this.#isNear) return;
    if (unseen.size === 0) drawUnseenLater();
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
    allChanges.note(now);
    if (!this.#isNear || !this.#isInView) return;
    // A restless tile doesn't take the animation from its neighbours.
    if (rested >= leastRest) seenChanges.note(now);
    const isHurried = rested < leastRest || isCrowded(now);
    if (isHurried !== this.#isHurried) this.#onHurry?.(isHurried);
    this.#isHurried = isHurried;
  }
}

/** Undefined outside a tile's box, where every change is rendered. */
export const InSight = createContext<TileSight | undefined>(undefined);

const alwaysNear = new TileSight();

/** Whether the tile is on the screen or a short scroll from it. Other tiles needn't send requests. */
export const useIsNear = (): boolean => {
  const sight = use(InSight) ?? alwaysNear;
  return useSyncExternalStore(sight.onNearChange, sight.isNear);
};

/** The result of `read`, renewed regularly while it is in view. It must be a plain value. */
export const useTicking = <T>(every: keyof typeof onEvery, read: () => T): T => {
  const sight = use(InSight) ?? alwaysNear;
  const listen = useCallback(
    (draw: () => void) => {
      const stop = onEvery[every](() => sight.inTurn(draw));
      return () => {
        stop();
        sight.forget(draw);
      };
    },
    [every, sight],
  );
  return useSyncExternalStore(listen, read);
};
