/*
 * Checks that work survives when the app is ended in the middle: a claim, a dashboard draft,
 * backup codes and half-filled forms. Most of these journeys close the page and open another in
 * the same browser context, so cookies and local storage are kept while everything in the page's
 * memory is lost. Between the two, a test can change the simulator to play what happened
 * meanwhile. One journey differs and adds a device that is on the Wi-Fi already, without ending
 * the app.
 */
import {
  ACCOUNTS,
  DEMO_PASSWORD,
  HOME_NETWORK,
  NEW_DEVICE,
  NEW_DEVICE_CODES,
  totp,
} from "@kestrin/simulator";
import type { Page } from "@playwright/test";
import { expect, openAs, signIn, test } from "../journey";
import { holdBeforeCamera } from "../qrCode";

const press = (page: Page, name: string) => page.getByRole("button", { name }).click();

/** Ends the app as Android does in the background: without a question, and without finishing anything. */
const endApp = async (page: Page) => {
  // Taken before the page closes, because the next page has to share its storage and session.
  const context = page.context();
  // By default close() runs no beforeunload handlers, so the app gets no chance to ask or to save
  // at the last moment.
  await page.close();
  return async (path: string) => {
    const next = await context.newPage();
    await next.goto(path);
    return next;
  };
};

test("a device that has got the Wi-Fi password is claimed at the next start", async ({ page, simulator }) => {
  await openAs(page, "demo", "/provisioningLanding");
  await holdBeforeCamera(page, NEW_DEVICE_CODES.softap);
  await press(page, "Scan QR code");
  await press(page, "Ready");
  await press(page, HOME_NETWORK.ssid);
  // With 99 failures, repeated attempts can't claim the device before the app ends.
  simulator.trouble.requests({ path: "/brand/api/claim", status: 500, times: 99 });
  const claiming = page.waitForRequest("**/api/claim");
  await page.getByLabel("Wi-Fi password", { exact: true }).fill(HOME_NETWORK.password);
  await page.keyboard.press("Enter");
  // Waits for the request only, not its answer. It shows that the password step is over and
  // claiming has begun.
  await claiming;
  const startAnew = await endApp(page);
  expect(simulator.world.devices.named(NEW_DEVICE.deviceName)).toBeUndefined();

  simulator.clock.advance(5000);
  // Has to come before the new start, or the claim made then would fail as well.
  simulator.trouble.clear();
  const next = await startAnew("/devices");
  await expect(next.getByText(NEW_DEVICE.deviceName).first()).toBeVisible();
});

test("the set-up code of a device that is on the Wi-Fi already adds it", async ({ page, simulator }) => {
  Object.assign(simulator.world.newDevice, { waiting: false, online: true });
  await openAs(page, "demo", "/provisioningLanding");
  await holdBeforeCamera(page, NEW_DEVICE_CODES.softap);
  await press(page, "Scan QR code");
  await press(page, "Ready");
  await press(page, "Add device");
  // The dialog's button has the same name as the one that opened it, so the search is limited to
  // the dialog.
  await page.getByRole("dialog").getByRole("button", { name: "Add device" }).click();
  await expect(page).toHaveURL("/home");
  expect(simulator.world.devices.named(NEW_DEVICE.deviceName)).toBeDefined();
});

