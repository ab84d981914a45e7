import { useEffect, useState, type MouseEvent, type PointerEvent } from "react";

const holdTime = 450;
const pace = 90;
/** After so many single steps it goes on by tens: from 90 days to a year in four seconds. */
const singles = 10;

/** For a pair of buttons, one for each way. A tap moves by one step, and a held button goes on by itself. */
export const useHeldSteps = (move: (steps: number) => void) => {
  const [{ way, moves }, setHeld] = useState({ way: 0, moves: 0 });

  // Each move is drawn before the next one is due, so that it starts from the value that it made.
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
    // A long press would open it.
    onContextMenu: (event: MouseEvent) => event.preventDefault(),
    onClick: ({ detail }: MouseEvent) => {
      setHeld({ way: 0, moves: 0 });
      // The click that ends a hold is no step of its own. One of the keyboard is.
      if (moves === 0 || detail === 0) move(direction);
    },
  });
};
