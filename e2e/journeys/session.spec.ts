/*
 * Follows a session to its end by sign-out, suspension or expiry, also across several windows and
 * without a network. What stays in the browser is judged by readDeviceStorage. Where a test looks
 * for leftovers of the dashboard, it mostly waits first until they have been stored, since their
 * absence would otherwise prove nothing. The simulator supplies the trouble, the people and the
 * clock that decides when a token is too old.
 */
import { ACCOUNTS, DEMO_PASSWORD } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { readDeviceStorage } from "../deviceStorage";
import { expect, gate, openAs, signIn, test } from "../journey";

/**
 * In milliseconds, the unit of the simulator's clock.
 */
const hour = 3_600_000;
const dashboard = (page: Page) => page.getByText("Factory floor");
const reason = (page: Page) => page.getByRole("alert");

test("a sign-out leaves nothing of the account in the browser", async ({ page, simulator }) => {
  const { demo } = simulator.world.people.demo;
  // A set, as one token goes with many requests. The header consists of a scheme and the token,
  // and only the second word is kept; requests without the header add nothing.
  const tokens = new Set<string>();
  page.on("request", (request) => {
    const [, token] = request.headers()["x-authorization"]?.split(" ") ?? [];
    if (token) tokens.add(token);
  });
  await openAs(page, "demo");
  await expect(dashboard(page)).toBeVisible();
  const traces = [...tokens, demo.id, demo.email, "Dana", "Factory floor"];
  await expect.poll(() => readDeviceStorage(page)).toContain("Factory floor");
  const before = await readDeviceStorage(page);
  // Lists the traces that are missing before the sign-out, and there must be none. Only then does
  // their absence afterwards say something.
  expect(traces.filter((trace) => !before.includes(trace))).toEqual([]);

  await page.getByRole("link", { name: "More" }).click();
  await page.getByRole("button", { name: "Log out" }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  await expect(page).toHaveURL("/login");
  const after = await readDeviceStorage(page);
  expect(traces.filter((trace) => after.includes(trace))).toEqual([]);
  // A JSON Web Token starts with these letters, so this also finds one that no request has
  // carried.
  expect(after).not.toContain("eyJ");
  expect(after).not.toContain("no key opens");

  // Nor does the back button lead to it.
  await page.goBack();
  await expect(page.getByLabel("Email")).toBeVisible();
});

test("a sign-out, and whoever comes after it, holds in every window", async ({ page, context }) => {
  await openAs(page, "demo");
  const other = await context.newPage();
  await other.goto("/more");
  await expect(other.getByRole("button", { name: "Dana Meyer" })).toBeVisible();
  // Even if people choose to stay because of unsaved text.
  page.on("dialog", (question) => question.dismiss());
  await page.getByRole("link", { name: "Devices" }).click();
  await page.getByRole("button", { name: "New group" }).click();
  await page.getByRole("dialog").getByRole("textbox").first().fill("Night shift");
  // One window is only starting: it has read the session, and still waits for its texts.
  const starting = await context.newPage();
  // Holds the language file back until texts.open(), so this window is still half started when
  // another one signs out.
  const texts = gate();
  await starting.addInitScript(() => Object.defineProperty(navigator, "languages", { value: ["hi"] }));
  await starting.route("**/assets/hi-*.js", (route) => texts.opened.then(() => route.continue()));
  // Listens before the navigation that sets off the request.
  await Promise.all([starting.waitForRequest("**/assets/hi-*.js"), starting.goto("/devices")]);
  // The call to the server fails, so the sign-out has to reach the other windows within the
  // browser.
  await other.route("**/auth/logout", (route) => route.abort());

  await other.getByRole("button", { name: "Log out" }).click();
  await other.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  await expect(page.getByLabel("Email")).toBeVisible();
  // Let go only after the first window has shown the sign-in form, so the late starter finishes
  // with a session that is already over.
  texts.open();
  await expect(starting).toHaveURL(/login/);
  await starting.close();
  expect(await readDeviceStorage(page)).not.toContain("Factory floor");
  // Only this window signs in. The other has to follow by itself, and with the new account.
  await signIn(page, ACCOUNTS.viewer.email, DEMO_PASSWORD);
  // Neither begins on the page that the other person was on.
  for (const window of [page, other]) await expect(window).toHaveURL("/home");
  await other.getByRole("link", { name: "More" }).click();
  await expect(other.getByRole("button", { name: ACCOUNTS.viewer.email })).toBeVisible();
});

test("a sign-out that the end of the app cuts off is made up for by the next start", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo", "/more");
  // The answer would take a minute, and the page is left long before, as if the app had been
  // closed in the middle.
  simulator.trouble.requests({ path: "/api/auth/logout", delay: 60_000, times: 1 });
  await page.getByRole("button", { name: "Log out" }).click();
  const asked = page.waitForRequest(/auth\/logout/);
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  await asked;
  await page.goto("/more");
  const account = page.getByRole("button", { name: "Dana Meyer" });
  // Waits for either the account or the sign-in form. A count of 0 straight after loading could
  // merely mean that nothing is drawn yet.
  await account.or(page.getByLabel("Email")).waitFor();
  expect(await account.count()).toBe(0);
  expect(await readDeviceStorage(page)).not.toContain("eyJ");
});

