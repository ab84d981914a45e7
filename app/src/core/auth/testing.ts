/*
 * Builds the signing-in part of the app for tests, with real services that talk to a simulated
 * server over HTTP. `startServer` comes first, since `startApp` needs its address. Two apps that
 * are given the same storage behave like one app before and after a restart. The overlay is made
 * of mocks, and the requests are recorded, so that tests can look at both.
 */
import {
  ACCOUNTS,
  DEMO_PASSWORD,
  startSimulator,
  type AccountName,
  type RunningSimulator,
} from "@kestrin/simulator";
import { onTestFinished, vi } from "vitest";
import { AccountData } from "@/utils/services/account/AccountData";
import { CommunicationService } from "@/utils/services/communication/CommunicationService";
import { LoadingService } from "@/utils/services/loading/LoadingService";
import { OvLogger } from "@/utils/services/logger/OvLogger";
import { OvClientService } from "@/utils/services/session/OvClientService";
import { EndpointService } from "@/utils/services/storage/EndpointService";
import { LocalDatabaseService } from "@/utils/services/storage/LocalDatabaseService";
import { inMemory, OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";
import { Unfinished } from "@/utils/services/storage/Unfinished";
import { Login } from "./Login";

export const startServer = async (): Promise<RunningSimulator> => {
  const simulator = await startSimulator();
  // Registered with the running test, so this has to be called from within one; the server then
  // stops even if the test fails.
  onTestFinished(() => simulator.stop());
  return simulator;
};

/** The part of the app that signs in, with the given storage. */
export const startApp = async (serverAddress: string, storage = new OvSecureStorage(inMemory())) => {
  const events = new CommunicationService();
  const requests: { url: string; token: string | null }[] = [];
  const overlay = {
    showErrorNotification: vi.fn<() => void>(),
    showAlertDialog: vi.fn<() => Promise<void>>(),
  };
  // The address goes through the endpoint service, so a server that an earlier app kept in the
  // same storage can be taken up again.
  const endpoint = new EndpointService(new LocalDatabaseService(storage), {
    platformUrl: serverAddress,
    vendorCloudHost: "cloud.vendor.example",
  });
  const session = new OvClientService({
    storage,
    serverAddress: await endpoint.getEndpoint(),
    // The request is built first, so that the record shows the final URL and header. `token` is
    // null when the header is absent. It is noted before it is sent, so failed requests are in the
    // list too.
    fetch: (input, init) => {
      const request = new Request(input, init);
      requests.push({ url: request.url, token: request.headers.get("X-Authorization") });
      return fetch(request);
    },
    events,
    loading: new LoadingService(),
    logger: new OvLogger(),
    cloudStatus: { reportFailure() {} },
    overlay,
  });
  const { client } = session;
  const accountData = new AccountData(storage);
  accountData.follow(client);
  const login = new Login({ client, storage, accountData, events, packageName: "com.kestrin.app" });
  // Comes last, so that the account data and the login are attached to the client before the
  // session starts.
  await session.init();
  return {
    client,
    events,
    unfinished: new Unfinished({ storage, client }),
    session,
    login,
    endpoint,
    storage,
    accountData,
    overlay,
    requests,
    signIn: (name: AccountName = "demo", password = DEMO_PASSWORD) =>
      login.signIn(ACCOUNTS[name].email, password),
  };
};
