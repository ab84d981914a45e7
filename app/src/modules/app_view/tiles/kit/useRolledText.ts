import { use, useLayoutEffect, useRef } from "react";
import { KsMotion } from "@/config/themes";
import { InSight } from "../../live/TileSight";
import { noValue } from "../../values/formats";
import { RolledText } from "./RolledText";

/**
 * Writes a text into the empty element that gets the ref, and animates it if it is in view. Works without React,
 * which would render each figure of a busy page two more times for every change.
 */
export const useRolledText = (text: string, still = false) => {
  const ref = useRef<HTMLElement>(null);
  const rolled = useRef<RolledText>(undefined);
  const sight = use(InSight);
  useLayoutEffect(() => {
    const figure = (rolled.current ??= new RolledText(ref.current!));
    const before = figure.text;
    if (before === text) return;
    const isChange = ![before, text].some((shown) => shown === "" || shown === noValue);
    if (isChange && !still && sight?.moves !== false && !KsMotion.still()) figure.roll(text);
    else figure.write(text);
  }, [text, still, sight]);
  return ref;
};
