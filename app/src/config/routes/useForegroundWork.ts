import { useEffect } from "react";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { useLogin, useServices } from "@/core/context/services";
import { onForeground } from "@/platform/foreground";

/** Starts the work of `services.foreground` when somebody is there, and at every return to the app. */
export const useForegroundWork = () => {
  const { foreground } = useServices();
  const userId = useLogin((state) => (isFullyAuthenticated(state) ? state.user?.id?.id : undefined));
  useEffect(() => {
    if (userId === undefined) return undefined;
    const run = () => void foreground.run();
    // The first page's own data comes first.
    const first = requestIdleCallback(run, { timeout: 1_000 });
    const stop = onForeground(run);
    return () => {
      cancelIdleCallback(first);
      stop();
    };
  }, [foreground, userId]);
};
