import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import { expect, test, vi } from "vitest";
import { KestrinBackend } from "./KestrinBackend";
import { accessTokenEnds, brandForTests } from "./testing";

const world = brandForTests();

test("calls go out with the session and give what the backend answers", async () => {
  const { signIn, backend, sent } = world.startApp();
  await signIn();
  expect(await backend.get("/api/estate/outline")).toMatchObject({ places: [{ name: "Harbour plant" }] });
  expect(
    await backend.put("/api/devices/none/channels", { channels: [] }).catch((error) => error),
  ).toMatchObject({
    status: 404,
    reply: { error: "not_found" },
  });
  await backend.callPublic("GET", "/api/health");
  expect(sent.at(-1)).toEqual({ path: "/brand/api/health", token: null });
});

test("what somebody else has deleted is deleted; what the server keeps isn't", async () => {
  const { signIn, backend } = world.startApp();
  await signIn();
  const { simulator } = world;
  const path = `/api/scenes/${simulator.world.scenes.named("Cleaning")!.id}`;
  await backend.delete(path);
  await backend.delete(path);
  simulator.trouble.requests({ path: `/brand${path}`, status: 403, times: 1 });
  await expect(backend.delete(path)).rejects.toMatchObject({ status: 403 });
  const secondStep = "/api/security/two-factor";
  simulator.trouble.requests({ path: `/brand${secondStep}`, status: 404, times: 1 });
  await expect(backend.delete(secondStep)).rejects.toMatchObject({ status: 404 });
});

test("an expired token is renewed first, once for calls made together", async () => {
  const { signIn, backend, sent } = world.startApp();
  await signIn();
  world.pass(accessTokenEnds);
  sent.length = 0;
  await Promise.all([backend.get("/api/entitlements/me"), backend.get("/api/security/me")]);
  expect(sent.map(({ path }) => path)).toEqual([
    "/api/auth/token",
    "/brand/api/entitlements/me",
    "/brand/api/security/me",
  ]);
});

test("what is set off again before its answer happens once, and what is said again is said twice", async () => {
  const { signIn, backend, sent } = world.startApp();
  await signIn();
  sent.length = 0;
  const send = (path: string, body?: object) => backend.post(path, body).catch(() => undefined);
  await Promise.all([send("/api/reports/r/run"), send("/api/reports/r/run"), send("/api/reports/s/run")]);
  await send("/api/reports/r/run");
  await Promise.all([send("/api/alarms/a/comment"), send("/api/alarms/a/comment")]);
  expect(sent.map(({ path }) => path.split("/").slice(-2).join(" "))).toEqual([
    ...["r run", "s run", "r run"],
    ...["a comment", "a comment"],
  ]);
});

test("a call that waits for a new token is not sent in the name of who signs in meanwhile", async () => {
  const { signIn, backend, client, sent } = world.startApp();
  await signIn();
  world.pass(accessTokenEnds);
  world.simulator.trouble.requests({ path: "/api/auth/token", delay: 300, times: 1 });
  const call = backend.post("/api/alarms/raise", {}).catch((error: unknown) => error);
  await client.login({ username: ACCOUNTS.viewer.email, password: DEMO_PASSWORD });
  expect(await call).toMatchObject({ message: "Unauthorized!" });
  expect(sent.map(({ path }) => path)).not.toContain("/brand/api/alarms/raise");
});

test("a server that says nothing is given up after 15 seconds, and later where much has to be sent", async () => {
  vi.useFakeTimers();
  const never: typeof fetch = (_, init) =>
    new Promise((_resolve, reject) =>
      init?.signal?.addEventListener("abort", () => reject(init.signal?.reason as Error)),
    );
  const platform = {
    serverAddress: "http://platform",
    stay: new AbortController().signal,
    getAccessToken: () => "token",
    isJwtTokenValid: () => true,
    refreshJwtToken: async () => undefined,
  };
  const backend = new KestrinBackend({ url: "http://brand", platform, fetch: never });
  const over: string[] = [];
  const hear = (what: string) => () => void over.push(what);
  void backend.get("/").catch(hear("a question"));
  void backend.put("/", { picture: "x".repeat(300_000) }).catch(hear("a picture"));
  await vi.advanceTimersByTimeAsync(15_000);
  expect(over).toEqual(["a question"]);
  await vi.advanceTimersByTimeAsync(31_000);
  expect(over).toEqual(["a question", "a picture"]);
});
