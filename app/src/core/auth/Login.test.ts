/*
 * Runs the app's sign-in and sign-out against a simulated server and checks the login state, the
 * tokens and what remains in storage. `startServer` gives the server and `startApp` an app that
 * talks to it; a second `startApp` with the same storage plays the next start of the app. Part of
 * the work goes on after `signIn` has resolved, so many tests wait for the user or the user's copy
 * before they go on. Slow or failing steps are made with promises that the test settles itself, or
 * with trouble set on the server.
 */
import { pause, type User } from "@kestrin/client";
import { ACCOUNTS, type AccountName } from "@kestrin/simulator";
import { expect, test, vi } from "vitest";
import { S } from "@/generated/S";
import { AccountData } from "@/utils/services/account/AccountData";
import { siteStay } from "@/utils/services/brand/sites";
import { keyUnderWay } from "@/utils/services/storage/keyUnderWay";
import { inMemory, OvSecureStorage } from "@/utils/services/storage/OvSecureStorage";
import { signInProblem } from "./authWording";
import { startApp, startServer } from "./testing";

/**
 * Turns both outcomes into text. An unexpected success then shows up as "signed in" in the failed
 * comparison.
 */
const problemOf = (signIn: Promise<unknown>) =>
  signIn.then(
    () => "signed in",
    (error: unknown) => signInProblem(error),
  );

test("signing in shows the user, and background work starts once", async () => {
  const app = await startApp((await startServer()).url);
  const started = vi.fn<() => void>();
  app.login.onSignedIn.add(started);
  await app.signIn();
  expect(app.login.state.getState()).toMatchObject({ userLoaded: true, tokenScope: "CUSTOMER_USER" });
  // The listeners may run after `signIn` has resolved, hence the wait.
  await vi.waitFor(() => expect(started).toHaveBeenCalledOnce());
  expect(app.login.state.getState().user?.email).toBe(ACCOUNTS.demo.email);
});

test("whoever signs in with bad reception is read again, and their background work starts", async () => {
  const server = await startServer();
  const app = await startApp(server.url);
  const started = vi.fn<() => void>();
  app.login.onSignedIn.add(started);
  const users = app.client.getUserService();
  // Only the first read fails. The client is made to hand out this very object, so that the app
  // meets the spy.
  vi.spyOn(users, "getUser").mockRejectedValueOnce(new TypeError("Failed to fetch"));
  vi.spyOn(app.client, "getUserService").mockReturnValue(users);
  server.trouble.requests({ path: "/api/mobile", status: 404 });
  // Watches the timers without replacing them, so that the planned second read can be found by its
  // delay.
  const waiting = vi.spyOn(globalThis, "setTimeout");
  await app.signIn();
  expect(started).not.toHaveBeenCalled();
  // Takes the callback planned for 10 seconds later and runs it by hand below, which spares the
  // test the wait. If none was planned, this line throws and the test fails.
  const [readAgain] = waiting.mock.calls.find(([, after]) => after === 10_000)!;
  waiting.mockRestore();
  readAgain();
  await vi.waitFor(() => expect(started).toHaveBeenCalledOnce(), 10_000);
});

test("an answer from before a change doesn't take the change back", async () => {
  const app = await startApp((await startServer()).url);
  await app.signIn();
  const users = app.client.getUserService();
  const before = await users.getUser();
  let answer!: (user: User) => void;
  // Holds back the answer to the next read until `answer` is called. Later reads go to the server
  // as usual.
  vi.spyOn(users, "getUser").mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  vi.spyOn(app.client, "getUserService").mockReturnValue(users);
  // Has to begin before the change, because it uses up the held answer. The read after `saveUser`
  // then gets "Meena", and the old answer arrives last.
  const slow = app.login.readUser();
  await users.saveUser({ ...before, firstName: "Meena" });
  await app.login.readUser();
  answer(before);
  await slow;
  expect(app.login.state.getState().user?.firstName).toBe("Meena");
});

test("each refusal has its sentence, told on the page only", async () => {
  const server = await startServer();
  const app = await startApp(server.url);
  const wrong = () => problemOf(app.signIn("demo", "wrong"));
  expect(await wrong()).toBe(S.loginWrongCredentials);
  // With the try above these make five wrong passwords. The sixth, on the next line, is refused
  // for being one too many.
  for (let i = 0; i < 4; i++) await wrong();
  expect(await wrong()).toBe(S.loginTooMany);
  // Moves the server's clock on by 61 seconds, so the test doesn't wait. Five more wrong tries
  // follow, and after another 61 seconds even the right password finds the account locked.
  server.clock.advance(61_000);
  for (let i = 0; i < 5; i++) await wrong();
  server.clock.advance(61_000);
  expect(await problemOf(app.signIn())).toBe(S.loginLocked);
  // This sentence is not one of the app's own texts in `S`.
  expect(await problemOf(app.signIn("expired"))).toBe("User password expired!");
  await server.stop();
  expect(await problemOf(app.signIn())).toBe(S.cwNetwork);
  // The refusals reach the caller as errors, so no notification may repeat them.
  expect(app.overlay.showErrorNotification).not.toHaveBeenCalled();
  expect(app.login.state.getState().userLoaded).toBe(false);
});

