import { useLayoutEffect, useRef } from "react";
import { still } from "../KsMotion";
import { readFigure, type Figure } from "./figure";

interface CountUp extends Figure {
  className?: string | undefined;
  /** In milliseconds. */
  duration?: number;
}

/** Counts from the number on screen, at first 0, to the value. */
export const KsCountUp = ({ value, format, className, duration = 360 }: CountUp) => {
  const element = useRef<HTMLElement>(null);
  const shown = useRef(0);
  const write = useRef(format);

  useLayoutEffect(() => {
    write.current = format;
  });

  useLayoutEffect(() => {
    // React has written the final text; the frames only overwrite it, so nothing renders again while counting.
    const text = element.current?.firstChild;
    const from = shown.current;
    const start = performance.now();
    let frame = 0;
    const count = (now: number) => {
      const share = still() ? 1 : Math.min(1, Math.max(0, now - start) / duration);
      shown.current = share === 1 ? value : value - (value - from) * (1 - share) ** 3;
      if (text) text.nodeValue = write.current(shown.current);
      if (share < 1) frame = requestAnimationFrame(count);
    };
    count(start);
    return () => cancelAnimationFrame(frame);
  }, [value, duration]);

  return (
    <span className={className}>
      {/* Keeps a number before its unit inside text that runs from right to left. */}
      <bdi ref={element}>{format(value)}</bdi>
    </span>
  );
};

/** A text, counted up to if it is a number with its unit. */
export const KsCountText = ({ text, className }: { text: string; className?: string | undefined }) => {
  const figure = readFigure(text);
  return figure ? <KsCountUp {...figure} className={className} /> : <span className={className}>{text}</span>;
};
