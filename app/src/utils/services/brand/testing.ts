/*
 * Runs the brand's services against a simulator over real requests. brandForTests registers the
 * hooks that start one simulator before the tests, reset it after each and stop it at the end, so
 * it has to be called while a test file is being set up. Each startApp then wires a session and
 * the services to one shared client, storage and event channel, and records what they send. Sign
 * in or start an app before using what needs a session.
 */
import {
  type AccountName,
  ACCOUNTS,
  DEMO_PASSWORD,
  type RunningSimulator,
  startSimulator,
} from "@kestrin/simulator";
import { afterAll, afterEach, beforeAll, vi } from "vitest";
import { AccountData } from "../account/AccountData";
import { CommunicationService } from "../communication/CommunicationService";
import { LiveValues } from "../live/LiveValues";
import { LoadingService } from "../loading/LoadingService";
import { OvLogger } from "../logger/OvLogger";
import { OvClientService } from "../session/OvClientService";
import { inMemory, OvSecureStorage } from "../storage/OvSecureStorage";
import { createBrandServices } from "./createBrandServices";

/** The brand's services as the app creates them, with a new simulator for each test. */
export const brandForTests = () => {
  let simulator: RunningSimulator;
  beforeAll(async () => {
    simulator = await startSimulator();
  });
  afterEach(() => {
    // The real clock returns before the reset, so a test that moved the time doesn't pass it on to
    // the next.
    vi.useRealTimers();
    simulator.reset();
  });
  afterAll(() => simulator.stop());

  /** Starts an app with this storage. */
  const startApp = (storage = new OvSecureStorage(inMemory())) => {
    const sent: { path: string; token: string | null }[] = [];
    const send: typeof fetch = (input, init) => {
      // Building the request first gives one form to read the path and token from, whatever the
      // caller passed, and the same object is then sent.
      const request = new Request(input, init);
      sent.push({ path: new URL(request.url).pathname, token: request.headers.get("X-OV-Token") });
      return fetch(request);
    };
    const events = new CommunicationService();
    const expired = vi.fn<() => void>();
    // Listens before the session exists, so an expiry during its start is counted as well.
    events.on("sessionExpired", expired);
    const overlay = {
      showErrorNotification: vi.fn<(message: string) => void>(),
      showInfoNotification: vi.fn<(message: string) => void>(),
      showAlertDialog: vi.fn<() => Promise<void>>(async () => undefined),
    };
    const accountData = new AccountData(storage);
    const session = new OvClientService({
      storage,
      serverAddress: simulator.url,
      fetch: send,
      events,
      loading: new LoadingService(),
      logger: new OvLogger(),
      cloudStatus: { reportFailure() {} },
      overlay,
    });
    const { client } = session;
    accountData.follow(client);
    const settings = {
      brandUrl: `${simulator.url}/brand`,
      webUrl: "",
      entitlementPath: "/api/entitlements/me",
    };
    const brand = createBrandServices({
      client,
      storage,
      accountData,
      events,
      fetch: send,
      overlay,
      settings,
    });
    return {
      ...brand.services,
      onSignedIn: brand.onSignedIn,
      accountData,
      client,
      live: new LiveValues(() => () => undefined),
      storage,
      events,
      expired,
      overlay,
      sent,
      // Takes up whatever session the storage holds, without a login. Pass an earlier app's
      // storage to startApp to imitate a restart.
      start: () => session.init(brand.services.site),
      signIn: async (name: AccountName = "demo") => {
        await session.init(brand.services.site);
        await client.login({ username: ACCOUNTS[name].email, password: DEMO_PASSWORD });
      },
    };
  };

  return {
    // A getter, because the simulator is assigned only in beforeAll; a plain property would keep
    // the undefined of this moment.
    get simulator(): RunningSimulator {
      return simulator;
    },
    startApp,
    /** Moves the clocks of the app and of the servers. */
    pass(milliseconds: number) {
      // Only Date is replaced, so timeouts and requests go on as usual. The new time starts from
      // the current one, faked or not, so repeated calls add up.
      vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + milliseconds });
    },
  };
};

/** Longer than an access token lives. */
export const accessTokenEnds = 9_001_000;
