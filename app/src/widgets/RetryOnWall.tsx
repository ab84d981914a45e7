import { useEffect, useEffectEvent } from "react";
import { useStore } from "zustand";
import { useServices } from "@/core/context/services";

const minute = 60_000;

/** Goes with a "Try again" button. Nobody presses that on a wall, so this does it every minute. */
export const RetryOnWall = ({ onRetry }: { onRetry: () => unknown }) => {
  const isOnWall = useStore(useServices().kiosk.config, ({ wallMode }) => wallMode);
  const retry = useEffectEvent(onRetry);
  useEffect(() => {
    if (!isOnWall) return undefined;
    const timer = setInterval(() => retry(), minute);
    return () => clearInterval(timer);
  }, [isOnWall]);
  return null;
};
