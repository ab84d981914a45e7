/*
 * Runs OvClientService around a real OrvantaClient, with a store in memory and a fetch chosen by
 * the test, and checks what the user gets to see after a failure. The helper start builds the
 * service and hands back the spies for the sessionExpired event and the overlay. A test then gives
 * an error to onClientError, makes client.init fail or sends a request, and counts events, dialogs
 * and notifications. Time is faked, so the delays of the service pass when a test advances the
 * clock.
 */
import { isTimeout, OrvantaError, UnsupportedVersionError } from "@kestrin/client";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { OverlayService } from "@/config/themes/overlay/overlay";
import { CommunicationService } from "../communication/CommunicationService";
import { LoadingService } from "../loading/LoadingService";
import { OvLogger } from "../logger/OvLogger";
import { inMemory, OvSecureStorage } from "../storage/OvSecureStorage";
import { OvClientService } from "./OvClientService";

// Date is faked together with setTimeout, so the pause between two expiries and the delays before
// a new try follow the same clock.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const noNetwork = () => Promise.reject(new TypeError("no network"));

/**
 * Without recover there is no site, and an expiry fires its event directly. The default fetch
 * rejects with a TypeError, as a real one does without a network.
 */
const start = (recover?: () => Promise<boolean>, fetch: typeof globalThis.fetch = noNetwork) => {
  const events = new CommunicationService();
  const expired = vi.fn();
  events.on("sessionExpired", expired);
  const overlay = {
    showErrorNotification: vi.fn(),
    showAlertDialog: vi.fn<OverlayService["showAlertDialog"]>(),
  };
  const session = new OvClientService({
    storage: new OvSecureStorage(inMemory()),
    serverAddress: "http://localhost:1",
    fetch,
    events,
    loading: new LoadingService(),
    logger: new OvLogger(),
    cloudStatus: { reportFailure() {} },
    overlay,
  });
  const site = recover && { beforeClientInit: async () => undefined, isActive: () => true, recover };
  return { session, site, events, expired, overlay };
};

const unauthorized = new OrvantaError("Token has expired", { errorCode: "jwtTokenExpired", status: 401 });

test("a burst of refused requests raises one expiry, a later one raises another", async () => {
  const { session, expired, overlay } = start();
  // All three calls happen at the same faked time, so the second and third fall within the 3000 ms
  // in which an expiry is told once. The 4001 ms that pass before the fourth call are longer than
  // that, so it counts as a new expiry.
  for (let i = 0; i < 3; i++) await session.onClientError(unauthorized);
  await vi.advanceTimersByTimeAsync(1);
  expect(expired).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(4_000);
  await session.onClientError(unauthorized);
  await vi.advanceTimersByTimeAsync(1);
  expect(expired).toHaveBeenCalledTimes(2);
  expect(overlay.showErrorNotification).not.toHaveBeenCalled();
});

test.each([
  [true, 0],
  [false, 1],
])("a site session that recovers (%s) raises %i expiries", async (recovers, times) => {
  // The site is active, so an expiry goes to recover first. Only when that resolves to false does
  // the event fire.
  const { session, site, expired } = start(async () => recovers);
  await session.init(site);
  await session.onClientError(unauthorized);
  await vi.advanceTimersByTimeAsync(1);
  expect(expired).toHaveBeenCalledTimes(times);
});

// The last column is the number of dialogs. An error counts as the server's decision if it is a
// 401 reply, a refusal marked isFromPlatform or an unsupported version. That is why the same 403
// opens a dialog in the first row and none in the second.
test.each([
  [
    "an account that is not active",
    new OrvantaError("Account is not active", { replyStatus: 403, isFromPlatform: true }),
    1,
  ],
  ["the page of a proxy", new OrvantaError("403: Forbidden", { replyStatus: 403 }), 0],
  ["a server that is too old", new UnsupportedVersionError("3.8.0"), 1],
  ["a call that came too late", new OrvantaError("Unauthorized!"), 0],
  ["an empty reply", new OrvantaError("The reply can't be read", { errorCode: "general" }), 0],
  ["too many calls", new OrvantaError("Too many requests", { replyStatus: 429 }), 0],
  ["a server in trouble", new OrvantaError("Internal error", { replyStatus: 500 }), 0],
])("a start with %s", async (_, error, dialogs) => {
  const { session, overlay } = start();
  // The second try succeeds, which ends the repetition.
  const restore = vi.spyOn(session.client, "init").mockRejectedValueOnce(error).mockResolvedValue();
  const signOut = vi.spyOn(session.client, "setUserFromJwtToken");
  expect(await session.init()).toBe(false);
  expect(overlay.showAlertDialog).toHaveBeenCalledTimes(dialogs);
  // Only a server that is too old makes the service drop the user's token.
  expect(signOut).toHaveBeenCalledTimes(error instanceof UnsupportedVersionError ? 1 : 0);
  // It waits for a temporary failure to pass.
  await vi.advanceTimersByTimeAsync(10_000);
  // A failure that decides nothing is tried again after 10 000 ms, which makes two calls. After a
  // refusal the service waits at least 60 000 ms or doesn't ask again, so one call is all there is
  // by now.
  expect(restore).toHaveBeenCalledTimes(dialogs ? 1 : 2);
});

