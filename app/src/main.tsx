import { createRoot } from "react-dom/client";
import "@/config/themes/tokens.css";
import "@/config/themes/base.css";
import { background } from "@/config/background";
import { gatePages } from "@/config/routes/gatePages";
import { createRouter } from "@/config/routes/router";
import { followOtherWindows } from "@/core/auth/followOtherWindows";
import type { Services } from "@/core/context/services";
import { createQueryClient, followServers } from "@/core/context/queryClient";
import { followNotifications } from "@/core/data/notified";
import { launchLink, onAppLink } from "@/platform/appEvents";
import { BootSplash } from "@/platform/splash";
import { returnAddress } from "@/platform/returnAddress";
import { standInForStorage } from "@/platform/storageStandIn";
import { navigateByAppLink } from "@/utils/appRouter";
import { phoneLocale, showLocale } from "@/utils/locale/locale";
import { startPhoneServices } from "@/utils/services/phone/startPhoneServices";
import { ForeignStoreError } from "@/utils/services/storage/Box";
import { LocalDatabaseService } from "@/utils/services/storage/LocalDatabaseService";
import { OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";
import { setUpLeaving } from "./leaving";
import { setUpRootDependencies } from "./locator";
import { OrvantaApp } from "./OrvantaApp";
import { StartFault } from "./StartFault";

const place = document.getElementById("app")!;

/** From a cold start to the first page. */
const openApp = async (storage: OvSecureStorage) => {
  const services = await setUpRootDependencies(storage);
  const { login, session, site, errorReporter } = services;
  const queryClient = createQueryClient();
  setUpLeaving(services, queryClient);
  // Before the server is asked: its answer may be there sooner than the first page.
  services.gate.pages = gatePages;

  const mayShow = startPhoneServices(services);
  await login.finishLeaving();
  // If there is a user to show, the server is asked while the first screen is already visible.
  const restoring = session.init(site);
  void restoring.then(() => site.startKeeper());
  if (await login.restoreFromCache()) await session.ready;
  else if (await restoring) await login.caughtUp();
  await mayShow;
  await openLaunchLink(services);

  followServers(queryClient, services.cloudStatus);
  services.events.on("deviceProvisioningStatusChanged", ({ status }) => {
    if (status === "done") void queryClient.invalidateQueries();
  });
  followNotifications(queryClient, services.notifications.unread);
  followOtherWindows(services);
  const router = await createRouter(services);

  // Errors that a page's own boundary catches would otherwise not be reported.
  const onCaughtError = (error: unknown) => {
    console.error(error);
    errorReporter.report(error);
  };
  createRoot(place, { onCaughtError }).render(<OrvantaApp {...{ services, queryClient, router }} />);
  BootSplash.releaseLater();
  for (const { onStart } of background) void onStart?.(services);
};

/** If a link has started the app, its page is the first one. */
const openLaunchLink = async (services: Services) => {
  try {
    const link = await launchLink().finally(() => onAppLink(navigateByAppLink));
    if (link === undefined) return;
    if (link.startsWith(returnAddress())) {
      const { finishSignIn } = await import("@/core/auth/finishSignIn");
      return void finishSignIn(services, link);
    }
    navigateByAppLink(link);
    await new LocalDatabaseService(services.storage).setInitialAppLink(link);
  } catch (error) {
    console.error("the link that started the app:", error);
  }
};

/** Never a blank page: if the app can't start, people see why, and a way to go on. */
const start = async (openStorage: () => Promise<OvSecureStorage>) => {
  let storage: OvSecureStorage | undefined;
  try {
    [storage] = await Promise.all([openStorage(), showLocale(phoneLocale())]);
    await openApp(storage);
  } catch (error) {
    console.error("the app could not start:", error);
    const root = createRoot(place);
    const isForeign = error instanceof ForeignStoreError;
    const signIn = () => {
      root.unmount();
      // If the storage did open, something in it keeps the app from starting.
      void start(async () => (storage ? OvSecureStorage.untilClosed() : OvSecureStorage.createAnew()));
    };
    root.render(<StartFault isForeignStore={isForeign} onSignIn={signIn} />);
    BootSplash.release();
  }
};

standInForStorage();
void start(() => OvSecureStorage.createAppStorage());
