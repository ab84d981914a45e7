import { closeLayers } from "@/config/themes/overlay/overlayStore";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import type { Services } from "@/core/context/services";
import { navigateTo } from "@/utils/appRouter";
import { startsAnew } from "@/utils/pageStack";
import { endEditing } from "../panelMemory";

/** What is open goes, also over the home itself, unless it is in the middle of something. */
export const goHome = (services: Services) => {
  if (!isFullyAuthenticated(services.login.state.getState())) return;
  closeLayers();
  // What was opened in the settings must not stand over the home, either.
  void services.kioskPin.shut();
  endEditing(services);
  if (location.pathname !== "/home") navigateTo("/home", { replace: true, state: startsAnew });
};
