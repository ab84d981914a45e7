/*
 * Runs sign-in at another provider against a simulated server, with only the opening of the
 * browser mocked. `start` prepares the app and the provider, and `answer` plays the person on the
 * provider's page. The first test passes the returned address straight to `readAnswer`; the second
 * lets the app end in between, so that `finishSignIn` has to go by what was stored.
 */
import { expect, test, vi } from "vitest";
import { signInOnTheWeb } from "@/platform/webAuth";
import { finishSignIn } from "./finishSignIn";
import { providerRequest, readAnswer, signInAtProvider } from "./providerSignIn";
import { startApp, startServer } from "./testing";

vi.mock("@/platform/webAuth");

const callback = "com.kestrin.app://signed-in";

/** Does what people do on the provider's page, and returns the address that it sends the browser back to. */
const answer = async (page: string, choice: "continue" | "cancel") => {
  const request = new URL(page).searchParams.get("request") ?? "";
  const reply = await fetch(page, {
    method: "POST",
    body: new URLSearchParams({ request, answer: choice }),
    redirect: "manual",
  });
  // The redirect leads to the app's own scheme, which `fetch` can't follow, so the address is
  // taken from the header.
  return new URL(reply.headers.get("location") ?? "");
};

const start = async () => {
  const server = await startServer();
  const app = await startApp(server.url);
  const info = await app.client
    .getMobileService()
    .getLoginMobileInfo({ pkgName: "com.kestrin.app", platform: "ANDROID" });
  const wire = {
    serverAddress: server.url,
    packageName: "com.kestrin.app",
    secret: "simulator-oauth-secret",
    callback,
  };
  const [provider] = info?.oAuth2ClientLoginInfos ?? [];
  return { app, wire, provider: provider! };
};

test("a provider's answer signs in, once, and only the try that it belongs to", async () => {
  const { app, wire, provider } = await start();
  const request = await providerRequest(provider, wire);
  const back = await answer(request.page, "continue");
  expect(back.href).toMatch(/^com\.kestrin\.app:\/\/signed-in\?/);
  // A second try has its own random `state`, so the first answer doesn't fit it although the
  // server and the secret are the same.
  const another = await providerRequest(provider, wire);
  expect(() => readAnswer(back, another.state)).toThrow("another sign-in");
  await app.login.signInWith(readAnswer(back, request.state)!);
  expect(app.login.state.getState().userLoaded).toBe(true);

  expect(readAnswer(await answer(another.page, "cancel"), another.state)).toBeUndefined();
  // Signed with a secret that the server doesn't share, the request is turned down before there is
  // a page to answer.
  const foreign = await providerRequest(provider, { ...wire, secret: "another secret" });
  expect((await fetch(foreign.page)).status).toBe(400);
});

test.each([
  ["signs in", "continue", "", true],
  ["of another try doesn't", "continue", "x", false],
  ["that people changed their mind doesn't", "cancel", "", false],
] as const)("an answer that starts the app anew %s", async (_, choice, change, isIn) => {
  const { app, wire, provider } = await start();
  let back!: URL;
  // The browser opens, and the app ends before it returns.
  vi.mocked(signInOnTheWeb).mockImplementation(async (page) => {
    back = await answer(page, choice);
    return new Promise(() => undefined);
  });
  // Not awaited, because the mocked browser never returns. The cleanup in `finally` therefore
  // doesn't run either, and the stored `state` stays behind as it would when the app ends.
  void signInAtProvider(provider, wire, app.unfinished);
  await vi.waitUntil(() => back);

  // The storage is all that the new app takes over from the old one.
  const next = await startApp(wire.serverAddress, app.storage);
  await next.accountData.clearLeftovers();
  // With "x" the returned `state` is one character longer than the stored one and no longer
  // matches; with "" the address is unchanged.
  await finishSignIn(next, back.href.replace("state=", `state=${change}`));
  expect(next.login.state.getState().userLoaded).toBe(isIn);
  await next.login.logout();
  // The same answer a second time must not undo the logout.
  await finishSignIn(next, back.href);
  expect(next.login.state.getState().userLoaded).toBe(false);
});
