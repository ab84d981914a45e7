import { useLayoutEffect, useRef, type ReactNode } from "react";
import { still } from "../KsMotion";

interface Props {
  children: ReactNode;
  /** Place in the list: later ones wait a little longer. */
  index?: number;
  className?: string;
}

/** Fades in while rising into place, once. Not for rows that come and go as a long list scrolls. */
export const KsAppearIn = ({ children, index = 0, className }: Props) => {
  const element = useRef<HTMLDivElement>(null);
  const appeared = useRef(false);
  useLayoutEffect(() => {
    if (appeared.current) return;
    appeared.current = true;
    if (still()) return;
    element.current?.animate(
      { opacity: [0, 1], translate: ["0 8%", "0 0"] },
      {
        duration: 360,
        delay: 45 * Math.min(8, Math.max(0, index)),
        easing: "cubic-bezier(0.215, 0.61, 0.355, 1)",
        fill: "backwards",
      },
    );
  }, [index]);
  return (
    <div ref={element} className={className}>
      {children}
    </div>
  );
};
