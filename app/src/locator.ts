import type { Hold } from "@kestrin/client";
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
import { leaving } from "@/platform/leaving";
import { serverFetch } from "@/platform/net/http";
import { KestrinPermissions } from "@/utils/permissions";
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
  const answers = noteAnswers(serverFetch, () => [settings.brandUrl, session.client.serverAddress]);
  const fetch = tellingDenials(tellingTime(answers.fetch), events);
  const database = new LocalDatabaseService(storage);
  const endpoint = new EndpointService(database, settings);
  const accountData = new AccountData(storage);

  const cloudStatus = new CloudStatus(
    probeServer(fetch, () => `${settings.brandUrl}/api/health`),
    // The smallest of what it tells everybody.
    probeServer(fetch, () => `${session.client.serverAddress}/api/noauth/userPasswordPolicy`),
  );
  const isSignedIn = () => session.client.getAccessToken() !== undefined;
  const offlineBox = boxKey().then((key) => new Box("ks_offline", key));
  // Told by the cache, to whoever asks it.
  offlineBox.catch(() => undefined);
  const offlineCache = new OfflineCache(() => offlineBox, isSignedIn);
  accountData.onClear(() => offlineCache.clear());
  await accountData.clearLeftovers();
  accountData.onRemove(async () => {
    const { FirmwareStore } = await import("@/modules/firmware/image/FirmwareStore");
    await FirmwareStore.instance.clear();
  });

  const askForPin = createRequestLock(() => passesWallLock(services));
  // Whoever still signs in, and sets up a second factor for it, has nothing behind the lock.
  const hold: Hold = (send) => (isFullyAuthenticated(login.state.getState()) ? askForPin(send) : send());
  leaving.isAllowed = () =>
    askForPin(async () => undefined).then(
      () => true,
      () => false,
    );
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
  cloudStatus.socketSilentSince = () => client.getTelemetryService().silentSince;
  cloudStatus.heardAt = answers.heardAt;
  cloudStatus.isNeeded = () => isOnScreen() && isSignedIn();
  cloudStatus.watch();
  const live = new LiveValues((subscriber) => client.getTelemetryService().subscribe(subscriber));
  events.on("userLoaded", () => live.restart());
  const commands = new Commands(hold);
  accountData.onClear(() => commands.clear());

  const login = new Login({ client, storage, accountData, events, packageName });
  const pageLayouts = new PageLayouts({ login, storage, accountData });
  await pageLayouts.init();

  const brand = createBrandServices({
    client,
    storage,
    accountData,
    events,
    fetch,
    hold,
    overlay: overlayService,
    settings,
  });
  login.onSignedIn.add(brand.onSignedIn);
  followRights({
    login,
    events,
    entitlements: brand.services.entitlements,
    // Who may not control any more loses the devices' own tokens, too.
    onRead: async (user) => {
      if (KestrinPermissions.deviceControl(user)) return;
      const { LanControlService } = await import("@/modules/device/lan/LanControlService");
      await LanControlService.instance(services).clear();
    },
    onLost: dismissOverlays,
  });
  brand.services.webSession.catchUp();
  brand.services.dashboardSessions.catchUp();

  const update = new AppUpdate({
    storage,
    version,
    server: () => client.serverAddress,
    load: () => client.getMobileService().getLoginMobileInfo({ pkgName: packageName, platform }),
  });
  await update.init();
  void update.check();
  // Another server may ask for another version.
  events.on("userLoaded", () => void update.check());

  const foreground = new ForegroundWork(cloudStatus, logger);
  foreground.steps.add(() => update.check());
  foreground.steps.add(async () => {
    const { reportOnReturn } = await import("@/modules/automation/position/reportOnReturn");
    await reportOnReturn(services);
  });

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
  login.beforeLogout.add(phone.beforeLogout);
  login.beforeLogout.add(() => brand.services.site.endHome());
  const unfinished = new Unfinished({ storage, user: () => client.getAuthUser() });
  accountData.onClear(() => unfinished.clear());
  unfinished.onReturn("claims", async (kept) => {
    const { OpenClaims } = await import("@/modules/provisioning/claim/OpenClaims");
    await OpenClaims.instance(services).finish(kept);
  });
  unfinished.onReturn("updates", async (kept) => {
    const { UpdateTracker } = await import("@/modules/firmware/cloud/UpdateTracker");
    await UpdateTracker.instance(services).resume(kept);
  });
  unfinished.onReturn("backupCodes", async () =>
    (await import("@/modules/two_step/unsavedCodes")).askForNewCodes(),
  );
  const takeUp = async () => {
    await phone.services.appLock.whenUnlocked();
    await unfinished.takeUp();
  };
  login.onSignedIn.add(takeUp);
  foreground.steps.add(({ reachable }) => reachable && takeUp());
  login.state.subscribe((now, before) => {
    if (before.userLoaded && !now.userLoaded) phone.afterSignOut(now);
  });

  foreground.steps.add(async ({ reachable }) => {
    const { prepareOnReturn } = await import("@/modules/local_control/prepareLocalControl");
    await prepareOnReturn(services, reachable);
  });
  foreground.steps.add(async ({ reachable }) => {
    if (reachable) await (await import("@/modules/nfc/startNfc")).replayOnReturn(services);
  });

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
