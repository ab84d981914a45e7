/*
 * Runs whole apps against a simulated server to check how a user enters another site, works there
 * and gets back home. Each test starts an app from the shared world, usually through
 * `inWarehouse`, then moves the clock, cuts the network or changes rights. The outcome is read
 * from two sides, the client's session and `app.site`, which must agree. Leaving a site often
 * happens after the triggering call has returned, so those checks poll with `vi.waitFor`.
 */
import { DEMO_PASSWORD } from "@kestrin/simulator";
import { expect, test, vi } from "vitest";
import { TakenBack } from "../device/Commands";
import { inMemory, OvSecureStorage } from "../storage/OvSecureStorage";
import { accessTokenEnds, brandForTests } from "./testing";

const world = brandForTests();

/**
 * Signs in, which starts in the plant, and enters the warehouse. The returned object adds both
 * sites to the app, so that a test can compare ids.
 */
const inWarehouse = async () => {
  const app = world.startApp();
  await app.signIn();
  const sites = await app.site.load();
  expect(sites).toMatchObject([
    { name: "Harbour plant", current: true },
    { name: "Hill warehouse", current: false },
  ]);
  const [plant, warehouse] = sites;
  await app.site.enter(warehouse!.id);
  return { ...app, plant: plant!, warehouse: warehouse! };
};
type App = Awaited<ReturnType<typeof inWarehouse>>;

/**
 * Taken from the client's session and not from `site.here`, so a test notices when the two drift
 * apart.
 */
const siteOf = ({ client }: Pick<App, "client">) => client.getAuthUser()?.customerId;
/**
 * Changes rights at the server only. The app keeps its token and learns of the change at its next
 * `load` or renewal. The user id comes from the current session, so call this while signed in.
 */
const closeWarehouse = ({ warehouse, client }: App) => {
  const { staff, sites } = world.simulator.world;
  const userId = client.getAuthUser()!.userId!;
  // People who manage the company may open every site.
  staff.setRole(userId, "member");
  sites.setGuest(warehouse.id, userId, false);
};

test("a user works in another site and comes back", async () => {
  const app = await inWarehouse();
  expect(app.site.here.getState()).toEqual({ id: app.warehouse.id, name: "Hill warehouse" });
  expect(siteOf(app)).toBe(app.warehouse.id);
  // `SiteSession` recognises a site's session by this missing refresh token.
  expect(app.client.getRefreshToken()).toBeUndefined();

  // `load` finds the same id under a new name and replaces `here`.
  await app.backend.patch(`/api/company/sites/${app.warehouse.id}`, { name: "Hill store" });
  await app.site.load();
  expect(app.site.here.getState()?.name).toBe("Hill store");

  expect(await app.site.goHome()).toBe(true);
  expect(siteOf(app)).toBe(app.plant.id);
  expect(app.client.getRefreshToken()).toBeDefined();
  expect(app.site.isActive()).toBe(false);
  expect(await app.storage.getItem("kestrin_home_session")).toBeUndefined();
  expect(app.overlay.showInfoNotification).not.toHaveBeenCalled();

  // The user has closed the list of sites before the answer came.
  await expect(app.site.enter(app.warehouse.id, () => false)).rejects.toBeInstanceOf(TakenBack);
  // The wish is checked after the grant arrives but before it is installed, so the client's token
  // was never exchanged.
  expect(siteOf(app)).toBe(app.plant.id);
});

test("an alarm of another site is acknowledged by somebody who stays where they are", async () => {
  const app = await inWarehouse();
  const { devices, alarms } = world.simulator.world;
  const alarm = alarms.raise("DEVICE", devices.named("KC8-1001")!.record, {
    type: "Tank is empty",
    severity: "CRITICAL",
  });
  // The warehouse answers that it doesn't know the alarm, so the call is repeated with a separate
  // client for the other site. The app's own client keeps its token.
  await app.site.whereverItIs((backend) => backend.post(`/api/alarms/${alarm.id}/ack`));
  expect(alarm.ackTs).not.toBeNull();
  expect(siteOf(app)).toBe(app.warehouse.id);
  // When no site knows the alarm, the first error is thrown again, hence the 404.
  const nowhere = app.site.whereverItIs((backend) => backend.post("/api/alarms/none/ack"));
  await expect(nowhere).rejects.toMatchObject({ status: 404 });
});

