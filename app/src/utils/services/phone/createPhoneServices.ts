/*
 * Builds the services that depend on the phone and connects them to each other, to the platform
 * and to the app's return to the foreground. Construction only wires things up: the services are
 * started elsewhere, and onSignedIn begins the work that needs an account. Code for reviews,
 * messages and the widget's devices is imported when it is first needed. The unread count is
 * shared by the notification service, the messages, a foreground step and a timer, so they all
 * work on one number.
 */
import type { OrvantaClient } from "@kestrin/client";
import type { OverlayService } from "@/config/themes/overlay/overlay";
import { showBadge } from "@/platform/badge";
import { deviceLock } from "@/platform/deviceLock";
import { isOnScreen, onForeground } from "@/platform/foreground";
import { homeScreen } from "@/platform/homeScreen";
import { isPhone } from "@/platform/phone";
import { phoneModel } from "@/platform/phoneModel";
import { hidePreview } from "@/platform/privacyScreen";
import { askForReview } from "@/platform/storeReview";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import type { AccountData } from "../account/AccountData";
import { AppLockService } from "../appLock/AppLockService";
import type { FavouritesStore } from "../brand/FavouritesStore";
import type { KestrinBackend } from "../brand/KestrinBackend";
import type { SiteSession } from "../brand/SiteSession";
import { fetchPrivacyNotice } from "../brand/privacyNotice";
import type { Commands } from "../device/Commands";
import { DndService } from "../dnd/DndService";
import { ErrorReporter } from "../errors/ErrorReporter";
import type { ForegroundWork } from "../foreground/ForegroundWork";
import { HomeWidgetService } from "../homeWidget/HomeWidgetService";
import { KioskPin } from "../kiosk/KioskPin";
import { KioskService } from "../kiosk/KioskService";
import type { OvLogger } from "../logger/OvLogger";
import { NotificationService } from "../notifications/NotificationService";
import { UnreadCount } from "../notifications/UnreadCount";
import type { AppReview } from "../review/AppReview";
import { whenIdle } from "../review/whenIdle";
import type { EndpointService } from "../storage/EndpointService";
import type { OvSecureStorage } from "../storage/OvSecureStorage";
import { ThemeModeService } from "../theme/ThemeModeService";

/** The services that depend on the phone, as pages see them. */
export interface PhoneServices {
  readonly notifications: NotificationService;
  readonly dnd: DndService;
  readonly kiosk: KioskService;
  readonly kioskPin: KioskPin;
  readonly appLock: AppLockService;
  readonly theme: ThemeModeService;
  readonly homeWidget: HomeWidgetService;
  /**
   * Only these two methods, because the real AppReview is loaded later and a small object takes
   * its place until then.
   */
  readonly review: Pick<AppReview, "init" | "controlSucceeded">;
  readonly errorReporter: ErrorReporter;
}

interface Needs {
  readonly client: OrvantaClient;
  readonly backend: KestrinBackend;
  readonly site: SiteSession;
  readonly commands: Commands;
  readonly favourites: FavouritesStore;
  readonly storage: OvSecureStorage;
  readonly accountData: AccountData;
  readonly endpoint: EndpointService;
  readonly foreground: ForegroundWork;
  readonly logger: OvLogger;
  readonly overlay: Pick<OverlayService, "showErrorNotification">;
  readonly settings: {
    readonly version: string;
    readonly pushPhonesPath: string;
    readonly pushActionsPath: string;
    readonly errorReportsPath: string;
  };
}

const countEvery = 5 * 60_000;

/**
 * Meant to run once per app: nothing here removes the foreground steps, the listener or the timer
 * again, so a second call would double them.
 */
