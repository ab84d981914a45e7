/*
 * Drives the app in a real browser while the dashboard page in its iframe asks it for things: a
 * location, a scan, a photo, a call, a device set-up, a download. A request starts with a button
 * in the iframe or a message posted from it. The app acts or refuses, and the reply is read back
 * from an element of the iframe named after the action. Other journeys cover who may ask (foreign
 * frames, a covered page) and how the session, the wall display and the full screen behave around
 * the iframe.
 */
import { HOME_NETWORK, NEW_DEVICE } from "@kestrin/simulator";
import type { Frame, Page } from "@playwright/test";
import { expect, hangOnWall, openAs, test } from "../journey";
import { holdBeforeCamera } from "../qrCode";

/**
 * A frame locator is resolved anew at each use, so it still works after the iframe has been
 * removed and created again.
 */
const inside = (page: Page) => page.frameLocator("main iframe");
const ask = (page: Page, name: string) => inside(page).getByRole("button", { name, exact: true }).click();
/**
 * The dashboard's page writes each reply into the element whose id is the action's name, so
 * "getLocation" is read from #getLocation.
 */
const answer = (page: Page, action: string) => inside(page).locator(`#${action}`);

/**
 * Ends in the "On site" state, which holds the buttons that the journeys press. The last heading
 * is looked up in the app's own page, not in the iframe, so it also shows that the app took over
 * the state's title.
 */
const openOnSite = async (page: Page) => {
  await openAs(page, "demo");
  await page.getByRole("button", { name: "Energy", exact: true }).click();
  await expect(inside(page).getByText("Signed in as")).toBeVisible();
  await ask(page, "On site");
  await expect(page.getByRole("heading", { name: "On site" })).toBeVisible();
};

test.use({ permissions: ["geolocation", "camera"], geolocation: { latitude: 20.5, longitude: 78.9 } });

test("the platform's page gets a location, a scan and a photo, and back leads through its states", async ({
  page,
}) => {
  await openOnSite(page);
  await ask(page, "Location");
  await expect(answer(page, "getLocation")).toHaveText('{"latitude":20.5,"longitude":78.9}');

  await holdBeforeCamera(page, "pallet 42");
  await ask(page, "Scan");
  await expect(answer(page, "scanQrCode")).toHaveText('{"text":"pallet 42","format":"qr_code"}');
  await expect(page.locator("dialog[open]")).toHaveCount(0);

  // A screenshot is a handy source of genuine PNG bytes, which the iframe can then show as an
  // image.
  const buffer = await page.screenshot();
  // The wait has to start before the press, or a chooser that opens at once would be missed.
  const [camera] = await Promise.all([page.waitForEvent("filechooser"), ask(page, "Photo")]);
  await camera.setFiles({ name: "photo.png", mimeType: "image/png", buffer });
  await expect(inside(page).getByRole("img", { name: "Photo" })).toBeVisible();

  // The first Back only moves the dashboard from "On site" to its Overview; the second one leaves
  // it.
  await page.getByRole("button", { name: "Back" }).click();
  await expect(inside(page).getByRole("heading", { name: "Overview" })).toBeVisible();
  await page.getByRole("button", { name: "Back" }).click();
  await expect(page).toHaveURL("/home");
});

test("a call is asked for, a link opens outside, and a set-up comes back to where it began", async ({
  page,
}) => {
  // Has to be registered before openOnSite, because init scripts only affect pages loaded
  // afterwards. The replacement opens nothing, notes the address in sessionStorage, and returns
  // null. Each new address overwrites the last, which is why the later checks poll for a change.
  await page.addInitScript(() => {
    window.open = (url) => (sessionStorage.setItem("opened", String(url)), null);
  });
  const opened = () => page.evaluate(() => sessionStorage.getItem("opened"));
  await openOnSite(page);
  await ask(page, "Call");
  await expect(page.getByRole("alertdialog", { name: "Call +912055500142?" })).toBeVisible();
  expect(await opened()).toBeNull();
  await page.getByRole("button", { name: "Call", exact: true }).click();
  await expect.poll(opened).toBe("tel:+912055500142");
  await expect(page.locator("dialog[open]")).toHaveCount(0);
  await ask(page, "Map");
  await expect.poll(opened).toBe("geo:20.5937,78.9629?q=20.5937,78.9629");
  await ask(page, "Link");
  await expect.poll(opened).toBe("https://orvanta.example/manual");

  await ask(page, "Set-up");
  await expect(page).toHaveURL("/espBleProvisioning?name=KESTRIN-7F3A21");
  await expect(page.locator("main iframe")).toHaveCount(0);
  await page.getByRole("button", { name: "Back" }).click();
  await page.getByRole("button", { name: "Yes" }).click();
  await expect(answer(page, "setUpDevice")).toHaveText("null");
  // Text can match in a hidden element too, so visibility is checked separately: it shows that the
  // dashboard is back in the state where the set-up began.
  await expect(answer(page, "setUpDevice")).toBeVisible();
});

