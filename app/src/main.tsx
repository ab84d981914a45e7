import { QueryClientProvider } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { createRoot } from "react-dom/client";
import { RouterProvider } from "react-router/dom";
import { useStore } from "zustand";
import "@/config/themes/tokens.css";
import "@/config/themes/base.css";
import { createGatePages } from "@/config/routes/gatePages";
import { createRouter } from "@/config/routes/router";
import { OverlayHost } from "@/config/themes/overlay/OverlayHost";
import { ServicesProvider, useLogin, useServices } from "@/core/context/services";
import { createQueryClient } from "@/core/context/queryClient";
import { onAppLink } from "@/platform/appEvents";
import { navigateByAppLink } from "@/utils/appRouter";
import { loadLocale } from "@/utils/locale/locale";
import { AppLockGate } from "@/utils/services/appLock/AppLockGate";
import { startPhoneServices } from "@/utils/services/phone/startPhoneServices";
import { setUpRootDependencies } from "./locator";

const start = async () => {
  const [services] = await Promise.all([setUpRootDependencies(), loadLocale(navigator.language)]);
  const { login, session, site } = services;
  const mayShow = startPhoneServices(services);
  // With somebody to show, the session is restored behind the first screen.
  const restoring = session.init(site);
  if (!(await login.restoreFromCache())) await restoring;
  await mayShow;

  const queryClient = createQueryClient();
  services.accountData.onClear(() => queryClient.clear());

  const router = createRouter(services);
  services.gate.pages = createGatePages(router);
  void restoring.then(() => site.startKeeper());
  onAppLink(navigateByAppLink);
  // What a page's own boundary catches, nobody else would hear of.
  const onCaughtError = (error: unknown) => {
    console.error(error);
    services.errorReporter.report(error);
  };
  createRoot(document.getElementById("app")!, { onCaughtError }).render(
    <ServicesProvider value={services}>
      <QueryClientProvider client={queryClient}>
        <Locked>
          <Pages router={router} />
          <OverlayHost />
        </Locked>
      </QueryClientProvider>
    </ServicesProvider>,
  );
};

/** In another site of the company nothing of the former one stays on screen. */
const Pages = ({ router }: { router: ReturnType<typeof createRouter> }) => (
  <RouterProvider key={useStore(useServices().site.here)?.id} router={router} />
);

const Locked = ({ children }: { children: ReactNode }) => {
  const { appLock, login } = useServices();
  const isSignedIn = useLogin((state) => state.userLoaded);
  return (
    <AppLockGate lock={appLock} isSignedIn={isSignedIn} signOut={() => login.logout()}>
      {children}
    </AppLockGate>
  );
};

void start();
