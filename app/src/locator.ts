/*
 * Builds the services one after another and ties them together with callbacks, then returns them
 * as one object. Many callbacks handed out early read `session`, `login` or `services`, constants
 * that are set further down. None of them may run before its constant is set, or it throws a
 * ReferenceError. Once all is built, sign-ins, returns to the foreground and the "userLoaded"
 * event drive the hooks registered here.
 */
import type { Hold } from "@kestrin/client";
import { background } from "@/config/background";
import { settings } from "@/config/settings";
import { overlayService } from "@/config/themes/overlay/overlay";
import { dismissOverlays } from "@/config/themes/overlay/overlayStore";
import { followRights, tellingDenials } from "@/core/auth/followRights";
import { Login } from "@/core/auth/Login";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import type { Services } from "@/core/context/services";
import { PageLayouts } from "@/core/navigation/PageLayouts";
import { boxKey } from "@/platform/boxKey";
import { isOnScreen } from "@/platform/foreground";
import { wallLock } from "@/platform/wallLock";
import { serverFetch } from "@/platform/net/http";
import { AccountData } from "@/utils/services/account/AccountData";
import { createBrandServices } from "@/utils/services/brand/createBrandServices";
import { CloudStatus, probeServer } from "@/utils/services/cloud/CloudStatus";
import { noteAnswers } from "@/utils/services/cloud/noteAnswers";
import { OfflineCache } from "@/utils/services/cloud/OfflineCache";
import { CommunicationService } from "@/utils/services/communication/CommunicationService";
import { Commands } from "@/utils/services/device/Commands";
import { DeviceInfoService } from "@/utils/services/deviceInfo/DeviceInfoService";
import { ForegroundWork } from "@/utils/services/foreground/ForegroundWork";
import { LoadingService } from "@/utils/services/loading/LoadingService";
import { createRequestLock, passesWallLock } from "@/utils/services/kiosk/requestLock";
import { isDailyWork, wallAsks } from "@/utils/services/kiosk/wantsPin";
import { LiveValues } from "@/utils/services/live/LiveValues";
import { OvLogger } from "@/utils/services/logger/OvLogger";
import { createPhoneServices } from "@/utils/services/phone/createPhoneServices";
import { OvClientService } from "@/utils/services/session/OvClientService";
import { tellingTime } from "@/utils/serverTime";
import { Box } from "@/utils/services/storage/Box";
import { EndpointService } from "@/utils/services/storage/EndpointService";
import { LocalDatabaseService } from "@/utils/services/storage/LocalDatabaseService";
import type { OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";
import { Unfinished } from "@/utils/services/storage/Unfinished";
import { AppUpdate } from "@/utils/services/update/AppUpdate";

/** Makes every app-wide service, once, in the order in which they need each other. */
export const setUpRootDependencies = async (storage: OvSecureStorage): Promise<Services> => {
  const logger = new OvLogger();
  const deviceInfo = await DeviceInfoService.init(settings);
  const { packageName, version, platform } = deviceInfo;
  const events = new CommunicationService();
  // The addresses come from a function because `session` doesn't exist yet.
  const answers = noteAnswers(serverFetch, () => [settings.brandUrl, session.client.serverAddress]);
  // From the inside out: `answers.fetch` makes the request, `tellingTime` wraps it, and
  // `tellingDenials` is outermost. Code that should take part in all three must get this `fetch`,
  // not `serverFetch`.
  const fetch = tellingDenials(tellingTime(answers.fetch), events);
  const database = new LocalDatabaseService(storage);
  const endpoint = new EndpointService(database, settings);

  const cloudStatus = new CloudStatus(
    probeServer(fetch, () => `${settings.brandUrl}/api/health`),
    // The smallest of its public replies.
    probeServer(fetch, () => `${session.client.serverAddress}/api/noauth/userPasswordPolicy`),
  );
  const isSignedIn = () => session.client.getAccessToken() !== undefined;
  // Not awaited, so the start doesn't wait for the key. The empty `catch` below only keeps a
  // failure from counting as an unhandled rejection; the promise itself still rejects for whoever
  // awaits it.
  const offlineBox = boxKey().then((key) => new Box("ks_offline", key));
  // The cache reports this failure to the code that uses it.
  offlineBox.catch(() => undefined);
  const offlineCache = new OfflineCache(
    () => offlineBox,
    () => session.client.stay,
  );
  const accountData = new AccountData(storage, offlineCache);
  // Awaited before the session is made, which works on the same storage.
  await accountData.clearLeftovers();

  const askForPin = createRequestLock((wish) => passesWallLock(services, wish));
  // Somebody who is still signing in, and sets up a second factor for that, has no access to anything that the lock
  // protects.
  const hold: Hold = (send, wish = {}) =>
    isFullyAuthenticated(login.state.getState()) && !isDailyWork(wish) ? askForPin(send, wish) : send();
  // Asks the lock with a request that does nothing, since only the decision matters here. A
  // rejection becomes false, so the caller gets a plain yes or no.
  wallLock.passes = (name) =>
    askForPin(async () => undefined, { name }).then(
      () => true,
      () => false,
    );
  // Gets `hold`, which passes a request straight on unless the user is fully signed in and the
  // wish isn't daily work; only then does `askForPin` decide. `hold` reads `login`, which is made
  // further down, so the session must not send anything through it before that.
  const session = new OvClientService({
    storage,
    serverAddress: await endpoint.getEndpoint(),
    fetch,
    hold,
    events,
    loading: new LoadingService(),
    logger,
    cloudStatus,
    overlay: overlayService,
  });
  const { client } = session;
  accountData.follow(client);
  // These three need the client, so they are filled in only now. `watch` comes after them, so that
  // it starts with all of them in place.
  cloudStatus.socketSilentSince = () => client.getTelemetryService().silentSince;
  cloudStatus.heardAt = answers.heardAt;
  // With the app off screen or nobody signed in, the state of the cloud isn't needed.
  cloudStatus.isNeeded = () => isOnScreen() && isSignedIn();
  cloudStatus.watch();
  // Asks the client for its telemetry service at each subscription and doesn't hold on to one.
  const live = new LiveValues((subscriber) => client.getTelemetryService().subscribe(subscriber));
  events.on("userLoaded", () => live.restart());
  // Both modules are imported on first use, which keeps them out of the start of the app. They
  // load side by side, but the two questions run in turn, because `watchesLess` needs the steps
  // that `lookUpSteps` found.
  const lookUp = async (does: unknown) => {
    const [{ lookUpSteps }, { watchesLess }] = await Promise.all([
      import("@/modules/device/lookUpSteps"),
      import("@/modules/homes/security/watchesLess"),
    ]);
    const found = await lookUpSteps(services, does);
    return { ...found, watchesLess: await watchesLess(services.backend, found.steps) };
  };
  // `services` is spread when a command asks, not here, where it isn't set yet.
  const commands = new Commands(hold, (command) => wallAsks({ ...services, lookUp }, command));

  const login = new Login({ client, storage, accountData, events, packageName });
  const pageLayouts = new PageLayouts({ login, storage });
  await pageLayouts.init();

  const brand = createBrandServices({
    client,
    storage,
    accountData,
    events,
    fetch,
    hold,
    phone: { offlineCache, isCloudThere: () => cloudStatus.reachable.getState() },
    overlay: overlayService,
    settings,
  });
  // Awaited before `followRights` gets the entitlements.
  await brand.services.entitlements.init();
  login.onSignedIn.add(brand.onSignedIn);
  followRights({
    login,
    events,
    entitlements: brand.services.entitlements,
    // The hooks of all background entries run side by side, and entries without `onRights` count
    // as done. One that fails makes the whole promise reject.
    onRead: () => Promise.all(background.map(({ onRights }) => onRights?.(services))),
    // People who are typing something may not be affected, or may get the right back.
    onLost: () => dismissOverlays({ unsaved: false }),
  });
  brand.services.webSession.catchUp();
  brand.services.dashboardSessions.catchUp();

  const update = new AppUpdate({
    storage,
    version,
    // A function, as the address can change while the app runs.
    server: () => client.serverAddress,
    load: () => client.getMobileService().getLoginMobileInfo({ pkgName: packageName, platform }),
  });
  await update.init();
  // Not awaited, unlike `init`, so a slow server doesn't hold up the start.
  void update.check();
  // Another server may ask for another version.
  events.on("userLoaded", () => void update.check());

  const foreground = new ForegroundWork(cloudStatus, logger);
  foreground.steps.add(() => update.check());

  const phone = createPhoneServices({
    client,
    commands,
    storage,
    accountData,
    endpoint,
    foreground,
    logger,
    overlay: overlayService,
    settings: { ...settings, version },
    ...brand.services,
  });
  login.onSignedIn.add(phone.onSignedIn);
  const unfinished = new Unfinished({ storage, client });
  // Entries may lack either hook. `onReturn` becomes a step of the foreground work, and each kind
  // of unfinished work gets its own `finish`. Both read `services` only when they run.
  for (const { onReturn, unfinished: kinds = {} } of background) {
    if (onReturn) foreground.steps.add((now) => onReturn(services, now));
    for (const [kind, finish] of Object.entries(kinds))
      unfinished.onReturn(kind, (kept) => finish(services, kept));
  }
  // Waits for the app lock first, so that nothing unfinished goes on while the app is still
  // locked.
  const takeUp = async () => {
    await phone.services.appLock.whenUnlocked();
    await unfinished.takeUp();
  };
  login.onSignedIn.add(takeUp);
  // On a return to the foreground, only when the server can be reached; after a sign-in it runs
  // without that check.
  foreground.steps.add(({ reachable }) => reachable && takeUp());

  // From here on the callbacks above can use `services`. The phone's services are spread last, so
  // they would win over an equal name.
  const services: Services = {
    client,
    session,
    login,
    pageLayouts,
    live,
    commands,
    endpoint,
    storage,
    unfinished,
    accountData,
    cloudStatus,
    offlineCache,
    foreground,
    deviceInfo,
    update,
    events,
    logger,
    ...brand.services,
    ...phone.services,
  };
  return services;
};