test("a server that says nothing is given up, and its late answer signs nobody in", async () => {
  const app = await startApp((await startServer()).url);
  // Taken before the spy is set, so that the late request goes straight to the real function and
  // isn't recorded as a second call.
  const { fetch } = globalThis;
  let arrive!: () => void;
  const late = new Promise<void>((resolve) => (arrive = resolve));
  const answered = vi.spyOn(globalThis, "fetch").mockImplementationOnce(async (...request) => {
    await late;
    return fetch(...request);
  });
  // Has to come before the sign-in, so that its time limit runs on the faked clock. Just the
  // timeouts are faked; promises and the network go on as usual.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const problem = problemOf(app.signIn());
  await vi.advanceTimersByTimeAsync(30_000);
  vi.useRealTimers();
  expect(await problem).toBe(S.cwNetwork);
  arrive();
  // Waits until the held request has really ended, whether it succeeds or fails. Without this the
  // last check could pass merely because the answer was still on its way.
  await Promise.allSettled([answered.mock.results[0]!.value]);
  // That nothing happens can't be waited for, so the app gets a moment in which it could wrongly
  // take the answer.
  await pause(20);
  expect(app.client.getAccessToken()).toBeUndefined();
});

test("a server that is too old leaves no tokens behind", async () => {
  const server = await startServer();
  // Set before the sign-in, so the app meets the old version right then. The sentence people get
  // has to name it.
  server.world.mobile.platformVersion = "3.8.0";
  const app = await startApp(server.url);
  expect(await problemOf(app.signIn())).toContain("3.8.0");
  expect(await app.storage.keys()).toEqual([]);
});

test("a second factor is asked for before anything of the account loads", async () => {
  const server = await startServer();
  const app = await startApp(server.url);
  await app.signIn("secondFactor");
  // `toEqual` rather than `toMatchObject`: a `user` in the state would fail here, and that is how
  // the test sees that nothing of the account has loaded.
  expect(app.login.state.getState()).toEqual({ userLoaded: true, tokenScope: "PRE_VERIFICATION_TOKEN" });

  // A wrong code must leave the session as it was, so that another can be entered.
  await expect(app.login.enterCode("TOTP", "000000")).rejects.toMatchObject({ status: 400 });
  expect(app.login.state.getState().tokenScope).toBe("PRE_VERIFICATION_TOKEN");
  // The simulator tells which code is valid, so no authenticator is needed.
  const { TOTP } = server.world.secondFactor.codesOf(server.world.people.demo.secondFactor);
  await app.login.enterCode("TOTP", TOTP ?? "");
  expect(app.login.state.getState().tokenScope).toBe("CUSTOMER_USER");
});

/**
 * These must outlive a sign-out. The beginning of a key doesn't decide that: "kestrin_" occurs
 * here and among the account's keys.
 */
const deviceKeys = {
  phone_font: "large",
  ai_voice_lang: "hi",
  kestrin_wall_camera_url: "https://camera.example",
};
const accountKeys = {
  ks_home_layout: "[1,2]",
  kestrin_favourites_cache: "[]",
  initialAppLink: "kestrin://x",
};

test("signing out leaves nothing on the device but its own settings", async () => {
  const server = await startServer();
  const storage = new OvSecureStorage(inMemory(deviceKeys));
  const app = await startApp(server.url, storage);
  await app.signIn();
  const forget = vi.fn<() => void>();
  // Counts how often the app's parts are told to drop what they hold of the account.
  app.accountData.onClear(forget);
  for (const [key, value] of Object.entries(accountKeys)) await storage.setItem(key, value);
  // A step that never ends, or fails, doesn't prevent the sign-out.
  app.login.beforeLogout.add(() => Promise.reject(new Error("offline")));
  // Two sign-outs at once must act as one: the checks below want a single clearing and a single
  // request to the server.
  await Promise.all([app.login.logout(), app.login.logout()]);

  // Compares the complete list of keys, so a token left behind would fail it as well. Sorting
  // makes the order of storage irrelevant.
  expect((await storage.keys()).toSorted()).toEqual(Object.keys(deviceKeys).toSorted());
  expect(forget).toHaveBeenCalledOnce();
  expect(app.requests.filter(({ url }) => url.endsWith("/api/auth/logout"))).toHaveLength(1);
  await vi.waitFor(() => expect(app.login.state.getState()).toEqual({ userLoaded: false }));
});

