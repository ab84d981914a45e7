/*
 * Drives the app in a browser against the simulator of the test fixture and, in several tests,
 * against a second simulator that plays a foreign server. startStranger wraps that second server's
 * fetch handler and listens to the page's websockets, so its heard list holds what the page has
 * told it, as plain text that a test can search. Tests that start such a server stop it as their
 * last step. The rest follow links that are opened in the app, and markup that is put into a page.
 */
import { ACCOUNTS, startSimulator } from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { expect, openAs, test } from "../journey";

/** Another server, and every request to it. */
const startStranger = async (page: Page) => {
  const server = await startSimulator();
  const heard: string[] = [];
  const { http } = server.world;
  const answer = http.fetch;
  // The request is cloned because a body can be read just once, and the real handler still needs
  // it. Address, header values and body become one string, so a later search finds a token
  // wherever it was put.
  http.fetch = async (request, ...rest) => {
    heard.push([request.url, ...request.headers.values(), await request.clone().text()].join("\n"));
    return answer(request, ...rest);
  };
  // What is sent over an open websocket doesn't pass through fetch, so frames are recorded here.
  // The port tells this server's sockets from the app's own.
  page.on("websocket", (socket) => {
    if (socket.url().includes(`:${server.port}/`))
      socket.on("framesent", ({ payload }) => heard.push(payload.toString()));
  });
  return { ...server, host: `localhost:${server.port}`, heard };
};

