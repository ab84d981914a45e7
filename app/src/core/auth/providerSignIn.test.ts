import { expect, test } from "vitest";
import { providerRequest } from "./providerSignIn";
import { startApp, startServer } from "./testing";

const callback = "com.kestrin.app://signed-in";

/** What people do on the provider's page, up to the address that the browser is sent back to. */
const answer = async (page: string, choice: "continue" | "cancel") => {
  const request = new URL(page).searchParams.get("request") ?? "";
  const reply = await fetch(page, {
    method: "POST",
    body: new URLSearchParams({ request, answer: choice }),
    redirect: "manual",
  });
  return new URL(reply.headers.get("location") ?? "");
};

test("a provider's answer signs in, once, and only the try that it belongs to", async () => {
  const server = await startServer();
  const app = await startApp(server.url);
  const info = await app.client
    .getMobileService()
    .getLoginMobileInfo({ pkgName: "com.kestrin.app", platform: "ANDROID" });
  const [provider] = info?.oAuth2ClientLoginInfos ?? [];
  const ask = (secret = "simulator-oauth-secret") =>
    providerRequest(provider!, {
      serverAddress: server.url,
      packageName: "com.kestrin.app",
      secret,
      callback,
    });

  const request = await ask();
  const back = await answer(request.page, "continue");
  expect(back.href).toMatch(/^com\.kestrin\.app:\/\/signed-in\?/);
  const another = await ask();
  expect(() => another.read(back)).toThrow("another sign-in");
  await app.login.signInWith(request.read(back)!);
  expect(app.login.state.getState().userLoaded).toBe(true);

  expect(another.read(await answer(another.page, "cancel"))).toBeUndefined();
  expect((await fetch((await ask("another secret")).page)).status).toBe(400);
});
