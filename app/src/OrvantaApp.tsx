/*
 * Puts the services and the query client around the whole app, then shows the router's pages and
 * the overlays behind the app lock. The parts below take the services from context, so they have
 * to stay inside `ServicesProvider`. The pages are keyed by the current site's id: another id
 * mounts the router's view afresh, with the same router object. The wall gate stands beside the
 * lock, not in it, so the lock doesn't wrap it.
 */
import { QueryClientProvider, type QueryClient } from "@tanstack/react-query";
import { lazy, Suspense, type ReactNode } from "react";
import type { DataRouter } from "react-router";
import { RouterProvider } from "react-router/dom";
import { useStore } from "zustand";
import { startAnew } from "@/config/routes/PageFault";
import { OverlayHost } from "@/config/themes/overlay/OverlayHost";
import { ServicesProvider, useLogin, useServices, type Services } from "@/core/context/services";
import { useLocale } from "@/utils/locale/locale";
import { AppLockGate } from "@/utils/services/appLock/AppLockGate";
import { RetryOnWall } from "@/widgets/RetryOnWall";

interface Props {
  services: Services;
  queryClient: QueryClient;
  router: DataRouter;
}

/** The root view. */
export const OrvantaApp = ({ services, queryClient, router }: Props) => {
  useLocale();
  return (
    <ServicesProvider value={services}>
      <QueryClientProvider client={queryClient}>
        <Locked>
          <Pages router={router} />
          <OverlayHost />
        </Locked>
        <OnTheWall />
      </QueryClientProvider>
    </ServicesProvider>
  );
};

/** After a change of site, nothing of the former one stays on screen. */
const Pages = ({ router }: { router: DataRouter }) => (
  <RouterProvider key={useStore(useServices().site.here)?.id} router={router} />
);

/**
 * Overlays are children here as well as pages, so that the gate has both in its hands.
 * `userLoaded` is read by a selector, which renders this again when signing in or out changes it.
 */
const Locked = ({ children }: { children: ReactNode }) => {
  const { appLock, kiosk, kioskPin, login } = useServices();
  const isSignedIn = useLogin((state) => state.userLoaded);
  return (
    <AppLockGate
      lock={appLock}
      childLock={{ kiosk, kioskPin }}
      isSignedIn={isSignedIn}
      signOut={() => login.logout()}
    >
      {children}
    </AppLockGate>
  );
};

// The app works without it until its code is loaded.
const Gate = lazy(() =>
  import("@/modules/home/kiosk/WallKioskGate").then(
    ({ WallKioskGate }) => ({ default: WallKioskGate }),
    () => ({ default: () => <RetryOnWall onRetry={startAnew} /> }),
  ),
);

/**
 * Without `wallMode` the gate isn't rendered, and so its code isn't requested. If loading fails,
 * the import still resolves, to the retry view, and `lazy` keeps that as its result.
 */
const OnTheWall = () =>
  useStore(useServices().kiosk.config, (config) => config.wallMode) && (
    <Suspense>
      <Gate />
    </Suspense>
  );