test("the site's token is renewed by the next request, the platform's or the brand's", async () => {
  const app = await inWarehouse();
  world.pass(accessTokenEnds);
  await app.client.getUserService().getUser();
  expect(siteOf(app)).toBe(app.warehouse.id);
  // The clock moves a second time because the first request has already brought a fresh token.
  world.pass(accessTokenEnds);
  await app.backend.get("/api/estate/outline");
  expect(siteOf(app)).toBe(app.warehouse.id);
  expect(app.expired).not.toHaveBeenCalled();
});

test("a site that is closed to the user ends at home, where nothing is done that was meant for it", async () => {
  const app = await inWarehouse();
  closeWarehouse(app);
  world.pass(accessTokenEnds);
  // Emptied in place, so that only requests sent after the closing are checked.
  app.sent.length = 0;
  // Renewal is refused for the warehouse and yields the home session instead. Sent with that, both
  // writes would land in the plant, so they have to fail.
  const saves = [
    app.backend.post("/api/rooms", { name: "Loading bay" }),
    app.client.put("/api/user/settings", { body: {} }),
  ];
  for (const { status } of await Promise.allSettled(saves)) expect(status).toBe("rejected");
  expect(app.sent.map(({ path }) => path)).not.toContain("/brand/api/rooms");
  expect(app.sent.map(({ path }) => path)).not.toContain("/api/user/settings");
  // The switch home runs from a timer after the renewal, so it may still be pending when the saves
  // have failed.
  await vi.waitFor(() => expect(app.site.isActive()).toBe(false));
  expect(siteOf(app)).toBe(app.plant.id);
  await vi.waitFor(() =>
    expect(app.overlay.showInfoNotification).toHaveBeenCalledWith(
      "Your site session ended. You are back in your own site.",
    ),
  );
  expect(app.expired).not.toHaveBeenCalled();
});

test("a closed site is left though its token still works", async () => {
  const app = await inWarehouse();
  closeWarehouse(app);
  // The clock stands still here: the list of sites, which no longer has the warehouse, is what
  // makes the app leave.
  await app.site.load();
  await vi.waitFor(() => expect(siteOf(app)).toBe(app.plant.id));
});

test("a restart goes on in the site, also without a network", async () => {
  const { storage, warehouse } = await inWarehouse();
  world.pass(accessTokenEnds);
  world.simulator.trouble.requests({ drop: true });
  // Starting a second app on the same storage plays the restart.
  const offline = world.startApp(storage);
  await offline.start();
  expect(offline.site.here.getState()).toMatchObject({ id: warehouse.id });
  expect(offline.expired).not.toHaveBeenCalled();

  world.simulator.trouble.clear();
  // True means that the kept home session has obtained a new token for the site.
  expect(await offline.site.recover()).toBe(true);
  expect(siteOf(offline)).toBe(warehouse.id);
});

test("a switch that fails on the way leaves the user at home", async () => {
  const app = world.startApp();
  await app.signIn();
  const [plant, warehouse] = await app.site.load();
  // Fails once only, so that putting the former session back doesn't meet the same error.
  world.simulator.trouble.requests({ path: "/api/system/info", times: 1, status: 500 });
  await expect(app.site.enter(warehouse!.id)).rejects.toThrow("Something went wrong");
  expect(siteOf(app)).toBe(plant!.id);
  expect(app.client.getRefreshToken()).toBeDefined();
  expect(app.site.isActive()).toBe(false);
  expect(await app.storage.getItem("kestrin_site")).toBeUndefined();
});

