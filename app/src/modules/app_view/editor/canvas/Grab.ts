import type { Drag } from "./CanvasDrag";
import type { Point } from "./geometry";

/** What a finger has come down on. */
export interface Grip {
  /** True if any move starts the drag. Otherwise a move scrolls the page, and only a long press starts it. */
  readonly isAtHand: boolean;
  readonly byLongPress: boolean;
  readonly start: (from: Point) => Drag;
}

/** Less than a finger travels before the page scrolls. */
const grabDistance = 6;
/** What a finger may wander during a long press. */
const slack = 10;
const holdTime = 400;

const pointOf = ({ clientX: x, clientY: y }: PointerEvent): Point => ({ x, y });

/** Turns one pointer at a time into a drag. */
export class Grab {
  #drag: Drag | undefined;
  #release: (() => void) | undefined;
  #hasDragged = false;

  /** Keeps the area from scrolling during a drag, until the returned function is called. */
  attach(area: HTMLElement): () => void {
    const listening = new AbortController();
    const options = { signal: listening.signal, passive: false };
    // Added in advance: once a finger is down, the engine ignores new listeners when it decides whether it may scroll.
    area.addEventListener(
      "touchmove",
      (event) => this.#drag && event.cancelable && event.preventDefault(),
      options,
    );
    // Prevents the phone's own menu for a long press.
    area.addEventListener("contextmenu", (event) => event.preventDefault(), options);
    return () => {
      listening.abort();
      this.#release?.();
    };
  }

  /** False for the click that ends a drag. */
  isTap(click: MouseEvent): boolean {
    const fromKeyboard = click.detail === 0;
    return fromKeyboard || !this.#hasDragged;
  }

  press(down: PointerEvent, grip: Grip | undefined): void {
    if (!down.isPrimary || down.button !== 0) return;
    this.#release?.();
    this.#hasDragged = false;
    if (!grip) return;
    const from = pointOf(down);
    const listening = new AbortController();
    const listen = (type: "pointermove" | "pointerup" | "pointercancel", hear: (at: Point) => void) =>
      window.addEventListener(type, (event) => event.pointerId === down.pointerId && hear(pointOf(event)), {
        signal: listening.signal,
      });

    const takeHold = () => {
      clearTimeout(timer);
      this.#hasDragged = true;
      this.#drag = grip.start(from);
    };
    const timer = grip.byLongPress ? setTimeout(takeHold, holdTime) : undefined;
    const release = () => {
      clearTimeout(timer);
      listening.abort();
      this.#drag?.end();
      this.#drag = this.#release = undefined;
    };
    this.#release = release;

    listen("pointermove", (at) => {
      const distance = Math.hypot(at.x - from.x, at.y - from.y);
      if (!this.#drag && grip.isAtHand && distance > grabDistance) takeHold();
      if (this.#drag) this.#drag.follow(at);
      else if (distance > slack) release();
    });
    listen("pointerup", release);
    listen("pointercancel", release);
  }
}
