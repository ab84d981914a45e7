import type { AppWidget } from "../../design/AppWidget";
import { numberOrNull } from "../../values/numbers";

export const textTitleOf = ({ style, bind }: AppWidget): string => style.label ?? bind.channel ?? "";

/** A size in pixels from the design, which grows with the size of text that people have set. */
export const fontSizeOf = (size: unknown, usual: number): string => {
  const pixels = numberOrNull(size) ?? 0;
  return `${(pixels > 0 ? pixels : usual) / 16}rem`;
};

/** How many lines a log or a console holds. */
export const mostLinesOf = ({ opts }: AppWidget, usual: number): number =>
  Math.max(20, Math.trunc(numberOrNull(opts["maxLines"]) || usual));
