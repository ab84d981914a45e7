import { OrvantaError } from "@kestrin/client";
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import { expect, test, vi } from "vitest";
import { KestrinBackend } from "./KestrinBackend";
import { KestrinBackendException } from "./KestrinBackendException";
import { accessTokenEnds, brandForTests } from "./testing";
import { sayWhy, whyForbidden, whyNotDone } from "@/utils/services/failure/whyNotDone";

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

test("a server that says nothing is given up after 15 seconds", async () => {
  vi.useFakeTimers();
  const never: typeof fetch = (_, init) =>
    new Promise((_resolve, reject) =>
      init?.signal?.addEventListener("abort", () => reject(init.signal?.reason as Error)),
    );
  const platform = {
    serverAddress: "http://platform",
    getAccessToken: () => "token",
    isJwtTokenValid: () => true,
    refreshJwtToken: async () => undefined,
  };
  const backend = new KestrinBackend({ url: "http://brand", platform, fetch: never });
  const error = backend.get("/").catch((error: unknown) => error);
  await vi.advanceTimersByTimeAsync(15_000);
  expect(await error).toMatchObject({ name: "TimeoutError" });
});

test("the page of a public network is no answer", async () => {
  const { signIn, backend } = world.startApp();
  await signIn();
  world.simulator.trouble.requests({ path: "/brand", html: true });
  await expect(backend.get("/api/estate/outline")).rejects.toThrow("can't be read");
});

test("a call without a network says so", async () => {
  const { signIn, backend } = world.startApp();
  await signIn();
  world.simulator.trouble.requests({ path: "/brand", drop: true });
  const error: unknown = await backend.get("/api/estate/outline").catch((error: unknown) => error);
  expect(whyNotDone(error, "Not done")).toBe("No connection. Check your network and try again.");
});

const brand = (status: number) => new KestrinBackendException(status, "");
const platform = (status: number) => new OrvantaError("No", { status });
const noAccess = "You do not have access to this.";
const serverProblem = "The server had a problem. Try again in a moment.";

test.each([
  ["a time-out", new DOMException("", "TimeoutError"), "The server did not answer in time. Try again."],
  ["a refusal", brand(403), noAccess],
  ["a missing thing", brand(404), "It is gone"],
  ["a wrong request", brand(400), "Not done"],
  ["a broken backend", brand(503), serverProblem],
  ["a refusal of the platform", platform(403), noAccess],
  [
    "a refusal without a status",
    new OrvantaError("No", { errorCode: "permissionDenied", replyStatus: 400 }),
    noAccess,
  ],
  ["a missing thing of the platform", platform(404), "It is gone"],
  ["a page in the backend's place", new KestrinBackendException(404, "<html>"), serverProblem],
  ["too many requests", brand(429), serverProblem],
  ["a broken platform", platform(500), serverProblem],
  ["a fault of the app's own", new TypeError("x is not a function"), "Not done"],
])("%s is told in one sentence", (_, error, sentence) => {
  expect(whyNotDone(error, "Not done", { gone: "It is gone" })).toBe(sentence);
});

test("a missing right is told where a feature would say the same of any failure, and with what it knows beyond that", () => {
  const [denied, broken] = [new KestrinBackendException(403, '{"plan":"Growth"}'), platform(500)];
  const vague = () => "Not run";
  const knowing = (error: unknown) =>
    error instanceof KestrinBackendException && error.reply["plan"] ? "Part of Growth" : "Not run";
  const said = [vague, knowing].flatMap((why) => [sayWhy(denied, why), sayWhy(broken, why)]);
  expect(said).toEqual([noAccess, "Not run", "Part of Growth", "Not run"]);
  expect([vague, knowing].map((why) => whyForbidden(denied, why))).toEqual([undefined, "Part of Growth"]);
});
