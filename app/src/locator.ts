import { settings } from "@/config/settings";
import { overlayService } from "@/config/themes/overlay/overlay";
import { Login } from "@/core/auth/Login";
import type { Services } from "@/core/context/services";
import { boxKey } from "@/platform/boxKey";
import { serverFetch } from "@/platform/http";
import { AccountData } from "@/utils/services/account/AccountData";
import { CloudStatus, probeHealth } from "@/utils/services/cloud/CloudStatus";
import { OfflineCache } from "@/utils/services/cloud/OfflineCache";
import { CommunicationService } from "@/utils/services/communication/CommunicationService";
import { LoadingService } from "@/utils/services/loading/LoadingService";
import { LiveValues } from "@/utils/services/live/LiveValues";
import { OvLogger } from "@/utils/services/logger/OvLogger";
import { OvClientService } from "@/utils/services/session/OvClientService";
import { Box } from "@/utils/services/storage/Box";
import { EndpointService } from "@/utils/services/storage/EndpointService";
import { LocalDatabaseService } from "@/utils/services/storage/LocalDatabaseService";
import { OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";

/** Makes every app-wide service, once, in the order in which they need each other. */
export const setUpRootDependencies = async (): Promise<Services> => {
  const storage = await OvSecureStorage.createAppStorage();
  const logger = new OvLogger();
  const events = new CommunicationService();
  const database = new LocalDatabaseService(storage);
  const endpoint = new EndpointService(database, settings);
  const accountData = new AccountData(storage);

  const cloudStatus = new CloudStatus(probeHealth(serverFetch, settings.brandUrl));
  const offlineCache = new OfflineCache(async () => new Box("ks_offline", await boxKey()));
  accountData.onClear(() => offlineCache.clear());

  const session = new OvClientService({
    storage,
    serverAddress: await endpoint.getEndpoint(),
    fetch: serverFetch,
    events,
    loading: new LoadingService(),
    logger,
    overlay: overlayService,
  });
  const { client } = session;
  const live = new LiveValues((subscriber) => client.getTelemetryService().subscribe(subscriber));
  events.on("userLoaded", () => live.restart());

  const login = new Login({ client, storage, accountData, events, packageName: settings.packageName });

  return {
    client,
    session,
    login,
    live,
    endpoint,
    storage,
    accountData,
    cloudStatus,
    offlineCache,
    events,
    logger,
  };
};
