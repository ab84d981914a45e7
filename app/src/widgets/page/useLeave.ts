import { useEffect, useEffectEvent, useState } from "react";
import { useBack } from "@/config/themes";
import { navigateTo } from "@/utils/appRouter";
import type { Path } from "@/utils/paths";

/** Closes a page after its work is done: back, or to `parent` if it was opened by its address. */
export function useLeave(parent: Path) {
  // In an effect, so that work which ends after people have left doesn't close another page.
  const [isDone, setDone] = useState(false);
  const leave = useEffectEvent(useBack() ?? (() => navigateTo(parent, { replace: true })));
  useEffect(() => {
    if (isDone) leave();
  }, [isDone]);
  return () => setDone(true);
}
