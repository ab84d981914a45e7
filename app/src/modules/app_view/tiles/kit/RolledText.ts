import styles from "./AppFigure.module.css";
import { hasFallen, runsOf, type Run } from "./roll";

const duration = 420;
/** As `--ks-ease-out`. */
const easing = "cubic-bezier(0.215, 0.61, 0.355, 1)";

const span = (className = "") => Object.assign(document.createElement("span"), { className });

/** It rests at its end until it is taken away: an animation that ends by itself costs three frames more. */
const move = (element: Element, from: Keyframe, to: Keyframe) =>
  element.animate([{ ...from, easing }, { ...to, offset: 0.1 }, to], 10 * duration);

const there = { opacity: 1, translate: "0 0" };
const away = (way: number) => ({ opacity: 0, translate: `0 ${100 * way}%` });

/** The place of characters that roll, and of those that stand still after them. */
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
 * The text of an element, which rolls from one value to the next. Its nodes are made once and then only written to:
 * with each node that comes or goes, the engine asks every `:has` of the page again and styles its root anew.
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