test("whoever signs out leaves the site, and the next user starts at home", async () => {
  const app = await inWarehouse();
  await app.client.logout();
  await vi.waitFor(() => expect(app.site.isActive()).toBe(false));
  await app.signIn("viewer");
  expect(await app.storage.getItem("kestrin_site")).toBeUndefined();
  // Recovery concerns sites only: with none active it returns false without asking the server.
  expect(await app.site.recover()).toBe(false);
});

test.each<[string, (app: App) => Promise<unknown>]>([
  ["a call that was refused", async () => undefined],
  ["a change of site under way", ({ site, warehouse }) => site.enter(warehouse.id)],
])("a sign-out in another site holds against %s", async (_, begin) => {
  const app = await inWarehouse();
  world.simulator.trouble.requests({ path: "/brand/api/company/sites", delay: 100 });
  // Not awaited, so that the sign-out overtakes the switch. The rejection is caught at once, or it
  // would count as unhandled.
  const late = begin(app).catch(() => undefined);
  await app.client.logout();
  await Promise.all([late, app.client.refreshJwtToken().catch(() => undefined)]);
  expect(app.client.getAccessToken()).toBeUndefined();
  // Nothing may remain, including the home session that a switch stores before it installs the new
  // token.
  await vi.waitFor(async () => expect(await app.storage.keys()).toEqual([]));
});

test("a sign-out from another site ends the user's own session at the server too", async () => {
  const app = world.startApp();
  await app.signIn();
  const own = app.client.getAccessToken();
  const [, warehouse] = await app.site.load();
  await app.site.enter(warehouse!.id);
  await app.site.endHome();
  // A plain request with the old token, since the app's client might renew its session and hide
  // the result.
  const reply = await fetch(`${world.simulator.url}/api/auth/user`, {
    headers: { "X-Authorization": `Bearer ${own}` },
  });
  expect(reply.status).toBe(401);
});

test("a new password leads back to the user's own site, in name too", async () => {
  const app = await inWarehouse();
  // The client now has a session with a refresh token, so `SiteSession` concludes that the site
  // was left.
  await app.client.changePassword(DEMO_PASSWORD, "Another-1-password");
  expect(siteOf(app)).toBe(app.plant.id);
  await vi.waitFor(() => expect(app.site.isActive()).toBe(false));
  expect(await app.storage.getItem("kestrin_home_session")).toBeUndefined();
});

test("wherever the app ends during a switch, the next start names its site, and has no copies of another", async () => {
  const app = await inWarehouse();
  await app.site.goHome();
  await app.backend.post("/api/company/sites", { name: "Pune plant" });
  const pune = (await app.site.load()).find(({ name }) => name === "Pune plant")!;
  const kept: Record<string, string>[] = [];
  const write = app.storage.setItems.bind(app.storage);
  // Copies the whole storage after each `setItems`, as if the app had ended at that moment.
  vi.spyOn(app.storage, "setItems").mockImplementation(async (items) => {
    await write(items);
    const entries = (await app.storage.keys()).map(async (key) => [key, (await app.storage.getItem(key))!]);
    kept.push(Object.fromEntries(await Promise.all(entries)) as Record<string, string>);
  });
  // Goes from home to the warehouse, on to Pune and home again, so a switch between two foreign
  // sites is covered too.
  for (const next of [app.warehouse, pune, undefined]) {
    await (next ? app.site.enter(next.id) : app.site.goHome());
    // Plays cached data that belongs to the site just entered.
    await app.storage.setItem("copy_told", siteOf(app)!);
  }

  const seen = new Set<string>();
  for (const entries of kept) {
    const next = world.startApp(new OvSecureStorage(inMemory(entries)));
    await next.start();
    const named = next.site.here.getState();
    expect(siteOf(next)).toBe(named?.id ?? app.plant.id);
    // After a restart the copy must match the session's site or be gone.
    expect([siteOf(next), undefined]).toContain(await next.storage.getItem("copy_told"));
    seen.add(named?.name ?? "home");
  }
  // Proves that the snapshots led to all three places; with none taken, the loop would pass
  // unnoticed. Capitals sort before "home".
  expect([...seen].toSorted()).toEqual(["Hill warehouse", "Pune plant", "home"]);
});
