import { useRef, useState } from "react";

/** Does one thing at a time: while it is under way, further taps do nothing. */
export const useTask = () => {
  const [busy, setBusy] = useState(false);
  const running = useRef(false);

  const run = async (task: () => Promise<unknown>) => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    try {
      await task();
    } finally {
      running.current = false;
      setBusy(false);
    }
  };
  return { busy, run };
};