test("whoever signs in again while the end of their session is still being tidied up stays in", async () => {
  const app = await startApp((await startServer()).url);
  await app.signIn();
  const { state } = app.login;
  // Bound before the spy replaces it, so that the mock below can still do the real sign-out.
  const logout = app.client.logout.bind(app.client);
  let goOn!: () => void;
  const slowStore = new Promise<void>((resolve) => (goOn = resolve));
  // The real sign-out runs, but its promise stays open until `goOn` is called. This stretches the
  // time in which somebody can sign in again.
  vi.spyOn(app.client, "logout").mockImplementation(() => logout().finally(() => slowStore));
  app.events.fire("sessionExpired");
  await vi.waitFor(() => expect(state.getState().userLoaded).toBe(false));
  // Added before the sign-in, or its signal could be missed.
  const allLoaded = new Promise((resolve) => app.login.onSignedIn.add(resolve));
  await app.signIn();
  await allLoaded;
  // Now the old sign-out finishes, with the new session already in place. Whatever it still does
  // must not touch that session.
  goOn();
  await pause(20);
  expect(state.getState()).toMatchObject({ userLoaded: true, tokenScope: "CUSTOMER_USER" });
});

test("what an answer after the sign-out has left behind is gone before somebody else comes in", async () => {
  const app = await startApp((await startServer()).url);
  await app.signIn();
  await app.login.logout();
  // Plays an answer that arrives late and is stored after the clearing. The next sign-in has to
  // remove it.
  await app.storage.setItem("ks_weather_cache", "of the former user");
  await app.signIn("viewer");
  expect(await app.storage.getItem("ks_weather_cache")).toBeUndefined();
});

test.each([true, false])(
  "the next start clears it too, unless somebody is still signed in: %s",
  async (isIn) => {
    const app = await startApp((await startServer()).url);
    await app.signIn();
    // The user's copy is written some time after the sign-in. If it came after `before` was read,
    // the two lists would differ for no fault of the clearing.
    await vi.waitFor(async () => expect(await app.storage.keys()).toContain("kestrin_user_cache"));
    if (!isIn) await app.login.logout();
    await app.storage.setItem("ks_weather_cache", "of another window");
    const before = await app.storage.keys();
    // A new object on the same storage knows nothing of the running app, as at a fresh start. It
    // has to tell from storage alone whether somebody is signed in.
    await new AccountData(app.storage).clearLeftovers();
    expect(await app.storage.keys()).toEqual(isIn ? before : []);
  },
);

test("an authenticator app that must be set up to get in finds its key again at the next start", async () => {
  const app = await startApp((await startServer()).url);
  await app.signIn("setUp");
  // The first call makes the key and keeps it. In the next start the same call must return the
  // kept one; "another" would mean that it was lost.
  await keyUnderWay(app.unfinished, "platform", async () => "the key");
  const next = await startApp(app.client.serverAddress, app.storage);
  await next.accountData.clearLeftovers();
  expect(await keyUnderWay(next.unfinished, "platform", async () => "another")).toBe("the key");
});

test("a site in which the user goes by another id keeps the way home and the child lock", async () => {
  const server = await startServer();
  // The second app has a storage of its own and serves just to get a token for the other user.
  const [app, inSite] = [await startApp(server.url), await startApp(server.url)];
  await Promise.all([app.signIn(), inSite.signIn("viewer")]);
  await app.storage.setItem("ks_kiosk_pin", "locked");
  const stay = siteStay(app.storage);
  await stay.keepHome({ token: app.client.getAccessToken()! });
  await stay.keepSite({ id: "2", name: "Hill warehouse" });

  // Changes the user by token, without a sign-out. The different id alone must not clear what
  // belongs to the stay.
  await app.client.setUserFromJwtToken(inSite.client.getAccessToken());
  // Waits until the other user has been read, since a clearing because of the new id could come as
  // late as that.
  await vi.waitFor(() => expect(app.login.state.getState().user?.email).toBe(ACCOUNTS.viewer.email));
  expect(await stay.read()).toBeDefined();
  expect(await app.storage.getItem("ks_kiosk_pin")).toBe("locked");
});

