import styles from "./AppFigure.module.css";
import { hasFallen, runsOf, type Run } from "./roll";

const duration = 420;
/** As `--ks-ease-out`. */
const easing = "cubic-bezier(0.215, 0.61, 0.355, 1)";

const span = (className = "") => Object.assign(document.createElement("span"), { className });

/** It stays at its end until it is removed, because an animation that finishes by itself costs three more frames. */
const move = (element: Element, from: Keyframe, to: Keyframe) =>
  element.animate([{ ...from, easing }, { ...to, offset: 0.1 }, to], 10 * duration);

const there = { opacity: 1, translate: "0 0" };
const away = (way: number) => ({ opacity: 0, translate: `0 ${100 * way}%` });

/** The elements for characters that roll, and for those after them that don't. */
const addSlot = (element: HTMLElement) => {
  const slot = {
    box: span(styles.rolls),
    comes: span(),
    goes: span(),
    rolling: new Text(),
    still: new Text(),
  };
  slot.comes.append(slot.rolling);
  slot.box.append(slot.comes, slot.goes);
  element.append(slot.box, slot.still);
  return slot;
};

/**
 * The text of an element, which rolls from one value to the next. Its nodes are created once and then reused: for
 * each added or removed node, the engine evaluates every `:has` of the page and restyles its root.
 */
export class RolledText {
  readonly #element: HTMLElement;
  readonly #start = new Text();
  readonly #slots: ReturnType<typeof addSlot>[] = [];
  #moves: Animation[] = [];
  #timer: ReturnType<typeof setTimeout> | undefined;
  #text = "";

  constructor(element: HTMLElement) {
    this.#element = element;
    element.replaceChildren(this.#start);
  }

  get text(): string {
    return this.#text;
  }

  write(text: string) {
    this.#text = text;
    this.#start.data = text;
    if (this.#moves.length === 0) return;
    clearTimeout(this.#timer);
    for (const moving of this.#moves.splice(0)) moving.cancel();
    for (const { box, rolling, still } of this.#slots) {
      box.hidden = true;
      rolling.data = still.data = "";
    }
  }

  roll(text: string) {
    const from = this.#text;
    this.write("");
    this.#text = text;
    this.#show(runsOf(from, text), hasFallen(from, text) ? -1 : 1);
    if (this.#moves.length > 0) this.#timer = setTimeout(() => this.write(text), duration);
  }

  #show(runs: readonly Run[], way: number) {
    let [still, used] = [this.#start, 0];
    for (const { text, before } of runs) {
      if (before === undefined) {
        still.data = text;
        continue;
      }
      const slot = (this.#slots[used++] ??= addSlot(this.#element));
      slot.box.hidden = false;
      slot.rolling.data = text;
      slot.goes.dataset["before"] = before;
      this.#moves.push(move(slot.comes, away(way), there), move(slot.goes, there, away(-way)));
      still = slot.still;
    }
  }
}
