import { overlayStore } from "@/config/themes/overlay/overlayStore";
import { isFullyAuthenticated, type LoginState } from "@/core/auth/LoginState";
import { navigateTo } from "@/utils/appRouter";
import { startsAnew } from "@/utils/pageStack";

/** The sheets of the page that is left go with it, unless they are in the middle of something. */
export const goHome = (login: LoginState) => {
  if (!isFullyAuthenticated(login) || location.pathname === "/home") return;
  for (const layer of overlayStore.getState().layers) if (!("held" in layer && layer.held)) layer.close();
  navigateTo("/home", { replace: true, state: startsAnew });
};
