/*
 * Checks that pages don't present old data as current. The tests load a page, change the world or
 * cut off a server, and let time pass with comeBack or the page's clock. Then they look at which
 * requests went out or which words are on the screen. Most go from page to page within one running
 * app through turnTo, and use atRest to let loading finish before they judge.
 */
import type { Page } from "@playwright/test";
import { comeBack, expect, openAs, test } from "../journey";
import { goWithin, watch } from "../walk/visit";

const hour = 3_600_000;

/** Requests to a device that is offline take long, so they aren't waited for. */
const isAwaited = (url: string) => !url.includes("/rpc/");

/** Opens another page, and waits until it has replaced the former one. */
const turnTo = async (page: Page, path: string) => {
  // The mark sits on the old main element. Once no marked one is left, what later steps find
  // belongs to the new page, even if both show the same texts.
  await page.locator("main").evaluate((main) => main.setAttribute("data-left", ""));
  await goWithin(page, path);
  await expect(page.locator("main[data-left]")).toHaveCount(0);
};

/** Pages that show a state, each with the request that it loads that with and that nothing in the background uses. */
const pages = {
  "/alarms": "/api/alarms/list",
  "/quickControls": "/api/devices?status=all&pageSize=300",
  "/devicesPage": "/api/entitiesQuery/count",
  "/panels": "/api/entitiesQuery/find",
  "/cameras": "/api/cameras",
  "/homeSecurity": "/api/home-security",
  "/places": "/api/estate",
  "/environment": "/values/timeseries",
  "/production": "/api/user/settings",
  "/workOrders": "/api/maintenance",
  "/insights": "/api/insights",
  "/fleet/alerts": "/api/fleet/alerts",
  "/company/people": "/api/company/users",
} as const;

test("who comes back after an hour sees what is so now, and after a moment nothing is asked", async ({
  page,
  simulator: { world },
}) => {
  // Watching starts before the app is opened, so requests from the very first page are counted
  // too.
  const { atRest } = watch(page, isAwaited);
  const asked: string[] = [];
  page.on("request", (request) => asked.push(request.url()));
  const isAsked = (path: string) => asked.some((one) => one.includes(path));
  await openAs(page, "demo", "/more");
  for (const [path, question] of Object.entries(pages)) {
    await turnTo(page, path);
    // The list isn't emptied before turning to the page, so a request sent early also counts here.
    // The checks below start from an emptied list.
    await expect.poll(() => isAsked(question), path).toBe(true);
    await atRest();
    if (path !== "/homeSecurity") {
      asked.length = 0;
      await comeBack(page, 5000);
      // A short pause gives an unwanted request time to appear. Without it, the empty list could
      // simply mean that nothing had been sent yet.
      await page.waitForTimeout(100);
      expect(
        asked.filter((one) => one.includes(question)),
        `${path} after a moment`,
      ).toEqual([]);
    }
    asked.length = 0;
    await comeBack(page, hour);
    await expect.poll(() => isAsked(question), `${path} after an hour`).toBe(true);
  }

  await turnTo(page, "/panels");
  await atRest();
  // The count is taken before the hub panel's device is disconnected, so the last line can ask for
  // exactly one fewer: with 4 online before, 3 must remain.
  const online = await page.getByText("Online", { exact: true }).count();
  expect(online).toBeGreaterThan(0);
  world.panels.hub.device.disconnect();
  await comeBack(page, hour);
  await expect(page.getByText("Online", { exact: true })).toHaveCount(online - 1);
});

/** Words that need current data. */
const calm =
  /^(On|Off|Online|Live|Open|Closed|Running|Stopped|Moving now|Good|All clear|All reporting)$|^0(\.0+)? ?(W|kW|kWh|L|kL|%|km\/h)$/i;

/**
 * For each server that can fail: the paths that stop working, the way they fail, and the pages to
 * look at meanwhile. A dropped request gets no answer, whereas a 503 is an answer that carries an
 * error.
 */
