import { useEffect, useRef, useState } from "react";
import { onBackground } from "@/platform/foreground";
import { knock } from "@/platform/haptics";
import type { AppWidget } from "../../design/AppWidget";
import { useCommand } from "../../live/useCommand";

/**
 * Runs something for as long as a button is held. The release is also sent when the tile, the page or the app goes
 * away.
 */
export const useHeldCommand = (widget: AppWidget) => {
  const { onValue = 1, offValue = 0 } = widget.opts;
  // Starts at once or not at all: seconds later, people may have let go.
  const { run } = useCommand(widget, (on: boolean) => ({
    value: on ? onValue : offValue,
    stops: !on,
    each: on,
  }));
  const [isHeld, setHeld] = useState(false);
  const letGo = useRef<() => void>(undefined);
  const [release] = useState(() => () => letGo.current?.());

  const press = () => {
    if (letGo.current) return;
    const own = () => {
      letGo.current = undefined;
      setHeld(false);
      void run(false);
    };
    letGo.current = own;
    knock();
    setHeld(true);
    void run(true).then((isTaken) => isTaken || letGo.current !== own || setHeld(false));
  };

  useEffect(() => {
    const stop = onBackground(release);
    addEventListener("pagehide", release);
    return () => {
      stop();
      removeEventListener("pagehide", release);
      release();
    };
  }, [release]);

  return { isHeld, press, release };
};
