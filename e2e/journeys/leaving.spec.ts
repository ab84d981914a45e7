import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { readDeviceStorage } from "../deviceStorage";
import { expect, openAs, signIn, test } from "../journey";
import { allStops } from "../walk/stops";
import { watch } from "../walk/visit";

test.use({ reducedMotion: "reduce" });

/** As a tap does it: all that the app holds in memory stays. */
const goWithin = async (page: Page, path: string) => {
  await page.evaluate((to) => {
    history.pushState(null, "", to);
    dispatchEvent(new PopStateEvent("popstate"));
  }, path);
};

const stops = allStops.filter(({ who, name }) => who === "demo" && !/^\/login|\/config\//.test(name));

/** Put on every name that a server gives before the sign-out, so that it is known wherever it turns up. */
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

test("after a visit to every feature, a sign-out leaves nothing in a store, a stream, a timer or a page", async ({
  page,
  simulator: { world },
}) => {
  test.setTimeout(400_000);
  // A worker goes with its page, and what it has asked for is never heard of again.
  const { atRest } = watch(page, (url) => /\/(api|assets)\//.test(url) && !/worker-/i.test(url));
  const visitAll = async () => {
    for (const stop of stops) {
      await goWithin(page, stop.pathIn(world));
      await atRest();
    }
  };
  const streams = new Set<unknown>();
  page.on("websocket", (socket) => {
    streams.add(socket);
    socket.on("close", () => streams.delete(socket));
  });

  await page.clock.install();
  await openAs(page, "demo");
  const marking = await markNames(page);
  await visitAll();
  expect(await readDeviceStorage(page)).toContain(mark);
  await marking.evaluate((stop) => stop());
  await goWithin(page, "/more");
  await page.getByRole("button", { name: "Log out" }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  await expect(page).toHaveURL("/login");
  await atRest();

  const kept = await readDeviceStorage(page);
  const { id, email } = world.people.demo.demo;
  const traces = [mark, id, email, world.devices.named("KC8-1001")!.record.id];
  expect(traces.filter((trace) => kept.includes(trace))).toEqual([]);
  await expect.poll(() => streams.size).toBe(0);

  const asked: string[] = [];
  page.on("request", (request) => request.url().includes("/api/") && asked.push(request.url()));
  await page.clock.fastForward("01:00:00");
  await atRest();
  expect(asked).toEqual([]);

  // What was left in memory would show for a moment, until the server has answered.
  const seen = await page.evaluateHandle((sign) => {
    const found = new Set<string>();
    const look = () => {
      for (const line of document.body.innerText.split("\n"))
        if (line.includes(sign)) found.add(`${location.pathname}: ${line}`);
    };
    const changes = { subtree: true, childList: true, characterData: true };
    new MutationObserver(() => document.body.textContent.includes(sign) && look()).observe(
      document.body,
      changes,
    );
    return found;
  }, mark);
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await expect(page).not.toHaveURL("/login");
  await visitAll();
  expect(await seen.evaluate((found) => [...found])).toEqual([]);
});