test("a sign-out without network reaches the web application at the next start", async ({
  page,
  simulator,
}) => {
  // Storage belongs to an origin, so the web application's entry is read inside a frame that loads
  // it. Each call adds a fresh frame. If there is no frame content the result is undefined, which
  // toBeNull doesn't accept as signed out.
  const webSession = async () => {
    const frame = await page.evaluateHandle(async () => {
      const frame = Object.assign(document.createElement("iframe"), { src: "http://localhost:4600/web" });
      await new Promise((resolve) => document.body.appendChild(frame).addEventListener("load", resolve));
      return frame;
    });
    return (await frame.contentFrame())?.evaluate(() => localStorage.getItem("kestrin_session"));
  };
  await openAs(page, "demo", "/web?path=%2Frooms");
  await expect.poll(webSession).toContain("eyJ");

  await page.goto("/more");
  await page.getByRole("button", { name: "Log out" }).click();
  simulator.trouble.requests({ drop: true });
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  await expect(page).toHaveURL("/login");
  // Ends the running app before the line is repaired, so that only the next start can make up for
  // the sign-out.
  await page.goto("about:blank");

  simulator.trouble.clear();
  await page.goto("/login");
  await expect.poll(webSession).toBeNull();
});

test("a suspended account is out with its next call, and doesn't come in again", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo");
  await expect.poll(() => readDeviceStorage(page)).toContain("Factory floor");
  // Leaves the app before the suspension, so that it starts again with stored data and an account
  // that is refused.
  await page.goto("about:blank");
  simulator.world.people.demo.demo.suspended = true;
  await page.goto("/home");
  const suspended = "Your access has been suspended. Ask your company administrator.";
  // Until then the home page reports its own refused calls.
  await page.waitForURL(/login/);
  // Given as a list, the text must belong to the one and only alert.
  await expect(reason(page)).toHaveText([suspended]);
  await expect.poll(() => readDeviceStorage(page)).not.toContain("Factory floor");

  // The wait begins before the sign-in, since the home page may show only briefly before the
  // refusal.
  const isIn = page.waitForURL("/home");
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await isIn;
  await page.waitForURL(/login/);
  await expect(reason(page)).toHaveText([suspended]);
});

/** Holds ten calls back until the test lets them go. */
const holdTenCalls = async (page: Page, word: string) => {
  // The promise runs its callback at once, so the empty function is already replaced by the real
  // one when it is returned.
  let letGo = () => {};
  const free = new Promise<void>((resolve) => (letGo = resolve));
  const held: string[] = [];
  await page.route("**/forward/**", async (route) => {
    held.push(route.request().url());
    await free;
    await route.continue();
  });
  // Types a new search text and waits until it has caused a call. One text may cause several, so
  // fewer than ten texts can do.
  for (let number = 1; held.length < 10; number++) {
    const before = held.length;
    await page.getByRole("searchbox").fill(`${word} ${number}`);
    await expect.poll(() => held.length).toBeGreaterThan(before);
  }
  return letGo;
};

test("a token that expires under ten calls is renewed unnoticed; a session that ends under them is told once", async ({
  page,
  simulator,
}) => {
  await openAs(page, "demo", "/more");
  let letGo = await holdTenCalls(page, "pump");
  // Three hours outlast the token but not the session, so the held calls must get through with a
  // renewed one.
  simulator.clock.advance(3 * hour);
  letGo();
  await page.getByRole("searchbox").fill("pump");
  await expect(page.getByRole("button", { name: "Boiler pump" })).toBeVisible();
  await expect(reason(page)).toHaveCount(0);

  // The first hold stays open for good. This one adds a newer route, which Playwright asks first.
  letGo = await holdTenCalls(page, "fan");
  // Eight days end the session as well. All the held calls are refused, yet there may be just one
  // alert.
  simulator.clock.advance(8 * 24 * hour);
  letGo();
  await expect(reason(page)).toHaveText(["Your sign-in has ended. Sign in again."]);
  await signIn(page, ACCOUNTS.demo.email, DEMO_PASSWORD);
  // The same person returns to the page they were on, unlike somebody else, who starts at the home
  // page.
  await expect(page).toHaveURL("/more");
  await expect(page.getByRole("button", { name: "Dana Meyer" })).toBeVisible();
});