export const createPhoneServices = (needs: Needs) => {
  const { client, backend, favourites, storage, accountData, endpoint, foreground, logger, overlay } = needs;

  const errorReporter = new ErrorReporter({
    storage,
    logger,
    phoneModel,
    version: needs.settings.version,
    // Resolves to true only after the backend has taken the reports, and to false without a path,
    // a signed-in user or consent. A failed request rejects instead. The path and the token are
    // checked first, so that the privacy notice is not fetched in vain.
    async send(reports) {
      const { errorReportsPath: path } = needs.settings;
      // No phone sends reports to the developers before its owner has agreed.
      if (!path || !client.getAccessToken() || (await fetchPrivacyNotice(backend)).needsConsent) return false;
      await backend.post(path, { reports }, "free");
      return true;
    },
  });
  const appLock = new AppLockService({ storage, deviceLock, hidePreview, marks: localStorage });
  const theme = new ThemeModeService();
  const kiosk = new KioskService({ storage, overlay });
  const kioskPin = new KioskPin(storage, client);
  const dnd = new DndService({ storage, overlay });
  // No start waits for it.
  const loadReview = async () => {
    const { AppReview } = await import("../review/AppReview");
    // Read at each call, since wall mode can change after the review has been loaded.
    const isWallMode = () => kiosk.config.getState().wallMode;
    return new AppReview({ storage, logger, askForReview, whenIdle, isWallMode });
  };
  let loaded: ReturnType<typeof loadReview> | undefined;
  const review: PhoneServices["review"] = {
    // Resolves at once, while the import begins only after the first pause in use. The second
    // handler of then catches a failed import; AppReview.init logs its own errors.
    init: async () => whenIdle(() => void (loaded = loadReview()).then((it) => it.init(), console.error)),
    // Until the import has begun, loaded is undefined and a command is simply not counted. During
    // the import this waits for it, and after a failed import it does nothing.
    controlSucceeded: async () => (await loaded?.catch(() => undefined))?.controlSucceeded(),
  };
  const unread = new UnreadCount({ client, storage, showBadge });
  const notifications = new NotificationService({
    unread,
    // createPhoneMessages subscribes to events, adds foreground steps and starts an interval, so
    // each further call would add them again. It takes the status from the notification service,
    // to know whether notices are allowed.
    async loadMessages(status) {
      const { createPhoneMessages } = await import("../notifications/createPhoneMessages");
      const isCustomEndpoint = () => endpoint.isCustomEndpoint();
      const whenUnlocked = () => appLock.whenUnlocked();
      const owner = () => accountData.owner();
      return createPhoneMessages({ ...needs, status, unread, dnd, isCustomEndpoint, whenUnlocked, owner });
    },
  });
  const homeWidget = new HomeWidgetService({
    client,
    homeScreen,
    logger,
    favourites,
    async fetchDevices(ids) {
      const { fetchDevicesAnywhere } = await import("../brand/fetchDevicesEverywhere");
      return [...(await fetchDevicesAnywhere(needs, ids)).values()];
    },
    openDevice: (id) => navigateTo(pathTo("/devices/device/:id/control", { id }), { byLink: true }),
  });

  // Coming back several times within 30 seconds leads to one request, unless that one failed: a
  // failure resets the time of asking, and the next step tries again.
  foreground.steps.add(({ reachable }) => reachable && unread.catchUp());
  foreground.steps.add(({ reachable }) => reachable && homeWidget.refresh());
  // On the phone they come from the start on. A browser has only those that the app itself shows.
  foreground.steps.add(({ reachable }) => !isPhone && reachable && notifications.listen());
  // Unlike the steps above, these two do not depend on whether the server is reachable.
  onForeground(() => {
    void kiosk.apply();
    void errorReporter.flush();
  });

  const services: PhoneServices = {
    notifications,
    dnd,
    kiosk,
    kioskPin,
    appLock,
    theme,
    homeWidget,
    review,
    errorReporter,
  };
  // Without push messages, the count has to be polled.
  setInterval(() => {
    // Asks only for somebody who is signed in and has the app on screen. After a failure the last
    // number stays until the next round, five minutes later, or an earlier foreground step.
    if (!notifications.status.getState().registered && client.getAccessToken() && isOnScreen())
      unread.update().catch(() => undefined);
  }, countEvery);

  return {
    services,
    /** Also after a switch to another site, which has other devices and messages. */
    onSignedIn: () => {
      // Neither call is awaited, so a slow start of the messages does not hold up the widget.
      void notifications.init();
      void homeWidget.refresh();
    },
  };
};
