import { use, useLayoutEffect, useRef } from "react";
import { KsMotion } from "@/config/themes";
import { InSight } from "../../live/TileSight";
import { noValue } from "../../values/formats";
import styles from "./AppFigure.module.css";
import { hasFallen, runsOf } from "./roll";

/** Into the node that is there: a new one would have the engine ask every `:has` of the page again. */
const write = (element: HTMLElement, text: string) => {
  const { firstChild, lastChild } = element;
  if (firstChild instanceof Text && firstChild === lastChild) firstChild.data = text;
  else element.textContent = text;
};

const roll = (element: HTMLElement, from: string, to: string) => {
  const falls = hasFallen(from, to);
  const nodes = runsOf(from, to).map(({ text, before }) => {
    if (before === undefined) return text;
    const run = Object.assign(document.createElement("span"), { className: styles.rolls });
    run.dataset["before"] = before;
    run.toggleAttribute("data-fallen", falls);
    run.appendChild(document.createElement("span")).append(text);
    run.addEventListener("animationend", () => run.isConnected && element.replaceChildren(to));
    return run;
  });
  element.replaceChildren(...nodes);
};

/**
 * Writes a text into the empty element that gets the ref, and rolls it in where somebody can see that. It goes past
 * React, which would draw each figure of a busy page twice more for every change.
 */
export const useRolledText = (text: string, still = false) => {
  const ref = useRef<HTMLElement>(null);
  const sight = use(InSight);
  useLayoutEffect(() => {
    const element = ref.current!;
    const before = element.textContent;
    if (before === text) return;
    const isChange = ![before, text].some((shown) => shown === "" || shown === noValue);
    if (isChange && !still && sight?.moves !== false && !KsMotion.still()) roll(element, before, text);
    else write(element, text);
  }, [text, still, sight]);
  return ref;
};
