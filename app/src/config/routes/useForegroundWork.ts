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
    void foreground.run();
    return onForeground(() => void foreground.run());
  }, [foreground, userId]);
};
