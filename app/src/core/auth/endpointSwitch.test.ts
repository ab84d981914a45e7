/*
 * Checks which sign-in links are accepted and what using one does to the app. Two servers run side
 * by side, so that a move from one to the other shows in the recorded requests, in the stored
 * endpoint and in the client's address.
 */
import { expect, test } from "vitest";
import { readSignInLink, returnToDefaultServer, signInByLink } from "./endpointSwitch";
import { startApp, startServer } from "./testing";

// Plain http passes only for the exact host: `localhost.iot.example` merely begins like the local
// one.
test.each([
  ["secret=a&uri=https://iot.example/api/noauth/qr?secret=a", { server: "https://iot.example", secret: "a" }],
  ["secret=a", { server: "https://cloud.example", secret: "a" }],
  ["secret=a&uri=http://localhost:4600/x", { server: "http://localhost:4600", secret: "a" }],
  ["secret=a&uri=http://iot.example/", undefined],
  ["secret=a&uri=http://localhost.iot.example/", undefined],
  ["secret=a&uri=javascript:alert(1)", undefined],
  ["uri=https://iot.example/", undefined],
])("%s means %o", (query, link) => {
  expect(readSignInLink(new URLSearchParams(query), "https://cloud.example")).toEqual(link);
});

test("a link signs in at another server, which gets no token of the first", async () => {
  const [home, other] = await Promise.all([startServer(), startServer()]);
  const app = await startApp(home.url);
  await app.signIn();
  // Read before the link is used, because the sign-out on the way removes it.
  const token = app.client.getAccessToken();
  const secret = other.world.signIn.qrSecret(other.world.people.demo.viewer);
  const steps: string[] = [];
  await signInByLink(app, { server: other.url, secret }, (step) => steps.push(step));

  expect(steps).toEqual(["fetch", "move", "signIn"]);
  expect(app.client.getAuthUser()?.sub).toBe("viewer@kestrin.example");
  expect(await app.endpoint.getEndpoint()).toBe(other.url);
  const sentThere = app.requests.filter(({ url }) => url.startsWith(other.url));
  // Without requests to the second server, the next check would pass on an empty list.
  expect(sentThere.length).toBeGreaterThan(1);
  expect(sentThere.some((request) => request.token?.includes(token!))).toBe(false);

  await app.login.logout();
  await returnToDefaultServer(app);
  await app.signIn();
  expect(app.client.serverAddress).toBe(home.url);
});

test("the app stays where it was when the link is used up, or the other server won't do", async () => {
  const [home, other] = await Promise.all([startServer(), startServer()]);
  const app = await startApp(home.url);
  await app.signIn();
  // The secret fails at the fetch, before the sign-out, so the first session lives on.
  await expect(signInByLink(app, { server: other.url, secret: "old" }, () => {})).rejects.toThrow("expired");
  expect(app.login.state.getState().userLoaded).toBe(true);

  other.world.mobile.platformVersion = "3.0.0";
  const secret = other.world.signIn.qrSecret(other.world.people.demo.viewer);
  // Here the secret is good, so the account is signed out before the failure. The app has to
  // return to the first server, without a token.
  await expect(signInByLink(app, { server: other.url, secret }, () => {})).rejects.toThrow("3.0.0");
  expect(app.client.serverAddress).toBe(home.url);
  expect(await app.endpoint.getEndpoint()).toBe(home.url);
  expect(app.client.getAccessToken()).toBeUndefined();
  await app.signIn();
});
