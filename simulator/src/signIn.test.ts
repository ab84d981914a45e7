/*
 * Checks signing in over real HTTP: the life of a session and the refusal of malformed bodies. One
 * simulator serves the whole file and isn't reset between tests, so a clock moved forward by one
 * test stays there for those after it.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { ACCOUNTS, DEMO_PASSWORD, startSimulator } from "./index";

let simulator: Awaited<ReturnType<typeof startSimulator>>;
beforeAll(async () => {
  simulator = await startSimulator();
});
afterAll(() => simulator.stop());

const send = async (path: string, body?: unknown, token?: string) => {
  // A string body goes out unchanged, which lets a test send broken JSON such as "{"; other values
  // are encoded. Without a body the request becomes a GET.
  const reply = await fetch(simulator.url + path, {
    method: body === undefined ? "GET" : "POST",
    headers: { "content-type": "application/json", ...(token && { "x-authorization": `Bearer ${token}` }) },
    body: typeof body === "string" ? body : JSON.stringify(body),
  });
  return { status: reply.status, body: (await reply.json()) as Record<string, string> };
};
const signIn = (username: string = ACCOUNTS.demo.email, password = DEMO_PASSWORD) =>
  send("/api/auth/login", { username, password });

test("a session lasts until its access token expires and goes on with the refresh token", async () => {
  const { body: pair } = await signIn();
  expect(await send("/api/auth/user", undefined, pair.token)).toMatchObject({
    status: 200,
    body: { email: "demo@kestrin.example", authority: "CUSTOMER_USER" },
  });

  // Moves the simulator's clock instead of waiting. The access token is refused from here on,
  // while the refresh token must still be accepted.
  simulator.clock.advance(9_001_000);
  expect(await send("/api/auth/user", undefined, pair.token)).toMatchObject({
    status: 401,
    body: { status: 401, errorCode: 11 },
  });

  const { body: next } = await send("/api/auth/token", { refreshToken: pair.refreshToken });
  expect(await send("/api/auth/user", undefined, next.token)).toMatchObject({ status: 200 });
});

test.each(["{", "null", "[]", '""', "{}"])(
  "answers %s in place of a sign-in with a refusal",
  async (body) => {
    const { status, body: refusal } = await send("/api/auth/login", body);
    // Either status will do, but the body must repeat the one that was sent.
    expect([400, 401]).toContain(status);
    expect(refusal).toMatchObject({ status, message: expect.any(String), errorCode: expect.any(Number) });
  },
);
