import { useEffect, useRef } from "react";
import { useBack } from "@/config/themes";
import { navigateTo } from "@/utils/appRouter";
import type { Path } from "@/utils/paths";

/**
 * Closes a page whose work is done: back, or to `parent` when it was opened by its address. It does nothing when
 * people have left in the meantime.
 */
export const useLeave = (parent: Path): (() => void) => {
  const canGoBack = useBack() !== undefined;
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => void (isShown.current = false);
  }, []);
  return () => {
    if (!isShown.current) return;
    if (canGoBack) history.back();
    else navigateTo(parent, { replace: true });
  };
};