test("the dialog of a failed start goes by itself once the server takes the session again", async () => {
  const { session, events, overlay } = start();
  const refusal = new OrvantaError("Account is not active", { replyStatus: 403, isFromPlatform: true });
  // With no access token a refusal would end the tries, and with hasSession false the userLoaded
  // event would leave the dialog open. Both have to be mocked for this path.
  vi.spyOn(session.client, "getAccessToken").mockReturnValue("a.b.c");
  vi.spyOn(session.client, "hasSession", "get").mockReturnValue(true);
  const restore = vi.spyOn(session.client, "init").mockRejectedValue(refusal);
  await session.init();
  await vi.advanceTimersByTimeAsync(60_000);
  // The second try comes at 60 000 ms and is refused too. The dialog of the first is still open,
  // so no other is added.
  expect(restore).toHaveBeenCalledTimes(2);
  // The default keeps the destructuring from throwing if no dialog was opened; the comparison
  // below then fails with a readable difference.
  const [[, over] = []] = overlay.showAlertDialog.mock.calls;
  expect([overlay.showAlertDialog.mock.calls.length, over?.aborted]).toEqual([1, false]);

  // The third try is due at 120 000 ms. It fires userLoaded, whose listener aborts the signal that
  // was given to the dialog.
  restore.mockImplementation(async () => events.fire("userLoaded"));
  await vi.advanceTimersByTimeAsync(60_001);
  expect(over?.aborted).toBe(true);
});

test.each([
  ["Device not found", 404, "Device not found"],
  ["Version conflict", 409, undefined],
  ["Unable to connect", undefined, undefined],
  ["403: Forbidden", undefined, undefined],
  ["Failed HOST lookup: iot.example", undefined, undefined],
] as const)("%s (%s) is told as %s", async (message, status, told) => {
  const { session, overlay } = start();
  // A row without a status gets the code "general" instead. What isn't told here goes to the log
  // only.
  await session.onClientError(
    new OrvantaError(message, { errorCode: status ? undefined : "general", status }),
  );
  expect(overlay.showErrorNotification.mock.calls).toEqual(told ? [[told]] : []);
});

// The client's defaults set ignoreErrors to true, so the first row never reaches onClientError.
// The other two do, and there the status decides: the text of the 400 is shown, that of the 500 is
// only logged.
test.each([
  [undefined, 400, []],
  [{ ignoreErrors: false }, 400, [["Value too long for column"]]],
  [{ ignoreErrors: false }, 500, []],
])("the server's own text of a call with %o that it answers with %i", async (config, status, told) => {
  const refusal = { message: "Value too long for column", status };
  const { session, overlay } = start(undefined, async () => Response.json(refusal, { status }));
  await expect(session.client.get("/api/noauth/mobile", { config })).rejects.toThrow(refusal.message);
  await vi.advanceTimersByTimeAsync(1);
  expect(overlay.showErrorNotification.mock.calls).toEqual(told);
});

test.each([
  ["a save", ({ client }: OvClientService) => client.post("/api/noauth/activate")],
  ["a forgotten password", ({ client }: OvClientService) => client.sendResetPasswordLink("kim@example.com")],
])("%s that nobody answers fails after a minute, and is called off", async (_, send) => {
  const calls: (AbortSignal | null | undefined)[] = [];
  const { session } = start(undefined, (_, init) => {
    calls.push(init?.signal);
    // This promise never settles, so nothing but the client's own limit of 60 000 ms can end the
    // call.
    return new Promise(() => undefined);
  });
  // Wrapping isTimeout in a spy records both that the call failed and that its error was a
  // timeout.
  const isTooLate = vi.fn(isTimeout);
  void send(session).catch(isTooLate);
  await vi.advanceTimersByTimeAsync(61_000);
  expect(isTooLate).toHaveReturnedWith(true);
  // A single entry also shows that the request was not sent a second time.
  expect(calls.map((signal) => signal?.aborted)).toEqual([true]);
});
