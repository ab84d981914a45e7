/*
 * Tests the developer page, where API keys and webhooks are made, against the simulated platform.
 * The secrets are read from the dialogs that show them and then used from outside the page: the
 * key in a plain HTTP call, the webhook's secret to compute the signature that the delivery should
 * carry. The last test withholds one entitlement and checks that the other tab still works.
 */
import { createHmac } from "node:crypto";
import type { Page } from "@playwright/test";
import { button, expect, expectAccessible, gate, openAs, test } from "../journey";

const card = (page: Page, name: string) => page.getByRole("article", { name });
const dialog = (page: Page, name: string) => page.getByRole("dialog", { name });

test("a key is shown once, works, and stops working when it is revoked", async ({ page, simulator }) => {
  // Reading the clipboard back at the end of the copy steps needs this permission.
  await page.context().grantPermissions(["clipboard-read", "clipboard-write"]);
  await openAs(page, "demo", "/developer");
  await button(page, "New key").click();
  await button(page, "Create").click();
  await expect(page.getByRole("textbox", { name: "Name" })).toHaveAccessibleDescription(
    "Give the key a name",
  );

  // From here on the list gets no answer: the key must not wait for it.
  const [made, listed] = [gate(), gate()];
  // The POST that makes the key waits for `made`, and other requests on this path wait for
  // `listed`, so the test can release the two separately.
  await page.route(/apikeys/, async (route) => {
    await (route.request().method() === "POST" ? made : listed).opened;
    await route.continue();
  });
  await page.getByLabel("Name").fill("Reporting script");
  await button(page, "Create").click();
  // Escape comes while the key is still being made. The dialog with the key must appear all the
  // same, because the key can't be shown again.
  await page.keyboard.press("Escape");
  made.open();
  const shown = dialog(page, "API key created");
  const key = await shown.getByRole("code").innerText();
  // Neither a click outside nor Escape may close the dialog before the key was copied; the steps
  // below still use it.
  await page.mouse.click(5, 5);
  await page.keyboard.press("Escape");
  listed.open();

  // Both ways of copying are made to fail, so the page has to say so and leave the dialog open for
  // another try.
  await page.evaluate(() => {
    navigator.clipboard.writeText = () => Promise.reject(new Error("refused"));
    document.execCommand = () => false;
  });
  await button(shown, "Copy").click();
  await expect(page.getByText(/not.* cop/i)).toBeVisible();
  // The replacement above is an own property that hides the browser's method on the prototype.
  // Deleting it brings the real one back.
  await page.evaluate(() => Reflect.deleteProperty(navigator.clipboard, "writeText"));
  await button(shown, "Copy").click();
  await expect(shown).toBeHidden();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(key);
  await expect(card(page, "Reporting script")).toContainText("last used never");
  // Covers cookies, local storage and IndexedDB.
  expect(JSON.stringify(await page.context().storageState({ indexedDB: true }))).not.toContain(key);

  // Runs in Node, without the page's session, so the status depends on the key alone.
  const use = async () =>
    (await fetch(`${simulator.url}/rest/devices`, { headers: { authorization: `Bearer ${key}` } })).status;
  expect(await use()).toBe(200);
  await button(card(page, "Reporting script"), "Revoke").click();
  await button(page.getByRole("alertdialog"), "Revoke").click();
  // The use just above is what turns "last used never" into "just now", so that call has to come
  // before the revoking.
  await expect(card(page, "Reporting script")).toContainText(/last used just now.*revoked/);
  expect(await use()).toBe(401);
});

test("a webhook's test is signed with the secret that was shown", async ({ page, simulator }) => {
  await openAs(page, "demo", "/developer");
  await page.getByRole("tab", { name: "Webhooks" }).click();
  await button(page, "New webhook").click();
  const sheet = dialog(page, "New webhook");
  await button(sheet, "Create").click();
  await expect(sheet).toContainText("Both the name and the URL are needed");
  await sheet.getByLabel("Name").fill("Pager");
  // A private address is refused on creation. The sheet stays open with its name and event, and
  // below only the URL is replaced.
  await sheet.getByLabel("Endpoint URL").fill("http://192.168.1.9/in");
  await button(sheet, "alarm.raised").click();
  await button(sheet, "Create").click();
  await expect(sheet).toContainText("That address is inside a private network");
  await sheet.getByLabel("Endpoint URL").fill("https://pager.example/in");
  await button(sheet, "Create").click();
  // Read while the dialog is open, since the signature below is computed with it.
  const secret = await dialog(page, "Signing secret").getByRole("code").innerText();
  await button(page, "Done").click();

  const pager = card(page, "Pager");
  await expect(pager).toContainText("alarm.raised");
  await button(pager, "Test").click();
  await expect(page.getByText("Test delivered")).toBeVisible();
  const { text, headers } = simulator.world.outbox.to("https://pager.example/in")[0]!;
  // The digest is taken over the text exactly as delivered; a body serialized anew could differ in
  // its bytes and give another digest.
  const signature = createHmac("sha256", secret).update(text).digest("hex");
  expect(headers).toEqual({ "X-Kestrin-Signature": `sha256=${signature}` });

  await button(pager, "Edit").click();
  // `.invalid` is a reserved top-level domain that doesn't resolve, so the next test delivery
  // counts as a failure.
  await page.getByLabel("Endpoint URL").fill("https://pager.invalid/in");
  await button(page, "Save").click();
  await button(pager, "Test").click();
  await expect(pager).toContainText("alarm.raised · 1 recent failure");
  await pager.getByRole("switch").click();
  await expect(pager.getByRole("switch")).not.toBeChecked();
  await expectAccessible(page);
  await button(pager, "Delete").click();
  await button(page.getByRole("alertdialog"), "Delete").click();
  await expect(pager).toBeHidden();
});

test("each tab fails by itself, and is not counted as empty", async ({ page, simulator }) => {
  const { entitlements, people } = simulator.world;
  // Set before the page opens. With only this module withheld, the keys' tab must show the plan
  // note while the webhooks are still counted.
  entitlements.withhold(people.demo.viewer.id, "module.apikeys");
  await openAs(page, "viewer", "/developer");
  await expect(page.getByText("This is part of the Growth plan.")).toBeVisible();
  await expect(page.getByText("2 webhooks", { exact: true })).toBeVisible();
  await expect(button(page, "New key")).toBeHidden();
  await page.getByRole("tab", { name: "Webhooks" }).click();
  await expect(card(page, "Maintenance desk")).toBeVisible();
});
