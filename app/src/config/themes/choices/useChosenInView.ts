import { useEffect, useRef } from "react";
import { still } from "../KsMotion";

/** For a row that scrolls sideways: brings what is chosen to its middle. `scrollIntoView` would move the page, too. */
export const useChosenInView = <Row extends HTMLElement>(chosen: unknown) => {
  const row = useRef<Row>(null);
  const isFirst = useRef(true);
  useEffect(() => {
    const behavior = isFirst.current || still() ? "instant" : "smooth";
    isFirst.current = false;
    // With the next frame: measured now, a page that the choice is still changing would be laid out twice.
    const frame = requestAnimationFrame(() => {
      const item = chosen !== undefined && row.current?.querySelector("[data-selected]");
      if (item && row.current)
        row.current.scrollBy({ left: middleOf(item) - middleOf(row.current), behavior });
    });
    return () => cancelAnimationFrame(frame);
  }, [chosen]);
  return row;
};

const middleOf = (element: Element) => {
  const { left, width } = element.getBoundingClientRect();
  return left + width / 2;
};