test("a set-up that is asked for twice runs once, and the page hears the device's name", async ({ page }) => {
  test.slow();
  await openOnSite(page);
  // Runs inside the iframe, so that the messages come from the dashboard's window. The frame is
  // looked up once without waiting, which relies on openOnSite having finished.
  await page.frame({ url: /\/dashboard\// })!.evaluate((args) => {
    for (const id of [1, 2])
      parent.postMessage({ type: "orvanta:action", id, action: "setUpDevice", args }, "*");
  }, NEW_DEVICE);
  await expect(page).toHaveURL(`/espBleProvisioning?name=${NEW_DEVICE.name}`);
  await page.getByRole("button", { name: HOME_NETWORK.ssid }).click();
  await page.getByLabel("Wi-Fi password", { exact: true }).fill(HOME_NETWORK.password);
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "Return to dashboard" }).click();
  await expect(answer(page, "setUpDevice")).toHaveText(`{"deviceName":"${NEW_DEVICE.deviceName}"}`);
});

test("under a sheet the page gets neither a place nor a file saved", async ({ page }) => {
  const saved: string[] = [];
  page.on("download", (file) => saved.push(file.suggestedFilename()));
  await openOnSite(page);
  // Posts the file first and the location request second. Messages between the same two windows
  // arrive in order, so a reply to the second means that the first has arrived as well.
  const askAndSave = (name: string) =>
    page.frame({ url: /\/dashboard\// })!.evaluate((fileName) => {
      parent.postMessage({ type: "orvanta:download", file: new File(["1"], fileName) }, "*");
      parent.postMessage({ type: "orvanta:action", id: 1, action: "getLocation" }, "*");
    }, name);
  // A native modal dialog covers the page until Escape closes it.
  await page.evaluate(() => document.body.appendChild(document.createElement("dialog")).showModal());
  await askAndSave("unseen.csv");
  await expect(answer(page, "getLocation")).toContainText("not in view");
  await page.keyboard.press("Escape");
  await askAndSave("../seen.csv");
  // The list must hold exactly this one name, so it also proves that unseen.csv was never saved.
  // The path in "../seen.csv" is gone from the name.
  await expect.poll(() => saved).toEqual(["_seen.csv"]);
});

test("a token that the page is refused with is renewed", async ({ page }) => {
  // Only the first request is refused; later ones reach the server. The journey can reach "On
  // site" only if the app recovers from that 401.
  await page.route("http://localhost:4600/api/auth/user", (route) => route.fulfill({ status: 401 }), {
    times: 1,
  });
  await openOnSite(page);
});

/** Sends every message that the platform's page would, and records the replies. */
const pretend = (frame: Frame) =>
  frame.evaluate(() => {
    const heard: unknown[] = [];
    Object.assign(window, { heard });
    addEventListener("message", ({ data }) => heard.push(data));
    // Uses top, not parent, because from a frame nested in the dashboard parent would be the
    // dashboard and not the app.
    for (const type of ["orvanta:loaded", "orvanta:expired"]) top?.postMessage({ type }, "*");
    top?.postMessage({ type: "orvanta:title", title: "Taken over" }, "*");
    top?.postMessage({ type: "orvanta:action", id: 1, action: "openUrl", args: { url: "tel:112" } }, "*");
  });

