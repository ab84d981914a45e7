/*
 * Runs the gate in an app against a simulated platform and brand backend, and checks how refused
 * calls turn into one sign-out, one page or one session check. Mocked pages stand in for the real
 * ones and close at once unless a test holds them open. `expired` counts the sign-outs that the
 * gate asks for.
 */
import { pause } from "@kestrin/client";
import { DEMO_PASSWORD } from "@kestrin/simulator";
import { expect, test, vi } from "vitest";
import type { GatePages } from "./AccountGate";
import { brandForTests } from "./testing";

const world = brandForTests();

const startWithPages = () => {
  const app = world.startApp();
  const pages = {
    consent: vi.fn<GatePages["consent"]>(async () => undefined),
    twoStepSetUp: vi.fn<GatePages["twoStepSetUp"]>(async () => undefined),
  };
  app.gate.pages = pages;
  return { ...app, pages };
};

test("a suspended account is signed out once by its first calls, however soon it comes back", async () => {
  const { signIn, client, backend, gate, expired } = startWithPages();
  await signIn("suspended");
  // Both refusals reach `failed`, but the first sets `#isSigningOut`, so the second fires nothing.
  // The flag falls with the next `userLoaded`.
  const calls = [backend.get("/api/estate/outline"), backend.get("/api/devices")];
  expect(await Promise.allSettled(calls)).toMatchObject([{ status: "rejected" }, { status: "rejected" }]);
  await vi.waitFor(() => expect(expired).toHaveBeenCalledTimes(1));
  // As at a start, the client reports the session once more before it ends.
  await client.init();
  await pause(5);
  expect(gate.isSuspended).toBe(true);

  // The gate has to see a signed-out state first: only a sign-in after that clears `isSuspended`.
  await client.logout();
  await signIn("suspended");
  await vi.waitFor(() => expect(gate.isSuspended).toBe(false));
  await backend.get("/api/devices").catch(() => undefined);
  await vi.waitFor(() => expect(expired).toHaveBeenCalledTimes(2));
});

test("calls that are refused together open one page for two-step sign-in", async () => {
  const { signIn, backend, pages } = startWithPages();
  await signIn();
  world.simulator.world.gate.requireSecondFactor(true);
  // A page that never closes keeps `#settingUp` filled, so the later refusals join it. With one
  // that closes at once, the next refusal could open another.
  pages.twoStepSetUp.mockReturnValue(new Promise(() => undefined));
  for (let i = 0; i < 3; i++) await backend.get("/api/devices").catch(() => undefined);
  expect(pages.twoStepSetUp).toHaveBeenCalledTimes(1);
});

test("a sign-in asks for consent first, then for two-step sign-in, and a switch of the site for nothing", async () => {
  const { signIn, client, gate, pages } = startWithPages();
  const { gate: backend } = world.simulator.world;
  backend.forgetConsent("demo@kestrin.example");
  backend.requireSecondFactor(true);
  await signIn();
  const userId = client.getAuthUser()!.userId!;
  await gate.check(userId);
  expect(pages.consent).toHaveBeenCalledWith(expect.objectContaining({ version: "2", consent: undefined }));
  expect(pages.consent.mock.invocationCallOrder[0]).toBeLessThan(
    pages.twoStepSetUp.mock.invocationCallOrder[0]!,
  );
  // The same user is still in `#checkedUser`, so this returns before it fetches anything.
  await gate.check(userId);
  expect(pages.consent).toHaveBeenCalledTimes(1);
});

test("a late refusal of a former session changes nothing for the present one", async () => {
  const { signIn, client, backend, expired } = startWithPages();
  await signIn("suspended");
  // Holds the refusal back for 200 ms, so that it arrives when the second sign-in may already be
  // done.
  world.simulator.trouble.requests({ path: "/brand", delay: 200 });
  const late = backend.get("/api/estate/outline").catch(() => undefined);
  await client.logout();
  await signIn();
  await late;
  await pause(5);
  expect(expired).not.toHaveBeenCalled();
});

test("a session that a new password has ended elsewhere ends with the backend's next refusal", async () => {
  const { signIn, client, backend, sent } = startWithPages();
  await signIn();
  const refuse = () => backend.get("/api/devices").catch(() => undefined);
  const asked = () => sent.filter(({ path }) => path === "/api/auth/user").length;
  const before = asked();
  // A 401 without the suspension code only makes the gate ask the platform. The first one sets
  // `#askedAt`, and the other two fall within its minute, hence one request more.
  world.simulator.trouble.requests({ path: "/brand", status: 401, times: 3 });
  for (let i = 0; i < 3; i++) await refuse();
  await vi.waitFor(() => expect(asked()).toBe(before + 1));
  expect(client.getAccessToken()).toBeDefined();

  const other = world.startApp();
  await other.signIn();
  await other.client.changePassword(DEMO_PASSWORD, "Another-1-password");
  // Reaches the limit exactly: 60,000 is not below 60,000, so the next refusal asks the platform
  // again, which now ends the session.
  world.pass(60_000);
  await refuse();
  await vi.waitFor(() => expect(client.getAccessToken()).toBeUndefined());
});
