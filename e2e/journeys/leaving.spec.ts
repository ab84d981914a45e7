import { ACCOUNTS, DEMO_PASSWORD, startSimulator } from "@kestrin/simulator";
import type { Page, Request } from "@playwright/test";
import { readDeviceStorage } from "../deviceStorage";
import { expect, openAs, signIn, test } from "../journey";
import { findInMemory } from "../pageMemory";
import { allStops, type Stop } from "../walk/stops";
import { goWithin, watch } from "../walk/visit";

test.use({ actionTimeout: 30_000 });

const everyFeature = allStops.filter(({ who, name }) => who === "demo" && !/^\/login|\/config\//.test(name));
/** Between them they fill each kind of store: copies, designs, capabilities, channel names, live values. */
const someFeatures = allStops.filter(({ name }) =>
  ["/alarms", "/appView/:id", "/devices/device/:id/control"].includes(name),
);

/**
 * Added to every name that a server sends before people leave, so that such a name can be found wherever it is left.
 */
const mark = "†";
const markNames = (page: Page) =>
  page.evaluateHandle((sign) => {
    const plain = window.fetch.bind(window);
    window.fetch = async (...request) => {
      const response = await plain(...request);
      if (!response.ok || !response.headers.get("content-type")?.includes("json")) return response;
      // It is the same for everybody, and may stay.
      if (response.url.endsWith("/entitlements/catalog")) return response;
      const names = /("(?:name|label|title|deviceName)":"[^"\\]+)"/g;
      return new Response((await response.text()).replaceAll(names, `$1${sign}"`) || null, response);
    };
    return () => void (window.fetch = plain);
  }, mark);

const tokenOf = (request: Request) => {
  const headers = request.headers();
  return headers["x-ov-token"] ?? headers["x-authorization"]?.slice("Bearer ".length);
};

// A single journey, so that every feature is visited only once. The change of site comes first, because it clears the
// least: what remains of that visit is still there for the sign-out to remove.
test("a change of site, a sign-out and a change of server leave nothing in a store, a stream or a timer", async ({
  page,
  simulator: { world },
}) => {
  test.setTimeout(400_000);
  const button = (name: string | RegExp, within = page.locator("body")) =>
    within.getByRole("button", { name });
  const { atRest } = watch(page, (url) => /\/(api|assets)\//.test(url));
  const streams = new Set<unknown>();
  page.on("websocket", (socket) => {
    streams.add(socket);
    socket.on("close", () => streams.delete(socket));
  });
  const calls: Request[] = [];
  page.on("request", (request) => request.url().includes("/api/") && calls.push(request));
  const device = world.devices.named("KC8-1001")!.record.id;

  /** Returns the calls that the app made by itself after it had left. */
  const leaveAfter = async (stops: readonly Stop[], leave: () => Promise<void>) => {
    const marking = await markNames(page);
    for (const path of [...stops.map((stop) => stop.pathIn(world)), "/devices"]) {
      await goWithin(page, path);
      await atRest();
    }
    await page.getByRole("searchbox").fill(`unheard of${mark}`);
    await expect(page.getByText("No matches")).toBeVisible();
    expect(await readDeviceStorage(page)).toContain(mark);
    await marking.evaluate((stop) => stop());
    await goWithin(page, "/more");
    await atRest();
    const [formerStreams, formerToken] = [[...streams], calls.map(tokenOf).findLast(Boolean)];
    expect(formerStreams).not.toEqual([]);

    await leave();
    await atRest();
    // Right away, because loaded data is dropped by itself after some minutes. It is repeated, because React still
    // releases the last pages, and the new site may be asked for what people have pinned in the former one.
    await expect.poll(() => findInMemory(page, [mark, device])).toEqual([]);
    expect(await readDeviceStorage(page)).not.toContain(mark);
    await expect.poll(() => formerStreams.filter((stream) => streams.has(stream))).toEqual([]);

    calls.length = 0;
    await page.clock.fastForward("30:00");
    await atRest();
    const isFormer = (call: Request) => tokenOf(call) === formerToken || call.url().includes(device);
    expect(calls.filter(isFormer).map((call) => call.url())).toEqual([]);
    return calls.map((call) => call.url());
  };
  const expectNobodyStored = async () => {
    const kept = await readDeviceStorage(page);
    const { id, email } = world.people.demo.demo;
    expect([id, email, device].filter((trace) => kept.includes(trace))).toEqual([]);
  };

  await page.clock.install();
  await openAs(page, "demo");

  await test.step("a change of site", async () => {
    await leaveAfter(everyFeature, async () => {
      await button(/^Harbour plant/).click();
      await button(/^Hill warehouse/, page.getByRole("dialog")).click();
      await expect(page).toHaveURL("/home");
    });
    await button("Leave").click();
    await expect(button("Leave")).toBeHidden();
  });

  await test.step("a sign-out", async () => {
    const later = await leaveAfter(someFeatures, async () => {
      await button("Log out").click();
      await button("Log out", page.getByRole("alertdialog")).click();
      await expect(page).toHaveURL("/login");
    });
    expect(later).toEqual([]);
    await expectNobodyStored();
  });

  await test.step("a change of server", async () => {
    await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
    await expect(page).toHaveURL("/home");
    const other = await startSimulator({ seed: 2 });
    const secret = other.world.signIn.qrSecret(other.world.people.demo.viewer);
    const link = new URLSearchParams({ secret, uri: `http://localhost:${other.port}` });
    await leaveAfter(someFeatures, async () => {
      await goWithin(page, `/api/noauth/qr?${link}`);
      await button("Sign in").click();
      await expect(page).toHaveURL("/home");
    });
    await expectNobodyStored();
    await other.stop();
  });
});
