import { useLayoutEffect, useRef, useState } from "react";

/** The size inside an element, for what CSS can't lay out alone. `guess` is used until it has been measured. */
export const useSize = <Measured extends Element = HTMLDivElement>(guess: {
  width: number;
  height: number;
}) => {
  const ref = useRef<Measured>(null);
  const [size, setSize] = useState(guess);
  useLayoutEffect(() => {
    const observer = new ResizeObserver(([entry]) => {
      if (entry) setSize({ width: entry.contentRect.width, height: entry.contentRect.height });
    });
    if (ref.current) observer.observe(ref.current);
    return () => observer.disconnect();
  }, []);
  return [ref, size] as const;
};