const outages = {
  "the cloud": {
    gone: ["/api", "/brand"],
    how: { drop: true },
    pages: ["/quickControls", "/panels", "/alarms", "/homeSecurity"],
  },
  "the brand's backend": {
    gone: ["/brand"],
    how: { drop: true },
    pages: ["/home", "/alarms", "/homeSecurity", "/cameras", "/operations"],
  },
  // A gateway answers for it.
  "the platform": { gone: ["/api"], how: { status: 503 }, pages: ["/deviceList", "/environment", "/energy"] },
};

// Makes one test for each entry of outages, so a failure names the server concerned.
for (const [server, { gone, how, pages }] of Object.entries(outages))
  test(`an hour without ${server}: a page tells its age once, and says of nothing that it is well`, async ({
    page,
    simulator: { trouble },
  }) => {
    const { atRest } = watch(page, isAwaited);
    await openAs(page, "demo", "/more");
    for (const path of pages) {
      await turnTo(page, path);
      await atRest();
      // The page has loaded in full by now, so it has earlier data to show. The inner path is a
      // server path and hides the page's path only within this loop.
      for (const path of gone) trouble.requests({ path, ...how });
      await comeBack(page, hour);
      const age = page.getByText(/^Last known at/);
      // Exactly one: none would hide that the data is old, and several would mean that parts of
      // the page each tell it.
      await expect(age, path).toHaveCount(1);
      await expect(page.getByText(/^(Online|All clear)$/)).toHaveCount(0);
      trouble.clear();
      // With the rules cleared, another hour away makes the page load anew, and the note about age
      // has to go. This also leaves the next page a working start.
      await comeBack(page, hour);
      await expect(age, `${path} again`).toHaveCount(0);
    }
  });

test("a smoke alarm shows by itself while security is off", async ({ page, simulator: { world } }) => {
  // The clock is installed before the page opens, because timers that the page starts earlier
  // couldn't be moved forward.
  await page.clock.install();
  await openAs(page, "demo", "/homeSecurity");
  const home = page.getByRole("region", { name: "Harbour house" });
  await expect(home).toContainText("Smoke detector All clear");
  world.security.guardOf(world.homes.named("Harbour house")!).trip("Smoke detector");
  // Nothing is clicked or reloaded: ten seconds of the page's own time must be enough for the
  // alarm to show.
  await page.clock.fastForward(10_000);
  await expect(home).not.toContainText("Smoke detector All clear");
});

test("devices that fell silent days ago are nowhere on, off, at 0 or well", async ({ page, simulator }) => {
  const { world, clock } = simulator;
  const idOf = (name: string) => world.devices.named(name)!.record.id;
  const pages = [
    `/devices/device/${idOf("KC8-1001")}`,
    `/devices/device/${idOf("KC8-1001")}/control`,
    `/panels/${world.panels.hub.id}`,
    ...[
      "/devices",
      "/quickControls",
      "/panels",
      "/places",
      "/energy",
      "/water",
      "/environment",
      "/production",
    ],
    ...["/fleet", "/fleet/alerts"],
  ];
  // Three days before the simulator's present, 259,200,000 ms, and done before the app opens, so
  // no page has seen these devices online.
  for (const device of world.devices.all.values()) device.disconnect(clock.now() - 3 * 24 * hour);
  const { atRest } = watch(page, isAwaited);
  await openAs(page, "demo", "/more");
  const linesOf = async () => (await page.locator("main").innerText()).split("\n").map((line) => line.trim());
  for (const path of pages) {
    await turnTo(page, path);
    // A main element without text still gives one line, since splitting an empty text yields one
    // entry. More than one line therefore means that content has arrived.
    await expect.poll(async () => (await linesOf()).length, path).toBeGreaterThan(1);
    await atRest();
    // Each line is judged with the one after it: "Online" followed by "0" is let through, while
    // "Online" followed by a device's name is reported as a claim.
    const lines = await linesOf();
    // "Online 0" is a count.
    const claims = lines.filter((line, at) => calm.test(line) && lines[at + 1] !== "0");
    expect(claims, path).toEqual([]);
  }
  await expect(page.getByText(/^0 of \d+ reporting$/)).toBeVisible();
});