test.each(["while the app runs", "before it starts"])(
  "a session that ends %s takes its copies along",
  async (when) => {
    const server = await startServer();
    let app = await startApp(server.url);
    await app.signIn();
    await vi.waitFor(async () => expect(await app.storage.keys()).toContain("kestrin_user_cache"));
    await app.storage.setItem("kestrin_favourites_cache", "[]");
    await app.storage.setItem("kestrin_lan_endpoints", "the devices' own tokens");

    // After this the server no longer accepts the session that the app holds.
    server.reset();
    if (when === "before it starts") {
      // Without its tokens the next start finds just the copies of a session that is over.
      await app.storage.deleteItem("jwt_token");
      await app.storage.deleteItem("refresh_token");
      app = await startApp(server.url, app.storage);
    } else void app.login.loadUser({ ignoreErrors: false }).catch(() => undefined);
    // The call above isn't awaited, so while the app runs this is registered before the server's
    // refusal can arrive.
    const forget = vi.fn<() => void>();
    app.accountData.onClear(forget);
    // Of all keys just this one may remain; the copies and the devices' tokens must go.
    await vi.waitFor(async () => expect(await app.storage.keys()).toEqual(["kestrin_account"]));
    expect(forget).toHaveBeenCalledOnce();
  },
);

// The same person finds their layout again after an expiry, but for somebody else it must be gone.
// So the layout can't be judged until it is known who comes next.
test.each<[AccountName, string | undefined]>([
  ["demo", "[1,2]"],
  ["viewer", undefined],
])("after an expiry %s finds the home layout of demo as %s", async (next, layout) => {
  const server = await startServer();
  const app = await startApp(server.url);
  await app.signIn();
  await vi.waitFor(() => expect(app.login.state.getState().user).toBeDefined());
  await app.storage.setItem("ks_home_layout", "[1,2]");

  server.reset();
  // The refusal is expected and swallowed. What counts is the expired state that it leads to.
  await app.login.loadUser({ ignoreErrors: false }).catch(() => undefined);
  await vi.waitFor(() =>
    expect(app.login.state.getState()).toMatchObject({ userLoaded: false, hasExpired: true }),
  );
  await app.signIn(next);
  expect(await app.storage.getItem("ks_home_layout")).toBe(layout);
});

test("who is there stands in a copy while the server can't tell", async () => {
  const server = await startServer();
  const before = await startApp(server.url);
  await before.signIn();
  await vi.waitFor(async () => expect(await before.storage.keys()).toContain("kestrin_user_cache"));
  // The server answers the question for the user with HTML, so the second start has nothing but
  // the stored copy to go by.
  server.trouble.requests({ path: "/api/auth/user", html: true });
  const { login } = await startApp(server.url, before.storage);
  await vi.waitFor(() => expect(login.state.getState().user?.email).toBe(ACCOUNTS.demo.email));
});

test("a full phone lets people in, says once that it can't keep that, and shows nobody from before", async () => {
  const { url } = await startServer();
  const entries = inMemory();
  // Leaves a complete session of "admin" in `entries`, from when there was room. It must not come
  // back later.
  await (await startApp(url, new OvSecureStorage(entries))).signIn("admin");
  // Writes that store a value fail, while those that just delete pass: `{ a: "x" }` throws, `{ a:
  // undefined }` goes through.
  const isFull = (items: object) => Object.values(items).some((value) => value !== undefined);
  const full = {
    ...entries,
    setAll: async (items: Record<string, string | undefined>) => {
      if (isFull(items)) throw new DOMException("No room", "QuotaExceededError");
      return entries.setAll(items);
    },
  };
  const app = await startApp(url, new OvSecureStorage(full));
  await app.signIn();
  // Gives the app new tokens to store, which fails again, yet the notification must not appear a
  // second time.
  await app.client.refreshJwtToken();
  expect(app.login.state.getState().user?.email).toBe(ACCOUNTS.demo.email);
  expect(app.overlay.showErrorNotification).toHaveBeenCalledOnce();
  // A further start finds no token at all: the one of "admin" was deleted and that of "demo" could
  // not be stored.
  expect((await startApp(url, new OvSecureStorage(full))).client.getAccessToken()).toBeUndefined();
});

test("a phone that is too full to forget anything signs people out all the same", async () => {
  const entries = inMemory();
  const app = await startApp((await startServer()).url, new OvSecureStorage(entries));
  await app.signIn();
  // Replaced after the sign-in, so the tokens did get stored. Unlike in the test above, deleting
  // fails too.
  entries.setAll = async () => {
    throw new DOMException("No room", "QuotaExceededError");
  };
  // Must resolve although storage refuses every change. The state and the client's token have to
  // be cleared regardless.
  await app.login.logout();
  expect(app.login.state.getState().userLoaded).toBe(false);
  expect(app.client.getAccessToken()).toBeUndefined();
});