test("a link to another server asks first, and that server never gets a token of this one", async ({
  page,
}) => {
  const tokens = new Set<string>();
  // Listens before the page opens, so tokens of the first requests count too. "Bearer abc" is kept
  // as "abc", which also matches where the token is sent without that word.
  page.on("request", (request) => {
    const token = request.headers()["x-authorization"];
    if (token && request.url().includes("localhost:4600")) tokens.add(token.slice("Bearer ".length));
  });
  await openAs(page, "demo", "/more");
  await expect(page.getByRole("button", { name: "Dana Meyer" })).toBeVisible();

  const stranger = await startStranger(page);
  const { signIn, people } = stranger.world;
  const uri = `http://${stranger.host}/api/noauth/qr?secret=${signIn.qrSecret(people.demo.viewer)}`;
  // URLSearchParams encodes the inner address, so its own question mark and secret stay inside the
  // one uri parameter.
  const link = `/api/noauth/qr?${new URLSearchParams({ secret: new URL(uri).searchParams.get("secret")!, uri })}`;
  await page.goto(link);
  await expect(page.getByRole("heading", { name: `Sign in at ${stranger.host}?` })).toBeVisible();
  await expect(page.getByText("You will be signed out of your own account first.")).toBeVisible();
  await page.getByRole("button", { name: "Cancel" }).click();
  await expect(page).toHaveURL("/home");
  // Asking alone must not contact the other server: after Cancel there is no request and no frame.
  expect(stranger.heard).toEqual([]);

  await page.goto(link);
  await page.getByRole("button", { name: "Sign in" }).click();
  await expect(page).toHaveURL("/home");
  await expect(page.getByText("Factory floor")).toBeVisible();
  await page.getByRole("link", { name: "More" }).click();
  await expect(page.getByRole("button", { name: ACCOUNTS.viewer.email })).toBeVisible();
  // Without a collected token the comparison below would pass on an empty set. The check for the
  // user request likewise proves that recording worked.
  expect(tokens.size).toBeGreaterThan(0);
  const told = stranger.heard.join("\n");
  expect(told).toContain("/api/auth/user");
  expect([...tokens].filter((token) => told.includes(token))).toEqual([]);
  expect(told).not.toContain(ACCOUNTS.demo.email);

  await page.getByRole("button", { name: "Log out" }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  await expect(page.getByText(stranger.host)).toBeVisible();
  await page.getByRole("button", { name: "Back to the KESTRIN server" }).click();
  await expect(page.getByText(stranger.host)).toBeHidden();
  await stranger.stop();
});

test("a link that is opened while working in another site signs in", async ({ page, simulator }) => {
  const { signIn, people } = simulator.world;
  await openAs(page, "demo", "/more");
  await page.getByRole("button", { name: /^Harbour plant/ }).click();
  await page
    .getByRole("dialog")
    .getByRole("button", { name: /^Hill warehouse/ })
    .click();
  // The change of site has to be finished before the link is opened, or the sign-in would start
  // from the first site.
  await expect(page.getByText("Working in Hill warehouse")).toBeVisible();
  await page.goto(`/api/noauth/qr?secret=${signIn.qrSecret(people.demo.viewer)}`);
  await page.getByRole("button", { name: "Sign in" }).click();
  await expect(page).toHaveURL("/home");
  await page.getByRole("link", { name: "More" }).click();
  await expect(page.getByRole("button", { name: ACCOUNTS.viewer.email })).toBeVisible();
});

test("no page of another server runs under the app's own address", async ({ page, app }) => {
  const stranger = await startStranger(page);
  const { http } = stranger.world;
  const answer = http.fetch;
  const script = "<script>document.title = 'Taken over'</script>";
  // Wraps the recording handler once more: the trap address gets a page with a script, and other
  // requests go on as before.
  http.fetch = async (request, ...rest) =>
    request.url.endsWith("/trap")
      ? new Response(script, { headers: { "content-type": "text/html" } })
      : answer(request, ...rest);
  await openAs(page, "demo");

  const trap = `${app}/forward/http/${stranger.host}/trap`;
  await page.goto(`/url/${encodeURIComponent(trap)}`);
  // The wait starts before the click, so a popup that opens at once isn't missed.
  const opened = page.waitForEvent("popup");
  await page.getByRole("button", { name: "Open in browser" }).click();
  const popup = await opened;
  // A negative title check passes at once on a page that is still empty, so the popup has to load
  // first.
  await popup.waitForLoadState();
  expect(popup.url()).toBe(trap);
  await expect(popup).not.toHaveTitle("Taken over");
  await stranger.stop();
});

test("nor does one that the browser has kept from a call of the app", async ({ page, app }) => {
  const stranger = await startStranger(page);
  // With max-age=3600 the browser may keep the answer for an hour and reuse it when the same
  // address is opened as a page.
  const headers = { "content-type": "text/html", "cache-control": "max-age=3600" };
  stranger.world.http.fetch = async () =>
    new Response("<script>document.title = 'Taken over'</script>", { headers });
  await page.goto(`/api/noauth/qr?${new URLSearchParams({ secret: "s", uri: `http://${stranger.host}` })}`);
  // finished() waits for the whole body, not just the headers, so the answer is complete before
  // the address is visited.
  const answered = page.waitForResponse(/\/api\/noauth\/qr\/s$/).then((reply) => reply.finished());
  await page.getByRole("button", { name: "Sign in" }).click();
  await answered;

  // A navigation that fails makes goto reject. That is an acceptable outcome here, since only the
  // title counts.
  await page.goto(`${app}/forward/http/${stranger.host}/api/noauth/qr/s`).catch(() => undefined);
  expect(await page.title()).not.toBe("Taken over");
  await stranger.stop();
});

test("no page of another server can frame the app", async ({ page, app }) => {
  const stranger = await startStranger(page);
  const headers = { "content-type": "text/html" };
  stranger.world.http.fetch = async () => new Response(`<iframe src="${app}/login"></iframe>`, { headers });
  await page.goto(`http://${stranger.host}`);
  // Frame 0 is the page itself and frame 1 the embedded one. Chromium gives a frame that it
  // refuses to show a chrome-error address.
  await expect.poll(() => page.frames()[1]?.url()).toMatch(/^chrome-error:/);
  await stranger.stop();
});

test("a link to a stranger's page names the host and waits", async ({ page }) => {
  await openAs(page, "demo");
  // The init script acts on documents loaded from now on, hence the goto after it. Instead of
  // opening a window, the address is written into the title, where the test can read it.
  await page.addInitScript(() => {
    window.open = (address) => ((document.title = `Opened ${String(address)}`), null);
  });
  // What stands before the @ is user information, so the host is stranger.example although
  // bank.example comes first.
  await page.goto(`/url/${encodeURIComponent("https://bank.example@stranger.example/win")}`);
  await expect(page.getByText("Open stranger.example?")).toBeVisible();
  expect(await page.title()).not.toContain("Opened");
  await page.getByRole("button", { name: "Open in browser" }).click();
  await expect(page).toHaveTitle(/Opened .*stranger.example\/win/);
});

test("a script that slips into a page as text of a server doesn't run", async ({ page }) => {
  await page.goto("/login");
  await page.evaluate(async () => {
    const text = `<img src="/nowhere.png" onerror="document.title = 'Taken over'">`;
    document.body.insertAdjacentHTML("beforeend", text);
    // Waits until the image has failed, because before that an inline handler would have had no
    // chance to run.
    await new Promise((resolve) => document.body.lastElementChild?.addEventListener("error", resolve));
  });
  await expect(page).not.toHaveTitle("Taken over");
});