test("a foreign frame gets nothing", async ({ page }) => {
  await page.route(/\/foreign$/, (route) =>
    route.fulfill({ contentType: "text/html", body: "<p>Foreign</p>" }),
  );
  await openOnSite(page);
  // This handle stays valid when the frame navigates, so it can be sent to another site below and
  // still be used.
  const platform = page.frame({ url: /\/dashboard\// })!;
  const isLoaded = (frame: Frame) => frame.url().endsWith("/foreign");
  const heardBy = (frame: Frame) => frame.evaluate(() => (window as { heard?: unknown }).heard);

  // A frame inside the dashboard, even of the platform's own origin.
  const [embedded] = await Promise.all([
    page.waitForEvent("framenavigated", isLoaded),
    platform.evaluate(() =>
      document.body.append(Object.assign(document.createElement("iframe"), { src: "/foreign" })),
    ),
  ]);
  await pretend(embedded);
  await ask(page, "Location");
  await expect(answer(page, "getLocation")).toContainText("20.5");
  // The genuine request sent afterwards has been answered by now, so an empty list isn't just a
  // check made too early.
  expect(await heardBy(embedded)).toEqual([]);

  // The dashboard's own frame, after it has moved to another site.
  await platform.goto("https://elsewhere.example/foreign");
  // Resolves in the app's page once the last pretended message, the one with id 1, has arrived.
  // The timeout lets the app's own listeners finish first. It isn't awaited here, since nothing
  // has been sent yet.
  const hasCome = page.evaluate(
    () => new Promise((come) => addEventListener("message", ({ data }) => data.id === 1 && setTimeout(come))),
  );
  // A round trip to the page, so that the listener above is in place before the messages go out.
  await page.evaluate(() => undefined);
  await pretend(platform);
  await hasCome;
  await expect(page.getByRole("heading", { name: "On site" })).toBeVisible();
  await expect(page.getByRole("alertdialog")).toHaveCount(0);
  expect(await heardBy(platform)).toEqual([]);
});

test("a home dashboard takes the grid's place, and loses its session at a sign-out", async ({
  page,
  simulator,
}) => {
  const { dashboards, people } = simulator.world;
  people.demo.demo.additionalInfo["homeDashboardId"] = dashboards.named("Energy")?.id;
  await openAs(page, "demo");
  await expect(page.getByRole("heading", { name: "Energy" })).toBeVisible();
  // Storage belongs to an origin, so it is read inside the frame. With no matching frame the
  // result is undefined, not null, so the check after the sign-out needs a loaded frame without a
  // session.
  const kept = (url: RegExp) => page.frame({ url })?.evaluate(() => localStorage.getItem("orvanta_session"));
  await expect.poll(() => kept(/\/dashboard\//)).toMatch(/^eyJ/);
  await expect(inside(page).locator("#toolbar")).toBeHidden();

  await page.getByRole("link", { name: "More" }).click();
  await page.getByRole("button", { name: "Log out" }).click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Log out" }).click();
  await expect.poll(() => kept(/\/dashboard$/)).toBeNull();
});

test("on a wall, it returns to where it begins", async ({ page, simulator }) => {
  const { dashboards, people } = simulator.world;
  people.demo.demo.additionalInfo["homeDashboardId"] = dashboards.named("Energy")?.id;
  // The clock has to be replaced before the app loads, so that its idle timer runs on the fake
  // time. "02:01" below means two minutes and one second.
  await page.clock.install();
  await hangOnWall(page);
  await page.goto("/home");
  await ask(page, "On site");
  await expect(page.getByRole("heading", { name: "On site" })).toBeVisible();
  // Evaluating code in a page counts as a touch of the frame that has the focus.
  await page.getByRole("link", { name: "More" }).focus();
  await page.clock.fastForward("02:01");
  await expect(page.getByRole("heading", { name: "Energy" })).toBeVisible();
});

test("a dashboard that a link opened on the whole screen can be left", async ({ page, simulator }) => {
  await openAs(page, "demo", `/fullscreenDashboard/${simulator.world.dashboards.named("Energy")!.id}`);
  await expect(inside(page).getByText("Signed in as")).toBeVisible();
  await ask(page, "On site");
  await expect(page.getByRole("heading", { name: "On site" })).toBeVisible();
  await page.getByRole("button", { name: "Leave full screen" }).click();
  await expect(page).toHaveURL(/\/dashboard\//);
  // The Location button belongs to "On site", so leaving the full screen has kept the dashboard's
  // state.
  await expect(inside(page).getByRole("button", { name: "Location" })).toBeVisible();
  await page.getByRole("link", { name: "Devices" }).click();
  await expect(page).toHaveURL("/devices");
});
