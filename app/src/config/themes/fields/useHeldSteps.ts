import { useEffect, useState, type MouseEvent, type PointerEvent } from "react";

const holdTime = 450;
const pace = 90;
/** After so many single steps it continues in tens: from 90 days to a year in four seconds. */
const singles = 10;

/** For a pair of buttons, one for each direction. A tap moves by one step, and holding a button repeats it. */
export const useHeldSteps = (move: (steps: number) => void) => {
  const [{ way, moves }, setHeld] = useState({ way: 0, moves: 0 });

  // Each step is rendered before the next one, which therefore starts from its value.
  useEffect(() => {
    if (way === 0) return undefined;
    const next = () => {
      move(moves < singles ? way : way * 10);
      setHeld({ way, moves: moves + 1 });
    };
    const timer = setTimeout(next, moves === 0 ? holdTime : pace);
    return () => clearTimeout(timer);
  });

  const stop = () => setHeld({ way: 0, moves });
  return (direction: 1 | -1) => ({
    onPointerDown: ({ button, defaultPrevented }: PointerEvent) =>
      button === 0 && !defaultPrevented && setHeld({ way: direction, moves: 0 }),
    onPointerUp: stop,
    onPointerLeave: stop,
    onPointerCancel: stop,
    // A long press would open the context menu.
    onContextMenu: (event: MouseEvent) => event.preventDefault(),
    onClick: ({ detail }: MouseEvent) => {
      setHeld({ way: 0, moves: 0 });
      // The click at the end of a long press is not another step. A click by the keyboard is one.
      if (moves === 0 || detail === 0) move(direction);
    },
  });
};
