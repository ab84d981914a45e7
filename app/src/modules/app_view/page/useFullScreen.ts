import { useEffect, useState } from "react";
import { enterFullScreen } from "@/platform/fullScreen";
import { backStack } from "@/utils/backStack";

/** Whether a page has the whole screen. The back key gives it back, and so does leaving the page. */
export const useFullScreen = () => {
  const [isFull, setFull] = useState(false);
  useEffect(() => {
    if (!isFull) return;
    const leave = () => setFull(false);
    const stops = [enterFullScreen(leave), backStack.onBack(leave)];
    return () => stops.forEach((stop) => stop());
  }, [isFull]);
  return [isFull, setFull] as const;
};
