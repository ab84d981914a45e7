/*
 * Checks how a session begins, is renewed, survives a restart and ends, above all where these
 * overlap. The tests move the clock past a token's end, delay or refuse the renewal, and sign
 * someone in or out meanwhile. Two simulators run side by side, so that a change of server can be
 * tested too. A restart is played by a second connect with the same items map, as this map is all
 * that one client leaves to the next. The rules under test are that a session ends by sign-out, by
 * a change of server or by the server's refusal, and that late answers never touch whoever came
 * after.
 */
import { ACCOUNTS, DEMO_PASSWORD, type RunningSimulator, startSimulator } from "@kestrin/simulator";
import { afterAll, afterEach, beforeAll, expect, onTestFinished, test, vi } from "vitest";
import { DeviceId } from "../src/index";
import { connect } from "./connect";

let simulator: RunningSimulator;
let otherServer: typeof simulator;
beforeAll(async () => {
  [simulator, otherServer] = await Promise.all([startSimulator(), startSimulator()]);
});
afterAll(() => Promise.all([simulator.stop(), otherServer.stop()]));
// Clocks and globals are shared by the whole test file, so a moved clock or a stubbed fetch would
// carry over into the next test.
afterEach(() => {
  simulator.trouble.clear();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** Moves the clocks of the client and of the server. */
const pass = (milliseconds: number) => {
  // Read before the clock is faked. A second call without a reset in between would start from the
  // time already moved, so the shifts add up.
  const now = Date.now();
  // Fakes the date alone. Timers stay real because requests to the simulator and their delays have
  // to go on running.
  vi.useFakeTimers({ toFake: ["Date"] });
  vi.setSystemTime(now + milliseconds);
};

/** Holds the requests to a path back until the test lets them go. */
const hold = (path: string) => {
  // Taken before the stub is in place; looked up later, it would be the stub itself and call
  // itself without end.
  const send = fetch;
  let letGo = () => {};
  const held = new Promise<void>((resolve) => (letGo = resolve));
  vi.stubGlobal("fetch", async (url: string, init: RequestInit) => {
    // The connected client records a request before it reaches this point, so timesSent counts one
    // that is still held. Tests use that to learn that it is on its way.
    if (new URL(url).pathname === path) await held;
    return send(url, init);
  });
  // The promise's executor has already run, so this returns its resolver and not the empty
  // function from above.
  return letGo;
};

/**
 * Two and a half hours plus one second, in milliseconds.
 */
const ACCESS_TOKEN_ENDS = 9_001_000;
/**
 * Seven days plus one second: 7 times 86,400 seconds is 604,800, and one more makes 604,801.
 */
const REFRESH_TOKEN_ENDS = 604_801_000;

test("a session goes on after a restart", async () => {
  const first = connect(simulator.url);
  await first.signIn();
  expect(first.client.getAuthUser()).toMatchObject({
    sub: "demo@kestrin.example",
    authority: "CUSTOMER_USER",
  });
  expect(await first.told()).toEqual(["load started", "load finished", "user loaded"]);

  // Sharing the map stands for starting the app again on the same phone.
  const second = connect(simulator.url, first.items);
  await second.client.init();
  expect(await second.told()).toEqual(["user loaded"]);
  expect(await second.client.getUserService().getUser()).toMatchObject({ email: "demo@kestrin.example" });
});

test("a start with nothing stored is no failure and asks no server", async () => {
  const { client, sent, told } = connect(simulator.url);
  await client.init();
  // With no token stored there is nothing to renew, so init finishes without a request and still
  // tells the app that loading the user is over.
  expect(sent).toEqual([]);
  expect(await told()).toEqual(["user loaded"]);
  await expect(client.getUserService().getUser()).rejects.toMatchObject({ message: "Unauthorized!" });
});

test("a start with an expired access token renews it", async () => {
  const { items, signIn } = connect(simulator.url);
  await signIn();
  pass(ACCESS_TOKEN_ENDS);

  const { client, timesSent, told } = connect(simulator.url, items);
  // Reads what is stored without renewing it. The user is therefore known already, while
  // hasSession stays false until init has obtained a valid token.
  await client.restore();
  // The first page's requests need the user's name, but don't wait for the new token.
  expect([client.getAuthUser()?.sub, client.hasSession]).toEqual([ACCOUNTS.demo.email, false]);
  await client.init();
  expect(client.hasSession).toBe(true);
  expect(timesSent("/api/auth/token")).toBe(1);
  expect(client.isJwtTokenValid()).toBe(true);
  expect(items.get("jwt_token")).toBe(client.getAccessToken());
  expect(await told()).toEqual(["user loaded"]);
});

test("ten calls at once survive the end of the access token", async () => {
  const { client, signIn, timesSent, sent, told, errors } = connect(simulator.url);
  await signIn();
  await told();
  pass(ACCESS_TOKEN_ENDS);
  // Drops the sign-in's requests so that the order checked below begins with the first renewal.
  sent.length = 0;

  const users = await Promise.all(Array.from({ length: 10 }, () => client.getUserService().getUser()));
  expect(users).toHaveLength(10);
  expect(timesSent("/api/auth/user")).toBe(10);
  // The requests refresh one after another, and each is sent before the next one refreshes.
  expect(sent.map(({ path }) => path)).toEqual(
    Array.from({ length: 10 }, () => ["/api/auth/token", "/api/auth/user"]).flat(),
  );
  // The ten calls overlap, so the app sees a single stretch of loading and not ten.
  expect(await told()).toEqual(["load started", "load finished"]);
  expect(errors).toEqual([]);
});

test("a slow answer holds up nobody else after the end of the access token", async () => {
  const { client, signIn } = connect(simulator.url);
  await signIn();
  pass(ACCESS_TOKEN_ENDS);
  // Holds the answer to the first call after its token has been renewed. If renewals waited for
  // the whole request and not just for its sending, the second call would hang here.
  const letGo = hold("/api/notifications/unread/count");
  const slow = client.getNotificationService().getUnreadNotificationsCount();
  expect(await client.getUserService().getUser()).toMatchObject({ email: "demo@kestrin.example" });
  letGo();
  expect(await slow).toEqual(expect.any(Number));
});

test.each([
  [1, "fulfilled"],
  [2, "rejected"],
])("where %i renewals get no answer, all who wait for one are %s together", async (lost, status) => {
  const { client, signIn } = connect(simulator.url);
  await signIn();
  const send = fetch;
  let left = lost;
  // The counter goes down for renewals alone, because the path is compared first. The promise for
  // a lost one never settles, so nothing but the client's own time limit can end the wait.
  vi.stubGlobal("fetch", (url: string, init: RequestInit) =>
    url.endsWith("/api/auth/token") && left-- > 0 ? new Promise(() => undefined) : send(url, init),
  );
  const now = Date.now() + ACCESS_TOKEN_ENDS;
  // The timers are faked as well here, so that the client's time limit passes without real
  // waiting. The clock starts beyond the end of the access token.
  vi.useFakeTimers({ toFake: ["Date", "setTimeout", "clearTimeout"], now });
  const users = Promise.allSettled([1, 2, 3].map(() => client.getUserService().getUser()));
  // Ten seconds for each lost answer. With one lost, a further renewal goes through and all three
  // calls succeed; with two lost, all three fail after 20 seconds.
  await vi.advanceTimersByTimeAsync(10_000 * lost);
  vi.useRealTimers();
  expect((await users).map((user) => user.status)).toEqual([status, status, status]);
});

test("whoever signs in while one answer gets lost comes in all the same", async () => {
  const { client, signIn } = connect(simulator.url);
  const send = fetch;
  const lost = vi.fn<() => Promise<never>>(() => new Promise(() => undefined));
  // The mock's own call count makes sure that just the first request for the system info is lost.
  vi.stubGlobal("fetch", (url: string, init: RequestInit) =>
    url.endsWith("/api/system/info") && lost.mock.calls.length === 0 ? lost() : send(url, init),
  );
  // The date stays real, so the new token isn't taken for expired while the timers are moved
  // forward.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const signingIn = signIn();
  // The request has to be out before time is advanced, or its time limit might not be running yet.
  await vi.waitFor(() => expect(lost).toHaveBeenCalled());
  await vi.advanceTimersByTimeAsync(12_000);
  vi.useRealTimers();
  await signingIn;
  expect(client.platformVersion).toBeDefined();
});

test("a token that only the server takes for expired is renewed too", async () => {
  const { client, signIn, timesSent } = connect(simulator.url);
  await signIn();
  // The clock isn't moved, so the client still believes in its token and learns of the end from
  // the 401 alone. As the rule applies once, the request passes when it is sent again after the
  // renewal.
  simulator.trouble.requests({ path: "/api/auth/user", status: 401, errorCode: 11, times: 1 });
  await client.getUserService().getUser();
  expect(timesSent("/api/auth/token")).toBe(1);
});

test("whoever signs in again while a late call finds out that their last session is over stays in", async () => {
  const { client, items, signIn } = connect(simulator.url);
  await signIn();
  // Another client fetches these tokens, so the one under test knows nothing of them until they
  // are set below.
  const next = await connect(simulator.url).signIn();
  simulator.trouble.requests({ path: "/api/auth/token", status: 401, errorCode: 10 });
  // Bound to the map, since a Map method fails when it is called without its object.
  const read = items.get.bind(items);
  // Puts the new sign-in in the middle of the refresh, at the moment it reads the store. The mock
  // has to return at once, so the sign-in is started and not awaited.
  vi.spyOn(items, "get").mockImplementationOnce((key) => {
    void client.setUserFromJwtToken(next.token, next.refreshToken, false);
    return read(key);
  });
  await expect(client.refreshJwtToken()).rejects.toMatchObject({ errorCode: "authentication" });
  // The refusal concerned the earlier session, so it must neither clear the new token here nor, as
  // the next check shows, in the store.
  expect(client.getAccessToken()).toBe(next.token);
  await vi.waitFor(() => expect(items.get("jwt_token")).toBe(next.token));
});

test.each([
  ["hours", ACCESS_TOKEN_ENDS],
  ["days", REFRESH_TOKEN_ENDS],
])("a phone whose clock is %s ahead can be used", async (_, ahead) => {
  const { client, signIn } = connect(simulator.url);
  const send = fetch;
  // Client and simulator run in one process and share its clock. The clock is therefore set right
  // while a request is under way and put ahead again as soon as the reply is there.
  vi.stubGlobal("fetch", async (url: string, init: RequestInit) => {
    // The server has the right time.
    vi.useRealTimers();
    const reply = await send(url, init);
    pass(ahead);
    return reply;
  });
  await signIn();
  // By the phone's clock even a brand-new token has expired. Calls have to work regardless,
  // without renewing for ever.
  expect(client.isJwtTokenValid()).toBe(false);
  expect(await client.getUserService().getUser()).toMatchObject({ email: "demo@kestrin.example" });
});

test("a refused refresh signs out once and tells every caller", async () => {
  const { client, items, signIn, told, errors } = connect(simulator.url);
  await signIn();
  await told();
  pass(ACCESS_TOKEN_ENDS);
  simulator.trouble.requests({ path: "/api/auth/token", status: 401, errorCode: 10, message: "No more" });

  const getUser = () => client.getUserService().getUser({ ignoreErrors: true });
  // Both calls find the token expired. The first one asks for a renewal and gets the server's own
  // words; the second waited for it and then finds no session left.
  const outcomes = await Promise.allSettled([getUser(), getUser()]);
  expect(outcomes).toMatchObject([
    { reason: { message: "No more", errorCode: "authentication" } },
    { reason: { message: "Session expired!", errorCode: "jwtTokenExpired" } },
  ]);
  expect((await told()).filter((event) => event === "user loaded")).toHaveLength(1);
  // Both errors reach the app although the calls asked for silence: the end of a session is
  // reported in any case.
  expect(errors).toHaveLength(2);
  expect(client.getAuthUser()).toBeUndefined();
  expect([...items]).toEqual([]);
});

// In the last case the status is 401, but the body is HTML. A bare 401 from something in between
// must not end the session.
test.each([
  ["the network is gone", { drop: true }],
  ["the server is starting", { status: 503 }],
  ["a public network wants a sign-in of its own", { html: true }],
  ["a proxy does", { html: true, status: 401 }],
])("nobody is signed out while %s", async (_, trouble) => {
  const { client, items, signIn } = connect(simulator.url);
  await signIn();
  pass(ACCESS_TOKEN_ENDS);
  simulator.trouble.requests({ path: "/api/auth/token", ...trouble });
  await expect(client.getUserService().getUser()).rejects.toMatchObject({ errorCode: "general" });

  // The same has to hold for a start of the app: it fails, but what is stored stays usable for
  // later.
  const restarted = connect(simulator.url, items);
  await expect(restarted.client.init()).rejects.toMatchObject({ errorCode: "general" });

  simulator.trouble.clear();
  // The method is taken off the client and called without it, so this also relies on
  // getUserService working unbound.
  for (const { getUserService } of [client, restarted.client])
    expect(await getUserService().getUser()).toMatchObject({ email: "demo@kestrin.example" });
  expect(restarted.client.getAuthUser()).toMatchObject({ sub: "demo@kestrin.example" });
});

test("a session that nobody used for a week ends when the server says so, and not before", async () => {
  const { client, items, signIn } = connect(simulator.url);
  await signIn();
  pass(REFRESH_TOKEN_ENDS);
  // Without a path the rule drops every request, so the server has no chance to say anything about
  // the session.
  simulator.trouble.requests({ drop: true });
  await expect(client.getUserService().getUser()).rejects.toMatchObject({ errorCode: "general" });
  const restarted = connect(simulator.url, items);
  await expect(restarted.client.init()).rejects.toMatchObject({ errorCode: "general" });
  // By the clock both tokens are over, but without the server's word they are kept.
  expect(restarted.client.getAccessToken()).toBeDefined();

  simulator.trouble.clear();
  // Now the server can answer and refuses the renewal, and this is what empties the store.
  await expect(restarted.client.init()).rejects.toMatchObject({ replyStatus: 401 });
  expect([...items]).toEqual([]);
});

test("signing out works without network", async () => {
  const { client, items, signIn, told } = connect(simulator.url);
  await signIn();
  await told();
  simulator.trouble.requests({ drop: true });
  // Resolves although the server can't be told; the local tokens go in any case.
  await client.logout();
  expect([...items]).toEqual([]);
  expect(await told()).toContain("user loaded");
});

test("a sign-out during a refresh holds", async () => {
  const { client, items, signIn, timesSent } = connect(simulator.url);
  await signIn();
  simulator.trouble.requests({ path: "/api/auth/token", delay: 50 });
  const refresh = client.refreshJwtToken();
  // Waits until the renewal has been sent, so that the sign-out falls between its request and its
  // answer.
  await vi.waitFor(() => expect(timesSent("/api/auth/token")).toBe(1));
  await client.setUserFromJwtToken(undefined);
  // The renewal resolves without an error, but the tokens it brings belong to a session that is
  // over. Storing them would sign the user in again.
  await refresh;
  expect(client.getAccessToken()).toBeUndefined();
  expect([...items]).toEqual([]);
});

test.each([
  ["an answer", {}, "Unauthorized!"],
  ["a refusal", { status: 401, errorCode: 11, message: "Too old" }, "Too old"],
])("%s that is late for its user means nothing to the next one", async (_, answer, reason) => {
  const { client, errors, signIn, timesSent } = connect(simulator.url);
  await signIn();
  // The 200 ms leave time for the viewer to sign in before the first user's answer arrives.
  simulator.trouble.requests({ path: "/api/auth/user", delay: 200, times: 1, ...answer });
  const late = client.getUserService().getUser();
  await vi.waitFor(() => expect(timesSent("/api/auth/user")).toBe(1));
  await Promise.all([signIn("viewer"), expect(late).rejects.toThrow(reason)]);
  // Still one: the late 401 must not lead to another attempt, as that would carry the next user's
  // token.
  expect(timesSent("/api/auth/user")).toBe(1);
  expect(timesSent("/api/auth/token")).toBe(0);
  expect(client.getAuthUser()).toMatchObject({ sub: "viewer@kestrin.example" });
  // The first user's caller gets the rejection, but the app isn't told, since its present user has
  // nothing to do with it.
  expect(errors).toEqual([]);
});

test.each([
  ["succeeds", {}, "Unauthorized!"],
  ["is refused", { status: 401, errorCode: 10, message: "No more" }, "No more"],
])("a request whose refresh %s after its user has left is not the next one's", async (_, answer, reason) => {
  const { client, errors, signIn, timesSent, told } = connect(simulator.url);
  await signIn();
  pass(ACCESS_TOKEN_ENDS);
  simulator.trouble.requests({ path: "/api/auth/token", ...answer });
  // Holds the renewal before it reaches the simulator, so the viewer's whole sign-in fits in
  // before the answer.
  const letGo = hold("/api/auth/token");
  const late = client.getUserService().getUser();
  await vi.waitFor(() => expect(timesSent("/api/auth/token")).toBe(1));
  await signIn("viewer");
  letGo();
  await expect(late).rejects.toThrow(reason);
  await told();
  // The waiting request was never sent. After the renewal it would have gone out under the
  // viewer's name.
  expect(timesSent("/api/auth/user")).toBe(0);
  expect(client.getAuthUser()).toMatchObject({ sub: "viewer@kestrin.example" });
  expect(errors).toEqual([]);
});

test("the second factor stands between the password and the session", async () => {
  const { client, signIn, timesSent, told } = connect(simulator.url);
  // The password alone yields a token of limited scope, and the system info isn't requested until
  // the sign-in is complete.
  expect(await signIn("secondFactor")).toMatchObject({ scope: "PRE_VERIFICATION_TOKEN" });
  expect(client.isPreVerificationToken()).toBe(true);
  expect(timesSent("/api/system/info")).toBe(0);
  expect(await told()).toContain("user loaded");

  const providers = await client.getTwoFactorAuthService().getAvailableLoginTwoFaProviders();
  expect(providers).toContainEqual(expect.objectContaining({ type: "EMAIL", contact: expect.any(String) }));
  await client.getTwoFactorAuthService().requestTwoFaVerificationCode("EMAIL");
  const { people, secondFactor } = simulator.world;
  // Takes the code straight from the simulator's state, where a user would read it in an email.
  const code = secondFactor.codesOf(people.demo.secondFactor).EMAIL!;

  // One digit too many makes the code wrong whatever it is. The refusal must leave the limited
  // token in place, since the right code is sent with it next.
  await expect(client.checkTwoFaVerificationCode("EMAIL", `${code}0`)).rejects.toMatchObject({ status: 400 });
  await client.checkTwoFaVerificationCode("EMAIL", code);
  expect(client.isPreVerificationToken()).toBe(false);
  expect(await client.getUserService().getUser()).toMatchObject({ email: "code@kestrin.example" });
});

test("a token stays with the server that issued it", async () => {
  const { client, items, signIn, sent, told } = connect(simulator.url);
  await signIn();
  pass(ACCESS_TOKEN_ENDS);
  // It waits for a refresh while the client moves on.
  const late = client.getUserService().getUser();
  const former = client.getAccessToken();
  // Kept from before the move, to see that a service of the former server can't open a connection
  // with the new session.
  const formerTelemetry = client.getTelemetryService();
  await Promise.all([client.reInit(otherServer.url), expect(late).rejects.toThrow("Session expired!")]);
  expect(client.getAccessToken()).toBeUndefined();
  expect([...items]).toEqual([]);
  expect(await told()).toContain("user loaded");

  const openSocket = vi.fn<() => void>();
  // The constant OPEN is set on the stub because the real WebSocket class carries it too, with the
  // value 1.
  vi.stubGlobal("WebSocket", Object.assign(openSocket, { OPEN: 1 }));
  await signIn();
  formerTelemetry.subscribe({ entityId: DeviceId("any"), type: "ATTRIBUTES", keys: ["any"] });
  // Waits a moment, as a socket might be opened only after subscribe has returned.
  await told();
  expect(openSocket).not.toHaveBeenCalled();

  expect(await client.getUserService().getUser()).toMatchObject({ email: "demo@kestrin.example" });
  const elsewhere = sent.filter(({ to }) => to === otherServer.url);
  // Without this the next check would prove nothing, because some gives false for an empty list.
  expect(elsewhere.length).toBeGreaterThan(0);
  expect(elsewhere.some(({ token }) => token?.includes(former!))).toBe(false);

  // The address changed while the app was closed.
  const restarted = connect(simulator.url, items);
  // The map holds tokens of the second server by now. A client for the first address has to
  // discard them without sending a request.
  await restarted.client.init();
  expect(restarted.sent).toEqual([]);
  expect([...items]).toEqual([]);
});

test("a sign-in that a former server answers late is not taken over", async () => {
  const { client, items, signIn } = connect(simulator.url);
  simulator.trouble.requests({ path: "/api/auth/login", delay: 50 });
  const late = signIn();
  // The server changes while the password is being checked. The answer comes 50 ms later and must
  // not sign anyone in at the new address.
  await Promise.all([client.reInit(otherServer.url), expect(late).rejects.toThrow("Session expired!")]);
  expect(client.getAuthUser()).toBeUndefined();
  expect([...items]).toEqual([]);
});

test("a sign-in that is answered late doesn't replace whoever has signed in since", async () => {
  const { client } = connect(simulator.url);
  const { demo, viewer } = ACCOUNTS;
  // Delays a single login, so the second one overtakes it and is in place when the first is
  // answered.
  simulator.trouble.requests({ path: "/api/auth/login", delay: 300, times: 1 });
  const late = client.login({ username: demo.email, password: DEMO_PASSWORD });
  const next = client.login({ username: viewer.email, password: DEMO_PASSWORD });
  await Promise.all([next, expect(late).rejects.toThrow("Session expired!")]);
  expect(client.getAuthUser()?.sub).toBe(viewer.email);
});

test("the secret of a QR code gives tokens without signing in", async () => {
  const { client, items } = connect(simulator.url);
  const { signIn, people } = otherServer.world;
  // The secret comes from the other simulator, so the request has to go to the address given in
  // the call and not to the client's own.
  const secret = signIn.qrSecret(people.demo.demo);
  expect(await client.getLoginDataBySecretKey(otherServer.url, secret)).toMatchObject({
    token: expect.any(String),
  });
  // The tokens are just handed to the caller; nothing is stored.
  expect([...items]).toEqual([]);
});

// A 503 leaves the session alone, so the quiet request stays quiet. A 401 ends it, and the app has
// to learn of that in spite of ignoreErrors.
test.each([
  [503, 0],
  [401, 1],
])("a quiet request whose refresh is answered %i reports %i failures", async (status, reported) => {
  const { client, errors, signIn, told } = connect(simulator.url);
  await signIn();
  pass(ACCESS_TOKEN_ENDS);
  simulator.trouble.requests({ path: "/api/auth/token", status });
  await expect(client.getUserService().getUser({ ignoreErrors: true })).rejects.toMatchObject({ status });
  await told();
  expect(errors).toHaveLength(reported);
});

test("a storage that fails once is read again", async () => {
  const { items, signIn } = connect(simulator.url);
  await signIn();
  const { client } = connect(simulator.url, items);
  // Fails on the first read and then falls back to the map's own method.
  vi.spyOn(items, "get").mockImplementationOnce(() => {
    throw new Error("The store is busy");
  });
  await expect(client.restore()).rejects.toThrow("busy");
  // A failed restore must not be remembered: init has to read the store anew and find the user
  // there.
  await client.init();
  expect(client.getAuthUser()).toMatchObject({ sub: "demo@kestrin.example" });
});

test("a window goes on with the tokens that another one got for a new password", async () => {
  // The password is changed in the simulator that all tests share. Registered up front, the reset
  // runs even if the test fails halfway.
  onTestFinished(() => simulator.reset());
  const first = connect(simulator.url);
  await first.signIn();
  const second = connect(simulator.url, first.items);
  // Loads the tokens from before the change. The shared store receives new ones when the first
  // window changes the password, and the second has to go on with those.
  await second.client.init();
  await first.client.changePassword(DEMO_PASSWORD, "Another-1-password");
  expect(await second.client.getUserService().getUser()).toMatchObject({ email: "demo@kestrin.example" });
  expect(first.items.get("jwt_token")).toBe(first.client.getAccessToken());
});
