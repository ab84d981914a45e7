import { comeBack, expect, openAs, test } from "../journey";
import { goWithin, watch } from "../walk/visit";

const hour = 3_600_000;

/** Pages that show a state, each with what it asks for that. */
const questions = {
  "/alarms": "/api/alarms/list",
  "/quickControls": "/api/devices",
  "/devicesPage": "/api/entitiesQuery/count",
  "/panels": "/api/devices",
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
  const { atRest } = watch(page);
  const asked: string[] = [];
  page.on("request", (request) => {
    const { pathname } = new URL(request.url());
    // Names are kept for the time without the cloud, whatever page is open.
    if (!pathname.endsWith("/channels")) asked.push(pathname);
  });
  const isAsked = (path: string) => asked.some((one) => one.includes(path));
  await openAs(page, "demo", "/more");
  for (const [path, question] of Object.entries(questions)) {
    await goWithin(page, path);
    await expect.poll(() => isAsked(question), path).toBe(true);
    await atRest();
    if (path !== "/homeSecurity") {
      asked.length = 0;
      await comeBack(page, 5000);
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

  await goWithin(page, "/panels");
  await atRest();
  const online = await page.getByText("Online", { exact: true }).count();
  expect(online).toBeGreaterThan(0);
  world.panels.hub.device.disconnect();
  await comeBack(page, hour);
  await expect(page.getByText("Online", { exact: true })).toHaveCount(online - 1);
});

const outages = {
  "the cloud": { gone: ["/api", "/brand"], pages: ["/quickControls", "/panels", "/alarms", "/homeSecurity"] },
  "the brand's backend": { gone: ["/brand"], pages: ["/alarms", "/homeSecurity", "/cameras"] },
  "the platform": { gone: ["/api"], pages: ["/deviceList", "/environment"] },
} as const;

const firstQuestions = { ...questions, "/deviceList": "/api/entitiesQuery/find" };

for (const [server, { gone, pages }] of Object.entries(outages))
  test(`an hour without ${server}: a page tells its age once, and says of nothing that it is well`, async ({
    page,
    simulator: { trouble },
  }) => {
    const { atRest } = watch(page);
    await openAs(page, "demo", "/more");
    for (const path of pages) {
      const answered = page.waitForResponse(
        (response) =>
          response.url().includes(firstQuestions[path]) &&
          // The app asks this by itself after its start.
          !response.request().postData()?.includes("ks_pair"),
      );
      await goWithin(page, path);
      await answered;
      await atRest();
      for (const path of gone) trouble.requests({ path, drop: true });
      await comeBack(page, hour);
      const age = page.getByText(/^Last known at/);
      await expect(age, path).toHaveCount(1);
      await expect(page.getByText(/^(Online|All clear)$/)).toHaveCount(0);
      trouble.clear();
      await comeBack(page, hour);
      await expect(age, `${path} again`).toHaveCount(0);
    }
  });

test("a smoke alarm shows by itself while security is off", async ({ page, simulator: { world } }) => {
  await page.clock.install();
  await openAs(page, "demo", "/homeSecurity");
  const home = page.getByRole("region", { name: "Harbour house" });
  await expect(home).toContainText("Smoke detector All clear");
  world.security.guardOf(world.homes.named("Harbour house")!).trip("Smoke detector");
  await page.clock.fastForward(10_000);
  await expect(home).not.toContainText("Smoke detector All clear");
});
