/*
 * Checks that a user's rights stay current in an app that is left open. Each test signs in at a
 * test server with a right that lasts an hour, then changes something there or lets time pass.
 * What counts is the user object in the login state, since switches on screen check a right again
 * only when that object is replaced.
 */
import { afterEach, expect, test, vi } from "vitest";
import { createStore } from "zustand/vanilla";
import { KestrinPermissions } from "@/utils/permissions";
import type { Entitlement } from "@/utils/services/brand/Entitlement";
import { CommunicationService } from "@/utils/services/communication/CommunicationService";
import { followRights, tellingDenials } from "./followRights";
import { startApp, startServer } from "./testing";

// `start` leaves the clock faked, and the next test needs real timers to start its server and sign
// in.
afterEach(() => void vi.useRealTimers());

const minute = 60_000;

/** A user who may control devices for an hour, in an app that stays open. */
const start = async ({ isLayoutLost = false } = {}) => {
  const server = await startServer();
  if (isLayoutLost) server.trouble.requests({ path: "/api/mobile", status: 500, times: 1 });
  const { additionalInfo } = server.world.people.demo.demo;
  // Changes the account at the server only; the app learns of it with its next read of the user.
  const grant = (control: boolean) =>
    (additionalInfo["kestrinPermissions"] = { device: { control }, expiry: Date.now() + 60 * minute });
  grant(true);
  const { login, signIn, requests } = await startApp(server.url);
  await signIn();
  const mayControl = () => KestrinPermissions.deviceControl(login.state.getState().user);
  // `signIn` may resolve before the user is loaded, as it waits only for the token's scope.
  await vi.waitFor(() => expect(mayControl()).toBe(true));

  // Faked only now, so that the sign-in runs in real time.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "Date"] });
  const events = new CommunicationService();
  const onRead = vi.fn();
  const onLost = vi.fn();
  const current = createStore<Entitlement | undefined>(() => undefined);
  const entitlements = { current, load: async () => undefined };
  followRights({ login, entitlements, events, onRead, onLost });
  /** Like a switch on screen: it checks the right again only when the user object changes. */
  const shown = { mayControl: true };
  login.state.subscribe(({ user }, { user: before }) => {
    if (user !== before) shown.mayControl = mayControl();
  });
  return { server, login, requests, events, onRead, onLost, shown, takeAway: () => grant(false) };
};

test("a right that is taken away goes while the app stays open", async () => {
  const { shown, takeAway, onRead, onLost } = await start();
  takeAway();
  expect(onLost).not.toHaveBeenCalled();
  vi.advanceTimersByTime(5 * minute);
  await vi.waitFor(() => expect(shown.mayControl).toBe(false));
  expect(onRead).toHaveBeenCalledOnce();
  expect(onLost).toHaveBeenCalledOnce();
});

test("a page layout that got lost at the sign-in is there within a minute", async () => {
  const { login } = await start({ isLayoutLost: true });
  // Undefined means not answered yet; null would say that the server has no layout.
  expect(login.state.getState().mobileLoginInfo).toBeUndefined();
  vi.advanceTimersByTime(minute);
  await vi.waitFor(() => expect(login.state.getState().mobileLoginInfo).toBeDefined());
});

test("a refusal has the rights read at once; those that go on are no news", async () => {
  const { shown, takeAway, events, server, requests } = await start();
  takeAway();
  const refused = vi.fn(async () => new Response("", { status: 403 }));
  const reads = () => requests.filter(({ url }) => url.endsWith("/api/auth/user")).length;
  // The sign-in has read the user too, so only the difference counts.
  const before = reads();
  const call = tellingDenials(refused, events);
  for (let i = 0; i < 5; i++) await call(server.url);
  await vi.waitFor(() => expect(shown.mayControl).toBe(false));
  expect(reads() - before).toBe(1);
});

test("a plan that ends does so to the minute, also while a server is asked that doesn't answer", async () => {
  const { shown, login, events, onLost } = await start();
  // A read that never settles: the right must end without any answer.
  vi.spyOn(login, "readUser").mockReturnValue(new Promise(() => {}));
  // About 12 seconds of the hour are left, which makes room for the real time that the sign-in
  // took after the grant.
  await vi.advanceTimersByTimeAsync(59.8 * minute);
  expect(shown.mayControl).toBe(true);
  events.fire("accessDenied");
  // 12 seconds and one more: just past the hour.
  await vi.advanceTimersByTimeAsync(0.2 * minute + 1000);
  expect(shown.mayControl).toBe(false);
  expect(onLost).toHaveBeenCalledOnce();
});