test("what wasn't saved in the dashboard editor is offered again, and a colleague's save is noticed", async ({
  page,
  simulator,
}) => {
  const { workshop } = simulator.world.designs;
  const editor = `/appView/${workshop.id}/edit`;
  // Without exact, a name also matches as a part of longer names.
  const tile = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
  await openAs(page, "demo", editor);
  await tile(page, "Extractor").click();
  await tile(page, "Remove").click();
  await expect(tile(page, "Extractor")).toBeHidden();
  // The draft is stored a moment after the change.
  await page.waitForTimeout(2000);

  const again = await (await endApp(page))(editor);
  await press(again, "Restore");
  await expect(tile(again, "Extractor")).toBeHidden();
  // The clone is changed and then put in place as a whole, so the stored design gets a new object,
  // as from a save elsewhere. The raised ts makes its first revision differ from the one the open
  // editor started from.
  const configuration = structuredClone(workshop.configuration) as { kestrinRevisions: { ts: number }[] };
  configuration.kestrinRevisions[0]!.ts++;
  Object.assign(workshop, { configuration, savedBy: "Ada" });
  await press(again, "Save");
  await expect(again.getByText("Ada saved it while you were editing.")).toBeVisible();
  await press(again, "Keep mine");
  await expect(again.getByText("Saved")).toBeVisible();
  // Only the kestrin part is searched. The revisions beside it may still name the removed widget.
  expect(JSON.stringify((workshop.configuration as { kestrin?: unknown }).kestrin)).not.toContain(
    "Extractor",
  );

  await again.goto(editor);
  // Waiting for Save first makes the next check count: on a page that hasn't loaded yet, the hint
  // would be hidden anyway.
  await expect(tile(again, "Save")).toBeVisible();
  await expect(again.getByText("Unsaved changes")).toBeHidden();
});

test("backup codes that nobody has saved are asked for again", async ({ page, simulator }) => {
  await openAs(page, "demo", "/twoStep");
  await press(page, "Set up an authenticator app");
  // The key is shown in groups with spaces between them, which are no part of it.
  const key = (await page.locator("code").innerText()).replaceAll(" ", "");
  // The code is made for the simulator's time, which may differ from that of the machine running
  // the test.
  await page.getByRole("textbox").fill(totp(key, simulator.clock.now()));
  await expect(page.getByRole("list", { name: "Your backup codes" })).toBeVisible();

  // The app ends while the codes are on show and before anyone has confirmed saving them.
  const again = await (await endApp(page))("/home");
  await again.getByRole("alertdialog").getByRole("button", { name: "Create backup codes" }).click();
  await expect(again).toHaveURL("/twoStep");
  await press(again, "Create backup codes");
  await press(again, "I have saved them");
  await expect(again.getByText("Replace backup codes")).toBeVisible();
});

test("a ticket, a work order, an automation and a scene come back as they were, also after the session has ended", async ({
  page,
  simulator,
}) => {
  const forms = [
    ["/support/newTicket", "Subject"],
    ["/workOrders", "Title"],
    ["/automations/new", "Name"],
    ["/smart/newScene", "Scene name"],
  ] as const;
  // The page in use changes with each round. The functions below read this variable when called,
  // so they act on the page opened last.
  let now = page;
  await openAs(page, "demo");
  for (const [path, field] of forms) {
    const open = async () => {
      // This form has no path of its own and must be opened by its button, after the restart as
      // well.
      if (path === "/workOrders") await press(now, "New order");
      return now.getByLabel(field, { exact: true });
    };
    await now.goto(path);
    await (await open()).fill("Pump hall");
    // Gives the draft time to be stored, because ending the app saves nothing by itself.
    await now.waitForTimeout(2000);
    now = await (await endApp(now))(path);
    await expect(await open()).toHaveValue("Pump hall");
    await expect(now.getByText("Unsaved changes")).toBeVisible();
  }

  // Bound to the page opened in the last round. No page is replaced after this, so the locator
  // stays usable through the sign-in.
  const title = now.getByLabel("Title", { exact: true });
  await now.goto("/workOrders");
  await press(now, "New order");
  await title.fill("Pump hall, second floor");
  // Eight days pass in the simulator, which ends the session while the form is still open.
  simulator.clock.advance(8 * 24 * 3_600_000);
  // The app may have noticed by itself.
  await title.press("Enter", { timeout: 3000 }).catch(() => undefined);
  await signIn(now, ACCOUNTS.demo.email, DEMO_PASSWORD);
  await press(now, "New order");
  await expect(title).toHaveValue("Pump hall, second floor");
});
